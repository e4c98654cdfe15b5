/*
 * Keeps a building's staff and turns time into profit. One poller moves employees toward the jobs;
 * the other drives a cycle in which OnIdle may start a timer, a finished timer becomes waiting
 * profit, and collecting that lets the next begin. UpdateProfitProcess must follow whatever
 * changes CanMakeProfit, as it pauses the timer and switches the profit poller. Employees and jobs
 * also count in the island's state, so SetEmployees and SetJobs pass on the difference.
 */
#include "Model/World/Profit/ProfitBuilding.h"

#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <utility>

namespace vtl {

// Stored counts go straight into the fields and not through the setters, so loading adds nothing
// to the island's totals.
ProfitBuilding::ProfitBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                               BuildingObtainSource source, const BuildingDependencies& dependencies)
    : AnyBuilding(std::move(storage), properties, index, source, dependencies),
      _profits(std::make_unique<ProfitCollectionHandler>(GetStorage().GetStorageDict("ProfitCollectionHandler"), *this,
                                                         dependencies)),
      _employeePoller(AddPollingProcess(BuildingPollingProcess::StatsPoller({this, &ProfitBuilding::OnPollEmployees}))),
      _profitPoller(AddPollingProcess(BuildingPollingProcess::ProfitPoller({this, &ProfitBuilding::OnPollProfit}))),
      _employees(GetStorage().Get("employees", 0)),
      _jobs(GetStorage().Get("maxEmployees", 0)),
      _profitPerInterval(GetCurrencies(GetStorage(), "profit")) {
    if (const auto stored = GetStorage().TryGetStorageDict("ProfitProcess")) {
        _profitProcess = std::make_shared<TimingProcess>(*stored, dependencies.timing, true);
    }
    _profits->FullProfitCollectedEvent.Subscribe(this, &ProfitBuilding::OnFullProfitCollected);
    // Profit also goes without a tap on the building.
    _profits->AvailableProfitChangedEvent.Subscribe({this, [this](const auto&) { UpdateProfitProcess(); }});
}

ProfitBuilding::~ProfitBuilding() = default;

StorageDictionary ProfitBuilding::Serialize() {
    StorageDictionary storage = AnyBuilding::Serialize();
    _profits->Serialize();
    // The key maxEmployees holds _jobs. The constructor reads the same keys, so they must change
    // together.
    if (_savedEmployees.Update({_employees, _jobs})) {
        storage.Set("employees", _employees);
        storage.Set("maxEmployees", _jobs);
    }
    if (_savedProfit.Update(_profitPerInterval)) {
        storage.Set("profit", _profitPerInterval);
    }
    storage.SetOrRemove("ProfitProcess", _profitProcess);
    return storage;
}

void ProfitBuilding::OnPressDown(engine::Vector2 position) {
    _profits->OnPressDown(position);
}

void ProfitBuilding::OnPressUp() {
    _profits->OnPressUp();
}

void ProfitBuilding::OnDrag(engine::Vector2 position) {
    _profits->OnDrag(position);
}

void ProfitBuilding::OnPressed() {
    // The profit handler gets the tap first; the usual reaction follows only if it returns false.
    if (!IsAvailableForInteraction() || !_profits->OnPressed()) {
        AnyBuilding::OnPressed();
    }
}

void ProfitBuilding::OnLongPressed() {
    if (!_profits->IsBusy()) {
        AnyBuilding::OnLongPressed();
    }
}

void ProfitBuilding::UpdateBuildingBehaviour() {
    UpdateProfitProcess();
    _employeePoller.SetActive(IsAvailableForInteraction());
}

void ProfitBuilding::OnPollEmployees() {
    const IslandState& state = GetBaseIsland()->GetIslandState();
    // The last argument is the people without work: a population of 120 with 100 employed leaves
    // 20. It falls below zero when fewer live here than work. The building must be on an island by
    // now.
    SetEmployees(TakeStep(_employees, _jobs, state.GetTotalPopulation() - state.GetTotalEmployees()));
}

void ProfitBuilding::SetEmployees(int employees) {
    // exchange stores the new count and returns the old: from 5 to 8 gives 3, and an unchanged
    // count raises no events. The timer is updated because profit needs at least one employee.
    if (const int change = employees - std::exchange(_employees, employees)) {
        UpdateProfitProcess();
        AddToTotals(GetBaseIsland(), change, 0);
        StatsChangedEvent.Raise(BuildingProperty::Employees);
        EmployeeCountChangedEvent.Raise(employees, change);
    }
}

void ProfitBuilding::SetJobs(int jobs) {
    if (const int change = jobs - std::exchange(_jobs, jobs)) {
        AddToTotals(GetBaseIsland(), 0, change);
        StatsChangedEvent.Raise(BuildingProperty::Employees);
    }
    // Fewer jobs dismiss the surplus: going from 10 jobs to 6 with 8 employees, the totals lose 4
    // jobs and then 2 employees.
    SetEmployees(std::min(_employees, jobs));
}

void ProfitBuilding::AddToTotals(BaseIsland* island, int employees, int jobs) {
    if (island && employees != 0) {
        island->GetIslandState().AddEmployees(employees);
    }
    if (island && jobs != 0) {
        island->GetIslandState().AddJobs(jobs);
    }
}

bool ProfitBuilding::CanMakeProfit() const {
    const bool rests = IsUpgrading() && !GetDependencies().rules.makesProfitWhileUpgrading;
    return IsOperational() && !rests && _employees > 0 && !_profits->HasProfit();
}

void ProfitBuilding::UpdateProfitProcess() {
    if (_profitProcess) {
        SetRunning(*_profitProcess, CanMakeProfit());
    }
    // Without a timer the poller runs so that OnIdle can start one, but not while profit waits; a
    // paused timer needs no polling.
    _profitPoller.SetActive(IsAvailableForInteraction() &&
                            (_profitProcess ? !_profitProcess->IsPaused() : !_profits->HasProfit()));
}

void ProfitBuilding::StartProfitProcess(double seconds) {
    _profitProcess = std::make_shared<TimingProcess>(GetDependencies().timing, seconds, DeltaTimeType::Game, true);
    StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
}

void ProfitBuilding::DropProfitProcess() {
    if (const auto process = std::move(_profitProcess)) {
        process->Cancel();
        StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
    }
}

std::shared_ptr<ProfitCollectBehaviour> ProfitBuilding::CreateProfitCollectBehaviour(const Currencies& profit) const {
    // Maxed means nothing of the full amount is missing: with 100 per interval, a profit of 75
    // lacks 25 and is not maxed.
    const bool isMaxed = profit.MissingCurrencies(_profitPerInterval).IsEmpty();
    return std::make_shared<FullProfitCollectBehaviour>(profit, CurrenciesEarnedReason::BuildingCollect, isMaxed);
}

void ProfitBuilding::OnPollProfit() {
    if (!_profitProcess) {
        return OnIdle();
    }
    if (!_profitProcess->IsFinished()) {
        return;
    }
    // Emptied before AddProfit, because the handler's change event leads to UpdateProfitProcess,
    // which must not find the finished timer.
    const bool isCancelled = std::exchange(_profitProcess, nullptr)->IsCancelled();
    if (!isCancelled && _jobs > 0 && _employees > 0 && !_profitPerInterval.IsEmpty()) {
        // With 6 of 8 jobs filled, 200 per interval becomes 150. Decimal keeps the fraction, which
        // integer division would cut to 0, and the check of _jobs above prevents a division by
        // zero.
        _profits->AddProfit(CreateProfitCollectBehaviour(_profitPerInterval * (engine::Decimal(_employees) / _jobs)));
    }
    StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
}

void ProfitBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    // A first placement adds nothing here. A move shifts the counts from the old totals to the
    // new, and AddToTotals ignores a null next.
    if (previous) {
        AddToTotals(previous, -_employees, -_jobs);
        AddToTotals(next, _employees, _jobs);
    }
    AnyBuilding::OnIslandChanged(previous, next);
}

// What waits in a building that is stored or demolished is the player's, and may have been paid for.
void ProfitBuilding::OnDestroyed() {
    _profits->CollectAll();
    // Done through the setters, so that the island's totals lose this building's share.
    SetEmployees(0);
    SetJobs(0);
    _profits->Release();
    AnyBuilding::OnDestroyed();
}

} // namespace vtl

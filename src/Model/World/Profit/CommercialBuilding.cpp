/*
 * Adds two things to a profit building: stats read from per-level tables, and a converter whose
 * yield lands in the same collection handler as the profit. The two exclude each other: while a
 * conversion is under way, CanMakeProfit is false and the building cannot be upgraded, stored or
 * demolished. Changes of the converter come back through OnConverterStateChanged, which sets both
 * timers anew.
 */
#include "Model/World/Profit/CommercialBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/Queries.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Profit/CurrencyConverter.h"

#include <utility>

namespace vtl {

CommercialBuilding::CommercialBuilding(StorageDictionary storage, const AnyBuildingProperties& properties,
                                       GridIndex index, BuildingObtainSource source,
                                       const BuildingDependencies& dependencies)
    : ProfitBuilding(std::move(storage), properties, index, source, dependencies),
      _shop(dynamic_cast<const CommercialValues&>(properties)),
      _converter(std::make_unique<CurrencyConverter>(GetStorage().GetStorageDict("CurrencyConverter"),
                                                     CurrencyConverterSettings::Of(properties),
                                                     ProfitBuilding::GetProfitCollectionHandler(), dependencies)) {
    // Subscribed only now, so a stored conversion that resumes in the converter's constructor does
    // not call back into a building still under construction.
    _converter->StateChangedEvent.Subscribe(this, &CommercialBuilding::OnConverterStateChanged);
}

CommercialBuilding::~CommercialBuilding() = default;

StorageDictionary CommercialBuilding::Serialize() {
    _converter->Serialize();
    return ProfitBuilding::Serialize();
}

// Also decides in UpdateProfitProcess whether a conversion's time runs: when the last employee
// leaves, it pauses and is not lost.
bool CommercialBuilding::CanConvertCurrencies() const {
    return IsOperational() && !IsUpgrading() && GetEmployees() > 0;
}

bool CommercialBuilding::CanUpgrade() const {
    return ProfitBuilding::CanUpgrade() && !_converter->IsConverting();
}

bool CommercialBuilding::CanMoveToWarehouse() const {
    return ProfitBuilding::CanMoveToWarehouse() && !_converter->IsConverting();
}

bool CommercialBuilding::IsDestructible() const {
    return ProfitBuilding::IsDestructible() && !_converter->IsConverting();
}

bool CommercialBuilding::CanMakeProfit() const {
    return ProfitBuilding::CanMakeProfit() && !_converter->IsConverting();
}

// The profit set here is for a full staff; OnPollProfit scales it by the share of jobs filled.
void CommercialBuilding::UpdateStats() {
    const int level = GetCurrentLevel(), boost = GetClampedBoostPercentage();
    SetProfitPerInterval(
        BoostGrid::ApplyBoostPercentage(QuorLinq::GetElementClamped(_shop.profitPerLevel, level), boost));
    SetJobs(BoostGrid::ApplyBoostPercentage(QuorLinq::GetElementClamped(_shop.employeesPerLevel, level), boost));
}

void CommercialBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (GetEmployees() < GetJobs()) {
        warnings.insert(warnings.end(), {BuildingProperty::Employees, BuildingProperty::Profit});
    }
}

void CommercialBuilding::UpdateProfitProcess() {
    if (const auto conversion = _converter->GetCurrencyConversionProcess()) {
        SetRunning(*conversion, CanConvertCurrencies());
    }
    ProfitBuilding::UpdateProfitProcess();
}

void CommercialBuilding::OnIdle() {
    // During a conversion the next line pauses the new timer at once and also stops the polling,
    // as a paused timer is not polled.
    StartProfitProcess(_shop.profitDurationSeconds);
    UpdateProfitProcess();
}

void CommercialBuilding::OnFullProfitCollected() {
    if (GameStats* stats = GetDependencies().stats) {
        stats->ProfitCollected();
    }
}

void CommercialBuilding::OnConverterStateChanged(CurrencyConverter&) {
    UpdateProfitProcess();
    StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
}

void CommercialBuilding::OnDestroyed() {
    // Must come first: it turns a running conversion into waiting profit, which the base then
    // collects. After the base it would come too late for CollectAll.
    _converter->Release();
    ProfitBuilding::OnDestroyed();
}

} // namespace vtl

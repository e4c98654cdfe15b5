/*
 * Carries one kind of work on a building from its timer to its end. Start makes the timer, unless
 * Restore has brought one back, then begins to wait and reports the occupied cranes. When the
 * timer ends, WaitForEnd clears everything through Stop and only then tells the owner, while a
 * Stop from outside clears without telling. What differs between the kinds of work is looked up in
 * one table.
 */
#include "Model/World/Cranes/CraneWork.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Cranes/ICraneManager.h"

#include <utility>

namespace vtl {
namespace {

// Pointers to members name a field without an object, so one constant table serves all buildings
// and rules.
struct KindOfWork {
    std::string_view key;
    CurrencyUpspeedableProcessSettings BuildingRules::* settings;
    std::int32_t AnyBuildingProperties::* cranes;
    int (*getSeconds)(const AnyBuilding&);
};

const KindOfWork& Describe(BuildingProcessType type) {
    // Indexed by the enum value, so the entries must keep the order of BuildingProcessType, and a
    // new kind needs one here. The keys are those in saved games; under a changed key, a saved
    // timer would not be found.
    static constexpr KindOfWork kinds[] = {
        {"ConstructionUpspeedableProcess", &BuildingRules::construction, &AnyBuildingProperties::constructionCranes,
         [](const AnyBuilding& building) { return building.GetBuildingProperties().constructionDurationSeconds; }},
        {"UpgradeUpspeedableProcess", &BuildingRules::upgrade, &AnyBuildingProperties::timedUpgradeCranes,
         [](const AnyBuilding& building) { return building.GetTimedUpgradeDuration(); }},
        {"DemolishUpspeedableProcess", &BuildingRules::demolition, &AnyBuildingProperties::demolishCranes,
         [](const AnyBuilding& building) { return building.GetBuildingProperties().demolishDurationSeconds; }},
    };
    return kinds[int(type)];
}

} // namespace

const CurrencyUpspeedableProcessSettings& CraneWork::GetSettings() const {
    return _dependencies.rules.*Describe(_type).settings;
}

std::int64_t CraneWork::GetGoldToEndAtOnce(const AnyBuilding& building) const {
    return GetSettings().goldCostBuckets.GetGoldCostForSeconds(Describe(_type).getSeconds(building));
}

bool CraneWork::IsSavedIn(const StorageDictionary& storage) const {
    return storage.Contains(Describe(_type).key);
}

void CraneWork::Restore(StorageDictionary& storage) {
    _process = std::make_shared<CraneUpspeedableProcess>(
        storage.GetStorageDict(Describe(_type).key), _dependencies.timing,
        SpeedupPayment{_dependencies.balance, _dependencies.rewardedAds}, GetSettings());
}

void CraneWork::Save(StorageDictionary& storage) const {
    storage.SetOrRemove(Describe(_type).key, _process);
}

void CraneWork::Start(AnyBuilding& building, bool usesTemporaryCrane, engine::Callback<bool> onEnded) {
    if (_routine) {
        return;
    }
    const KindOfWork& kind = Describe(_type);
    const int cranes = building.GetBuildingProperties().*kind.cranes;
    if (!_process) {
        // A temporary crane that the player doesn't have was hired for this work, and is paid for in any case.
        CurrencyUpspeedableProcessSettings settings = GetSettings();
        // Has to be asked before StartTracking, which would count this work among the occupied
        // cranes.
        settings.losesPriceIfCancelled =
            usesTemporaryCrane && cranes > 0 && !_dependencies.cranes.HasTemporaryCraneAvailable();
        _process = std::make_shared<CraneUpspeedableProcess>(
            _dependencies.timing, kind.getSeconds(building), DeltaTimeType::Game,
            SpeedupPayment{_dependencies.balance, _dependencies.rewardedAds}, settings, usesTemporaryCrane);
    }
    _routine = WaitForEnd(std::move(onEnded));
    _dependencies.runner.StartRoutine(_routine);
    // Asks the timer and not the argument, since a restored timer may have begun with another kind
    // of crane.
    _craneProcess =
        _dependencies.cranes.StartTracking(building, _process, _type, cranes, _process->IsUsingTemporaryCrane());
}

engine::Routine CraneWork::WaitForEnd(engine::Callback<bool> onEnded) {
    // Gives Start time to set _craneProcess, which is needed below, even if the timer is over
    // already.
    co_yield engine::NextFrame();
    co_yield _process;
    const auto alive = Share(*_craneProcess->building); // a demolition ends its owner
    // Read now, as Stop drops the timer.
    const bool isCancelled = _process->IsCancelled();
    // Emptied so that Stop doesn't try to stop the very routine that calls it.
    _routine = {};
    Stop();
    onEnded(isCancelled);
}

void CraneWork::Stop() {
    if (_routine) {
        _dependencies.runner.StopRoutine(std::exchange(_routine, {}));
    }
    _process.reset();
    // Moved out first, because StopTracking raises an event that may begin other work; by then
    // this object is already empty and can be started again.
    if (const auto craneProcess = std::move(_craneProcess)) {
        _dependencies.cranes.StopTracking(craneProcess);
    }
}

} // namespace vtl

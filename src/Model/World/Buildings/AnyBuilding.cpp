/*
 * Keeps a building's state, road, boost, power and look in step with the island it stands on and
 * with the save. The constructor reads saved values, but nothing runs until OnIslandChanged
 * registers the building with the island's services and ResumeState restarts whatever work was
 * under way. From then on the grid reports changes through the Update methods, which refresh the
 * figures first and switch timers and pollers afterwards. State changes go through SetState, which
 * tells the road registration before any listener, except in OnDestroyed, which writes the state
 * silently.
 */
#include "Model/World/Buildings/AnyBuilding.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Game/ModelCounter.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"
#include "Model/World/Grid/GridUpdateHandler.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Placement/BuildingBuilderRequest.h"
#include "Model/World/Roads/BuildingRoadRegistration.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Visiting/VisitingBuildingKinds.h"

#include <algorithm>
#include <utility>

// The building in its place on the island. What the player has done to it stands in AnyBuildingWork.cpp.
namespace vtl {

// The defaults are those of a new building: in Preview, without a road, with a multiplier of 1 and
// accessory index -1, which ChooseAccessory replaces once there is an island. A saved obtain
// source wins over the argument.
AnyBuilding::AnyBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                         BuildingObtainSource source, const BuildingDependencies& dependencies)
    : GridTile(std::move(storage), properties, index, dependencies.context),
      _kind(properties),
      _dependencies(dependencies),
      _state(GetStorage().GetEnum("State", BuildingState::Preview)),
      _hasRoad(GetStorage().Get("HasRoad", false)),
      _boostPercentage(GetStorage().Get("BoostedPercentage", 0)),
      _obtainSource(GetStorage().GetEnum("BuildingObtainSource", source)),
      _level(GetStorage().Get("level", 0)),
      _promisedXPMultiplier(GetStorage().Get("PromisedXPMultiplier", engine::Decimal(1))),
      _accessory(dependencies.accessories, properties, GetStorage().Get("AccessoryIndex", -1)),
      _construction(BuildingProcessType::Construction, dependencies),
      _upgrade(BuildingProcessType::Upgrade, dependencies),
      _demolition(BuildingProcessType::Demolish, dependencies) {
    // Construction and demolition are recognised by the state. An upgrade leaves the state at
    // Normal, so the save itself has to be asked for it.
    if (_state == BuildingState::Constructing) {
        _construction.Restore(GetStorage());
    } else if (_state == BuildingState::Demolishing) {
        _demolition.Restore(GetStorage());
    }
    if (_upgrade.IsSavedIn(GetStorage())) {
        _upgrade.Restore(GetStorage());
    }
    // For other kinds the pointer stays null, which AreAllRequirementsMet counts as everything
    // being met.
    if (properties.requirements.oxygenNeeded > 0 || properties.requirements.requiresPower) {
        CreateRequirements();
    }
    ModelCounter::RegisterInstance("Building", GetGameContext());
}

void AnyBuilding::CreateRequirements() {
    _requirements = std::make_unique<EventIslandBuildingRequirements>(
        GetStorage().GetStorageDict("OperationalRequirements"), _kind.requirements.oxygenNeeded,
        _kind.requirements.requiresPower);
    // Timers and pollers are switched before the event goes out, so listeners find the building
    // already adjusted.
    _requirements->RequirementStateChangedEvent.Subscribe(this, [this](EventIslandBuildingRequirementBase& changed) {
        OnRequirementStateChanged();
        StatsChangedEvent.Raise(changed.GetBuildingProperty());
    });
}

AnyBuilding::~AnyBuilding() {
    ModelCounter::UnregisterInstance("Building", GetGameContext());
}

StorageDictionary AnyBuilding::Serialize() {
    StorageDictionary storage = GridTile::Serialize();
    // The requirements keep their own dictionary, so they are written before the early return
    // below, which looks at the building's own values alone.
    if (_requirements) {
        _requirements->Serialize();
    }
    const Saved now{.state = _state,
                    .hasRoad = _hasRoad,
                    .boostPercentage = _boostPercentage,
                    .obtainSource = _obtainSource,
                    .level = _level,
                    .accessoryIndex = GetAccessoryIndex(),
                    .promisedXPMultiplier = _state == BuildingState::Normal ? 1 : _promisedXPMultiplier,
                    .hasTimer = _construction.GetProcess() || _demolition.GetProcess() || _upgrade.GetProcess()};
    // With nothing changed and no timer running, the values already in the storage still hold.
    // When a timer ends, hasTimer turns from true to false, which counts as a change and brings
    // one more full write.
    if (!_saved.Update(now) && !now.hasTimer) {
        return storage;
    }
    storage.SetEnum("State", now.state);
    storage.Set("HasRoad", now.hasRoad);
    storage.Set("BoostedPercentage", now.boostPercentage);
    storage.SetEnum("BuildingObtainSource", now.obtainSource);
    storage.Set("level", now.level);
    storage.Set("AccessoryIndex", now.accessoryIndex);
    // The constructor falls back to 1 when the key is absent, so nothing is lost by leaving a 1
    // out. A Normal building has no construction ahead of it and counts as 1.
    storage.SetOrRemove("PromisedXPMultiplier", &now.promisedXPMultiplier, now.promisedXPMultiplier == 1);
    _construction.Save(storage);
    _demolition.Save(storage);
    _upgrade.Save(storage);
    return storage;
}

std::optional<StorageDictionary> AnyBuilding::CreateVisitingStorage() {
    return CreateVisitingRecord(*this);
}

BuildingViewFlags AnyBuilding::GetBuildingViewFlags() const {
    return BuildingViewFlags::CanShowWarningIcons | BuildingViewFlags::CanHide | BuildingViewFlags::CanShowLevelIcon;
}

bool AnyBuilding::AreAllRequirementsMet() const {
    return !_requirements || _requirements->AreAllRequirementsMet();
}

bool AnyBuilding::IsOperational() const {
    return _state == BuildingState::Normal && _hasRoad && AreAllRequirementsMet();
}

// The list is empty for a kind without ways of its own and for a building that is on no island.
std::vector<std::pair<GridIndex, Direction>> AnyBuilding::GetRoadConnections(RoadType type) const {
    if (_roadRegistration) {
        return _roadRegistration->GetRoadConnections(type);
    }
    return {};
}

// The raw sum is kept and saved; the limit applies to what is handed out. A sum of 130 gives 100,
// and one of -20 gives 0.
int AnyBuilding::GetClampedBoostPercentage() const {
    return std::clamp(_boostPercentage, 0, 100);
}

BuildingImageData AnyBuilding::GetBuildingImageData() const {
    return {.accessoryIndex = GetAccessoryIndex(),
            .level = _level,
            .state = _state,
            .clampedBoostPercentage = GetClampedBoostPercentage(),
            .isFlipped = IsFlipped()};
}

std::vector<BuildingProperty> AnyBuilding::GetWarnings() const {
    std::vector<BuildingProperty> warnings;
    if (_state == BuildingState::Normal) {
        if (_requirements) {
            _requirements->AppendWarnings(warnings);
        }
        AppendWarnings(warnings);
    }
    return warnings;
}

// Raises the event even if the index stays the same, so callers that want silence must compare
// first, as ChooseAccessory does.
void AnyBuilding::SetAccessoryIndex(int index) {
    RefuseIfReadOnly("Cannot Change VisitingBuilding's Accessory Index");
    const int before = GetAccessoryIndex();
    _accessory.SetAccessoryIndex(index);
    AccessoryIndexChangedEvent.Raise(*this, before, index);
}

// The looks of a kind may have changed since the building was saved.
void AnyBuilding::ChooseAccessory() {
    const int index = GetAccessoryIndex();
    // A new building comes with -1, and a saved index of 4 is out of range once the kind has 3
    // groups. Both get the next index; one within range is kept.
    if (index < 0 || index >= AccessoryUtilities::GetAccessoryGroupCount(_kind)) {
        if (const int next = _dependencies.accessories.GetNextAccessoryIndex(_kind); next != index) {
            SetAccessoryIndex(next);
        }
    }
}

// Setting the state it already has does nothing. Otherwise the field changes first, then the hook
// runs, then the building's own listeners hear of it, and last those who follow all buildings.
void AnyBuilding::SetState(BuildingState state) {
    if (std::exchange(_state, state) != state) {
        OnStateChanged(state);
        StateChangedEvent.Raise(*this, state);
        _dependencies.AnyStateChangedEvent.Raise(state);
    }
}

void AnyBuilding::OnStateChanged(BuildingState state) {
    // A registration is made only where there is an island and is dropped on leaving it, so the
    // island is not checked for null here.
    if (_roadRegistration && _roadRegistration->UpdateRegistration(state)) {
        GetBaseIsland()->GetGridUpdateHandler().EnqueueUpdatedGridObject(*this);
    }
}

// The figures and timers are brought up to date even if the state was Normal already. ResumeState
// relies on this: a building loaded as Normal causes no state change but still needs both.
void AnyBuilding::SetNormalState() {
    SetState(BuildingState::Normal);
    TryUpdateStats();
    UpdateBuildingBehaviour();
}

// Keeps the promise made to UpdateStats, and lets the figures stand still during an upgrade.
void AnyBuilding::TryUpdateStats() {
    if (IsAvailableForInteraction()) {
        UpdateStats();
    }
}

// With a count of 5, a capacity of 8 and a surplus of 12 the result is 6; without a needed road it
// is 4. The count moves by one at most, unless it lies above the capacity: 10 of 8 drops to 8 at
// once. It does not go below 0.
int AnyBuilding::TakeStep(int count, int capacity, int surplus) const {
    const bool lacksSomething = (_kind.checkForRoad && !_hasRoad) || !AreAllRequirementsMet();
    const int step = lacksSomething ? -1 : std::clamp(surplus, -1, 1);
    return std::max(std::min(count + step, capacity), 0);
}

void AnyBuilding::SetRunning(TimingProcess& process, bool shouldRun) {
    // Being paused while it should run, or running while it should not, are the two cases that
    // need a switch. In the others no event is raised, so this can be called after every change.
    if (process.IsPaused() == shouldRun) {
        shouldRun ? process.Resume() : process.Pause();
        StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
    }
}

void AnyBuilding::OnPressed() {
    switch (_state) {
    case BuildingState::Constructing:
        return ShowSpeedup(_construction);
    case BuildingState::WaitingForConstructionFinish:
        return FinishConstruction(true);
    case BuildingState::Demolishing:
        return ShowSpeedup(_demolition);
    case BuildingState::Normal:
        // An upgrading building is still Normal, so this must be asked before the ordinary popup
        // is shown.
        if (IsUpgrading()) {
            return ShowSpeedup(_upgrade);
        }
        [[fallthrough]];
    case BuildingState::Locked:
    case BuildingState::ExpansionLocked:
        return _dependencies.popups.RequestSinglePopup(std::make_shared<BuiltBuildingPopupRequest>(*this));
    // States without a case, such as Preview, offer nothing to a press and are just logged.
    default:
        engine::Log::Error("A building in state {} was pressed. This building might be broken.",
                           engine::ToText(_state));
    }
}

void AnyBuilding::OnLongPressed() {
    if (auto* island = TryGetIsland<BuildableIsland>(); island && IsMovable()) {
        _dependencies.popups.RequestSinglePopup(std::make_shared<BuildConfirmPopupRequest>(
            island->GetBuildingBuilder(), std::make_shared<MoveBuildingBuilderRequest>(*this), false));
    }
}

// Called again when the building's place or direction may differ, so the old registration goes
// before a new one is made from the current area and flip. The new one has to be told the state,
// since no state change will follow to do it.
void AnyBuilding::UpdateSelf() {
    DropRoadRegistration();
    if (BaseIsland* island = GetBaseIsland()) {
        _roadRegistration = BuildingRoadRegistration::CreateRegistration(*island, _kind, GetArea(), IsFlipped());
    }
    if (_roadRegistration) {
        _roadRegistration->UpdateRegistration(_state);
    }
}

void AnyBuilding::DropRoadRegistration() {
    // Moving the pointer out first leaves the member null while Deregister runs, so
    // GetRoadConnections returns nothing in the meantime.
    if (const auto registration = std::move(_roadRegistration)) {
        registration->Deregister();
    }
}

void AnyBuilding::CheckForRoad() {
    // A kind that does not check for a road counts as having one, wherever it stands.
    const bool hasRoad = !_kind.checkForRoad || HasRoadInternal();
    if (std::exchange(_hasRoad, hasRoad) != hasRoad) {
        TryUpdateStats();
        UpdateBuildingBehaviour();
        HasRoadChangedEvent.Raise(hasRoad);
    }
}

// On no island there is no road either.
bool AnyBuilding::HasRoadInternal() const {
    BaseIsland* island = GetBaseIsland();
    return island && island->GetRoadsGrid().HasDirectRoadNeighbour(GetArea(), _kind.requiredRoadTypes);
}

// Boost and power come first because the behaviour may depend on both.
void AnyBuilding::UpdateWithGrid() {
    UpdateBoostPercentage();
    UpdatePowered();
    UpdateBuildingBehaviour();
}

// On an island that is not a BuildableIsland the saved percentage stays as it is.
void AnyBuilding::UpdateBoostPercentage() {
    if (const auto* island = TryGetIsland<BuildableIsland>()) {
        const int boost = island->GetBoostGrid().GetBoostInArea(GetArea());
        if (std::exchange(_boostPercentage, boost) != boost) {
            TryUpdateStats();
        }
    }
}

void AnyBuilding::UpdatePowered() {
    if (auto* power = _requirements ? _requirements->GetPower() : nullptr) {
        const auto* island = TryGetIsland<BuildableIsland>();
        // Without a BuildableIsland there is no power.
        power->SetHasPower(island && island->IsPowered(GetArea()));
    }
}

// Registration with the poller happens in OnIslandChanged, so a process added later would wait for
// the next change of island. The returned reference points to the process and not into the vector,
// so further additions leave it valid.
BuildingPollingProcess& AnyBuilding::AddPollingProcess(std::shared_ptr<BuildingPollingProcess> process) {
    return *_pollingProcesses.emplace_back(std::move(process));
}

// The road registration must exist before ResumeState, which may change the state and thereby
// update it. A null next means that the building was taken off its island, and there is nothing to
// resume.
void AnyBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    LeaveIsland(previous);
    if (!next) {
        return;
    }
    for (const auto& process : _pollingProcesses) {
        next->GetBuildingPoller().RegisterProcess(process);
    }
    _reservations = next->GetWalkerSpawnerManager().RegisterBuilding(*this, _kind);
    UpdateSelf();
    ChooseAccessory();
    ResumeState();
    WaitForLand();
}

// Undoes what OnIslandChanged registered. Without an island the registration of roads is still
// dropped.
void AnyBuilding::LeaveIsland(BaseIsland* island) {
    if (island) {
        for (const auto& process : _pollingProcesses) {
            island->GetBuildingPoller().DeregisterProcess(*process);
        }
        island->GetWalkerSpawnerManager().DeregisterBuilding(*this);
        _reservations.clear();
    }
    DropRoadRegistration();
}

// Timers from the save know themselves which kind of crane they use.
void AnyBuilding::ResumeState() {
    switch (_state) {
    case BuildingState::Constructing:
        // The state is already Constructing, so no state event follows, unless the kind now takes
        // less than a second; then the building goes on to wait for its tap.
        BeginConstruction(true);
        break;
    case BuildingState::Demolishing:
        BeginDemolition(true);
        break;
    case BuildingState::WaitingForConstructionFinish:
    case BuildingState::Locked:
        break;
    case BuildingState::ExpansionLocked:
        // The land may have been unlocked since the save, in which case OnLandUnlocked will not
        // come to do this.
        if (!IsExpansionLocked()) {
            SetNormalState();
        }
        break;
    default:
        engine::Log::Error("A building in state {} was added to an island. Setting it to {} instead.",
                           engine::ToText(_state), engine::ToText(BuildingState::Normal));
        [[fallthrough]];
    case BuildingState::Normal:
        SetNormalState();
    }
    // Stands after the switch because an upgrade runs beside the Normal state.
    if (IsUpgrading()) {
        BeginUpgrade(true);
    }
}

void AnyBuilding::OnLandUnlocked() {
    // SetState would swallow an unchanged state, so the event is raised directly to let listeners
    // look at the land again.
    _state == BuildingState::ExpansionLocked ? SetNormalState() : StateChangedEvent.Raise(*this, _state);
}

void AnyBuilding::OnDestroyed() {
    // Written without SetState, so no event is raised here. EndDemolition and TryMoveToWarehouse
    // announce Destroyed themselves before they call Destroy.
    _state = BuildingState::Destroyed;
    _accessory.Release();
    LeaveIsland(GetBaseIsland());
    for (CraneWork* work : {&_construction, &_upgrade, &_demolition}) {
        work->Stop();
    }
}

} // namespace vtl

#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Roads/RoadType.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/LastSaved.h"
#include "Model/Core/Buildings/AccessoryIndexUsage.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Cranes/CraneWork.h"
#include "Model/World/Tiles/GridTile.h"
#include "Model/World/Traffic/IRoadAgent.h"

#include <memory>
#include <vector>

namespace vtl {

class BuildingPollingProcess;
class BuildingRoadRegistration;
class EventIslandBuildingRequirements;
class TimingProcess;
struct AnyBuildingProperties;
struct BuildingDependencies;

// What buildings have in common, on the player's own islands as on event islands: a level, a road, a boost, a look,
// and a life from construction over upgrades to the warehouse or demolition. An upgrade is no state of its own: the
// building stays Normal, but its figures stand still. What it does for the city is told by BuildingRoles.h.
class AnyBuilding : public GridTile, public IGridObserver {
public:
    // The source counts for a new building only.
    AnyBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                BuildingObtainSource source, const BuildingDependencies& dependencies);
    ~AnyBuilding() override;
    StorageDictionary Serialize() override;
    std::optional<StorageDictionary> CreateVisitingStorage() override;

    engine::Event<AnyBuilding&, BuildingState> StateChangedEvent; // also when the land below it is unlocked
    engine::Event<BuildingProperty> StatsChangedEvent;
    engine::Event<AnyBuilding&, int, int> AccessoryIndexChangedEvent; // old, new
    engine::Event<bool> HasRoadChangedEvent;
    engine::Event<> ConstructionFinishedEvent;                                            // it waits for the tap now
    engine::Event<const Currency&, const engine::Decimal&> ConstructionRewardEarnedEvent; // with the factor in it
    engine::Event<AnyBuilding&> UpgradeStartedEvent;                                      // also after a restart
    engine::Event<bool> UpgradeFinishedEvent;                                             // whether it was instant

    const AnyBuildingProperties& GetBuildingProperties() const { return _kind; }
    BuildingViewFlags GetBuildingViewFlags() const override;
    BuildingObtainSource GetBuildingObtainSource() const { return _obtainSource; }
    BuildingState GetState() const { return _state; }
    bool IsAvailableForInteraction() const { return _state == BuildingState::Normal && !IsUpgrading(); }
    bool HasRoad() const { return _hasRoad; } // or needs none
    // Oxygen and power, on event islands. Null if it needs neither.
    EventIslandBuildingRequirements* GetRequirements() const { return _requirements.get(); }
    bool AreAllRequirementsMet() const;
    bool IsOperational() const; // it is Normal, and has its road and its requirements
    // Where ways of that type leave it, while it is Normal.
    std::vector<std::pair<GridIndex, Direction>> GetRoadConnections(RoadType type) const;
    bool IsExpansionLocked() const { return !IsReadOnly() && GetBaseIsland() && !IsOnUnlockedExpansion(); }
    int GetClampedBoostPercentage() const; // 0 to 100
    int GetAccessoryIndex() const { return _accessory.GetAccessoryIndex(); }
    void SetAccessoryIndex(int index);
    BuildingImageData GetBuildingImageData() const;
    // The figures that are lower than they could be.
    std::vector<BuildingProperty> GetWarnings() const;
    // The people and vehicles that it brings into the city.
    virtual RoadAgentReservations GetReservations() const { return _reservations; }

    // Pays, if need be for a hired crane too. The answer comes at once, after a popup, or never.
    void StartConstruction(const BuildBuildingParameters& parameters, engine::Callback<bool> onPaid);
    // For a building that waits for it. Only a new one brings its reward.
    void FinishConstruction(bool isNewBuilding);
    double GetConstructionTimeLeft() const; // the kind's whole time unless it is being built
    void OverrideConstructionDuration(double seconds);
    void SetLocked() { SetState(BuildingState::Locked); }
    void Unlock(const Currency& price, bool instant);
    void GiveForFree(); // a locked one: it works as soon as the land below it is unlocked

    int GetCurrentLevel() const { return _level; } // from 0
    bool IsMaxLevel() const;                       // never for a kind with fewer than two upgrades
    bool IsUpgradable() const { return !IsReadOnly() && !IsMaxLevel(); }
    bool IsUpgrading() const { return _upgrade.GetProcess() != nullptr; }
    virtual bool CanUpgrade() const; // now
    Currency GetTimedUpgradeCost() const;
    Currency GetTimedUpgradeReward() const;
    int GetTimedUpgradeDuration() const; // in seconds
    Currency GetInstantUpgradeCost() const;
    Currency GetInstantUpgradeReward() const;
    void StartUpgrade(const Currency& cost, bool instant);

    virtual bool IsMovable() const;
    bool IsMoveToWarehouseEnabled() const;
    virtual bool CanMoveToWarehouse() const; // if there is a slot
    bool TryMoveToWarehouse();               // without a slot the player is offered one
    bool IsDemolishEnabled() const;
    virtual bool IsDestructible() const;
    void StartDemolishing();

    // Null unless that work is under way.
    const std::shared_ptr<const CraneProcess>& GetConstructionCraneProcess() const {
        return _construction.GetCraneProcess();
    }
    const std::shared_ptr<const CraneProcess>& GetUpgradeCraneProcess() const { return _upgrade.GetCraneProcess(); }
    const std::shared_ptr<const CraneProcess>& GetDemolishCraneProcess() const { return _demolition.GetCraneProcess(); }

    void OnPressed() override;
    void OnLongPressed() override;
    bool AffectsNeighbours() const override { return GetGameContext() != GameContext::Default; } // by its tunnels
    void UpdateSelf() override;
    void UpdateWithNeighbours() override { CheckForRoad(); }
    void UpdateWithGrid() override;
    void UpdateBoostPercentage();
    void UpdatePowered();

protected:
    const BuildingDependencies& GetDependencies() const { return _dependencies; }
    // For constructors. It is polled by the island that the building stands on.
    BuildingPollingProcess& AddPollingProcess(std::shared_ptr<BuildingPollingProcess> process);
    void SetState(BuildingState state);
    void SetNormalState();
    void CheckForRoad();
    void TryUpdateStats();
    // For people who come and go one by one: one more if the city has a surplus of them, one less if it has a lack or
    // the building lacks a road or a requirement.
    int TakeStep(int count, int capacity, int surplus) const;
    void SetRunning(TimingProcess& process, bool shouldRun); // of a timer for profit or a conversion

    // Works out the figures anew. Only called while the building is available for interaction.
    virtual void UpdateStats() = 0;
    // Switches timers and pollers, after anything that they may depend on has changed.
    virtual void UpdateBuildingBehaviour() = 0;
    virtual void AppendWarnings(std::vector<BuildingProperty>& warnings) const = 0;
    virtual bool HasRoadInternal() const;
    virtual void OnStateChanged(BuildingState state);
    virtual void OnUpgraded();
    virtual void OnRequirementStateChanged() { UpdateBuildingBehaviour(); }
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnLandUnlocked() override;
    void OnDestroyed() override;

private:
    // What its part of the save holds, but for the timers. Those are written anew as long as one runs.
    struct Saved {
        BuildingState state;
        bool hasRoad;
        int boostPercentage;
        BuildingObtainSource obtainSource;
        int level;
        int accessoryIndex;
        engine::Decimal promisedXPMultiplier;
        bool hasTimer;

        bool operator==(const Saved&) const = default;
    };

    void LeaveIsland(BaseIsland* island);
    void CreateRequirements();
    void DropRoadRegistration();
    void ResumeState();
    void ChooseAccessory();

    void Construct(const Currency& price, bool instant, CurrenciesSpentReason reason, engine::Callback<bool> onPaid);
    void BeginConstruction(bool usesTemporaryCrane);
    void EndConstruction(bool isCancelled = false);
    void EarnConstructionReward();
    std::int64_t GetMostGoldForUpgrade() const;
    void BeginUpgrade(bool usesTemporaryCrane);
    void EarnUpgradeReward(const Currency& reward);
    void PerformUpgrade(bool instant);
    void BeginDemolition(bool usesTemporaryCrane);
    void EndDemolition(bool isCancelled);
    void OfferHalfTime(const CraneWork& work, bool isOffered);
    void ShowSpeedup(const CraneWork& work);

    const AnyBuildingProperties& _kind;
    const BuildingDependencies& _dependencies;
    BuildingState _state;
    bool _hasRoad;
    int _boostPercentage; // as the landmarks add up
    BuildingObtainSource _obtainSource;
    int _level;
    engine::Decimal _promisedXPMultiplier; // when the construction began
    AccessoryIndexUsage _accessory;
    CraneWork _construction, _upgrade, _demolition;
    LastSaved<Saved> _saved;
    std::vector<std::shared_ptr<BuildingPollingProcess>> _pollingProcesses;
    std::unique_ptr<EventIslandBuildingRequirements> _requirements;
    RoadAgentReservations _reservations;
    std::unique_ptr<BuildingRoadRegistration> _roadRegistration; // of the ways that are part of the building
};

} // namespace vtl

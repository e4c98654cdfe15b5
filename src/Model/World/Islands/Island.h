/*
 * Declares one island of the player's city and the record of shared references it works with. Its
 * lock state steers the rest: StartUnlocking takes a price and a mode from the caller, a shared
 * process exists while the unlock is under way, and LockStateChangedEvent tells subscribers such
 * as the portal connections. The island owns its figures, expansions, trains, advisor, balloons
 * and one-tap collecting, and lends them out by reference. Nobody may keep such a reference longer
 * than the island lives.
 */
#pragma once

#include "Definitions/Islands/IslandProperties.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <functional>

namespace vtl {

// Naming these types is enough for the references and pointers below. A source file that calls
// into one of them has to include its header.
class Balance;
class BuildingPropertiesList;
class CityAdvisor;
class ExpansionBlock;
class ExpansionCostManager;
class GameStats;
class GoldCostBucketsProperties;
class IslandGridTileFactory;
class LiveOpsEventQueryManager;
class LocalNotificationManager;
class OneTapCollect;
class PresentWalkerBalloonWaveController;
class TrainAgentManager;
class TrainRouteManager;
class TutorialIntermediary;
class WalkerBalloonSpawner;
struct BuildingProperties;
struct OneTapCollectDependencies;
struct WalkerBalloonSpawnerProperties;

// One record serves all of the player's own islands.
struct IslandDependencies : BuildableIslandDependencies {
    // The record owns none of the objects it refers to, so they must outlive every island that
    // uses it.
    const IslandGridTileFactory& tiles;
    Balance& balance;
    GameState& state;
    GameStats& stats;
    LocalNotificationManager& notifications;
    ExpansionCostManager& expansionCosts;
    const GoldCostBucketsProperties& goldCosts;
    RewardedAdsManager& rewardedAds;
    const BuildingPropertiesList& cityBuildings; // the buildings above, with all that the city knows of them
    // Must be set before it is called, since an empty std::function throws. Whatever it captures
    // has to live as long as the record.
    std::function<bool(const BuildingProperties&)> isForSale;
    const WalkerBalloonSpawnerProperties& balloons;
    const TutorialIntermediary& tutorial;
    LiveOpsEventQueryManager& liveOps;
    const OneTapCollectDependencies& oneTapCollect;
};

// One of the islands of the player's city. It has to be unlocked first: for cash and a wait, or at once for gold.
class Island : public BuildableIsland, public INotificationProvider {
public:
    // Properties and dependencies are kept by reference, not copied. Both must outlive the island,
    // so never pass a temporary for either.
    Island(StorageDictionary storage, IslandSetup setup, const IslandProperties& properties,
           const IslandDependencies& dependencies, PerformanceListener& weatherPerformance,
           PresentWalkerBalloonWaveController& presentWaves);
    // Defined in a source file because the unique pointers below delete types that are only
    // declared here, and deleting needs the full type.
    ~Island() override;
    StorageDictionary Serialize() override;
    StorageDictionary CreateVisitingStorage();

    // Carries the island's id, so that one handler can be subscribed to several islands.
    engine::Event<IslandId, IslandLockState> LockStateChangedEvent;

    const IslandProperties& GetIslandProperties() const { return _properties; }
    // Even a const island lends out parts that can be changed, because constness does not pass
    // through a pointer.
    IslandState& GetIslandState() const override { return *_state; }
    ExpansionManager& GetExpansionManager() const override { return *_expansionManager; }
    TrainRouteManager& GetTrainRouteManager() const { return *_trainRouteManager; }
    TrainAgentManager& GetTrainAgentManager() const { return *_trainAgentManager; }
    const CityAdvisor& GetCityAdvisor() const { return *_advisor; }
    WalkerBalloonSpawner& GetWalkerBalloonSpawner() const { return *_balloons; }
    OneTapCollect& GetOneTapCollect() const { return *_oneTapCollect; }

    IslandLockState GetLockState() const { return _lockState; }
    bool IsUnlocked() const { return _lockState == IslandLockState::Unlocked; }
    // Both prices come straight from the definitions. A discount has to be worked out before
    // StartUnlocking is called with the result.
    const Currency& GetTimedPrice() const { return _properties.cashCost; }
    const Currency& GetInstantPrice() const { return _properties.goldCost; }
    int GetUnlockDurationSeconds() const { return _properties.unlockTime; }
    // Check for null before use. This refers to the member itself, so copy the pointer to hold on
    // to a process beyond the unlock.
    const std::shared_ptr<CurrencyUpspeedableProcess>& GetUnlockUpspeedableProcess() const { return _unlockProcess; }
    // The caller chooses the price, with its discount. An invalid one unlocks at once, for nothing.
    void StartUnlocking(const Currency& price, bool instant);
    void FinishUnlocking();

    bool HasUnlockedSurfaceType(SurfaceType type) const;
    std::vector<std::string> GetLeaderboardScoreComponents() const; // the kind of each building at its last level
    std::vector<NotificationData> GetNotifications() override;
    std::shared_ptr<Road> PlaceRoad(const RoadProperties& kind, GridIndex index,
                                    std::vector<RoadLayer> layers) override;

protected:
    std::shared_ptr<IGridObject> CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                GridIndex index, BuildingObtainSource source) const override;
    void HandleRemovedGridObject(IGridObject& object) override;
    void OnIslandOpened(engine::TimeSpan timeSinceLastOpen) override;
    void OnNewBuildingAdded(AnyBuilding& building) override;

private:
    std::unique_ptr<WalkerBalloonSpawner> CreateBalloonSpawner(PresentWalkerBalloonWaveController& presentWaves);
    void FillGrid();
    void OnUnlockPaid(const Currency& price, bool instant);
    void AwaitUnlock();
    engine::Routine WaitForUnlockProcess();
    void SetLockState(IslandLockState state);
    void LogWrongLockState(std::string_view action) const;
    void OnRoadsChanged(const RoadBuilderResult& result);
    void OnBuildingPlaced(AnyBuilding& building);
    void OnExpansionUnlocked(ExpansionBlock& block, const Currency& spent);

    const IslandProperties& _properties;
    const IslandDependencies& _dependencies;
    CurrencyUpspeedableProcessSettings _unlockSettings;
    // Members are destroyed in reverse order, so the state outlives the managers declared below
    // it. Keep it ahead of them.
    std::unique_ptr<IslandState> _state;
    std::unique_ptr<ExpansionManager> _expansionManager;
    std::unique_ptr<TrainRouteManager> _trainRouteManager;
    std::unique_ptr<TrainAgentManager> _trainAgentManager;
    std::unique_ptr<CityAdvisor> _advisor;
    std::unique_ptr<WalkerBalloonSpawner> _balloons;
    std::unique_ptr<OneTapCollect> _oneTapCollect;
    IslandLockState _lockState;
    std::shared_ptr<CurrencyUpspeedableProcess> _unlockProcess; // null unless it is being unlocked
    // Declared last and therefore destroyed first, while the process and the managers above still
    // exist.
    engine::Routine _unlockRoutine;
};

} // namespace vtl

/*
 * Runs one of the player's own islands: restores it from storage, sells and times its unlock, and
 * reports to statistics and notifications. The constructor fills the grid before it starts what
 * depends on the grid, such as train routes, road agents and boosts. An unlock that takes time
 * passes through the Unlocking state, in which a routine waits for the timer; a free or instant
 * one skips that, and both end in FinishUnlocking. Afterwards, events from roads, buildings and
 * expansions refresh the train routes or are counted.
 */
#include "Model/World/Islands/Island.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Advisor/CityAdvisor.h"
#include "Model/World/Balloons/WalkerBalloonSpawner.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/IslandGridTileFactory.h"
#include "Model/World/Islands/SceneryManager.h"
#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadBuilderResult.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Trains/TrainAgentManager.h"
#include "Model/World/Trains/TrainRouteManager.h"

namespace vtl {
namespace {

// The flag is handed over by address, so it has to outlive every process with these settings. It
// does, as the dependencies outlive the island.
CurrencyUpspeedableProcessSettings GetUnlockSettings(const IslandDependencies& dependencies) {
    return {{.goldCostBuckets = dependencies.goldCosts.GetIslandUnlockBuckets(),
             .speedupSpentReason = CurrenciesSpentReason::Speedup_IslandUnlock,
             .speedupVideoSource = VideoSource::Speedup_IslandUnlock,
             .halfTimeVideoSource = VideoSource::HalfTime_IslandUnlock},
            &dependencies.flags.cutTimeInHalfIslandUnlockEnabled};
}

// The timers of one kind, of which the player is told when the last one has run out.
class RunningTimers {
public:
    // Tells whether the timer was counted. A missing or paused one changes nothing, and the caller
    // may then try another timer of the same building.
    bool TryAdd(const TimingProcess* process) {
        if (!process || process->IsPaused()) {
            return false;
        }
        ++_count;
        _longestTimeLeft = std::max(_longestTimeLeft, process->GetTimeLeft());
        return true;
    }

    void Announce(std::vector<NotificationData>& notifications, int minimumCount, NotificationId id,
                  const LocalizedString& text) const {
        constexpr double Margin = 60, ShortestDelay = 300;
        // Silent if too few timers run, or if the longest has already run out. Otherwise the delay
        // is the longest time plus the margin, but no less than the shortest delay: 100 left gives
        // 160, raised to 300, while 1000 left gives 1060.
        if (_count >= minimumCount && _longestTimeLeft > 0) {
            notifications.emplace_back(id, NotificationChannelId::Profit,
                                       std::max(_longestTimeLeft + Margin, ShortestDelay), text);
        }
    }

private:
    int _count = 0;
    double _longestTimeLeft = 0;
};

} // namespace

Island::Island(StorageDictionary storage, IslandSetup setup, const IslandProperties& properties,
               const IslandDependencies& dependencies, PerformanceListener& weatherPerformance,
               PresentWalkerBalloonWaveController& presentWaves)
    : BuildableIsland(std::move(storage), std::move(setup), dependencies, weatherPerformance),
      _properties(properties),
      _dependencies(dependencies),
      _unlockSettings(GetUnlockSettings(dependencies)),
      _state(std::make_unique<GlobalizedIslandState>(GetStorage().GetStorageDict("IslandState"), dependencies.state,
                                                     engine::ToText(GetIslandId()))),
      _expansionManager(std::make_unique<ExpansionManager>(GetStorage().GetStorageDict("Expansions"),
                                                           ExpansionDependencies{.island = *this,
                                                                                 .buildings = dependencies.buildings,
                                                                                 .costs = dependencies.expansionCosts,
                                                                                 .popups = dependencies.popups,
                                                                                 .balance = dependencies.balance})),
      _trainRouteManager(std::make_unique<TrainRouteManager>(GetPathsGrid())),
      _trainAgentManager(std::make_unique<TrainAgentManager>(dependencies.walkers)),
      _advisor(std::make_unique<CityAdvisor>(
          *this, CityAdvisor::Dependencies{dependencies.state, dependencies.popups, dependencies.cityBuildings,
                                           dependencies.isForSale, dependencies.flags})),
      _balloons(CreateBalloonSpawner(presentWaves)),
      _oneTapCollect(std::make_unique<OneTapCollect>(GetStorage().GetStorageDict("OneTapCollect"),
                                                     dependencies.oneTapCollect, *this)),
      _lockState(GetStorage().GetEnum("LockState", IslandLockState::Locked)) {
    if (_lockState == IslandLockState::Unavailable) { // as only islands are that don't exist
        _lockState = IslandLockState::Locked;
    }
    // The grid can't be filled in a base constructor, because virtual calls such as CreateGridTile
    // wouldn't reach this class from there. The lock state has to be settled by now too, as
    // FillGrid asks for it.
    FillGrid();
    _expansionManager->UpdateExpansionBlocks();
    _trainRouteManager->SetReady();
    GetWalkerSpawnerManager().SpawnRoadAgents(false);
    if (IsUnlocked()) {
        GetBuildingPoller().StartPolling();
    }
    FollowBoosts();
    // A locked island has no base happiness yet. FinishUnlocking adds the same amount later, so
    // the two places have to agree.
    TryCorrectIslandStats(IsUnlocked() ? _properties.baseHappiness : 0);

    if (const auto saved = GetStorage().TryGetStorageDict("UnlockUpspeedableProcess")) {
        _unlockProcess = std::make_shared<CurrencyUpspeedableProcess>(
            *saved, dependencies.timing, SpeedupPayment{dependencies.balance, dependencies.rewardedAds},
            _unlockSettings);
    }
    if (_unlockProcess || _lockState == IslandLockState::Unlocking) { // paid for, even if its timer got lost
        AwaitUnlock();
    }
    // Subscribed at the end, so that nothing raised while the island loads is handled or counted
    // as if the player had just done it. The notifications come last because they read the
    // buildings on the filled grid.
    RoadsChangedEvent.Subscribe(this, &Island::OnRoadsChanged);
    GetBuildingBuilder().FinishBuildingEvent.Subscribe(this, &Island::OnBuildingPlaced);
    _expansionManager->ExpansionUnlockedEvent.Subscribe(this, &Island::OnExpansionUnlocked);
    dependencies.notifications.RegisterNotificationProvider(*this);
}

Island::~Island() = default;

// Called from the constructor's initialiser list. It reads _dependencies and _advisor, so both
// have to be declared before _balloons, as members are initialised in the order of their
// declaration.
std::unique_ptr<WalkerBalloonSpawner> Island::CreateBalloonSpawner(PresentWalkerBalloonWaveController& presentWaves) {
    return std::make_unique<WalkerBalloonSpawner>(GetStorage().GetStorageDict("WalkerBalloonSpawner"),
                                                  GetWalkerSpawnerManager(), _dependencies.tutorial,
                                                  WalkerBalloonDependencies{.properties = _dependencies.balloons,
                                                                            .balance = _dependencies.balance,
                                                                            .xpLevel = _dependencies.xpLevel,
                                                                            .state = _dependencies.state,
                                                                            .stats = _dependencies.stats,
                                                                            .popups = _dependencies.popups,
                                                                            .runner = _dependencies.runner,
                                                                            .liveOps = _dependencies.liveOps,
                                                                            .presentWaves = presentWaves,
                                                                            .advisor = *_advisor,
                                                                            .island = *this});
}

void Island::FillGrid() {
    // The scope lasts until the method ends, so saved objects, special buildings and scenery all
    // fall into one batch.
    const auto batch = BatchBuild();
    DeserializeGrid();
    PlaceSpecialBuildings(GetIslandSetup().specialBuildings);
    // A locked island goes without this scenery until FinishUnlocking places it.
    if (IsUnlocked()) {
        GetSceneryManager().PlaceSceneryOnExpansions();
    }
}

StorageDictionary Island::Serialize() {
    StorageDictionary storage = BuildableIsland::Serialize();
    _balloons->Serialize();
    _oneTapCollect->Serialize();
    // With no process the key goes away, so that a finished unlock isn't waited for again at the
    // next start.
    storage.SetOrRemove("UnlockUpspeedableProcess", _unlockProcess);
    storage.SetEnum("LockState", _lockState);
    return storage;
}

// Fills a new dictionary and leaves the island's own storage alone. Visitors get the grid, the
// state, the expansions and the scenery; the lock state, the unlock timer, the balloons and the
// collecting stay out.
StorageDictionary Island::CreateVisitingStorage() {
    StorageDictionary storage;
    storage.Set("IsometricGrid", GetIsometricGrid().CreateVisitingStorage());
    storage.Set("IslandState", _state->CreateVisitingStorage());
    storage.Set("Expansions", _expansionManager->CreateVisitingStorage());
    storage.Set("SceneryManager", GetSceneryManager().CreateVisitingStorage());
    return storage;
}

void Island::StartUnlocking(const Currency& price, bool instant) {
    if (_lockState != IslandLockState::Locked) {
        LogWrongLockState("StartUnlocking");
    } else if (!price.IsValid()) {
        FinishUnlocking();
    } else {
        // The payment can be completed after this method has returned. The condition therefore
        // looks at the lock state again, so that an island unlocked meanwhile isn't paid for a
        // second time.
        SpendOn(_dependencies.balance, price, CurrenciesSpentReason::UnlockIsland, GetGameContext(),
                {this, [this] { return _lockState == IslandLockState::Locked; },
                 [this, price, instant] { OnUnlockPaid(price, instant); }});
    }
}

void Island::OnUnlockPaid(const Currency& price, bool instant) {
    _dependencies.stats.IslandUnlocked(GetIslandId(), price);
    _dependencies.stats.IslandPurchased(GetIslandId(), price);
    // An unlock time below 1 counts as none: 0.5 finishes at once, 1 starts the timer.
    if (instant || _properties.unlockTime < 1) {
        FinishUnlocking();
    } else {
        _unlockProcess = std::make_shared<CurrencyUpspeedableProcess>(
            _dependencies.timing, _properties.unlockTime, DeltaTimeType::Game,
            SpeedupPayment{_dependencies.balance, _dependencies.rewardedAds}, _unlockSettings);
        // The routine first waits for a frame, so it can't finish before the state below is set.
        // Otherwise Unlocking would overwrite Unlocked.
        AwaitUnlock();
        SetLockState(IslandLockState::Unlocking);
    }
}

void Island::AwaitUnlock() {
    // Kept so that FinishUnlocking can stop the wait if the unlock is completed in another way.
    _unlockRoutine = WaitForUnlockProcess();
    _dependencies.runner.StartRoutine(_unlockRoutine);
}

engine::Routine Island::WaitForUnlockProcess() {
    co_yield engine::NextFrame(); // all of the game has to hear of an unlock that ran out while it was closed
    co_yield _unlockProcess;
    // Cleared first, because FinishUnlocking stops a routine that is still set, and that would be
    // the one running here.
    _unlockRoutine = {};
    FinishUnlocking();
}

// Ends the wait and drops the timer in any case. On an island that is already unlocked it then
// logs an error and returns, so the base happiness isn't added twice.
void Island::FinishUnlocking() {
    if (_unlockRoutine) {
        _dependencies.runner.StopRoutine(std::exchange(_unlockRoutine, {}));
    }
    _unlockProcess = nullptr;
    if (IsUnlocked()) {
        LogWrongLockState("FinishUnlocking");
        return;
    }
    SetLockState(IslandLockState::Unlocked);
    // From here on it catches up on what the constructor does only for an unlocked island: base
    // happiness, polling and scenery. Listeners to the lock state have been told before that.
    _state->AddHappiness(_properties.baseHappiness);
    GetBuildingPoller().StartPolling();
    GetSceneryManager().PlaceSceneryOnExpansions();
}

void Island::SetLockState(IslandLockState state) {
    // Set before the event, so that a listener who asks the island gets the new state.
    _lockState = state;
    LockStateChangedEvent.Raise(GetIslandId(), state);
}

void Island::LogWrongLockState(std::string_view action) const {
    engine::Log::Error("Trying to {} {} while its IslandLockState is '{}'", action, engine::ToText(GetIslandId()),
                       engine::ToText(_lockState));
}

bool Island::HasUnlockedSurfaceType(SurfaceType type) const {
    // A locked island has no unlocked surface, whatever its expansions say.
    return IsUnlocked() && _expansionManager->HasUnlockedSurfaceType(type);
}

std::vector<std::string> Island::GetLeaderboardScoreComponents() const {
    std::vector<std::string> kinds;
    // One entry for each building at its highest level, so a kind that stands there twice is
    // listed twice.
    for (const AnyBuilding* building : GetGridObjectCollection().FindBuildings(&AnyBuilding::IsMaxLevel)) {
        kinds.push_back(building->GetProperties().baseKey);
    }
    return kinds;
}

std::vector<NotificationData> Island::GetNotifications() {
    RunningTimers producing, converting;
    for (const auto* shop : GetGridObjectCollection().FindBuildings<CommercialBuilding>()) {
        // A shop is counted once. A running conversion comes first, and the profit timer matters
        // only where there is none or it is paused.
        if (!converting.TryAdd(shop->GetCurrencyConverter().GetCurrencyConversionProcess().get())) {
            producing.TryAdd(shop->GetProfitTimingProcess().get());
        }
    }
    std::vector<NotificationData> notifications;
    using Localization::Format, Localization::Key;
    // Profit is announced from five running timers on, a conversion from the first. With four
    // shops producing and one converting, the player hears of the conversion alone.
    producing.Announce(notifications, 5, NotificationId::CommercialBuildingsReady,
                       Format(Key("notification_commercial_buildings_ready"), {GetIslandName()}));
    converting.Announce(notifications, 1, NotificationId::CurrencyConversionReady,
                        Format(Key("notification_currency_exchange_ready"), {GetIslandName()}));
    return notifications;
}

std::shared_ptr<IGridObject> Island::CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                    GridIndex index, BuildingObtainSource source) const {
    return _dependencies.tiles.DeserializeGridTile(std::move(storage), kind, index, source);
}

std::shared_ptr<Road> Island::PlaceRoad(const RoadProperties& kind, GridIndex index, std::vector<RoadLayer> layers) {
    auto road = BuildableIsland::PlaceRoad(kind, index, std::move(layers));
    // Counts layers, not tiles: a road with two layers adds 2. HandleRemovedGridObject uses the
    // same measure, so that additions and removals can be set against each other.
    _dependencies.stats.RoadAdded(int(road->GetRoadLayers().size()));
    return road;
}

void Island::HandleRemovedGridObject(IGridObject& object) {
    BuildableIsland::HandleRemovedGridObject(object);
    if (const auto* road = dynamic_cast<const Road*>(&object)) {
        _dependencies.stats.RoadRemoved(int(road->GetRoadLayers().size()));
    }
}

void Island::OnIslandOpened(engine::TimeSpan timeSinceLastOpen) {
    BuildableIsland::OnIslandOpened(timeSinceLastOpen);
    _oneTapCollect->UpdateCooldown(timeSinceLastOpen);
}

void Island::OnNewBuildingAdded(AnyBuilding& building) {
    // Each surface is listed once, in the order in which it is met: a building with three tiles on
    // one surface and one on another yields two entries.
    std::vector<SurfaceType> surfaces;
    for (const GridIndex tile : building.GetArea().GetIndices()) {
        const SurfaceType surface = GetIsometricGrid().GetSurfaceType(tile);
        if (std::ranges::find(surfaces, surface) == surfaces.end()) {
            surfaces.push_back(surface);
        }
    }
    const AnyBuildingProperties& kind = building.GetBuildingProperties();
    _dependencies.stats.BuildingAdded(kind.buildingType, kind.rarity, surfaces);
}

void Island::OnRoadsChanged(const RoadBuilderResult& result) {
    // Other types of road leave the train routes as they are, so the refresh is saved for changes
    // that contain one of these two.
    if (result.Contains(RoadType::Railroad) || result.Contains(RoadType::Path)) {
        _trainRouteManager->RefreshRoutes();
    }
}

void Island::OnBuildingPlaced(AnyBuilding& building) {
    // A finished station can change the routes although no road has changed.
    if (building.GetBuildingProperties().buildingType == BuildingType::TrainStation) {
        _trainRouteManager->RefreshRoutes();
    }
}

void Island::OnExpansionUnlocked(ExpansionBlock&, const Currency& spent) {
    // An expansion that came without a valid price wasn't bought, and stays out of the purchases.
    if (spent.IsValid()) {
        _dependencies.stats.ExpansionsPurchased(spent);
    }
}

} // namespace vtl

/*
 * Runs the ground on which an event is played. The constructor fills the grid from storage, or
 * with the event's starting buildings if there is none yet, and then connects expansions, power,
 * oxygen, boosts, walkers and polling to what stands there. From then on the island passes on what
 * happens to its buildings and expansions as events of its own, and works out notifications on
 * request. Release has to end the polling and the registration that the constructor began.
 */
#include "Model/EventIslands/Ground/EventIsland.h"

#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Islands/IslandGridTileFactory.h"
#include "Model/World/Islands/SceneryManager.h"
#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

// The expansion manager is handed the island while the island is still being built, so its blocks
// are updated only in the body, once the grid is filled.
EventIsland::EventIsland(StorageDictionary storage, IslandSetup setup, const EventIslandDependencies& dependencies,
                         PerformanceListener& weatherPerformance)
    : BuildableIsland(std::move(storage), std::move(setup), dependencies, weatherPerformance),
      _dependencies(dependencies),
      _state(std::make_unique<IslandState>(GetStorage().GetStorageDict("IslandState"), engine::ToText(GetIslandId()))),
      _expansionManager(std::make_unique<EventIslandExpansionManager>(
          GetStorage().GetStorageDict("Expansions"),
          ExpansionDependencies{.island = *this,
                                .buildings = dependencies.buildings,
                                .costs = dependencies.expansionCosts,
                                .popups = dependencies.popups,
                                .balance = dependencies.balance,
                                .context = dependencies.context,
                                .allowedDiscountTypes =
                                    dependencies.properties.event.allowedExpansionSaleDiscountType})),
      _powerGrid(GetIslandSetup().size) {
    // This can't move to the base constructor: placing buildings needs the CreateGridTile override
    // and _dependencies, and neither can be reached before this class's own members are set up.
    FillGrid();
    _expansionManager->UpdateExpansionBlocks();
    FollowPower();
    _oxygenManager.SetReady();
    FollowBoosts();
    GetWalkerSpawnerManager().SpawnRoadAgents(false);
    GetBuildingPoller().StartPolling();
    // Uses the same base happiness that FillGrid gives to a new island, so the two must stay in
    // step.
    TryCorrectIslandStats(dependencies.properties.event.baseHappiness);

    // The price is dropped here, as listeners of the island are told only which block was opened.
    _expansionManager->ExpansionUnlockedEvent.Subscribe(
        this, [this](ExpansionBlock& block, const Currency&) { ExpansionUnlockedEvent.Raise(block); });
    dependencies.notifications.RegisterNotificationProvider(*this);
}

// Undoes the last registration and the polling from the constructor. The notification manager was
// given a reference to this island, so this belongs before its destruction.
void EventIsland::Release() {
    _dependencies.notifications.UnregisterNotificationProvider(*this);
    GetBuildingPoller().StopPolling();
}

void EventIsland::FillGrid() {
    // Asked before anything is loaded or placed, so that the answer describes the storage as it
    // came in.
    const bool isNew = !GetStorage().Contains("IsometricGrid");
    // Held until the function returns, which puts stored, special and pre-built buildings and the
    // scenery into one batch.
    const auto batch = BatchBuild();
    DeserializeGrid();
    PlaceSpecialBuildings(GetIslandSetup().specialBuildings);
    // Only for a grid that was never saved. On a later load the happiness would be added a second
    // time, and the pre-built buildings would be placed again.
    if (isNew) {
        _state->AddHappiness(_dependencies.properties.event.baseHappiness);
        for (const PreBuiltBuildingProperties& entry : _dependencies.properties.preBuiltBuildings) {
            PlacePreBuiltBuilding(entry);
        }
    }
    GetSceneryManager().PlaceSceneryOnExpansions();
}

void EventIsland::PlacePreBuiltBuilding(const PreBuiltBuildingProperties& entry) {
    const AnyBuildingProperties& kind = entry.buildingProperties;
    const GridIndex index = GetIslandSetup().TryGetAnchorPosition(entry.anchor, entry.offset);
    // An entry that doesn't fit is logged and skipped, and the remaining entries are still placed.
    if (!GetIsometricGrid().CanPlaceGridObject(GridArea{index, kind.size}, kind.surfaceType,
                                               kind.ignoreBuildableArea)) {
        return engine::Log::Warning("Could not build pre-built building {} at {}", kind.baseKey, entry.anchor);
    }
    // The cast isn't checked at run time, so the tile factory has to make an AnyBuilding out of
    // building properties. The empty storage makes it a building without a saved past.
    const auto building =
        std::static_pointer_cast<AnyBuilding>(CreateGridTile({}, kind, index, BuildingObtainSource::PreBuilt));
    building->Flip(entry.isMirrored);
    // Each pre-built building joins the island locked. Only an entry marked as unlocked is given
    // to the player straight away; the others are still locked when this returns.
    building->SetLocked();
    building->AddToIsland(this);
    if (entry.isUnlocked) {
        building->GiveForFree();
    }
}

// The subscription reports only later changes, so the buildings that already stand on the grid get
// a first update at the end. That is why the grid has to be filled before this is called.
void EventIsland::FollowPower() {
    _powerGrid.PoweredChangedEvent.Subscribe(this, [this](GridIndex tile) {
        // The tile may be empty or hold something other than a building, and then there is nothing
        // to update.
        if (auto* building = GetIsometricGrid().GetGridObject<AnyBuilding>(tile)) {
            building->UpdatePowered();
        }
    });
    std::ranges::for_each(GetGridObjectCollection().GetBuildings(), &AnyBuilding::UpdatePowered);
}

std::shared_ptr<IGridObject> EventIsland::CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                         GridIndex index, BuildingObtainSource source) const {
    return _dependencies.tiles.DeserializeGridTile(std::move(storage), kind, index, source);
}

void EventIsland::HandleAddedGridObject(IGridObject& object) {
    BuildableIsland::HandleAddedGridObject(object);
    // Other grid objects come through here too, and only buildings can be upgraded. Passing the
    // event on spares listeners from following each building by themselves.
    if (auto* building = dynamic_cast<AnyBuilding*>(&object)) {
        building->UpgradeStartedEvent.Subscribe(
            this, [this](AnyBuilding& upgraded) { BuildingUpgradedEvent.Raise(upgraded); });
    }
}

void EventIsland::HandleRemovedGridObject(IGridObject& object) {
    BuildableIsland::HandleRemovedGridObject(object);
    GridObjectRemovedEvent.Raise(object, GetIslandId());
}

bool EventIsland::HasAllProfitAvailable() const {
    const auto shops = GetGridObjectCollection().FindBuildings<ProfitBuilding>(&AnyBuilding::IsAvailableForInteraction);
    // The check for an empty list matters, because all_of is true for no shops at all. One shop
    // without a profit per interval, or with nothing to collect, makes the whole answer false.
    return !shops.empty() && std::ranges::all_of(shops, [](const ProfitBuilding* shop) {
        return !shop->GetProfitPerInterval().IsEmpty() && shop->GetProfitCollectionHandler().HasProfit();
    });
}

// One for the last crane, one for the last shop, unless the island is gone by then.
std::vector<NotificationData> EventIsland::GetNotifications() {
    if (!_notificationTexts) {
        return {};
    }
    double cranesReady = 0, profitReady = 0;
    for (const AnyBuilding* building : GetGridObjectCollection().GetBuildings()) {
        const auto* shop = dynamic_cast<const ICommercialBuilding*>(building);
        // A building being upgraded is judged by its upgrade crane, any other by its construction
        // crane, if it has one.
        const auto& work =
            building->IsUpgrading() ? building->GetUpgradeCraneProcess() : building->GetConstructionCraneProcess();
        if (work) {
            // The longest time wins, as the message is about the last crane: with 600 and 4000
            // seconds left it is 4000.
            cranesReady = std::max(cranesReady, work->upspeedableProcess->GetTimeLeft());
        } else if (shop && shop->GetProfitTimingProcess() && !shop->GetProfitTimingProcess()->IsPaused()) {
            // Reached only without a crane at work, so a shop under construction or upgrade
            // doesn't count here. A paused process is left out, since its time left says nothing
            // about when it will finish.
            profitReady = std::max(profitReady, shop->GetProfitTimingProcess()->GetTimeLeft());
        }
    }

    // The island's end is taken from when its cash currency stops being available.
    const engine::DateTime end =
        _dependencies.balance.GetEndOfAvailability(_dependencies.properties.props.cashCurrencyType);
    const double left = (end - AntiCheatDateTime::GetUtcNow()).GetTotalSeconds();
    std::vector<NotificationData> notifications;
    const auto announce = [&](double seconds, const LocalizedString& text, EmojiUtilities::Emoji emoji) {
        constexpr double ShortestDelay = 300; // as in the city
        const double delay = std::max(seconds, ShortestDelay);
        // Nothing is announced if no work was found, or if the island ends first. With 120 seconds
        // of work the delay becomes 300, so with 250 seconds left the message is dropped, although
        // the work itself would be done in time.
        if (seconds > 0 && delay < left) {
            notifications.emplace_back(NotificationId::EventIslandEvent, NotificationChannelId::Events, delay,
                                       EmojiUtilities::PrependEmoji(text, emoji));
        }
    };
    announce(cranesReady, _notificationTexts->cranesReady, EmojiUtilities::Emoji::Construction);
    announce(profitReady, _notificationTexts->profitReady, EmojiUtilities::Emoji::MoneyBag);
    return notifications;
}

} // namespace vtl

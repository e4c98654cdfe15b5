/*
 * Declares the island of an event and the bundle of references it is built from. The island owns
 * its state, expansions, power grid and oxygen, and answers the questions of the general island
 * code through overrides. Its owner builds it, may hand it the notification texts later, listens
 * to its three events, and calls Release before letting it go.
 */
#pragma once

#include "Model/EventIslands/Ground/EventIslandExpansions.h"
#include "Model/EventIslands/Ground/EventIslandOxygenManager.h"
#include "Model/EventIslands/Ground/EventIslandPowerGrid.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <optional>

namespace vtl {

class EventIslandBuildingsManager;
class IslandGridTileFactory;
class LocalNotificationManager;
struct EventIslandEventBaseProperties;

struct EventIslandDependencies : BuildableIslandDependencies {
    const EventIslandEventBaseProperties& properties;
    const IslandGridTileFactory& tiles;
    Balance& balance;
    EventIslandExpansionCostManager& expansionCosts;
    LocalNotificationManager& notifications;
    // The manager takes the island in its own constructor, hence this order. The island's
    // constructor must not call into it.
    const EventIslandBuildingsManager& buildingsManager; // is built after the island
};

// The island of one event: an economy of its own, with power and oxygen. A new one has the event's pre-built buildings.
class EventIsland : public BuildableIsland, public INotificationProvider {
public:
    // With the event's title in them.
    struct NotificationTexts {
        LocalizedString cranesReady, profitReady;
    };

    EventIsland(StorageDictionary storage, IslandSetup setup, const EventIslandDependencies& dependencies,
                PerformanceListener& weatherPerformance);
    void Release();

    // Raised for any grid object, not only buildings, and after the base class has dealt with the
    // removal.
    engine::Event<IGridObject&, IslandId> GridObjectRemovedEvent;
    engine::Event<AnyBuilding&> BuildingUpgradedEvent; // when a timed upgrade begins
    engine::Event<ExpansionBlock&> ExpansionUnlockedEvent;

    IslandState& GetIslandState() const override { return *_state; }
    EventIslandExpansionManager& GetExpansionManager() const override { return *_expansionManager; }
    const EventIslandBuildingsManager& GetBuildingsManager() const { return _dependencies.buildingsManager; }
    EventIslandPowerGrid& GetPowerGrid() { return _powerGrid; }
    bool IsPowered(const GridArea& area) const override { return _powerGrid.GetPowerInArea(area); }

    bool HasUncollectedExpansionChests() const { return !_expansionManager->GetUnclaimedExpansionChests().empty(); }
    bool HasAllProfitAvailable() const; // there are shops at work, and profit waits in each

    void SetNotificationTexts(NotificationTexts texts) { _notificationTexts = std::move(texts); } // none before that
    std::vector<NotificationData> GetNotifications() override;

protected:
    std::shared_ptr<IGridObject> CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                GridIndex index, BuildingObtainSource source) const override;
    void HandleAddedGridObject(IGridObject& object) override;
    void HandleRemovedGridObject(IGridObject& object) override;

private:
    void FillGrid();
    void PlacePreBuiltBuilding(const PreBuiltBuildingProperties& entry);
    void FollowPower();

    // Kept as a reference and not as a copy, so the bundle itself has to outlive the island, not
    // just the things it refers to.
    const EventIslandDependencies& _dependencies;
    // Held by pointer, which lets the const getters hand out an object that can be changed.
    std::unique_ptr<IslandState> _state;
    std::unique_ptr<EventIslandExpansionManager> _expansionManager;
    EventIslandPowerGrid _powerGrid;
    // Gets the island while it is being built. Being declared after the state, the expansions and
    // the power grid, it is created when these exist and destroyed before them.
    EventIslandOxygenManager _oxygenManager{*this};
    // Empty until SetNotificationTexts is called, and GetNotifications returns nothing for as
    // long.
    std::optional<NotificationTexts> _notificationTexts;
};

} // namespace vtl

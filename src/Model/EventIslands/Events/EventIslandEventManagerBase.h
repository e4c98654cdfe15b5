/*
 * Splits the manager of an island mode into a base with the work that all modes share and a thin
 * final template that knows the concrete Mode. The base reads an event's properties through a
 * virtual, and the template answers it by casting to the live ops class of its Mode.
 */
#pragma once

#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/World/ShowMe/IEventIslandHost.h"

#include <utility>
#include <vector>

namespace vtl {

// Keeps the event of one mode, hands it its buildings, and tells of its beginning and its end while the game is closed.
class EventIslandEventManagerBase : public GameplayEventManagerOf<EventIslandEventBase>,
                                    public IBuildingReceivers,
                                    public IEventIslandHost,
                                    public INotificationProvider {
public:
    EventIslandEventManagerBase(StorageDictionary storage, const Dependencies& dependencies,
                                GameplayEventFactory factory, const XPLevel& xpLevel)
        : GameplayEventManagerOf(std::move(storage), dependencies, std::move(factory)),
          _xpLevel(xpLevel) {}

    void ApplicationPaused(bool paused) const;

    IBuildingReceiver* FindReceiver(GameContext context) override;
    BaseIsland* FindRunningEventIsland(GameContext context) const override;
    const BuildingWarehouse& GetWarehouse() const override;
    std::vector<const AnyBuildingProperties*> GetBuildingsForSale() const override;
    void ShowBuildPopup(BuildingType type) override;
    std::vector<NotificationData> GetNotifications() override;

private:
    // Takes the event as an argument because GetNotifications asks for tracked events, which
    // needn't be the current one.
    virtual const EventIslandEventBaseProperties& GetPropertiesOf(const LiveOpsEvent& event) const = 0;

    // Held by reference, so it must outlive the manager; GetNotifications reads the level anew at
    // each call.
    const XPLevel& _xpLevel;
};

template <std::derived_from<EventIslandEventBase> Mode>
class EventIslandEventManagerOf final : public GameplayEventManagerOf<Mode, EventIslandEventManagerBase> {
public:
    using GameplayEventManagerOf<Mode, EventIslandEventManagerBase>::GameplayEventManagerOf;

private:
    // An event of another class makes the cast throw std::bad_cast. The properties are
    // dereferenced unchecked, so they have to be present by the time this is called.
    const EventIslandEventBaseProperties& GetPropertiesOf(const LiveOpsEvent& event) const override {
        return *dynamic_cast<const typename Mode::LiveOpsEventClass&>(event).GetProperties();
    }
};

} // namespace vtl

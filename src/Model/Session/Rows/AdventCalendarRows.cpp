/*
 * Registers the manager of the advent calendar events. The manager gets a factory with the type,
 * context and base identifier of its events, and a function that makes an event from its setup.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Rows/GameplayEventRows.h"

namespace vtl {
namespace {

std::unique_ptr<AdventCalendarEventManager> MakeAdventCalendar(Game& game, StorageDictionary storage) {
    // These values are matched by position, so their order has to follow the fields of
    // Dependencies.
    const AdventCalendarEvent::Dependencies dependencies{
        game.Get<RoutineRunner>(), GetSection<BuildingPropertiesList>(game), game.Get<LocalNotificationManager>(),
        game.Get<Ads>(), game.Get<RewardDistributor>()};
    // Captured by value because the function is kept in the factory and called after this one has
    // returned, when a reference to the local would dangle.
    const auto create = [dependencies](const GameplayEvent::Setup& setup) {
        return std::make_shared<AdventCalendarEvent>(setup, dependencies);
    };
    return std::make_unique<AdventCalendarEventManager>(
        std::move(storage), GetEventManagerDependencies(game),
        GameplayEventFactory{.type = LiveOpsEventType::AdventCalendar,
                             .context = GameContext::AdventCalendarEvent,
                             .baseIdentifier = "AdventCalendarEvent",
                             .create = create});
}

} // namespace

void AddAdventCalendarRows(GameRows& rows) {
    rows.Add<AdventCalendarEventManager, GameplayEventManager>("AdventCalendarEventManager", MakeAdventCalendar);
}

} // namespace vtl

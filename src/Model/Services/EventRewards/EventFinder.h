#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

struct BuildingProperties;
using BuildingKinds = std::vector<const BuildingProperties*>;

// A running event or offer through which the player can get buildings.
class IEventWithBuildingReward {
public:
    virtual ~IEventWithBuildingReward() = default;

    virtual bool IsActive() const = 0;
    virtual BuildingKinds GetBuildingRewards() const = 0;
    virtual void Show() = 0; // on top of the popups that are there
    virtual std::optional<GameContext> GetGameplayContext() const { return std::nullopt; }   // none for an offer
    virtual std::optional<LocalizedString> GetGameplayTitle() const { return std::nullopt; } // likewise
};

// The finder follows every manager whose row in the game names this interface.
class IEventManagerWithBuildingReward {
public:
    virtual ~IEventManagerWithBuildingReward() = default;

    engine::Event<const std::shared_ptr<IEventWithBuildingReward>&> EventStartedEvent, EventEndedEvent;

    virtual std::shared_ptr<IEventWithBuildingReward> GetActiveEvent() const = 0; // null if none runs
};

// For live events that know their buildings as soon as they are announced.
class ILiveOpsEventWithBuildingReward {
public:
    virtual ~ILiveOpsEventWithBuildingReward() = default;

    virtual BuildingKinds GetBuildingRewards() const = 0;
    virtual LocalizedString GetNotificationText(const BuildingProperties& building) const = 0;
};

// Which event has a building to give. Events are asked anew every time, since their buildings can change.
class EventFinder : public engine::Subscriber {
public:
    using RunningEvent = std::shared_ptr<IEventWithBuildingReward>;

    EventFinder(const LiveOpsEventQueryManager& queries, const std::vector<IEventManagerWithBuildingReward*>& managers);

    // The active one that started first. Null if there is none.
    RunningEvent TryGetEventWithBuildingReward(const BuildingProperties& building) const;
    RunningEvent TryGetEventForContext(GameContext context) const;
    // Announced, running or expired. All are ILiveOpsEventWithBuildingReward.
    std::vector<std::shared_ptr<LiveOpsEvent>>
    GetLiveOpsEventsWithBuildingReward(const BuildingProperties& building) const;

private:
    void OnEventStarted(const RunningEvent& event);
    void OnEventEnded(const RunningEvent& event) { std::erase(_events, event); }

    std::unique_ptr<LiveOpsEventQuery> _liveOpsEvents;
    std::vector<RunningEvent> _events;
};

} // namespace vtl

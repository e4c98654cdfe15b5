#pragma once

#include "Engine/Base/Random.h"
#include "Engine/Scene/Routine.h"
#include "Model/Services/DrelleAnalytics/StoredEvent.h"

#include <deque>
#include <map>
#include <string>

namespace vtl::DrelleAnalyticsPackage {

struct EventQueueHandlerProperties;

// The events that the collector hasn't accepted yet, the oldest first.
class EventQueue {
public:
    // Some ten hours of play, so that a collector that never answers can't fill the disk. Beyond it the oldest event of
    // the commonest kind goes: what happens once in a player's life goes last.
    static constexpr std::size_t MaxPendingEvents = 3000;

    EventQueue(StorageDictionary storage, const UserProperties& userProperties,
               const EventQueueHandlerProperties& properties);
    void Serialize();
    bool HasNews() const { return _hasNews; } // since it was written

    void LogEvent(const std::string& name, const AnalyticsParameters& parameters = {});
    // Waits until a batch is due and sends it. One that fails is sent again after ever longer waits.
    engine::Routine SendBatchRoutine(std::string collector);

private:
    void Add(StoredEvent event);
    void DropCommonEvent();
    engine::Routine WaitRoutine();
    engine::Routine SendDataRoutine(std::string url);

    static constexpr double FirstBackOffSeconds = 2;
    static constexpr double MaxBackOffSeconds = 300;

    StorageDictionary _storage;
    const UserProperties& _userProperties;
    const EventQueueHandlerProperties& _properties;
    engine::Random _ids; // not the game's chance, which must not depend on the network
    std::deque<StoredEvent> _pendingEvents;
    std::ptrdiff_t _eventsInFlight = 0;  // at the head
    std::map<std::string, int> _waiting; // how many there are of each name behind them
    bool _hasNews = false;
    double _lastSendTime = 0;
    double _backOffSeconds = FirstBackOffSeconds;
};

} // namespace vtl::DrelleAnalyticsPackage

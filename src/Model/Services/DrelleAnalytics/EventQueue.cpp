/*
 * Queues analytics events, writes them to storage and posts them to the collector in batches.
 * LogEvent hands an event to Add, which files it at the tail, while SendBatchRoutine first waits
 * for a batch to be due and then sends it from the head. Events stay in the queue until a request
 * succeeds, so a save during a request still includes them. _pendingEvents, _eventsInFlight and
 * _waiting must change together: _waiting counts by name only what lies behind the head that is in
 * flight.
 */
#include "Model/Services/DrelleAnalytics/EventQueue.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/DrelleAnalytics/Properties.h"

#include <algorithm>
#include <random>
#include <ranges>
#include <vector>

namespace vtl::DrelleAnalyticsPackage {
namespace {

double GetRealSeconds() {
    return engine::Application::Get().GetClock().GetSecondsSinceStart();
}

std::int64_t GetCurrentUtcMicroseconds() {
    // A tick is a tenth of a microsecond: 25 ticks give 2.
    return (AntiCheatDateTime::GetUtcNow().GetTicks() - engine::DateTime::FromUnixSeconds(0).GetTicks()) / 10;
}

} // namespace

EventQueue::EventQueue(StorageDictionary storage, const UserProperties& userProperties,
                       const EventQueueHandlerProperties& properties)
    : _storage(std::move(storage)),
      _userProperties(userProperties),
      _properties(properties),
      _ids(std::random_device()()) {
    const engine::Value* stored = _storage.GetInternalDictionary()->Find("PendingEvents");
    if (!stored || !stored->GetItems()) {
        return;
    }
    // Stored events go through Add too, which rebuilds the counts in _waiting. Items of another
    // form are skipped.
    for (const engine::Value& item : *stored->GetItems()) {
        if (const auto node = item.TryGet<engine::Shared<engine::ValueNode>>()) {
            Add(StoredEvent(StorageDictionary(*node)));
        }
    }
}

void EventQueue::Serialize() {
    _storage.Set("PendingEvents", _pendingEvents);
    _hasNews = false;
}

void EventQueue::LogEvent(const std::string& name, const AnalyticsParameters& parameters) {
    Add({name, GetCurrentUtcMicroseconds(), parameters, _userProperties});
    _hasNews = true;
    // The event just logged is waiting, so there is at least one that can be dropped even if the
    // rest are in flight.
    if (_pendingEvents.size() > MaxPendingEvents) {
        DropCommonEvent();
    }
}

void EventQueue::Add(StoredEvent event) {
    event.GiveId(_ids);
    // The name has to be read before the event is moved away.
    ++_waiting[event.GetName()];
    _pendingEvents.push_back(std::move(event));
}

// None that is on its way.
void EventQueue::DropCommonEvent() {
    // Among equal counts the name that sorts first is taken.
    auto& [name, count] = *std::ranges::max_element(_waiting, {}, [](const auto& kind) { return kind.second; });
    const std::ranges::subrange waiting(_pendingEvents.begin() + _eventsInFlight, _pendingEvents.end());
    _pendingEvents.erase(std::ranges::find(waiting, name, &StoredEvent::GetName));
    --count;
}

engine::Routine EventQueue::SendBatchRoutine(std::string collector) {
    co_yield WaitRoutine();
    co_yield SendDataRoutine(collector + "/events");
}

engine::Routine EventQueue::WaitRoutine() {
    co_yield engine::WaitWhile([this] { return _pendingEvents.empty(); });
    // If the last send began at 40 s and the interval is 10, the batch is due at 50, and an event
    // that arrives at 70 has no interval left to wait.
    const double due = _lastSendTime + _properties.sendIntervalSeconds;
    co_yield engine::WaitUntil(
        [this, due] { return std::ssize(_pendingEvents) >= _properties.maxQueueLength || GetRealSeconds() >= due; });
    co_yield engine::NextFrame(); // the frame that logs never pays for sending
}

engine::Routine EventQueue::SendDataRoutine(std::string url) {
    _lastSendTime = GetRealSeconds();
    // With 250 events pending and a chunk size of 100, 101 go out. The size is widened before the
    // addition because an override can set it to the largest 32-bit number.
    _eventsInFlight = std::min(std::ssize(_pendingEvents), std::ptrdiff_t(_properties.chunkSize) + 1);
    const std::vector<StoredEvent> batch(_pendingEvents.begin(), _pendingEvents.begin() + _eventsInFlight);
    for (const StoredEvent& event : batch) {
        --_waiting[event.GetName()];
    }
    engine::WebRequest request({.method = engine::WebMethod::Post,
                                .url = std::move(url),
                                .body = EncodeBatch(batch, _properties.tablePrefix),
                                .contentType = "application/octet-stream"});
    co_yield request;
    // New events join at the tail and drops spare the head, so the first ones are still those of
    // the batch.
    const std::ptrdiff_t sent = std::exchange(_eventsInFlight, 0);
    if (request.GetResult() == engine::WebRequestResult::Success) {
        _pendingEvents.erase(_pendingEvents.begin(), _pendingEvents.begin() + sent);
        _hasNews = true;
        _backOffSeconds = FirstBackOffSeconds;
        co_return;
    }
    for (const StoredEvent& event : batch) {
        ++_waiting[event.GetName()];
    }
    engine::Log::Warning("[DrelleAnalytics] POST request failed with status code {}.", request.GetStatus());
    // Waits of 2, 4, 8 and so on up to 256 seconds, then 300 each time until a success starts
    // again at 2.
    co_yield engine::Seconds(_backOffSeconds);
    _backOffSeconds = std::min(2 * _backOffSeconds, MaxBackOffSeconds);
}

} // namespace vtl::DrelleAnalyticsPackage

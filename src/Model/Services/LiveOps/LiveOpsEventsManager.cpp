/*
 * Keeps the running and coming events in a timeline and the ids of finished ones in a set, and
 * restores both from storage. New events pass through AddLiveOpsEvent, which subscribes to their
 * end before the timeline sees them. When one ends, OnLiveOpsEventEnded notes its id and Drop
 * takes it out and releases it.
 */
#include "Model/Services/LiveOps/LiveOpsEventsManager.h"

#include "Engine/Base/Log.h"
#include "Model/Services/LiveOps/LiveOpsEventFactory.h"

namespace vtl {

LiveOpsEventsManager::LiveOpsEventsManager(StorageDictionary storage, const LiveOpsEventFactory& factory)
    : _storage(std::move(storage)),
      _timeline(_storage.GetModelsWithoutNulls(
          "LiveOpsEvent", [&factory](const StorageDictionary& stored) { return factory.TryDeserialize(stored); })) {
    const auto ended = _storage.GetList<std::int64_t>("EndedLiveOpsEvents");
    _endedEvents.insert(ended.begin(), ended.end());
    // This loops over a copy, because OnLiveOpsEventEnded erases from the timeline's own list.
    for (const auto& event : LiveOpsEventsTimeline::Events(_timeline.GetLiveOpsEvents())) {
        event->StartStateRoutine();
        // The subscription comes after the start of the routine, so an event that is over by now
        // is caught here.
        if (event->HasEnded() || !event->IsValid()) {
            OnLiveOpsEventEnded(*event);
        } else {
            event->LiveOpsEventEndedEvent.Subscribe(this, &LiveOpsEventsManager::OnLiveOpsEventEnded);
        }
    }
}

StorageDictionary LiveOpsEventsManager::Serialize() {
    _storage.Set("LiveOpsEvent", _timeline.GetLiveOpsEvents());
    _storage.Set("EndedLiveOpsEvents", _endedEvents);
    return _storage;
}

void LiveOpsEventsManager::AddLiveOpsEvents(const LiveOpsEventsTimeline::Events& events,
                                            const std::vector<std::int64_t>& cancelledIds, bool force) {
    _isUpdatingTimeline = true;
    for (const auto id : cancelledIds) {
        CancelEvent(id);
    }
    for (const auto& event : events) {
        engine::Guard("LiveOpsEventsManager", [&] { AddLiveOpsEvent(event, force); });
    }
    _isUpdatingTimeline = false;
    TimelineUpdatedEvent.Raise();
}

void LiveOpsEventsManager::AddLiveOpsEvent(const std::shared_ptr<LiveOpsEvent>& event, bool force) {
    // Force overrides the memory of ended ids, but an invalid event is refused even then.
    const bool isWelcome = (force || !_endedEvents.contains(event->GetId())) && event->IsValid();
    // Whoever hears that it was added may end it on the spot.
    event->LiveOpsEventEndedEvent.Subscribe(this, &LiveOpsEventsManager::OnLiveOpsEventEnded);
    const auto [isAdded, replaced] =
        isWelcome ? _timeline.TryAddLiveOpsEvent(event) : LiveOpsEventsTimeline::Admission();
    // This is also the way out when a known event has merely taken over the settings; the newcomer
    // is then no longer needed.
    if (!isAdded) {
        event->Release();
        return;
    }
    // The replaced event shares its id with the new one. It goes straight to Drop, since noting
    // the id as ended would shut out later updates.
    if (replaced) {
        Drop(replaced);
    }
    event->StartStateRoutine();
}

void LiveOpsEventsManager::CancelEvent(std::int64_t id) {
    if (const auto event = _timeline.TryGetLiveOpsEventOfID(id)) {
        event->UpdateIsCancelled(true);
    }
}

void LiveOpsEventsManager::OnLiveOpsEventEnded(LiveOpsEvent& event) {
    _endedEvents.insert(event.GetId());
    // The temporary pointer keeps the event alive until Release is done, even if the timeline held
    // the last one.
    Drop(event.shared_from_this());
}

void LiveOpsEventsManager::Drop(const std::shared_ptr<LiveOpsEvent>& event) {
    _timeline.RemoveLiveOpsEvent(event);
    event->Release();
}

} // namespace vtl

/*
 * Posts the player's score for one event and assembles that event's table for display. The syncer
 * supplies what its base class needs for comparing and posting, and the manager reads the event id
 * and current score from it. GetLeaderboard goes through the cache, which calls Fetch when the
 * server has to be asked, and the outcome is raised as an event.
 */
#include "Model/World/Leaderboards/EventLeaderboardsManager.h"

#include "Foundation/Collections/Copies.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorServer.h"

namespace vtl {
namespace {

std::vector<EventLeaderboardEntry> ToEventEntries(const GetEventLeaderboardEntriesResponse& response) {
    return QuorLinq::Select(response.entries, &EventLeaderboardEntry::FromBackend);
}

} // namespace

EventLeaderboardEntry EventLeaderboardScoreSyncer::GetLocalEntry() const {
    return GetLastSyncedEntryOrUnranked().WithScore(GetLevel(), GetLeaderboardScore());
}

bool EventLeaderboardScoreSyncer::ShouldPost(const EventLeaderboardEntry& local) const {
    const auto& last = GetLastSyncedEntry();
    // The level counts as well: with an unchanged score of 500, a rise from level 12 to 13 is
    // posted.
    return local.eventScore > 0 && (!last || last->xpLevel != local.xpLevel || last->eventScore != local.eventScore);
}

void EventLeaderboardScoreSyncer::Post(const EventLeaderboardEntry& local, const OnPosted& onPosted,
                                       const OnBackendError& onError) {
    const auto onAnswer = [onPosted](const PostEventLeaderboardScoreResponse& response) {
        // The entry sent back by the server is reported, not the local one, so its version becomes
        // the last synced entry.
        onPosted(EventLeaderboardEntry::FromBackend(response.updatedEntry));
    };
    GetServer().GetAPI().GetEventLeaderboardsAPI().PostScore(local.xpLevel, local.eventScore, _eventId,
                                                             IfOK(onAnswer, onError), onError);
}

void EventLeaderboardScoreSyncer::LogFailure(const PellorErrorResponse& error) const {
    LogErrorResponse(error, "EventLeaderboardScoreSyncer",
                     fmt::format("Failed to sync score for eventId '{}'", _eventId));
}

EventLeaderboardsManager::EventLeaderboardsManager(StorageDictionary storage,
                                                   const EventLeaderboardScoreSyncer& scoreSyncer, PellorServer& server)
    : _storage(std::move(storage)),
      _scoreSyncer(scoreSyncer),
      _server(server),
      _cache(_storage.GetStorageDict("TopCache"), server, MaxEntries) {
    if (const auto stored = _storage.TryGetStorageDict("LastShownEntry")) {
        _lastShownEntry = LastShownLeaderboardEntry::FromStorage(*stored);
    }
}

StorageDictionary EventLeaderboardsManager::Serialize() {
    _cache.Serialize();
    _storage.SetOrRemove("LastShownEntry", _lastShownEntry);
    return _storage;
}

void EventLeaderboardsManager::GetLeaderboard(bool force) {
    _cache.PullLeaderboard(fmt::format("EVLB - EventID {}", _scoreSyncer.GetEventId()), force,
                           std::bind_front(&EventLeaderboardsManager::Fetch, this),
                           {this, [this](const EventLeaderboard& table) { LeaderboardChangedEvent.Raise(table); }},
                           {this, [this] { LeaderboardErrorEvent.Raise(); }});
}

// The failure has to be forgotten first, because forcing alone doesn't get past the cooldown.
void EventLeaderboardsManager::Retry() {
    _cache.ForgetFailure();
    GetLeaderboard(true);
}

// Sends two requests in a row: the top is asked for only once the players around the score have
// arrived. onEntries runs when both are there, so a failure of either leaves the cached table
// untouched.
void EventLeaderboardsManager::Fetch(const Cache::OnEntries& onEntries, const Cache::OnBackendError& onError) {
    auto& api = _server.GetAPI().GetEventLeaderboardsAPI();
    const auto fetchTop = [this, &api, onEntries, onError](const GetEventLeaderboardEntriesResponse& around) {
        // Takes the first answer along as a copy, since that response is only a reference during
        // the callback.
        const auto onTop = [onEntries,
                            aroundMe = ToEventEntries(around)](const GetEventLeaderboardEntriesResponse& top) {
            onEntries(Combine(ToEventEntries(top), aroundMe));
        };
        api.GetTopX(TopLeaderboardEntries, _scoreSyncer.GetEventId(), IfOK(onTop, onError), onError);
    };
    api.GetAround40(_scoreSyncer.GetLeaderboardScore(), _scoreSyncer.GetEventId(), {this, IfOK(fetchTop, onError)},
                    onError);
}

std::vector<EventLeaderboardEntry>
EventLeaderboardsManager::Combine(std::vector<EventLeaderboardEntry> top,
                                  const std::vector<EventLeaderboardEntry>& aroundMe) {
    // Ranks count from zero and serve as indices into top. The size is fixed before anything is
    // appended: if rank 251 came before 250 behind a top of 250, a growing size would let 250
    // overwrite it.
    const auto topCount = std::ssize(top);
    for (const EventLeaderboardEntry& entry : aroundMe) {
        // With a top of 250, ranks 240 to 249 replace entries and 250 to 279 are appended, which
        // makes 280. Ranks from 400 on are appended too, so behind the top an index no longer
        // equals a rank. Negative ranks are dropped.
        if (entry.rank >= topCount) {
            top.push_back(entry);
        } else if (entry.rank >= 0) {
            top[std::size_t(entry.rank)] = entry;
        }
    }
    return top;
}

} // namespace vtl

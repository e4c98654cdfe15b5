#pragma once

#include "Model/World/Leaderboards/BaseLeaderboardScoreSyncer.h"
#include "Model/World/Leaderboards/CachedLeaderboard.h"

namespace vtl {

// Of the leaderboard of one event. Whoever has no score yet isn't on it.
class EventLeaderboardScoreSyncer : public BaseLeaderboardScoreSyncer<EventLeaderboardEntry> {
public:
    using GetLeaderboardScoreDelegate = std::function<std::int32_t()>;

    EventLeaderboardScoreSyncer(StorageDictionary storage, std::int64_t eventId,
                                const ScoreSyncerDependencies& dependencies, GetLeaderboardScoreDelegate getScore)
        : BaseLeaderboardScoreSyncer(std::move(storage), dependencies),
          _eventId(eventId),
          _getScore(std::move(getScore)) {}

    std::int64_t GetEventId() const { return _eventId; }
    std::int32_t GetLeaderboardScore() const { return _getScore(); }
    EventLeaderboardEntry GetLocalEntry() const override;

private:
    bool ShouldPost(const EventLeaderboardEntry& local) const override;
    void Post(const EventLeaderboardEntry& local, const OnPosted& onPosted, const OnBackendError& onError) override;
    void LogFailure(const PellorErrorResponse& error) const override;

    std::int64_t _eventId;
    GetLeaderboardScoreDelegate _getScore;
};

// The table of one event: its best players, and behind them those around the player.
class EventLeaderboardsManager : public engine::Subscriber, public IStorable {
public:
    static constexpr int TopLeaderboardEntries = 250;
    static constexpr int MaxEntries = TopLeaderboardEntries + 40;

    EventLeaderboardsManager(StorageDictionary storage, const EventLeaderboardScoreSyncer& scoreSyncer,
                             PellorServer& server);
    StorageDictionary Serialize() override;

    engine::Event<const EventLeaderboard&> LeaderboardChangedEvent;
    engine::Event<> LeaderboardErrorEvent;

    void GetLeaderboard(bool force); // answers with an event, at once or later
    void Retry();                    // the player asks for it, so also right after a failure
    const EventLeaderboard& GetCachedLeaderboard() const { return _cache.GetLeaderboard(); }

    const std::optional<LastShownLeaderboardEntry>& GetLastShownEntry() const { return _lastShownEntry; }
    void SetLastShownEntry(std::optional<LastShownLeaderboardEntry> entry) { _lastShownEntry = entry; }

    // Those around the player take the places of the same ranks.
    static std::vector<EventLeaderboardEntry> Combine(std::vector<EventLeaderboardEntry> top,
                                                      const std::vector<EventLeaderboardEntry>& aroundMe);

private:
    using Cache = CachedLeaderboard<EventLeaderboardEntry>;

    void Fetch(const Cache::OnEntries& onEntries, const Cache::OnBackendError& onError);

    StorageDictionary _storage;
    const EventLeaderboardScoreSyncer& _scoreSyncer;
    PellorServer& _server;
    Cache _cache;
    std::optional<LastShownLeaderboardEntry> _lastShownEntry;
};

} // namespace vtl

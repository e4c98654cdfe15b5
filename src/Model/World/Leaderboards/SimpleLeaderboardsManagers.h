/*
 * Offers the tables of a leaderboard through events instead of return values. A caller should
 * subscribe to both events before it calls GetLeaderboard, since the answer can come before that
 * call returns. The base class does the loading and caching for each leaderboard; a derived class
 * gives it a log name, a matching score syncer and the info texts.
 */
#pragma once

#include "Model/World/Leaderboards/CachedLeaderboard.h"
#include "Model/World/Leaderboards/LeaderboardInfoPopupRequest.h"
#include "Model/World/Leaderboards/SimpleLeaderboardScoreSyncers.h"

namespace vtl {

class BuildingPropertiesList;

// The two tables of a leaderboard with three scores: the best players, and those around the player.
class BaseSimpleLeaderboardsManager : public engine::Subscriber, public IStorable {
public:
    // Limits each cache as well as the number of lines taken from one answer.
    static constexpr int MaxLeaderboardEntries = 100;

    // The name is for the log.
    BaseSimpleLeaderboardsManager(StorageDictionary storage, std::string name, PellorServer& server,
                                  const BaseSimpleLeaderboardScoreSyncer& scoreSyncer);
    StorageDictionary Serialize() override;

    // Both tables share this event, so a listener has to check the type.
    engine::Event<const SimpleLeaderboard&, LeaderboardEntriesType> LeaderboardChangedEvent;
    engine::Event<LeaderboardEntriesType> LeaderboardErrorEvent;

    void GetLeaderboard(LeaderboardEntriesType type, bool force); // answers with an event, at once or later
    virtual LeaderboardInfoText GetInfoText() const = 0;
    const BaseSimpleLeaderboardScoreSyncer& GetScoreSyncer() const { return _scoreSyncer; }

private:
    using Cache = CachedLeaderboard<SimpleLeaderboardEntry>;

    void Fetch(LeaderboardEntriesType type, const Cache::OnEntries& onEntries, const Cache::OnBackendError& onError);

    // Must stay declared before _top and _aroundMe, which take their dictionaries from it while
    // they are constructed.
    StorageDictionary _storage;
    std::string _name;
    PellorServer& _server;
    // Not owned, so it has to outlive the manager; it gives Fetch the leaderboard's key and the
    // local total.
    const BaseSimpleLeaderboardScoreSyncer& _scoreSyncer;
    Cache _top, _aroundMe;
};

class SimpleLeaderboardsManager : public BaseSimpleLeaderboardsManager {
public:
    SimpleLeaderboardsManager(StorageDictionary storage, PellorServer& server,
                              const SimpleLeaderboardScoreSyncer& syncer, const BuildingPropertiesList& buildings)
        : BaseSimpleLeaderboardsManager(std::move(storage), "Global", server, syncer),
          _buildings(buildings) {}

    LeaderboardInfoText GetInfoText() const override;

private:
    // Read on each call of GetInfoText, so it has to live as long as the manager.
    const BuildingPropertiesList& _buildings;
};

class LEILeaderboardsManager : public BaseSimpleLeaderboardsManager {
public:
    LEILeaderboardsManager(StorageDictionary storage, PellorServer& server, const LEILeaderboardScoreSyncer& syncer)
        : BaseSimpleLeaderboardsManager(std::move(storage), "LEI", server, syncer) {}

    LeaderboardInfoText GetInfoText() const override;
};

} // namespace vtl

#pragma once

#include "Model/World/Leaderboards/LeaderboardEntries.h"

namespace vtl {

ENUM(LEILeagueType, Diamond, Gold, Silver, Bronze)

// How often the player finished a leaderboard event in each of the upper leagues.
class LEILeaderboardScoreTracker : public IStorable {
public:
    explicit LEILeaderboardScoreTracker(StorageDictionary storage);
    StorageDictionary Serialize() override;

    void AddEventScore(LEILeagueType league);
    LeaderboardScores GetLeaderboardScoreComponents() const { return _placements; } // diamond, gold, silver

private:
    StorageDictionary _storage;
    LeaderboardScores _placements;
};

} // namespace vtl

#pragma once

#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/World/Leaderboards/BaseLeaderboardScoreSyncer.h"

#include <memory>

namespace vtl {

class ICityStats;
class IslandsManager;
class LEILeaderboardScoreTracker;

// Of a leaderboard with three scores. It posts what has changed, and what hasn't once a day.
class BaseSimpleLeaderboardScoreSyncer : public BaseLeaderboardScoreSyncer<SimpleLeaderboardEntry> {
public:
    // The key names the leaderboard to the server; that of the default one is empty.
    BaseSimpleLeaderboardScoreSyncer(StorageDictionary storage, std::string leaderboardKey,
                                     const ScoreSyncerDependencies& dependencies)
        : BaseLeaderboardScoreSyncer(std::move(storage), dependencies),
          _leaderboardKey(std::move(leaderboardKey)) {}

    const std::string& GetLeaderboardKey() const { return _leaderboardKey; }
    LeaderboardScores GetLeaderboardScores() const; // each cut to its bits in the total
    SimpleLeaderboardEntry GetLocalEntry() const override;

private:
    virtual LeaderboardScores GetLeaderboardScoresInternal() const = 0;
    bool ShouldPost(const SimpleLeaderboardEntry& local) const override;
    void Post(const SimpleLeaderboardEntry& local, const OnPosted& onPosted, const OnBackendError& onError) override;
    void LogFailure(const PellorErrorResponse& error) const override;

    std::string _leaderboardKey;
};

// Of the global leaderboard, which opens at a level: kinds at their last level, buildings at their last level,
// employees.
class SimpleLeaderboardScoreSyncer : public BaseSimpleLeaderboardScoreSyncer,
                                     public IGameplayFeature,
                                     public IHasLevelRequirement {
public:
    SimpleLeaderboardScoreSyncer(StorageDictionary storage,
                                 std::unique_ptr<UnlockableFeatureXPLevelRequirement> levelRequirement,
                                 const ICityStats& city, const IslandsManager& islands,
                                 const ScoreSyncerDependencies& dependencies);

    UnlockableFeatureXPLevelRequirement& GetUnlockableFeatureLevelRequirement() const { return *_levelRequirement; }
    const XPLevelRequirement& GetLevelRequirement() const override { return *_levelRequirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::Leaderboard; }
    bool IsAvailable() const override { return true; }

private:
    bool CanSyncScore() const override;
    LeaderboardScores GetLeaderboardScoresInternal() const override;
    void OnScoreSyncSuccess(const SimpleLeaderboardEntry& updated) override;

    std::unique_ptr<UnlockableFeatureXPLevelRequirement> _levelRequirement;
    const ICityStats& _city;
    const IslandsManager& _islands;
};

// Of the leaderboard of all leaderboard events: finishes in the diamond, the gold and the silver league.
class LEILeaderboardScoreSyncer : public BaseSimpleLeaderboardScoreSyncer {
public:
    static constexpr auto LeaderboardKey = "c839bcf5-8ce9-9f01-c9d9-31525510f22d";

    LEILeaderboardScoreSyncer(StorageDictionary storage, const LEILeaderboardScoreTracker& tracker,
                              const ScoreSyncerDependencies& dependencies)
        : BaseSimpleLeaderboardScoreSyncer(std::move(storage), LeaderboardKey, dependencies),
          _tracker(tracker) {}

private:
    LeaderboardScores GetLeaderboardScoresInternal() const override;

    const LEILeaderboardScoreTracker& _tracker;
};

} // namespace vtl

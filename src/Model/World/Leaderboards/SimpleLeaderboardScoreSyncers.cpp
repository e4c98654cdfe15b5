/*
 * Works out the player's three scores, decides whether they need posting and sends them to the
 * server. A derived class supplies the raw numbers through GetLeaderboardScoresInternal,
 * GetLeaderboardScores caps them, and GetLocalEntry puts them on the line that was synced last.
 * ShouldPost and Post both take such a line.
 */
#include "Model/World/Leaderboards/SimpleLeaderboardScoreSyncers.h"

#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Leaderboards/LEILeaderboardScoreTracker.h"

#include <algorithm>

namespace vtl {

// Only the upper end is limited, each score by its own maximum; a score at or below it passes
// unchanged.
LeaderboardScores BaseSimpleLeaderboardScoreSyncer::GetLeaderboardScores() const {
    const auto [primary, secondary, tertiary] = GetLeaderboardScoresInternal();
    return {std::min(primary, LeaderboardsUtils::MaxPrimaryScore),
            std::min(secondary, LeaderboardsUtils::MaxSecondaryScore),
            std::min(tertiary, LeaderboardsUtils::MaxTertiaryScore)};
}

SimpleLeaderboardEntry BaseSimpleLeaderboardScoreSyncer::GetLocalEntry() const {
    return GetLastSyncedEntryOrUnranked().WithScore(GetLevel(), GetLeaderboardScores());
}

// Without an earlier entry the answer is always yes. After that a new level or any changed score
// is enough, while a changed name or rank isn't. Unchanged scores synced at noon on Monday are due
// again from noon on Tuesday, and not at all if no time is known.
bool BaseSimpleLeaderboardScoreSyncer::ShouldPost(const SimpleLeaderboardEntry& local) const {
    constexpr int IdenticalScoreSyncPeriodDays = 1;
    const auto& last = GetLastSyncedEntry();
    const auto& lastTime = GetLastSyncedDateTime();
    return !last || last->xpLevel != local.xpLevel || last->scores != local.scores ||
           (lastTime && AntiCheatDateTime::GetUtcNow() >= lastTime->Get().AddDays(IdenticalScoreSyncPeriodDays));
}

void BaseSimpleLeaderboardScoreSyncer::Post(const SimpleLeaderboardEntry& local, const OnPosted& onPosted,
                                            const OnBackendError& onError) {
    // Captured by copy, because the answer may come after Post has returned, when a reference to
    // the caller's callback could dangle. What is passed on is the server's line, with its rank
    // and total, and not the local one.
    const auto onAnswer = [onPosted](const PostLeaderboardScoreResponse& response) {
        onPosted(SimpleLeaderboardEntry::FromBackend(response.updatedEntry));
    };
    GetServer().GetAPI().GetSimpleLeaderboardsAPI().PostLeaderboardScore(
        _leaderboardKey, local.xpLevel, local.scores.primary, local.scores.secondary, local.scores.tertiary,
        IfOK(onAnswer, onError), onError);
}

// As the class is polymorphic, typeid gives the derived type, so the log tells which leaderboard
// failed.
void BaseSimpleLeaderboardScoreSyncer::LogFailure(const PellorErrorResponse& error) const {
    LogErrorResponse(error, GetFriendlyName(typeid(*this)), "Failed to sync leaderboard score");
}

SimpleLeaderboardScoreSyncer::SimpleLeaderboardScoreSyncer(
    StorageDictionary storage, std::unique_ptr<UnlockableFeatureXPLevelRequirement> levelRequirement,
    const ICityStats& city, const IslandsManager& islands, const ScoreSyncerDependencies& dependencies)
    : BaseSimpleLeaderboardScoreSyncer(std::move(storage), "", dependencies),
      _levelRequirement(std::move(levelRequirement)),
      _city(city),
      _islands(islands) {
    // Unlocking changes the answer of CanSyncScore, so the loop has to be looked at again.
    _levelRequirement->UnlockedEvent.Subscribe(this, [this] { UpdateSyncScoreLoopRoutine(); });
}

bool SimpleLeaderboardScoreSyncer::CanSyncScore() const {
    return BaseSimpleLeaderboardScoreSyncer::CanSyncScore() && _levelRequirement->IsUnlocked();
}

// The order matters: kinds decide first, then buildings, and employees only break the ties that
// remain.
LeaderboardScores SimpleLeaderboardScoreSyncer::GetLeaderboardScoresInternal() const {
    const auto [kinds, buildings] = _islands.GetLeaderboardScoreComponents();
    return {kinds, buildings, _city.GetEmployees()};
}

void SimpleLeaderboardScoreSyncer::OnScoreSyncSuccess(const SimpleLeaderboardEntry& updated) {
    Analytics::LogEvent("post_score", {{"score", updated.totalScore}, {"level", std::int64_t(updated.xpLevel)}});
}

// The base class caps these counts, so they are handed on as they are.
LeaderboardScores LEILeaderboardScoreSyncer::GetLeaderboardScoresInternal() const {
    return _tracker.GetLeaderboardScoreComponents();
}

} // namespace vtl

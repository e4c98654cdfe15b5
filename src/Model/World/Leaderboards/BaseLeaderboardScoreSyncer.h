#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/Time/Moment.h"
#include "Model/World/Leaderboards/LeaderboardEntries.h"

#include <optional>

namespace vtl {

class PellorServer;
class XPLevel;
struct PellorErrorResponse;

struct ScoreSyncerDependencies {
    const XPLevel& xpLevel;
    PellorServer& server;
    RoutineRunner& runner;
};

// Keeps the player's score on one of the server's leaderboards up to date: it looks once a minute, while the player is
// signed in. Its owner calls UpdateSyncScoreLoopRoutine once to begin.
template <class Entry>
class BaseLeaderboardScoreSyncer : public engine::Subscriber, public IStorable {
public:
    static constexpr double WaitForResyncTimeSeconds = 60;

    BaseLeaderboardScoreSyncer(StorageDictionary storage, const ScoreSyncerDependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release();

    void UpdateSyncScoreLoopRoutine();  // begins anew with a look, or stops if scores can't be posted
    engine::Routine SyncScoreRoutine(); // one look; ends when the server has answered, if it was asked

    // With the score and the level of this moment, and the rank that the server told last.
    virtual Entry GetLocalEntry() const = 0;
    const std::optional<Entry>& GetLastSyncedEntry() const { return _lastSyncedEntry; }

protected:
    using OnPosted = engine::Callback<const Entry&>;
    using OnBackendError = engine::Callback<const PellorErrorResponse&>;

    virtual bool CanSyncScore() const;
    virtual bool ShouldPost(const Entry& local) const = 0;
    virtual void Post(const Entry& local, const OnPosted& onPosted, const OnBackendError& onError) = 0;
    virtual void OnScoreSyncSuccess(const Entry& updated) {}
    virtual void LogFailure(const PellorErrorResponse& error) const = 0;

    Entry GetLastSyncedEntryOrUnranked() const;
    const std::optional<Moment>& GetLastSyncedDateTime() const { return _lastSyncedDateTime; }
    PellorServer& GetServer() const { return _dependencies.server; }
    int GetLevel() const;

private:
    engine::Routine SyncScoreLoop();
    void SetLastSyncedEntry(std::optional<Entry> entry);

    StorageDictionary _storage;
    ScoreSyncerDependencies _dependencies;
    std::optional<Entry> _lastSyncedEntry;
    std::optional<Moment> _lastSyncedDateTime;
    RestartableRoutine _loop;
};

} // namespace vtl

/*
 * Runs a loop that compares the local entry with the last one the server confirmed and posts it
 * when the derived class finds it worth posting. The confirmed entry and its time are kept in the
 * save, and both are dropped when the account changes or scores can't be posted. Derived classes
 * supply the entry, the comparison and the request, while the waiting and bookkeeping happen here.
 * A change of the account data restarts or stops the loop.
 */
#include "Model/World/Leaderboards/BaseLeaderboardScoreSyncer.h"

#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Backend/PellorServer.h"

namespace vtl {
namespace {

constexpr auto LastSyncedDateTimeKey = "LastSyncedDateTime";

// Ends with the routine that waits for it, so the late answer to an earlier account's post is dropped.
struct PendingPost : engine::Subscriber {
    bool isAnswered = false;
};

} // namespace

// The loop is only prepared here: starting it would call virtual methods that the derived class
// can't answer until it is built.
template <class Entry>
BaseLeaderboardScoreSyncer<Entry>::BaseLeaderboardScoreSyncer(StorageDictionary storage,
                                                              const ScoreSyncerDependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _lastSyncedDateTime(Moment::Find(_storage, LastSyncedDateTimeKey)),
      _loop(dependencies.runner, [this] { return SyncScoreLoop(); }) {
    if (const auto stored = _storage.TryGetStorageDict("LastSyncedEntry")) {
        _lastSyncedEntry = Entry::FromStorage(*stored);
    }
    GetServer().CachedMasterAccountDataChangedEvent.Subscribe(this,
                                                              &BaseLeaderboardScoreSyncer::UpdateSyncScoreLoopRoutine);
}

template <class Entry>
StorageDictionary BaseLeaderboardScoreSyncer<Entry>::Serialize() {
    _storage.SetOrRemove("LastSyncedEntry", _lastSyncedEntry);
    // Removed first, so that a time cleared since the last save doesn't stay in the storage.
    _storage.Remove(LastSyncedDateTimeKey);
    if (_lastSyncedDateTime) {
        _lastSyncedDateTime->Write(_storage, LastSyncedDateTimeKey);
    }
    return _storage;
}

// Unsubscribing comes first, so a change of account can't start the loop again after its release.
template <class Entry>
void BaseLeaderboardScoreSyncer<Entry>::Release() {
    GetServer().CachedMasterAccountDataChangedEvent.Unsubscribe(
        this, &BaseLeaderboardScoreSyncer::UpdateSyncScoreLoopRoutine);
    _loop.Release();
}

template <class Entry>
void BaseLeaderboardScoreSyncer<Entry>::UpdateSyncScoreLoopRoutine() {
    if (!CanSyncScore()) {
        SetLastSyncedEntry(std::nullopt);
        return _loop.StopRoutine();
    }
    // An entry confirmed for another account would make the comparison in ShouldPost meaningless
    // for this one.
    if (_lastSyncedEntry && _lastSyncedEntry->userId != GetServer().GetCachedMasterAccountUserData()->userId) {
        SetLastSyncedEntry(std::nullopt);
    }
    _loop.StartRoutine(true);
}

template <class Entry>
engine::Routine BaseLeaderboardScoreSyncer<Entry>::SyncScoreLoop() {
    while (true) {
        if (CanSyncScore()) {
            // The loop waits for the answer before it counts the pause: if that takes 2 seconds,
            // the next look comes after about 62. So the loop itself never has two posts under
            // way.
            co_yield SyncScoreRoutine();
        }
        co_yield engine::Seconds(WaitForResyncTimeSeconds);
    }
}

template <class Entry>
engine::Routine BaseLeaderboardScoreSyncer<Entry>::SyncScoreRoutine() {
    const Entry local = GetLocalEntry();
    if (!ShouldPost(local)) {
        co_return;
    }
    // Lives in the routine's frame, and both callbacks are bound to it. They refer to it directly,
    // so they must not run once the routine is gone.
    PendingPost post;
    const auto onPosted = [this, &post](const Entry& updated) {
        post.isAnswered = true;
        // Stored before the hook runs, so OnScoreSyncSuccess already sees the new entry.
        SetLastSyncedEntry(updated);
        OnScoreSyncSuccess(updated);
    };
    const auto onError = [this, &post](const PellorErrorResponse& error) {
        post.isAnswered = true;
        // The last confirmed entry stays as it was, so the next look compares against it again.
        LogFailure(error);
    };
    Post(local, {&post, onPosted}, {&post, onError});
    co_yield engine::WaitUntil([&post] { return post.isAnswered; });
}

template <class Entry>
bool BaseLeaderboardScoreSyncer<Entry>::CanSyncScore() const {
    return GetServer().IsAuthenticated();
}

template <class Entry>
Entry BaseLeaderboardScoreSyncer<Entry>::GetLastSyncedEntryOrUnranked() const {
    const auto orUnknown = [](const std::string& text) { return text.empty() ? "unknown" : text; };
    const auto& account = GetServer().GetCachedMasterAccountUserData();
    return _lastSyncedEntry.value_or(Entry{{.displayName = orUnknown(account ? account->displayName : ""),
                                            .userId = orUnknown(account ? account->userId : "")}});
}

template <class Entry>
int BaseLeaderboardScoreSyncer<Entry>::GetLevel() const {
    return _dependencies.xpLevel.GetLevel();
}

// Sets or clears entry and time together. The time is worked out first because the move below
// empties the argument's value.
template <class Entry>
void BaseLeaderboardScoreSyncer<Entry>::SetLastSyncedEntry(std::optional<Entry> entry) {
    _lastSyncedDateTime = entry ? std::optional<Moment>(AntiCheatDateTime::GetUtcNow()) : std::nullopt;
    _lastSyncedEntry = std::move(entry);
}

// The method bodies are in this source file, so each entry type in use has to be instantiated
// here.
template class BaseLeaderboardScoreSyncer<SimpleLeaderboardEntry>;
template class BaseLeaderboardScoreSyncer<EventLeaderboardEntry>;

} // namespace vtl

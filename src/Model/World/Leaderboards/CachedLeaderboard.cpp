/*
 * Answers requests for a leaderboard from memory or through a fetch that the caller supplies, and
 * keeps the result for the save. PullLeaderboard first checks for a running fetch, then for a copy
 * from this session, then whether the server may be asked. If it may not, or if the fetch fails,
 * FallBack offers the old table.
 */
#include "Model/World/Leaderboards/CachedLeaderboard.h"

#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/PellorServer.h"

namespace vtl {

template <class Entry>
CachedLeaderboard<Entry>::CachedLeaderboard(StorageDictionary storage, const PellorServer& server,
                                            std::size_t maxEntries)
    : _storage(std::move(storage)),
      _server(server),
      _maxEntries(maxEntries),
      _leaderboard(_storage.GetStorageDict("Leaderboard"), maxEntries) {}

template <class Entry>
StorageDictionary CachedLeaderboard<Entry>::Serialize() {
    _storage.Set("Leaderboard", _leaderboard);
    return _storage;
}

template <class Entry>
void CachedLeaderboard<Entry>::PullLeaderboard(const std::string& context, bool force, const Fetch& fetch,
                                               const OnLeaderboard& onSuccess, const engine::Callback<>& onError) {
    constexpr double CooldownSeconds = 60;
    if (_isUpdating) {
        return;
    }
    // Forcing skips only this copy. The sign-in and the cooldown in CanFetch still apply.
    if (_hasPulledThisSession && !force) {
        return onSuccess(_leaderboard);
    }
    if (!CanFetch()) {
        return FallBack(onSuccess, onError);
    }
    // The callbacks are captured by value, since the answer may come after this call has returned.
    const auto onFetched = [this, onSuccess](std::vector<Entry> entries) {
        entries.resize(std::min(entries.size(), _maxEntries)); // they go into every save
        // Cleared before onSuccess, so that a listener can pull again from inside the callback.
        _isUpdating = false;
        _leaderboard = {std::move(entries), _maxEntries};
        _hasPulledThisSession = true;
        onSuccess(_leaderboard);
    };
    const auto onFailed = [this, context, onSuccess, onError](const PellorErrorResponse& error) {
        _isUpdating = false;
        LogErrorResponse(error, context, "Failed to fetch Leaderboard");
        _failureCooldownEnd = AntiCheatDateTime::GetUtcNow().AddSeconds(CooldownSeconds);
        FallBack(onSuccess, onError);
    };
    // Set before the call: if fetch answers at once, setting it afterwards would leave it true and
    // block all later pulls.
    _isUpdating = true;
    fetch({this, onFetched}, {this, onFailed});
}

// The failure cooldown is kept, so a new fetch may still have to wait.
template <class Entry>
void CachedLeaderboard<Entry>::Forget() {
    _leaderboard = {std::vector<Entry>(), _maxEntries};
    _hasPulledThisSession = false;
}

template <class Entry>
bool CachedLeaderboard<Entry>::CanFetch() const {
    return _server.IsAuthenticated() &&
           (!_failureCooldownEnd || AntiCheatDateTime::GetUtcNow() >= *_failureCooldownEnd);
}

template <class Entry>
void CachedLeaderboard<Entry>::FallBack(const OnLeaderboard& onSuccess, const engine::Callback<>& onError) const {
    _leaderboard.IsEmpty() ? onError() : onSuccess(_leaderboard);
}

template class CachedLeaderboard<SimpleLeaderboardEntry>;
template class CachedLeaderboard<EventLeaderboardEntry>;

} // namespace vtl

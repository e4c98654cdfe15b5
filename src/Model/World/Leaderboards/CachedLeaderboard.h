#pragma once

#include "Engine/Base/Callback.h"
#include "Model/Core/Time/Moment.h"
#include "Model/World/Leaderboards/Leaderboard.h"

#include <functional>
#include <optional>

namespace vtl {

class PellorServer;
struct PellorErrorResponse;

// The last copy of one of the server's tables. It is fetched once a session, and kept in the save for when the server
// can't be asked. After a failure the server is left alone for a minute.
template <class Entry>
class CachedLeaderboard : public engine::Subscriber, public IStorable {
public:
    using OnEntries = engine::Callback<std::vector<Entry>>;
    using OnBackendError = engine::Callback<const PellorErrorResponse&>;
    using Fetch = std::function<void(const OnEntries&, const OnBackendError&)>;
    using OnLeaderboard = engine::Callback<const Leaderboard<Entry>&>;

    CachedLeaderboard(StorageDictionary storage, const PellorServer& server, std::size_t maxEntries);
    StorageDictionary Serialize() override;

    const Leaderboard<Entry>& GetLeaderboard() const { return _leaderboard; }

    // It is an error only if there is nothing at all to show. While a fetch is under way nobody else gets an answer.
    void PullLeaderboard(const std::string& context, bool force, const Fetch& fetch, const OnLeaderboard& onSuccess,
                         const engine::Callback<>& onError);
    void ForgetFailure() { _failureCooldownEnd.reset(); }
    void Forget(); // until it is fetched anew

private:
    bool CanFetch() const;
    void FallBack(const OnLeaderboard& onSuccess, const engine::Callback<>& onError) const;

    StorageDictionary _storage;
    const PellorServer& _server;
    std::size_t _maxEntries;
    Leaderboard<Entry> _leaderboard;
    bool _hasPulledThisSession = false;
    bool _isUpdating = false;
    std::optional<Moment> _failureCooldownEnd;
};

} // namespace vtl

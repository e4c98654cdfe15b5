/*
 * Keeps the set of liked users in the save and sends new likes through PellorVisitingManager. A
 * user enters the set only when the server reports success, so a failed attempt can be repeated.
 */
#include "Model/Services/Visiting/VisitingLikesManager.h"

#include "Engine/Base/Log.h"
#include "Model/Services/Visiting/PellorVisitingManager.h"

namespace vtl {
namespace {

constexpr auto LikedUserIdsKey = "LikedUserIds";

} // namespace

VisitingLikesManager::VisitingLikesManager(StorageDictionary storage, PellorVisitingManager& server)
    : _storage(std::move(storage)),
      _server(server) {
    const auto liked = _storage.GetList<std::string>(LikedUserIdsKey);
    _likedUserIds.insert(liked.begin(), liked.end());
}

StorageDictionary VisitingLikesManager::Serialize() {
    _storage.Set(LikedUserIdsKey, _likedUserIds);
    return _storage;
}

void VisitingLikesManager::TryAddLike(const std::string& userId, const engine::Callback<>& onError) {
    if (HasLikedUser(userId)) {
        engine::Log::Error("A like to user with id: {} has already been registered.", userId);
        // A repeated like sends nothing and doesn't call onError, but the event is still raised,
        // so a listener that waits for the end of the attempt isn't left waiting.
        return LikesChangedEvent.Raise(userId);
    }
    const auto onLiked = [this, userId](int) {
        _likedUserIds.insert(userId);
        LikesChangedEvent.Raise(userId);
    };
    const auto onFailed = [this, userId, onError] {
        LikesChangedEvent.Raise(userId);
        onError();
    };
    _server.AddLike(userId, {this, onLiked}, {this, onFailed});
}

} // namespace vtl

#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <set>
#include <string>

namespace vtl {

class PellorVisitingManager;

// Whose cities the player has liked. Each can be liked once.
class VisitingLikesManager : public engine::Subscriber, public IStorable {
public:
    VisitingLikesManager(StorageDictionary storage, PellorVisitingManager& server);
    StorageDictionary Serialize() override;

    engine::Event<const std::string&> LikesChangedEvent; // an attempt for that user has ended, well or not

    void TryAddLike(const std::string& userId, const engine::Callback<>& onError = {});
    bool HasLikedUser(const std::string& userId) const { return _likedUserIds.contains(userId); }

private:
    StorageDictionary _storage;
    PellorVisitingManager& _server;
    std::set<std::string> _likedUserIds;
};

} // namespace vtl

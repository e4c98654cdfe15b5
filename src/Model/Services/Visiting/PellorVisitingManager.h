#pragma once

#include "Engine/Scene/BackgroundLoad.h"
#include "Foundation/Utilities/PlayerProjectPref.h"
#include "Model/Services/Visiting/CachedVisitingData.h"

#include <map>

namespace vtl {

class GameProfileData;
class PellorServer;

// Brings the player's city to the server, at most every ten minutes and only if it has changed, and other players'
// cities from there. Those are kept for a day.
class PellorVisitingManager : public engine::Subscriber, public IStorable {
public:
    using OnVisitingData = engine::Callback<const PellorVisitingData&, const std::shared_ptr<const GameProfileData>&>;
    static constexpr double PushIntervalSeconds = 600;

    PellorVisitingManager(StorageDictionary storage, PellorServer& server);
    StorageDictionary Serialize() override;

    bool IsAllowedToPush() const;
    // Another thread encodes the tree, so nobody else may hold any of it.
    void TryPushIslandVisitingData(StorageDictionary root, int playerLevel, const std::string& saveGuid);

    // One of the two is called: at once for a city that was kept.
    void GetIslandVisitingData(const std::string& userId, const OnVisitingData& onSuccess,
                               const engine::Callback<>& onError);
    void RemoveFromCache(const std::string& userId);

    void AddLike(const std::string& userId, const engine::Callback<int>& onSuccess, const engine::Callback<>& onError);

private:
    struct EncodedCity {
        std::int32_t hash;
        std::string text;
    };

    void OnEncoded(const std::string& userId, int playerLevel, const std::string& saveGuid);
    std::shared_ptr<const PellorVisitingData> TryGetCachedVisitingData(const std::string& userId);
    void PruneCache();

    StorageDictionary _storage;
    PellorServer& _server;
    std::map<std::string, CachedVisitingData> _cachedVisitingData;
    PlayerProjectPrefInt _pushedHash{"PellorVisitingManagerPushedHash", -1};
    std::unique_ptr<engine::BackgroundLoad<EncodedCity>> _encoding;
    bool _isPushing = false;
    Moment _pushCooldownEnd;
};

} // namespace vtl

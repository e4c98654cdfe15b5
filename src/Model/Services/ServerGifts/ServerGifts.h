#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

class IAPStore;
class IBuildingPropertiesList;
class NoAdsManager;
class PopupManager;
class User;
class VTLFirebaseMessaging;
class WebService;

// Rewards from outside the game: those that the game's server lists, each once for as long as it is listed, and those
// of push messages. A gift stays in the save until its popup has paid it.
class ServerGifts : public IStorable, public engine::Subscriber {
public:
    struct Dependencies {
        const User& user;
        WebService& webService;
        VTLFirebaseMessaging& messaging;
        PopupManager& popups;
        const NoAdsManager& noAds;
        const IBuildingPropertiesList& buildings;
        const IAPStore& store;
    };

    ServerGifts(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release() { EndLife(); }

    void AddGift(const Reward& reward) { _undeliveredReward += reward; } // without showing it yet
    void ReceiveUndeliveredGifts();

private:
    void OnPullRequestCompleted(const PropertyLines& properties);
    void OnReceivedFirebaseMessagingGift();
    void OnCollectedGift(const Reward& reward) { _pendingReward -= reward; }
    Reward ParseServerGift(const std::string& text, bool removeNonPersistentGifts) const;

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::int64_t _ownerId;
    std::vector<std::string> _consumedGiftIds;
    Reward _undeliveredReward;
    Reward _pendingReward; // in a popup
};

} // namespace vtl

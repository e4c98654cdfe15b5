#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <set>
#include <string>
#include <vector>

namespace vtl {

class GrantedTransactions;
class IAPStore;
class IBuildingPropertiesList;
class ListedGifts;
class NoAdsManager;
class PopupManager;
class User;
class VTLFirebaseMessaging;

// Rewards from outside the game: those that the game's server lists and those of push messages, each once for a city.
// What other features give stays in the save until its popup has paid it.
class ServerGifts : public IStorable, public engine::Subscriber {
public:
    struct Dependencies {
        const User& user;
        ListedGifts& listed;
        VTLFirebaseMessaging& messaging;
        GrantedTransactions& granted;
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
    void OnListed();
    void OnSaved();
    Reward TakeOffers(std::vector<std::string>& ids);
    std::string GetId(const std::string& listedName) const;
    Reward ParseListedGift(const std::string& name, const std::string& text) const;

    StorageDictionary _storage;
    Dependencies _dependencies;
    Reward _undeliveredReward;
    Reward _pendingReward;             // in a popup
    std::set<std::string> _pendingIds; // of the listed and pushed gifts in popups
};

} // namespace vtl

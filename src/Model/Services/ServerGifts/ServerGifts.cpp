/*
 * Gathers rewards from the server's listing, from push messages and from AddGift, and offers them
 * together in one popup. An offered id waits in _pendingIds until the popup is collected, and only
 * then goes to the granted transactions. Once those report a save, OnSaved marks listed gifts as
 * over and drops pushed ones. Rewards from AddGift have no id: they move from _undeliveredReward
 * to _pendingReward while their popup is open.
 */
#include "Model/Services/ServerGifts/ServerGifts.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Rewards/RewardParser.h"
#include "Definitions/Rewards/RewardStorage.h"
#include "Model/Core/Device/User.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/GrantedTransactions.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/MobileServices/VTLFirebaseMessaging.h"
#include "Model/Services/NoAds/NoAdsManager.h"
#include "Model/Services/ServerGifts/ListedGifts.h"
#include "Model/Services/Store/NamedProducts.h"

#include <fmt/format.h>

#include <algorithm>
#include <memory>
#include <utility>

namespace vtl {
namespace {

bool IsPreOrderReward(const BuildingReward& building) {
    const auto* kind = dynamic_cast<const BuildingProperties*>(&building.buildingProperties);
    return kind && std::ranges::count(kind->tags, "pre_order_reward") > 0;
}

} // namespace

ServerGifts::ServerGifts(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _undeliveredReward(GetReward(_storage, "Undelivered", dependencies.buildings)) {
    dependencies.granted.SavedEvent.Subscribe(this, &ServerGifts::OnSaved);
    dependencies.listed.ListedEvent.Subscribe(this, &ServerGifts::OnListed);
    dependencies.messaging.ReceivedGiftEvent.Subscribe(this, &ServerGifts::ReceiveUndeliveredGifts);
    // ListedGifts can raise its event in its own constructor, before anything is subscribed, so
    // the present listing is handled here by hand.
    OnListed();
}

StorageDictionary ServerGifts::Serialize() {
    // What is in a popup is saved as undelivered, so it is offered again if the game ends first.
    // With 50 in a popup and 20 added since, 70 is written. Listed and pushed gifts are left out,
    // since their ids bring them back.
    _storage.Set("Undelivered", SerializeReward(_undeliveredReward + _pendingReward));
    return _storage;
}

// Each device is a user of its own for the game's server.
std::string ServerGifts::GetId(const std::string& listedName) const {
    // User 42 and gift.a give 42/gift.a. An empty name gives 42/, the start that all ids of this
    // user share.
    return fmt::format("{}/{}", _dependencies.user.GetUserId(), listedName);
}

void ServerGifts::OnListed() {
    std::vector<std::string> ids;
    for (const auto& [name, text] : _dependencies.listed.GetGifts()) {
        ids.push_back(GetId(name));
    }
    _dependencies.granted.ForgetAllBut(ids, GetId(""));
    ReceiveUndeliveredGifts();
}

void ServerGifts::ReceiveUndeliveredGifts() {
    // Taken out at once, so that a second call cannot offer it again, and added to the pending
    // reward so that a save meanwhile still contains it.
    const Reward saved = std::exchange(_undeliveredReward, {});
    _pendingReward += saved;
    std::vector<std::string> ids;
    const Reward reward = saved + TakeOffers(ids);
    // Runs after this method has returned, hence the copies of saved and ids. Only saved is
    // subtracted, because the listed and pushed part was never added to _pendingReward.
    const auto onCollected = [this, saved, ids](const Reward&) {
        _pendingReward -= saved;
        for (const std::string& id : ids) {
            _pendingIds.erase(id);
            _dependencies.granted.Add(id);
        }
    };
    // Gifts that came to nothing are settled without a popup.
    if (reward.IsEmpty()) {
        onCollected(reward);
        return;
    }
    _dependencies.popups.RequestSinglePopup(std::make_shared<ReceiveRewardPopupRequest>(
        reward,
        RewardEarnParameters{.buildingObtainSource = BuildingObtainSource::Gift,
                             .currenciesEarnedReason = CurrenciesEarnedReason::ServerGift},
        engine::Callback<const Reward&>(this, onCollected), GameContext::Default));
}

// All that is listed or was pushed, and that this city neither has nor is being shown.
Reward ServerGifts::TakeOffers(std::vector<std::string>& ids) {
    Reward all;
    // The reward comes as a function, so that nothing is parsed for an id that is granted or
    // already in a popup.
    const auto take = [&](const std::string& id, auto parse) {
        if (_dependencies.granted.Contains(id) || _pendingIds.contains(id)) {
            return;
        }
        const Reward reward = parse();
        // An empty reward of this account is taken too, which settles its id. An empty one of
        // another account leaves no trace and is looked at again next time.
        if (!reward.IsEmpty() || !_dependencies.granted.IsOfAnotherAccount(id)) { // or else its owner may still come
            all += reward;
            ids.push_back(id);
            _pendingIds.insert(id);
        }
    };
    for (const auto& gift : _dependencies.listed.GetGifts()) {
        take(GetId(gift.first), [&] { return ParseListedGift(gift.first, gift.second); });
    }
    for (const auto& gift : _dependencies.messaging.GetGifts()) {
        take(gift.id, [&] {
            return _dependencies.granted.IsOfAnotherAccount(gift.id)
                       ? Reward()
                       : RewardParser::ParseFromFirebaseMessage(gift.data, _dependencies.buildings);
        });
    }
    return all;
}

void ServerGifts::OnSaved() {
    for (const auto& [name, text] : _dependencies.listed.GetGifts()) {
        if (_dependencies.granted.IsSettled(GetId(name))) {
            _dependencies.listed.SetOver(name);
        }
    }
    // Loops over a copy, because ForgetGift changes the messages' own list. SetOver above leaves
    // the listed gifts as they are.
    for (const auto& [id, data] : std::vector(_dependencies.messaging.GetGifts())) {
        if (_dependencies.granted.IsSettled(id)) {
            _dependencies.messaging.ForgetGift(id);
        }
    }
}

// Of one that is over or another account's the city gets only what is the player's for good. So does whoever installs
// the game again.
Reward ServerGifts::ParseListedGift(const std::string& name, const std::string& text) const {
    const auto& buildings = _dependencies.buildings;
    Reward gift = RewardParser::ParseFromServer(text, buildings, StoreRewardProducts(_dependencies.store, buildings));
    // The whole gift needs all three: not over, not another account's, and a user id of zero or
    // more. With the id -1 even a new gift is cut down below.
    if (!_dependencies.listed.IsOver(name) && !_dependencies.granted.IsOfAnotherAccount(GetId(name)) &&
        _dependencies.user.GetUserId() >= 0) {
        return gift;
    }
    // The predicates name what goes, so this keeps only the pre-order buildings. Of the currencies
    // only BigVideoBenefits stays, and that only without a no-ads pass.
    gift.RemoveBuildings([](const BuildingReward& building) { return !IsPreOrderReward(building); });
    gift.RemoveCurrencies([this](const Currency& currency) {
        return !currency.IsMatchingName(CurrencyType::BigVideoBenefits) || _dependencies.noAds.HasNoAdsPass();
    });
    return Reward(gift.GetCurrencies(), gift.GetBuildings());
}

} // namespace vtl

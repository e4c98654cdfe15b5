#include "Model/Services/ServerGifts/ServerGifts.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Rewards/RewardParser.h"
#include "Definitions/Rewards/RewardStorage.h"
#include "Model/Core/Device/User.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/MobileServices/VTLFirebaseMessaging.h"
#include "Model/Services/NoAds/NoAdsManager.h"
#include "Model/Services/Store/NamedProducts.h"

#include <algorithm>
#include <memory>
#include <utility>

namespace vtl {
namespace {

constexpr std::string_view GiftPrefix = "gift.";

bool IsPreOrderReward(const BuildingReward& building) {
    const auto* kind = dynamic_cast<const BuildingProperties*>(&building.buildingProperties);
    return kind && std::ranges::count(kind->tags, "pre_order_reward") > 0;
}

} // namespace

ServerGifts::ServerGifts(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _ownerId(_storage.Get("OwnerId", std::int64_t(-1))),
      _consumedGiftIds(_storage.GetList<std::string>("ConsumedGifts")),
      _undeliveredReward(GetReward(_storage, "Undelivered", dependencies.buildings)) {
    dependencies.webService.PullRequestCompletedEvent.Subscribe(this, &ServerGifts::OnPullRequestCompleted);
    OnPullRequestCompleted(dependencies.webService.GetProperties());
    dependencies.messaging.ReceivedGiftEvent.Subscribe(this, &ServerGifts::OnReceivedFirebaseMessagingGift);
    OnReceivedFirebaseMessagingGift();
}

StorageDictionary ServerGifts::Serialize() {
    _storage.Set("OwnerId", _ownerId);
    _storage.Set("Undelivered", SerializeReward(_undeliveredReward + _pendingReward));
    _storage.Set("ConsumedGifts", _consumedGiftIds);
    return _storage;
}

void ServerGifts::ReceiveUndeliveredGifts() {
    if (_undeliveredReward.IsEmpty()) {
        return;
    }
    _pendingReward += _undeliveredReward;
    _dependencies.popups.RequestSinglePopup(std::make_shared<ReceiveRewardPopupRequest>(
        std::exchange(_undeliveredReward, {}),
        RewardEarnParameters{.buildingObtainSource = BuildingObtainSource::Gift,
                             .currenciesEarnedReason = CurrenciesEarnedReason::ServerGift},
        engine::Callback(this, &ServerGifts::OnCollectedGift), GameContext::Default));
}

void ServerGifts::OnPullRequestCompleted(const PropertyLines& properties) {
    // A server in trouble may say anything. Without ids and gifts it is no answer, and tells of no new owner.
    if (std::ranges::none_of(properties, [](const auto& line) {
            return line.first == "userId" || line.first.starts_with(GiftPrefix);
        })) {
        ReceiveUndeliveredGifts();
        return;
    }
    const std::int64_t userId = _dependencies.user.GetUserId();
    const bool isSameOwner = std::exchange(_ownerId, userId) == userId && userId >= 0;
    const auto consumed = std::exchange(_consumedGiftIds, {});
    for (const auto& [key, text] : properties) {
        if (key.starts_with(GiftPrefix)) {
            _consumedGiftIds.push_back(key);
            if (std::ranges::count(consumed, key) == 0) {
                AddGift(ParseServerGift(text, !isSameOwner));
            }
        }
    }
    ReceiveUndeliveredGifts();
}

void ServerGifts::OnReceivedFirebaseMessagingGift() {
    AddGift(_dependencies.messaging.ClaimGift(_dependencies.buildings));
    ReceiveUndeliveredGifts();
}

// Whoever installs the game again gets only what is theirs for good.
Reward ServerGifts::ParseServerGift(const std::string& text, bool removeNonPersistentGifts) const {
    const auto& buildings = _dependencies.buildings;
    Reward gift = RewardParser::ParseFromServer(text, buildings, StoreRewardProducts(_dependencies.store, buildings));
    if (!removeNonPersistentGifts) {
        return gift;
    }
    gift.RemoveBuildings([](const BuildingReward& building) { return !IsPreOrderReward(building); });
    gift.RemoveCurrencies([this](const Currency& currency) {
        return !currency.IsMatchingName(CurrencyType::BigVideoBenefits) || _dependencies.noAds.HasNoAdsPass();
    });
    return Reward(gift.GetCurrencies(), gift.GetBuildings());
}

} // namespace vtl

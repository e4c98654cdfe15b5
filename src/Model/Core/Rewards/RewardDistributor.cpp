/*
 * Queues rewards and splits each one among the wallet, the buildings and the roads. Before Begin
 * the queue only grows, and Serialize keeps it in the save; Begin sets the receivers and empties
 * it. From then on AddPendingReward hands out within the call. Popups that are closed or dropped
 * take the same path, through RewardPopupRequest::Collect.
 */
#include "Model/Core/Rewards/RewardDistributor.h"

#include "Definitions/Rewards/RewardStorage.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/BuildingDistributor.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <utility>

namespace vtl {
namespace {

// What belongs to an event that is over. One that only lacks its bundle goes on.
Currencies RemoveAllOutdated(Currencies currencies, const Balance& balance) {
    // Both conditions are needed: a currency that is unavailable now but whose end is still ahead
    // is kept. The time is read once, so that one reward is judged by a single moment.
    currencies.RemoveAll([&balance, now = AntiCheatDateTime::GetUtcNow()](const Currency& currency) {
        const CurrencyType type = currency.ToCurrencyType();
        return !balance.IsCurrencyAvailable(type) && balance.GetEndOfAvailability(type) <= now;
    });
    return currencies;
}

} // namespace

// A save that lacks a field gets the neutral value, such as an XP multiplier of 1. The data for
// flying icons is not stored, so a restored reward has none.
RewardDistributor::RewardDistributor(StorageDictionary storage, const IBuildingPropertiesList& buildings)
    : _storage(std::move(storage)),
      _pendingRewards(_storage.GetModels("PendingRewards", [&buildings](StorageDictionary stored) {
          return PendingReward{
              GetReward(stored, "Reward", buildings),
              {.context = stored.GetEnum("Context", GameContext::Default),
               .buildingObtainSource = stored.GetEnum("WarehouseSource", BuildingObtainSource::Unknown),
               .currenciesEarnedReason = stored.GetEnum("CurrenciesEarnedReason", CurrenciesEarnedReason::Unknown),
               .xpMultiplier = stored.Get("XpMultiplier", engine::Decimal(1)),
               .flyingCurrenciesData = {}}};
      })) {}

// The keys must match those that the constructor reads, or else waiting rewards come back with
// default values.
StorageDictionary RewardDistributor::PendingReward::Serialize() const {
    StorageDictionary storage;
    storage.Set("Reward", vtl::Serialize(reward));
    storage.SetEnum("Context", parameters.context);
    storage.SetEnum("WarehouseSource", parameters.buildingObtainSource);
    storage.SetEnum("CurrenciesEarnedReason", parameters.currenciesEarnedReason);
    storage.Set("XpMultiplier", parameters.xpMultiplier);
    return storage;
}

StorageDictionary RewardDistributor::Serialize() {
    _storage.Set("PendingRewards", _pendingRewards);
    return _storage;
}

// The receivers are set before the queue is emptied, because HandOut uses them without a check.
// Both ways in which a popup can go lead to OnPopupGone.
void RewardDistributor::Begin(Balance& balance, BuildingDistributor& buildings, RoadsManager& roads,
                              PopupManager& popups) {
    _balance = &balance;
    _buildings = &buildings;
    _roads = &roads;
    popups.PopupClosedEvent.Subscribe(this, [this](const auto& request, bool) { OnPopupGone(request); });
    popups.PopupDroppedEvent.Subscribe(this, &RewardDistributor::OnPopupGone);
    HandOutPendingRewards();
}

// Also takes rewards before Begin; they then stay in the list until it is called.
void RewardDistributor::AddPendingReward(Reward reward, RewardEarnParameters parameters) {
    _pendingRewards.push_back({std::move(reward), std::move(parameters)});
    HandOutPendingRewards();
}

void RewardDistributor::HandOutPendingRewards() {
    // Handing one out may add others, which are then handed out within that call. So each leaves the list first.
    while (_buildings && !_pendingRewards.empty()) {
        const PendingReward pending = std::move(_pendingRewards.front());
        _pendingRewards.erase(_pendingRewards.begin());
        HandOut(pending);
    }
}

// Outdated currencies are removed first, so that they are not exchanged for something of worth.
// The multiplier comes after the exchange and touches only XP: 50 XP and 20 of another currency at
// a multiplier of 2 become 100 and 20.
void RewardDistributor::HandOut(const PendingReward& pending) {
    const auto& [reward, parameters] = pending;
    const Currencies currencies =
        _balance->GetRewardWorth().Exchange(RemoveAllOutdated(reward.GetCurrencies(), *_balance));
    _balance->EarnCurrencies(currencies.Multiply(CurrencyType::XP, parameters.xpMultiplier),
                             parameters.currenciesEarnedReason, parameters.context, parameters.flyingCurrenciesData);
    _buildings->DistributeBuildingRewards(reward.GetBuildings(), parameters.buildingObtainSource,
                                          parameters.flyingCurrenciesData);
    for (const RoadType road : reward.GetRoads()) {
        _roads->UnlockRoadType(road);
    }
}

void RewardDistributor::OnPopupGone(const std::shared_ptr<PopupRequest>& request) {
    // Popups without such a reward end here. Collect ignores a second call, so a request that is
    // reported twice is still paid once.
    if (const auto reward = std::dynamic_pointer_cast<RewardPopupRequest>(request)) {
        engine::Guard("RewardDistributor", [&] { reward->Collect(*this); });
    }
}

} // namespace vtl

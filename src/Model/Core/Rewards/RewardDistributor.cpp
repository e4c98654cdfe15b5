#include "Model/Core/Rewards/RewardDistributor.h"

#include "Definitions/Rewards/RewardStorage.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Rewards/BuildingDistributor.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <utility>

namespace vtl {
namespace {

// What belongs to an event that is over. One that only lacks its bundle goes on.
Currencies RemoveAllOutdated(Currencies currencies, const Balance& balance) {
    currencies.RemoveAll([&balance, now = AntiCheatDateTime::GetUtcNow()](const Currency& currency) {
        const CurrencyType type = currency.ToCurrencyType();
        return !balance.IsCurrencyAvailable(type) && balance.GetEndOfAvailability(type) <= now;
    });
    return currencies;
}

} // namespace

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

void RewardDistributor::AddPendingReward(Reward reward, RewardEarnParameters parameters) {
    _pendingRewards.push_back({std::move(reward), std::move(parameters)});
    PendingRewardAddedEvent.Raise();
}

void RewardDistributor::ReceivePendingRewards(Balance& balance, BuildingDistributor& buildings, RoadsManager& roads) {
    // Handing one out may add others, which are then handed out within that call. So each leaves the list first.
    while (!_pendingRewards.empty()) {
        const PendingReward pending = std::move(_pendingRewards.front());
        _pendingRewards.erase(_pendingRewards.begin());
        HandOut(pending, balance, buildings, roads);
    }
}

void RewardDistributor::HandOut(const PendingReward& pending, Balance& balance, BuildingDistributor& buildings,
                                RoadsManager& roads) {
    const auto& [reward, parameters] = pending;
    const Currencies currencies = balance.GetRewardWorth().Exchange(RemoveAllOutdated(reward.GetCurrencies(), balance));
    balance.EarnCurrencies(currencies.Multiply(CurrencyType::XP, parameters.xpMultiplier),
                           parameters.currenciesEarnedReason, parameters.context, parameters.flyingCurrenciesData);
    buildings.DistributeBuildingRewards(reward.GetBuildings(), parameters.buildingObtainSource,
                                        parameters.flyingCurrenciesData);
    for (const RoadType road : reward.GetRoads()) {
        roads.UnlockRoadType(road);
    }
}

} // namespace vtl

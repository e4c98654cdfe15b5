#include "Model/Economy/Chests/TreasureChestGenerator.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/LootTable.h"

#include <algorithm>

namespace vtl {
namespace {

void TryChestChance(const TreasureChestChanceItemProperties* item, ChestLoot& loot) {
    if (!item) {
        return;
    }
    const float drawn = loot.random.Range();
    if (item->chance > 0 && (drawn <= item->chance || VTLUtilities::Approximately(drawn, item->chance))) {
        loot.keys -= item->cost;
        loot.reward.AddCurrency({item->key, 1});
    }
}

// The buildings that a chest has to hold and to pay for. Whenever the keys don't reach, the dearest one goes back.
class MinimumBuildings {
public:
    MinimumBuildings(const TreasureChestProperties& chest, ChestLoot& loot)
        : _chest(chest),
          _loot(loot),
          _common(chest.TryGetBuildingItemProperties(BuildingRarity::Common)),
          _rare(chest.TryGetBuildingItemProperties(BuildingRarity::Rare)) {}

    void Add() {
        constexpr int Attempts = 8;
        for (int attemptsLeft = Attempts; attemptsLeft > 0 && AreMissing();) {
            const bool isForced = attemptsLeft == 1;
            if (!TrySelect(_rare, isForced) && !TrySelect(_common, isForced)) {
                ReturnMostExpensive();
                --attemptsLeft;
            }
        }
        if (AreMissing()) {
            engine::Log::Error("Failed to generate minimum required buildings for {} chest ({}/{} missing common "
                               "buildings, {}/{} missing rare buildings).",
                               engine::ToText(_chest.treasureChestType), _common.missing, _common.GetMinAmount(),
                               _rare.missing, _rare.GetMinAmount());
        }
        for (const auto& building : _selected) {
            _loot.reward.AddBuilding(*building.buildingProperties);
        }
    }

private:
    struct Need {
        explicit Need(const TreasureChestBuildingItemProperties* rule) : item(rule), missing(GetMinAmount()) {}
        int GetMinAmount() const { return item ? item->minAmount : 0; }

        const TreasureChestBuildingItemProperties* item;
        int missing;
    };

    bool AreMissing() const { return _common.missing > 0 || _rare.missing > 0; }

    bool TrySelect(Need& need, bool isForced) {
        const auto building = need.missing > 0 ? _loot.BuyBuilding(*need.item, isForced) : std::nullopt;
        if (building) {
            _selected.push_back(*building);
            --need.missing;
        }
        return building.has_value();
    }

    void ReturnMostExpensive() {
        const auto dearest = std::ranges::max_element(_selected, {}, &ChestLoot::RewardBuilding::cost);
        if (dearest != _selected.end()) {
            _loot.buildings.Push(*dearest->buildingProperties);
            _loot.keys += dearest->cost;
            ++(dearest->buildingProperties->rarity == BuildingRarity::Rare ? _rare : _common).missing;
            _selected.erase(dearest);
        }
    }

    const TreasureChestProperties& _chest;
    ChestLoot& _loot;
    Need _common, _rare;
    std::vector<ChestLoot::RewardBuilding> _selected;
};

void AddChestLeftover(const TreasureChestProperties& chest, ChestLoot& loot) {
    const auto& items = chest.fallbackCurrencies;
    if (items.empty()) {
        return;
    }
    const auto& item = items[std::size_t(loot.random.Range(0, int(items.size())))];
    if (item.conversionRate > 0 && loot.keys > 0) {
        loot.reward.AddCurrency(Currency(item.key, loot.keys) / item.conversionRate);
    }
}

} // namespace

Reward TreasureChestGenerator::GenerateTreasureChest(const TreasureChestProperties& chest,
                                                     IRandomProvider& random) const {
    const bool isUsingSilverKeys = chest.value.Contains(CurrencyType::SilverKey);
    ChestLoot loot{.random = random,
                   .isUsingSilverKeys = isUsingSilverKeys,
                   .keys = chest.value.GetValue(isUsingSilverKeys ? CurrencyType::SilverKey : CurrencyType::GoldKey),
                   .buildings = _buildings.GetBuildingsForChest(chest, random)};
    AddGuaranteedRewards(chest, loot);
    AddChanceRewards(chest, loot);
    MinimumBuildings(chest, loot).Add();
    AddDrawnRewards(chest, loot);
    AddChestLeftover(chest, loot);
    return std::move(loot.reward);
}

void TreasureChestGenerator::AddGuaranteedRewards(const TreasureChestProperties& chest, ChestLoot& loot) const {
    loot.reward.AddCurrencies(_balance.RemoveAllUnavailable(chest.guaranteedCurrencies));
    for (const auto rarity : {BuildingRarity::Legendary, BuildingRarity::Rare, BuildingRarity::Common}) {
        for (int left = chest.GetGuaranteedBuildingAmount(rarity); left > 0 && loot.buildings.HasBuildings(rarity);
             --left) {
            loot.reward.AddBuilding(*loot.buildings.Pop(rarity));
        }
    }
}

void TreasureChestGenerator::AddChanceRewards(const TreasureChestProperties& chest, ChestLoot& loot) const {
    using enum CurrencyType;
    if (_xpLevel.GetLevel() + loot.reward.GetCurrencies().GetValue(LevelUp) < _xpLevel.GetMaxLevel()) {
        TryChestChance(chest.TryGetChanceItemProperties(LevelUp), loot);
    }
    for (const CurrencyType crane : {Crane, Crane12h, Crane18h, Crane24h, Crane48h}) {
        TryChestChance(chest.TryGetChanceItemProperties(crane), loot);
    }
}

void TreasureChestGenerator::AddDrawnRewards(const TreasureChestProperties& chest, ChestLoot& loot) const {
    using enum CurrencyType;
    LootTable table;
    for (const CurrencyType currency : {SilverKey, GoldKey, Gold, Cash, Token, Present, Ticket, DiamondKey}) {
        const auto* item = chest.TryGetCurrencyItemProperties(currency);
        if (item && item->conversionRate > 0 && _balance.IsCurrencyAvailable(currency)) {
            table.AddItem(std::make_unique<CurrencyLootItem>(*item));
        }
    }
    for (const auto rarity : {BuildingRarity::Common, BuildingRarity::Rare}) {
        const auto* item = chest.TryGetBuildingItemProperties(rarity);
        if (item && item->maxAmount > 0 && item->minAmount < item->maxAmount) {
            table.AddItem(std::make_unique<BuildingLootItem>(*item));
        }
    }
    table.GenerateRewards(loot);
}

} // namespace vtl

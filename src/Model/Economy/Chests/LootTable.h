#pragma once

#include "Definitions/Chests/TreasureChestProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Model/Economy/Chests/TreasureChestBuildings.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

// A chest while it is being filled.
struct ChestLoot {
    struct RewardBuilding {
        const BuildingProperties* buildingProperties;
        std::int64_t cost;
    };

    // Pays for the next building that the keys are enough for; those before it are dropped. Forced, it takes the next
    // one whatever it costs. The building isn't in the reward yet.
    std::optional<RewardBuilding> BuyBuilding(const TreasureChestBuildingItemProperties& item, bool isForced = false);

    IRandomProvider& random;
    bool isUsingSilverKeys;
    std::int64_t keys; // what is left to spend; lucky finds can take it below 0
    BuildingsCollection buildings;
    Reward reward = {};
};

class LootItem {
public:
    virtual ~LootItem() = default;
    // Puts something into the chest and pays for it. Whether it may be drawn again.
    virtual bool GenerateReward(ChestLoot& loot) = 0;
};

// A random share of what the keys would buy.
class CurrencyLootItem : public LootItem {
public:
    explicit CurrencyLootItem(const TreasureChestCurrencyItemProperties& item) : _item(item) {}
    bool GenerateReward(ChestLoot& loot) override;

private:
    const TreasureChestCurrencyItemProperties& _item;
    std::int64_t _currencyRewarded = 0;
};

class BuildingLootItem : public LootItem {
public:
    explicit BuildingLootItem(const TreasureChestBuildingItemProperties& item)
        : _item(item),
          _buildingsRemaining(item.maxAmount - item.minAmount) {}
    bool GenerateReward(ChestLoot& loot) override;

private:
    const TreasureChestBuildingItemProperties& _item;
    int _buildingsRemaining;
};

// The part of a chest that is drawn.
class LootTable {
public:
    static constexpr int MaxIterations = 10;

    void AddItem(std::unique_ptr<LootItem> item) { _items.push_back(std::move(item)); }
    void GenerateRewards(ChestLoot& loot);

private:
    std::vector<std::unique_ptr<LootItem>> _items;
};

} // namespace vtl

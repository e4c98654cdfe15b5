#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Foundation/Collections/RandomProvider.h"
#include "Model/Economy/Chests/TreasureChestBuildings.h"

namespace vtl {

class Balance;
struct ChestLoot;

// Fills chests. Each is worth a number of keys: what is guaranteed comes on top, all else is paid from them, and what
// is left of them turns into a currency.
class TreasureChestGenerator {
public:
    TreasureChestGenerator(const Balance& balance, const XPLevel& xpLevel, const BuildingPropertiesList& buildings)
        : _balance(balance),
          _xpLevel(xpLevel),
          _buildings(xpLevel, buildings) {}

    Reward GenerateTreasureChest(const TreasureChestProperties& chest,
                                 IRandomProvider& random = EngineRandomProvider::GetInstance()) const;

private:
    void AddGuaranteedRewards(const TreasureChestProperties& chest, ChestLoot& loot) const;
    void AddChanceRewards(const TreasureChestProperties& chest, ChestLoot& loot) const;
    void AddDrawnRewards(const TreasureChestProperties& chest, ChestLoot& loot) const;

    const Balance& _balance;
    const XPLevel& _xpLevel;
    TreasureChestBuildingsManager _buildings;
};

} // namespace vtl

#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <memory>
#include <optional>

namespace engine {
struct Sprite;
} // namespace engine

namespace vtl {

// One building or currency of a reward that comes out piece by piece, as that of a chest.
struct RewardItemData {
    static constexpr float CurrencyMaxImageWidth = 144;
    static constexpr float BuildingMaxImageWidth = 300;

    static std::optional<RewardItemData> GetRewardItemData(const Currency& currency); // nothing for an amount of 0

    std::shared_ptr<const engine::Sprite> GetSprite() const;

    std::shared_ptr<const BuildingReward> buildingReward; // null for a currency
    CurrencyType currencyType = CurrencyType::Unknown;
    LocalizedString text;
    Currency buildingPrice; // what it would cost to build
    float maxImageWidth = CurrencyMaxImageWidth;
};

} // namespace vtl

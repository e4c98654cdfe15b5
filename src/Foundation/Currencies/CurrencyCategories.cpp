#include "Foundation/Currencies/CurrencyCategories.h"

#include <algorithm>
#include <array>

namespace vtl {

CurrencyCategoryType ToCurrencyCategoryType(CurrencyType type) {
    using enum CurrencyType;
    const auto isAmong = [type](std::initializer_list<CurrencyType> types) {
        return std::ranges::find(types, type) != types.end();
    };
    if (type == Crane || IsTemporaryCrane(type)) {
        return CurrencyCategoryType::Crane;
    }
    if (isAmong({LevelUp, LevelPercentage})) {
        return CurrencyCategoryType::LevelUp;
    }
    if (isAmong({WoodenTreasureChest, SilverTreasureChest, GoldTreasureChest, DiamondTreasureChest})) {
        return CurrencyCategoryType::TreasureChest;
    }
    return isAmong({Unknown, Cash, Gold, XP, SilverKey, GoldKey, DiamondKey, Token, Shovel, BigVideoBenefits})
               ? CurrencyCategoryType::Basic
               : CurrencyCategoryType::Event;
}

int GetCraneTypeToHours(CurrencyType type) {
    static constexpr std::array Hours{12, 18, 24, 48, 72, 168};
    return IsTemporaryCrane(type) ? Hours.at(std::size_t(type) - std::size_t(CurrencyType::Crane12h)) : 0;
}

} // namespace vtl

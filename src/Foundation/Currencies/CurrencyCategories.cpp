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

GameContext ToGameContext(CurrencyType type) {
    using enum CurrencyType;
    switch (type) {
    case Present:
    case Ticket:
        return GameContext::PresentsEvent;
    case WeeklyChallengeEventScore:
        return GameContext::ChallengesEvent;
    case EventIsland_Crane:
    case EventIsland_Currency1:
        return GameContext::EventIslandEvent;
    case LeaderboardEventIsland_Crane:
    case LeaderboardEventIsland_Cash:
    case LeaderboardEventIsland_Points:
        return GameContext::LeaderboardEventIslandEvent;
    case GoldPassEventIsland_Crane:
    case GoldPassEventIsland_Cash:
    case GoldPassEventIsland_Points:
    case GoldPassEventIsland_GoldPass:
        return GameContext::GoldPassEventIslandEvent;
    case M2M_Crane:
    case M2M_Cash:
    case M2M_Ore:
    case M2M_RocketParts:
        return GameContext::MissionToMarsEvent;
    default:
        return GameContext::Default;
    }
}

int GetCraneTypeToHours(CurrencyType type) {
    static constexpr std::array Hours{12, 18, 24, 48, 72, 168};
    return IsTemporaryCrane(type) ? Hours.at(std::size_t(type) - std::size_t(CurrencyType::Crane12h)) : 0;
}

} // namespace vtl

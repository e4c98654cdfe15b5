#pragma once

#include "Engine/Base/Enum.h"

#include <array>
#include <string>
#include <string_view>

namespace vtl {
class PropertyDictionary;
}

// What sections expect of the balance. Keys and types are declared by the reads in their constructors; what those can't
// say stands beside them:
//
//     section.Expect({SortedAscending("unlocks"), EqualListCount("people", "upgradeCash", 1)});
//
// tools/check-balance reports whatever breaks one of them. The game tries them only where a server changed values.
namespace vtl::BalanceValidation {

// The texts that hold a balance: the game's own one and those that live events bring with them.
ENUM(PropertiesSourceType, Main, BuildingPackSaleEvent, BuildingOfferSaleEvent, BundleOfferSaleEvent, DeepLinkEvent,
     NoAdsSaleEvent, URBOfferSaleEvent, PresentsEvent, WeeklyChallengesEvent, AdventCalendarEvent, EI, LEI, GPEI, M2M)

constexpr bool IsEventIslandBalance(PropertiesSourceType source) {
    return source >= PropertiesSourceType::EI && source <= PropertiesSourceType::M2M;
}

struct BalanceRoot {
    std::string_view filePath;
    PropertiesSourceType source;
};

inline constexpr std::array BalanceRoots = {
    BalanceRoot{"Properties/vtl6.objects.properties", PropertiesSourceType::Main},
    BalanceRoot{"Cheater/BuildingPackEventPropertiesTemplate", PropertiesSourceType::BuildingPackSaleEvent},
    BalanceRoot{"Cheater/BuildingOfferSaleEventPropertiesTemplate", PropertiesSourceType::BuildingOfferSaleEvent},
    BalanceRoot{"Cheater/BundleOfferSaleEventPropertiesTemplate", PropertiesSourceType::BundleOfferSaleEvent},
    BalanceRoot{"Cheater/DeepLinkEventPropertiesTemplate", PropertiesSourceType::DeepLinkEvent},
    BalanceRoot{"Cheater/NoAdsSaleEventPropertiesTemplate", PropertiesSourceType::NoAdsSaleEvent},
    BalanceRoot{"Cheater/URBOfferSaleEventPropertiesTemplate", PropertiesSourceType::URBOfferSaleEvent},
    BalanceRoot{"Cheater/PresentsEventPropertiesTemplate", PropertiesSourceType::PresentsEvent},
    BalanceRoot{"Cheater/WeeklyChallengesEventPropertiesTemplate", PropertiesSourceType::WeeklyChallengesEvent},
    BalanceRoot{"Cheater/AdventCalendarEventPropertiesTemplate", PropertiesSourceType::AdventCalendarEvent},
    BalanceRoot{"Cheater/EventIslandEventPropertiesTemplate", PropertiesSourceType::EI},
    BalanceRoot{"Cheater/LeaderboardEventIslandEventPropertiesTemplate", PropertiesSourceType::LEI},
    BalanceRoot{"Cheater/GoldPassEventIslandEventPropertiesTemplate", PropertiesSourceType::GPEI},
    BalanceRoot{"Cheater/M2MEventPropertiesTemplate", PropertiesSourceType::M2M},
};

// A condition on the value of one key. A missing key breaks none.
struct Rule {
    std::string_view condition; // "must be in ascending order"
    std::string_view key;
    bool (*holds)(const PropertyDictionary& node, const Rule& rule);
    std::string_view otherKey = {};
    int offset = 0;
};

// Of a list of pairs the first numbers count.
Rule SortedAscending(std::string_view key);
Rule SortedDescending(std::string_view key);
Rule DisallowEqualValuesInList(std::string_view key);
Rule DisallowZeroInList(std::string_view key);
Rule DisallowEmptyList(std::string_view key);
// As many entries as the other list of the same node, plus the offset; an empty list is all right.
Rule EqualListCount(std::string_view key, std::string_view otherKey, int offset = 0);
Rule EqualValue(std::string_view key, std::string_view otherKey);
// Each entry names a node below this one, or at the root.
Rule LocalReference(std::string_view key);
Rule RootReference(std::string_view key);

} // namespace vtl::BalanceValidation

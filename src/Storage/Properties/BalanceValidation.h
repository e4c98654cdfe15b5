#pragma once

#include "Engine/Base/Enum.h"

#include <array>
#include <string>
#include <string_view>

namespace vtl {
class PropertyDictionary;
}

// What sections expect of the balance. Keys and types are declared by the reads in their constructors, and so is what
// the types can't say:
//
//     people(section.GetPropertyList<int>("people", {EqualListCount("upgradeCash", 1)}))
//
// tools/check-balance reports whatever breaks a rule. In the game the rules guard against the values of servers: one
// that breaks a rule is ignored.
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

// A condition on one value.
struct Rule {
    std::string_view condition; // such as "must be in ascending order"
    bool (*holds)(const Rule& rule, const PropertyDictionary& node, std::string_view value);
    std::string_view otherKey = {};
    int offset = 0;
};

// Of a list of pairs the first numbers count.
extern const Rule SortedAscending;
extern const Rule DisallowEqualValuesInList;
extern const Rule DisallowZeroInList;
extern const Rule AboveZero; // a single number
extern const Rule DisallowEmptyList;
// As many entries as another list of the same node, plus the offset.
Rule EqualListCount(std::string_view otherKey, int offset = 0);
Rule EqualValue(std::string_view otherKey);
// Each entry names a node below this one, or at the root.
extern const Rule LocalReference;
extern const Rule RootReference;
// Each entry names a node at the root whose type is one of these, such as "landmark,rareDecoration".
Rule BuildingReference(std::string_view types);
// These look into the content, and hold where no application runs. The template of a building's view:
extern const Rule BuildingTemplateReference;
// The name by which a product of the store is found.
extern const Rule ProductReference;

} // namespace vtl::BalanceValidation

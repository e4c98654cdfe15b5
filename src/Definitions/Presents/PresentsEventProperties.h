#pragma once

#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Engine/Base/Decimal.h"
#include "Foundation/Currencies/Currency.h"

#include <cstdint>
#include <vector>

namespace vtl {

class Properties;
class PropertyDictionary;
struct BuildingProperties;

struct PresentsEventMilestoneProperties {
    explicit PresentsEventMilestoneProperties(const PropertyDictionary& section);

    std::int64_t milestone; // tickets
    Currency reward;
};

// The lines of a presents event.
struct PresentsEventProperties {
    PresentsEventProperties(const PropertyDictionary& root, const Properties& main);

    std::vector<const BuildingProperties*> GetBuildingRewards() const { return {}; }

    int notificationDaysBeforeEvent = 0, notificationDaysBeforeEventEnd = 0;
    engine::Decimal ticketToGoldPrice; // of each one that is missing for the last chance
    std::vector<PresentsEventMilestoneProperties> allMilestoneProperties;
    std::vector<CurrencyConversionProperties> allCurrencyConversionProperties;
};

} // namespace vtl

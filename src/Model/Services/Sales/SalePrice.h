#pragma once

#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Foundation/Currencies/Currency.h"

#include <memory>

namespace vtl {

class LiveOpsEvent;
class LiveOpsEventQueryManager;
struct AnyBuildingProperties;

// What something costs at the moment. These functions alone know which sale lowers which price, so cards, popups with
// their headers, balloons and payments ask them and can't differ.
struct SalePrice {
    Currency full;
    Currency now;
    std::shared_ptr<LiveOpsEvent> sale; // null unless it is cheaper by that
};

// For waiting, or at once. Only the city has sales.
SalePrice GetBuildingPrice(LiveOpsEventQueryManager& events, const AnyBuildingProperties& kind, const Currency& full,
                           bool isInstant);
SalePrice GetUpgradePrice(LiveOpsEventQueryManager& events, const AnyBuildingProperties& kind, const Currency& full,
                          bool isInstant);
SalePrice GetIslandPrice(LiveOpsEventQueryManager& events, const Currency& full, bool isInstant);
// The types are those of which a sale lowers this price; none on the islands of events.
SalePrice GetLandPrice(LiveOpsEventQueryManager& events, const Currency& full, ExpansionDiscountType types);

} // namespace vtl

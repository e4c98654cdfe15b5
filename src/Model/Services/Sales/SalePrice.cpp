/*
 * Works out what the player pays now for buildings, upgrades, islands and land. Each public
 * function fetches the active event for its kind of price, decides whether that event covers the
 * purchase, and leaves the arithmetic to one shared helper. The result names the sale just when
 * the price really dropped, so a caller can use it to decide whether to show a discount.
 */
#include "Model/Services/Sales/SalePrice.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/Services/Sales/IslandSaleEvent.h"

namespace vtl {
namespace {

// For a full price of 200 and a multiplier of 0.5 this returns 200, 100 and the sale. If the sale
// isn't meant, or rounding eats the discount, both prices are equal and the sale is null.
template <class Sale>
SalePrice Lower(const Currency& full, const std::shared_ptr<Sale>& sale, bool isMeant) {
    const Currency now = ApplyDiscount(full, isMeant ? sale.get() : nullptr);
    return now.GetValue() < full.GetValue() ? SalePrice{full, now, sale} : SalePrice{full, full}; // small ones may stay
}

SalePrice LowerInCity(const AnyBuildingProperties& kind, const Currency& full,
                      const std::shared_ptr<BuildingLiveOpsEvent>& sale, bool isInstant) {
    const auto type = isInstant ? BuildingDiscountType::InstantPrice : BuildingDiscountType::PurchasePrice;
    return Lower(full, sale,
                 sale && kind.context == GameContext::Default && sale->IsRelevantForBuilding(kind) &&
                     sale->Lowers(type));
}

} // namespace

SalePrice GetBuildingPrice(LiveOpsEventQueryManager& events, const AnyBuildingProperties& kind, const Currency& full,
                           bool isInstant) {
    // Building sales are looked up by the type of building, whereas upgrades share a single query.
    return LowerInCity(kind, full, events.GetQuery(kind.buildingType).GetActiveEvent<BuildingSaleEvent>(), isInstant);
}

SalePrice GetUpgradePrice(LiveOpsEventQueryManager& events, const AnyBuildingProperties& kind, const Currency& full,
                          bool isInstant) {
    return LowerInCity(kind, full, events.GetQuery(LiveOpsEventType::Upgrade).GetActiveEvent<UpgradeSaleEvent>(),
                       isInstant);
}

SalePrice GetIslandPrice(LiveOpsEventQueryManager& events, const Currency& full, bool isInstant) {
    const auto sale = events.GetQuery(LiveOpsEventType::Island).GetActiveEvent<IslandSaleEvent>();
    const auto type = isInstant ? IslandDiscountType::InstantPrice : IslandDiscountType::TimedPrice;
    // Tested bit by bit: All is -1, and -1 & 2 is 2, so it covers instant prices, while TimedPrice
    // gives 1 & 2, which is 0.
    return Lower(full, sale, sale && (int(sale->GetActiveDiscountType()) & int(type)) != 0);
}

SalePrice GetLandPrice(LiveOpsEventQueryManager& events, const Currency& full, ExpansionDiscountType types) {
    const auto sale = events.GetQuery(LiveOpsEventType::Expansion).GetActiveEvent<ExpansionSaleEvent>();
    // With None as types no flag can overlap, so the full price is returned even during a sale.
    return Lower(full, sale, sale && sale->IsSaleAllowed(types));
}

} // namespace vtl

/*
 * Ties a pack to its two store products and to the sale event active for its type. A change in a
 * product or in the event ends in OnChanged, which raises AvailabilityChangedEvent. Availability
 * itself is not stored, so a listener has to ask the pack again.
 */
#include "Model/Features/BuildingPacks/BuildingPack.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Services/LiveOps/FollowAssets.h"

namespace vtl {

// Repeated keys go first, then keys without properties: from A, A, B, where B is unknown to the
// list, only A's kind is left.
BuildingKinds GetBuildingKinds(const StoreProduct* product, const BuildingPropertiesList& buildings) {
    if (!product) {
        return {};
    }
    return QuorLinq::SelectIfNotNull(QuorLinq::Distinct(product->GetContent().buildings),
                                     [&](const std::string& key) { return buildings.GetBuildingProperties(key); });
}

BuildingPack::BuildingPack(const BuildingPackProperties& properties, const BuildingPropertiesList& buildings,
                           IAPStore& store, const LiveOpsEventQueryManager& queries)
    : _properties(properties),
      _buildings(buildings),
      _fullPrice(store, ProductsNamed(StoreProductCategory::BuildingPack, properties.gameProductName)),
      _sale(store, ProductsNamed(StoreProductCategory::BuildingPackSale, properties.gameProductName)),
      _query(queries.GetQuery([type = properties.buildingPackType](const LiveOpsEvent& event) {
          // The query passes events by their base type, so the cast turns away other kinds before
          // the pack types are compared.
          const auto* sale = dynamic_cast<const BuildingPackSaleLiveOpsEvent*>(&event);
          return sale && sale->IsFor(type);
      })) {
    _fullPrice.StoreProductChangedEvent.Subscribe(this, &BuildingPack::OnChanged);
    _sale.StoreProductChangedEvent.Subscribe(this, &BuildingPack::OnChanged);
    _query->ActiveEventChangedEvent.Subscribe(this, &BuildingPack::OnActiveEventChanged);
    // A sale may already be active when the pack is built, so it is fetched here instead of
    // waiting for the next change.
    OnActiveEventChanged(_query->GetActiveEvent());
}

void BuildingPack::OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event) {
    // OnChanged goes along as the callback because HasSaleEvent stays false until the event has
    // its assets.
    FollowAssets(_saleEvent, event, {this, &BuildingPack::OnChanged});
    OnChanged();
}

bool BuildingPack::HasSaleEvent() const {
    return _saleEvent && _saleEvent->GetAssets() && GetStoreProduct(true);
}

bool BuildingPack::IsOnSale() const {
    // CanShowSaleProduct comes first because it makes sure that both products exist before their
    // prices are read. Equal prices are no sale.
    return CanShowSaleProduct() &&
           GetStoreProduct(true)->GetPrice().dollarPrice < GetStoreProduct(false)->GetPrice().dollarPrice;
}

} // namespace vtl

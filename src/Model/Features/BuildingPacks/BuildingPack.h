#pragma once

#include "Definitions/Offers/BuildingPackProperties.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/Store/IAPWatcher.h"

namespace vtl {

class BuildingPackSaleLiveOpsEvent;
class BuildingPropertiesList;

// The kinds that a product holds, each once. Empty without a product.
BuildingKinds GetBuildingKinds(const StoreProduct* product, const BuildingPropertiesList& buildings);

// Buildings that belong together, sold for money at a full price and, during an event, at a lower one.
class BuildingPack : public engine::Subscriber {
public:
    BuildingPack(const BuildingPackProperties& properties, const BuildingPropertiesList& buildings, IAPStore& store,
                 const LiveOpsEventQueryManager& queries);

    engine::Event<> AvailabilityChangedEvent;

    const BuildingPackProperties& GetProperties() const { return _properties; }
    BuildingPackType GetBuildingPackType() const { return _properties.buildingPackType; }
    BuildingKinds GetBuildings() const { return GetBuildingKinds(GetStoreProduct(false), _buildings); }
    const StoreProduct* GetStoreProduct(bool isOnSale) const {
        return (isOnSale ? _sale : _fullPrice).GetStoreProduct();
    }
    const std::shared_ptr<BuildingPackSaleLiveOpsEvent>& GetSaleEvent() const { return _saleEvent; } // may be null

    bool HasSaleEvent() const; // with its pictures and its product
    bool IsLoadingSale() const { return _saleEvent && !HasSaleEvent(); }
    bool IsOnSale() const; // and that product is really cheaper
    bool CanShowNormalProduct() const { return _properties.enabled && GetStoreProduct(false); }
    bool CanShowSaleProduct() const { return HasSaleEvent() && GetStoreProduct(false); }
    bool IsAvailable() const { return CanShowNormalProduct() || CanShowSaleProduct(); }

private:
    void OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event);
    void OnChanged() { AvailabilityChangedEvent.Raise(); }

    const BuildingPackProperties& _properties;
    const BuildingPropertiesList& _buildings;
    IAPWatcher _fullPrice, _sale;
    std::unique_ptr<LiveOpsEventQuery> _query;
    std::shared_ptr<BuildingPackSaleLiveOpsEvent> _saleEvent;
};

using BuildingPacks = std::vector<BuildingPack*>;

} // namespace vtl

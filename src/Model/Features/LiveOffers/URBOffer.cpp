/*
 * Saves and restores what must survive a restart of a landmark sale: the event's reserved
 * building, and the offer's event and building. The products are not saved but looked up in the
 * store on each call, and the reward is made anew from the building. URBOfferManager reads the
 * saved offer back and creates a new one from it.
 */
#include "Model/Features/LiveOffers/URBOffer.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Services/Store/IAPStore.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

URBOfferSaleEventProperties::URBOfferSaleEventProperties(const PropertyDictionary& root)
    : referenceGameProductName(
          root.GetNested("urbOffer")
              .GetProperty<std::string>("referenceGameProductName", {BalanceValidation::ProductReference})),
      saleGameProductName(root.GetNested("urbOffer")
                              .GetProperty<std::string>("saleGameProductName", {BalanceValidation::ProductReference})) {
}

// Restores a saved event with its reservation. The result is null if the list knows no building
// under the saved key, and URBOfferManager then picks another.
URBOfferSaleLiveOpsEvent::URBOfferSaleLiveOpsEvent(const StorageDictionary& storage,
                                                   const LiveOpsEventDependencies& dependencies)
    : ConfiguredEvent(Type, ReadLines(storage), storage, dependencies),
      _reservedBuilding(
          dependencies.buildingPropertiesList.GetBuildingProperties(storage.Get("ReservedBuilding", "UNKNOWN"))) {}

// An event that comes from JSON has no reserved building yet; URBOfferManager chooses one when it
// goes through the tracked events.
std::shared_ptr<LiveOpsEvent> URBOfferSaleLiveOpsEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                                 const LiveOpsEventSchedule& schedule,
                                                                 const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<URBOfferSaleLiveOpsEvent>(schedule, dependencies,
                                                    json.TryGet<EventPropertyLines>("properties"));
}

void URBOfferSaleLiveOpsEvent::SerializeTo(StorageDictionary& storage) const {
    ConfiguredEvent::SerializeTo(storage);
    // Without a reservation the key is removed, so that an earlier one left in the same storage
    // doesn't come back on the next load.
    storage.SetOrRemove("ReservedBuilding",
                        _reservedBuilding ? std::optional(_reservedBuilding->baseKey) : std::nullopt);
}

// Empty until a landmark is reserved, and otherwise a list of one.
BuildingKinds URBOfferSaleLiveOpsEvent::GetBuildingRewards() const {
    return _reservedBuilding ? BuildingKinds{_reservedBuilding} : BuildingKinds();
}

LocalizedString URBOfferSaleLiveOpsEvent::GetNotificationText(const BuildingProperties& building) const {
    return DescribeComingOffer(building);
}

// Keeps a reference to the building, so the landmark on offer stays the same even if the event's
// reservation is changed later.
URBOffer::URBOffer(OfferManager& manager, const IAPStore& store, std::shared_ptr<URBOfferSaleLiveOpsEvent> saleEvent,
                   const BuildingProperties& building)
    : _manager(manager),
      _store(store),
      _saleEvent(std::move(saleEvent)),
      _building(building),
      _reward(BuildingReward::WithDefaultAccessory(building)) {}

// RestoreOffer in URBOfferManager reads these two keys, so both places must change together.
StorageDictionary URBOffer::Serialize() {
    StorageDictionary storage;
    storage.Set("LiveOpsEventId", _saleEvent->GetId());
    storage.Set("Building", _building.baseKey);
    return storage;
}

// Looked up on each call, because an offer may start before the store has its products. Reference
// and sale are in the same category and differ by name alone.
const StoreProduct* URBOffer::GetReferenceProduct() const {
    return _store.FindProduct(
        ProductsNamed(StoreProductCategory::URBOffer, _saleEvent->GetProperties()->referenceGameProductName));
}

const StoreProduct* URBOffer::GetSaleProduct() const {
    return _store.FindProduct(
        ProductsNamed(StoreProductCategory::URBOffer, _saleEvent->GetProperties()->saleGameProductName));
}

} // namespace vtl

/*
 * Turns a building sale into an offer and, once its product has been bought, starts placing the
 * building. The event finds its product in the store by name, and TryBuild makes an offer when
 * that succeeds. The base class then swaps the offer in and calls OnOfferReplaced, which passes
 * the change on to listeners. Purchases come in separately, through the store's event.
 */
#include "Model/Features/LiveOffers/BuildingOfferManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Features/BuildingPacks/BuildingPack.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

LocalizedString DescribeComingOffer(const BuildingProperties& building) {
    using namespace Localization;
    // The building's name is filled into the middle phrase before the three are joined with
    // spaces.
    const auto text =
        Join(LiteralSpace(),
             {Key("limited_time_deal"), Format(Key("add_x_to_collection_before_its_gone"), {building.localizedName}),
              Key("complete_your_collection_today")});
    return EmojiUtilities::PrependEmoji(text, EmojiUtilities::Emoji::AlarmClock);
}

BuildingOfferSaleEventProperties::BuildingOfferSaleEventProperties(const PropertyDictionary& root)
    : gameProductName(root.GetNested("buildingOffer")
                          .GetProperty<std::string>("gameProductName", {BalanceValidation::ProductReference})) {}

// Null without properties too; they are tested first because the product's name is read from them.
const StoreProduct* BuildingOfferSaleLiveOpsEvent::GetStoreProduct() const {
    return GetProperties() ? GetDependencies().iapStore.FindProduct(
                                 ProductsNamed(StoreProductCategory::BuildingOffer, GetProperties()->gameProductName))
                           : nullptr;
}

BuildingKinds BuildingOfferSaleLiveOpsEvent::GetBuildingRewards() const {
    return GetBuildingKinds(GetStoreProduct(), GetDependencies().buildingPropertiesList);
}

// Dereferences the product, so the caller must have checked that the store has it, as TryBuild
// does. The parameter is moved into saleEvent, which is why the members after it read from
// saleEvent and not from event. A product that yields no reward leaves an empty one, and
// GetBuilding then returns null.
BuildingOffer::BuildingOffer(OfferManager& owner, std::shared_ptr<BuildingOfferSaleLiveOpsEvent> event,
                             const BuildingPropertiesList& buildings)
    : manager(owner),
      saleEvent(std::move(event)),
      assets(saleEvent->GetAssets()),
      storeProduct(*saleEvent->GetStoreProduct()),
      reward(ToReward(storeProduct, buildings).value_or(Reward())) {}

const BuildingReward* BuildingOffer::GetBuilding() const {
    return reward.HasBuildings() ? reward.GetBuildings().front().get() : nullptr;
}

LocalizedString BuildingOffer::GetLocalizedTitle() const {
    return GetBuilding() ? GetBuilding()->buildingProperties.localizedName : Localization::Key("unknown");
}

// FollowEvents comes last because it may build an offer at once. That calls the overrides of this
// class, which aren't in force yet while the base constructor runs.
BuildingOfferManager::BuildingOfferManager(const LiveOpsEventQueryManager& queries, BuildingWarehouseBuilder& builder,
                                           const OfferDependencies& dependencies)
    : LiveOfferManager(queries, dependencies),
      _builder(builder) {
    dependencies.store.PurchaseConsumedEvent.Subscribe(this, &BuildingOfferManager::OnPurchaseConsumed);
    FollowEvents();
}

std::shared_ptr<BuildingOffer>
BuildingOfferManager::TryBuild(const std::shared_ptr<BuildingOfferSaleLiveOpsEvent>& event) {
    return event->GetStoreProduct() ? std::make_shared<BuildingOffer>(*this, event, GetDependencies().buildings)
                                    : nullptr;
}

// The new offer is already in place here. When A gives way to B, listeners hear that A ended while
// TryGetOffer returns B, and then that B started. A first offer raises just the start, and an
// offer without a successor just the end.
void BuildingOfferManager::OnOfferReplaced(const std::shared_ptr<BuildingOffer>& previous) {
    if (previous) {
        EventEndedEvent.Raise(previous);
    }
    if (HasOffer()) {
        EventStartedEvent.Raise(TryGetOffer());
    }
}

// Searches the store's products and not the current event. The building may stand anywhere in the
// product's list, not just at its front.
const StoreProduct* BuildingOfferManager::TryGetIAPForBuilding(const BuildingProperties& building) const {
    return GetDependencies().store.FindProduct([&](const StoreProduct& product) {
        return product.GetIdentity().category == StoreProductCategory::BuildingOffer &&
               QuorLinq::Contains(product.GetContent().buildings, building.baseKey);
    });
}

// Hears of purchases from the whole store, hence the check of the category. A product with
// buildings A and B starts A alone, the same one that GetBuilding shows.
void BuildingOfferManager::OnPurchaseConsumed(const Purchase& purchase) {
    const auto& buildings = purchase.product->GetContent().buildings;
    if (purchase.product->GetIdentity().category == StoreProductCategory::BuildingOffer && !buildings.empty()) {
        _builder.TryStartBuildFromWarehouse(buildings.front(), true);
    }
}

} // namespace vtl

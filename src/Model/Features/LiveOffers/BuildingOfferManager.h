/*
 * Takes a building sale from its configured event to something the player can be shown. The event
 * names the product and brings the assets, the offer joins both with the reward, and the manager
 * builds and replaces offers through its base class. An offer refers to its manager and its store
 * product without owning them, so both must outlive it.
 */
#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Graphics/Sprite.h"
#include "Foundation/Localizations/RemoteLocalizationAsset.h"
#include "Model/Features/LiveOffers/LiveOfferManager.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/Sales/ConfiguredEvents.h"

namespace vtl {

class BuildingWarehouseBuilder;

ENUM(BuildingOfferVFX, None, SnowFall)

// What the phone says when a building comes on offer.
LocalizedString DescribeComingOffer(const BuildingProperties& building);

struct BuildingOfferSaleEventProperties {
    explicit BuildingOfferSaleEventProperties(const PropertyDictionary& root);

    std::string gameProductName;
};

struct BuildingOfferSaleEventAssets {
    RemoteLocalizationAsset title, description;
    std::shared_ptr<const engine::Sprite> hudButton, background, frame, iapShopFrame;
    BuildingOfferVFX vfx = BuildingOfferVFX::None;

    RECORD_FIELDS(title, description, hudButton, background, frame, iapShopFrame, vfx)
};

class BuildingOfferSaleLiveOpsEvent final
    : public ConfiguredEventWithContent<BuildingOfferSaleLiveOpsEvent, LiveOpsEventType::BuildingOfferSale,
                                        BuildingOfferSaleEventAssets, BuildingOfferSaleEventProperties>,
      public ILiveOpsEventWithBuildingReward {
public:
    using ConfiguredEventWithContent::ConfiguredEventWithContent;

    const StoreProduct* GetStoreProduct() const; // null as long as the store hasn't got it
    BuildingKinds GetBuildingRewards() const override;
    // Needs the given building and no product, so the text can be made before the store has
    // loaded.
    LocalizedString GetNotificationText(const BuildingProperties& building) const override {
        return DescribeComingOffer(building);
    }
};

// One special building for money.
struct BuildingOffer final : IEventWithBuildingReward {
    BuildingOffer(OfferManager& owner, std::shared_ptr<BuildingOfferSaleLiveOpsEvent> event,
                  const BuildingPropertiesList& buildings);

    // The manager keeps an offer until the next one is ready, so the event may be over while the
    // offer is still held. IsActive stays true in that time, and this is the check that notices.
    bool CanBeShown() const { return saleEvent->IsActive(); }
    const BuildingReward* GetBuilding() const; // null if the product names none that the game knows
    LocalizedString GetLocalizedTitle() const;

    bool IsActive() const override { return true; }
    // Asks the event, which looks the product up again, and doesn't use the reward stored here.
    BuildingKinds GetBuildingRewards() const override { return saleEvent->GetBuildingRewards(); }
    // Shows whichever offer the manager holds now, which is another one if this has been replaced.
    void Show() override { manager.TryShowCurrentOffer(true); }

    // The order of these members matters: the constructor moves the event into saleEvent and then
    // reads the assets and the product from it.
    OfferManager& manager;
    std::shared_ptr<BuildingOfferSaleLiveOpsEvent> saleEvent;
    std::shared_ptr<const BuildingOfferSaleEventAssets> assets;
    const StoreProduct& storeProduct;
    Reward reward;
};

using BuildingOfferPopupRequest = OfferPopupRequest<BuildingOffer>;

// The buyer goes straight on to placing the building.
class BuildingOfferManager final : public LiveOfferManager<BuildingOfferSaleLiveOpsEvent, BuildingOffer>,
                                   public IEventManagerWithBuildingReward {
public:
    BuildingOfferManager(const LiveOpsEventQueryManager& queries, BuildingWarehouseBuilder& builder,
                         const OfferDependencies& dependencies);

    // Null while there is no offer.
    std::shared_ptr<IEventWithBuildingReward> GetActiveEvent() const override { return TryGetOffer(); }
    const StoreProduct* TryGetIAPForBuilding(const BuildingProperties& building) const; // on offer now or not

private:
    // Null leaves the current offer in place. The base class tries again when the store is
    // initialized, when assets arrive or when the active event changes.
    std::shared_ptr<BuildingOffer> TryBuild(const std::shared_ptr<BuildingOfferSaleLiveOpsEvent>& event) override;
    void OnOfferReplaced(const std::shared_ptr<BuildingOffer>& previous) override;
    void OnPurchaseConsumed(const Purchase& purchase);

    // Not owned; it must outlive the manager, which uses it on each purchase of a building offer.
    BuildingWarehouseBuilder& _builder;
};

} // namespace vtl

/*
 * Pairs a landmark sale with one building that the game picks and the player can buy. The event
 * carries the reservation, which may still change while it waits. The offer fixes the building
 * once it starts and finds its products in the store whenever asked. Both can be saved, so that
 * the player sees the same landmark after a restart.
 */
#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Model/Features/Offers/OfferManager.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/Sales/ConfiguredEvents.h"

namespace vtl {

class StoreProduct;

struct URBOfferSaleEventProperties {
    explicit URBOfferSaleEventProperties(const PropertyDictionary& root);

    // Two names in one category, unlike a bundle, where one name stands for both products.
    std::string referenceGameProductName, saleGameProductName;
};

// Sells a landmark that otherwise comes from chests. The game chooses which, and reserves it for the event.
class URBOfferSaleLiveOpsEvent final : public ConfiguredEvent<LiveOpsEvent, URBOfferSaleEventProperties>,
                                       public ILiveOpsEventWithBuildingReward {
public:
    static constexpr auto Type = LiveOpsEventType::URBOfferSale;

    // For a newly announced event, which starts without a reservation; the constructor below
    // restores a saved one.
    URBOfferSaleLiveOpsEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                             const EventPropertyLines& lines)
        : ConfiguredEvent(Type, lines, schedule, dependencies) {}
    URBOfferSaleLiveOpsEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    const BuildingProperties* GetReservedBuilding() const { return _reservedBuilding; } // may be null
    // Called by URBOfferManager, also with null when the player has no landmark left to get.
    void SetReservedBuilding(const BuildingProperties* building) { _reservedBuilding = building; }

    BuildingKinds GetBuildingRewards() const override;
    LocalizedString GetNotificationText(const BuildingProperties& building) const override;

private:
    void SerializeTo(StorageDictionary& storage) const override;

    // Points to a building it doesn't own.
    const BuildingProperties* _reservedBuilding = nullptr;
};

// Created by URBOfferManager when the event starts or when a saved offer is restored, and held by
// it until another event takes over or none is active.
class URBOffer final : public IStorable, public IEventWithBuildingReward {
public:
    URBOffer(OfferManager& manager, const IAPStore& store, std::shared_ptr<URBOfferSaleLiveOpsEvent> saleEvent,
             const BuildingProperties& building);
    StorageDictionary Serialize() override;

    const std::shared_ptr<URBOfferSaleLiveOpsEvent>& GetSaleEvent() const { return _saleEvent; }
    const BuildingProperties& GetBuilding() const { return _building; }
    const BuildingReward& GetBuildingReward() const { return *_reward; }
    // Null as long as the store hasn't got them.
    const StoreProduct* GetReferenceProduct() const;
    const StoreProduct* GetSaleProduct() const;
    // An offer can exist while this is false, for example when it has been restored and the store
    // is still loading.
    bool CanBeShown() const { return _saleEvent->IsActive() && GetReferenceProduct() && GetSaleProduct(); }

    bool IsActive() const override { return CanBeShown(); }
    BuildingKinds GetBuildingRewards() const override { return {&_building}; }
    // Shows the manager's current offer, which is this one as long as it hasn't been replaced.
    void Show() override { _manager.TryShowCurrentOffer(true); }

private:
    // The manager and the store are not owned and must outlive the offer, as Show and the product
    // getters use them.
    OfferManager& _manager;
    const IAPStore& _store;
    std::shared_ptr<URBOfferSaleLiveOpsEvent> _saleEvent;
    const BuildingProperties& _building;
    std::shared_ptr<const BuildingReward> _reward;
};

using URBOfferPopupRequest = OfferPopupRequest<URBOffer>;

} // namespace vtl

#pragma once

#include "Model/Features/LiveOffers/URBOffer.h"
#include "Model/Services/Store/ProductConsumers.h"
#include "Model/Services/Store/Purchase.h"

namespace vtl {

class BuildingOwnershipCache;
class BuildingOwnershipStats;

// For a purchase of which nobody knows any more what it was for. Closed without a choice, it stays pending.
class URBOfferSelectBuildingPopupRequest : public PopupRequest {
public:
    explicit URBOfferSelectBuildingPopupRequest(engine::Callback<> onConsumed) : _onConsumed(std::move(onConsumed)) {}

    const engine::Callback<>& GetConsumeCallback() const { return _onConsumed; }

private:
    engine::Callback<> _onConsumed;
};

// Reserves for each of its events a landmark that the player lacks, and another one than for the event before.
class URBOfferManager final : public OfferManager,
                              public IStorable,
                              public IEventManagerWithBuildingReward,
                              public IProductConsumer {
public:
    URBOfferManager(StorageDictionary storage, BuildingOwnershipCache& ownership,
                    const LiveOpsEventQueryManager& queries, const OfferDependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release() { EndLife(); }

    const BuildingKinds& GetCandidates() const { return _candidates; }
    std::shared_ptr<URBOffer> TryGetOffer() const { return HasOffer() ? _offer : nullptr; }
    bool HasOffer() const override { return _offer && _offer->CanBeShown(); }
    std::shared_ptr<LiveOpsEvent> GetSaleEvent() const override { return _offer->GetSaleEvent(); }
    std::shared_ptr<IEventWithBuildingReward> GetActiveEvent() const override { return _offer; }

    // The product is the same for all landmarks, and the payment may come when another one is on offer.
    void RememberPurchaseOf(const BuildingProperties& landmark);
    bool CanConsumeProduct(const StoreProduct& product) const override;
    void TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) override;
    void Grant(const BuildingProperties& landmark, const engine::Callback<>& onConsumed);

private:
    std::shared_ptr<PopupRequest> CreatePopupRequest() override;
    void RestoreOffer(const StorageDictionary& stored);
    void UpdateReservations();
    const BuildingProperties* SelectLandmark(const BuildingProperties* previous) const;
    void UpdateOffer();
    void StartOffer(const std::shared_ptr<URBOfferSaleLiveOpsEvent>& event, const BuildingProperties& landmark);
    void StopOffer();
    void UpdateAvailability();
    void OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>&) { UpdateOffer(); }
    void OnEventAnnounced(const std::shared_ptr<LiveOpsEvent>&) { UpdateReservations(); }
    void OnPurchaseFailed(const StoreProduct* product, IAPStorePurchaseFailedError reason);
    void OnOwnershipChanged(BuildingOwnershipStats& stats);

    StorageDictionary _storage;
    BuildingOwnershipCache& _ownership;
    std::unique_ptr<LiveOpsEventQuery> _query;
    BuildingKinds _candidates;
    const BuildingProperties* _lastOfferedBuilding;
    const BuildingProperties* _orderedBuilding;            // until it is paid
    const BuildingProperties* _unopenedBuilding = nullptr; // from then on, until its gift box is open
    std::shared_ptr<URBOffer> _offer;
    bool _isAvailable = false;
};

} // namespace vtl

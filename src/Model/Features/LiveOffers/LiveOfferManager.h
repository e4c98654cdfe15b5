#pragma once

#include "Model/Features/Offers/OfferManager.h"
#include "Model/Services/LiveOps/FollowAssets.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Store/IAPStore.h"

#include <utility>

namespace vtl {

// Turns the active event of a class into an offer as soon as its pictures and its products are there, in whichever
// order they come. Until then the offer of the event before stays. Nothing is saved.
template <class SaleEvent, class Offer>
class LiveOfferManager : public OfferManager {
public:
    LiveOfferManager(const LiveOpsEventQueryManager& queries, const OfferDependencies& dependencies)
        : OfferManager(dependencies),
          _query(queries.GetQuery<SaleEvent>()) {}
    void Release() { EndLife(); }

    const std::shared_ptr<Offer>& TryGetOffer() const { return _offer; }
    bool HasOffer() const override { return _offer != nullptr; }
    std::shared_ptr<LiveOpsEvent> GetSaleEvent() const override { return _offer->saleEvent; }

protected:
    // At the end of the constructor.
    void FollowEvents() {
        _query->ActiveEventChangedEvent.Subscribe(this, &LiveOfferManager::OnActiveEventChanged);
        GetDependencies().store.InitializedEvent.Subscribe(this, &LiveOfferManager::TryStartOffer);
        OnActiveEventChanged(_query->GetActiveEvent());
    }
    virtual std::shared_ptr<Offer> TryBuild(const std::shared_ptr<SaleEvent>& event) = 0; // null without products
    virtual void OnOfferReplaced(const std::shared_ptr<Offer>& previous) {}

private:
    std::shared_ptr<PopupRequest> CreatePopupRequest() override {
        return std::make_shared<OfferPopupRequest<Offer>>(_offer);
    }

    void OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event) {
        FollowAssets(_event, event, {this, &LiveOfferManager::TryStartOffer});
        if (_event) {
            TryStartOffer();
        } else if (_offer) {
            SetOffer(nullptr);
        }
    }

    void TryStartOffer() {
        if (!_event || !_event->GetAssets() || (_offer && _offer->saleEvent == _event)) {
            return;
        }
        if (auto offer = TryBuild(_event)) {
            SetOffer(std::move(offer));
            AnnounceOffer();
        }
    }

    void SetOffer(std::shared_ptr<Offer> offer) {
        const auto previous = std::exchange(_offer, std::move(offer));
        AvailabilityChangedEvent.Raise();
        OnOfferReplaced(previous);
    }

    std::unique_ptr<LiveOpsEventQuery> _query;
    std::shared_ptr<SaleEvent> _event;
    std::shared_ptr<Offer> _offer;
};

} // namespace vtl

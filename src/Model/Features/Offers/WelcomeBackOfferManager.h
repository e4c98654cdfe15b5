/*
 * Declares a timed offer of a single product and the manager that owns it. The manager hooks into
 * the base class through HasOffer, GetOfferEndTime, AnnounceOffer and OnOfferExpired, and a
 * non-null _offer is what marks an offer as running. _hasBegun separates the time before the
 * product was found, when stored data is left alone, from the time after it.
 */
#pragma once

#include "Definitions/Offers/OfferProperties.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/Offers/OfferManager.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/Services/Store/Purchase.h"

namespace vtl {

class GameStats;

struct WelcomeBackOffer {
    StorageDictionary Serialize() const;
    bool CanBeShown() const;

    // A reference, so the product must outlive the offer, and an offer can't be assigned over; a
    // new one is made instead.
    const StoreProduct& storeProduct;
    std::string gameProductName;
    Moment endTime;
};

using WelcomeBackOfferPopupRequest = OfferPopupRequest<WelcomeBackOffer>;

// One product for some hours, for a player who starts the game after a long absence.
class WelcomeBackOfferManager : public TimedOfferManager, public IStorable, public INotificationProvider {
public:
    WelcomeBackOfferManager(StorageDictionary storage, const WelcomeBackOfferManagerProperties& properties,
                            const GameStats& stats, const OfferDependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release() { EndLife(); }

    // Refers to the member itself, which becomes null when the offer ends; copy the pointer to
    // keep the offer.
    const std::shared_ptr<WelcomeBackOffer>& GetOffer() const { return _offer; }
    bool HasOffer() const override { return _offer != nullptr; }
    // Needs an offer, as there is no check for null.
    engine::DateTime GetOfferEndTime() const override { return _offer->endTime; }
    std::vector<NotificationData> GetNotifications() override;

private:
    void AnnounceOffer() override;
    void GreetPlayer();
    std::shared_ptr<PopupRequest> CreatePopupRequest() override;
    void OnOfferExpired() override { Finish("welcome_back_offer_expired"); }
    void OnPurchaseConsumed(const Purchase& purchase);
    void BeginOnceProductIsThere();
    void Restore(const StorageDictionary& stored, const StoreProduct& product);
    void TryActivate(const StoreProduct& product);
    void Finish(const std::string& analyticsEvent);
    void Report(const std::string& analyticsEvent) const;

    StorageDictionary _storage;
    const WelcomeBackOfferManagerProperties& _properties;
    const GameStats& _stats;
    std::shared_ptr<WelcomeBackOffer> _offer;
    // Goes from false to true once and isn't saved, so each start of the game restores the offer
    // anew.
    bool _hasBegun = false;
};

} // namespace vtl

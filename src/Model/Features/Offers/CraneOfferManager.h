#pragma once

#include "Definitions/Offers/OfferProperties.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/Offers/OfferManager.h"
#include "Model/Services/Store/Purchase.h"

#include <optional>

namespace vtl {

class Balance;
class CraneIAPManager;
class CraneManager;

// Cranes for less than usual: for money if its properties name a product, otherwise for their price.
struct CraneOffer {
    StorageDictionary Serialize() const;

    const CraneOfferProperties& properties;
    Moment endDateTime;
};

// Whoever turns down the hire of a crane often enough gets an offer, one after the other in a fixed order.
class CraneOfferManager : public TimedOfferManager, public IStorable {
public:
    struct Dependencies {
        const CraneOfferManagerProperties& properties;
        Balance& balance;
        CraneManager& cranes;
        const CraneIAPManager& products;
    };

    CraneOfferManager(StorageDictionary storage, const Dependencies& dependencies, const OfferDependencies& common);
    StorageDictionary Serialize() override;

    engine::Event<> OfferAwardedEvent; // the player has the cranes

    const std::optional<CraneOffer>& GetCraneOffer() const { return _offer; }
    bool HasOffer() const override;
    engine::DateTime GetOfferEndTime() const override { return _offer->endDateTime; }

    // All these only while it has one.
    Currency GetCraneCurrency() const;
    const StoreProduct* GetProduct() const;            // null unless it is for money
    const StoreProduct* GetLowestValueProduct() const; // with the usual price
    void ReportViewed() const;

    // Nothing happens unless there is an offer for a currency.
    void PurchaseOfferWithConfirmation();
    void PurchaseOffer(bool tellsThePlayer = false); // that the cranes have come, where none are to be seen

private:
    std::shared_ptr<PopupRequest> CreatePopupRequest() override;
    void OnOfferExpired() override;
    void OnCraneHireCanceled();
    void OnPurchaseConsumed(const Purchase& purchase);
    void LimitCooldown();
    const CraneOfferProperties* FindNextOffer() const;
    void AwardOffer();

    StorageDictionary _storage;
    Dependencies _own;
    int _hireCraneCloseCount, _currentOfferIndex;
    std::optional<Moment> _cooldownTime;
    std::optional<CraneOffer> _offer;
};

} // namespace vtl

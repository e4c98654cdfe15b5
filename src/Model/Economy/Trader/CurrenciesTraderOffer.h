/*
 * Declares a deal with its events and the popup request that shows it. The deal is held by shared
 * pointers, so the trader can drop it while a popup request still has it. The balance is a plain
 * reference and has to outlive the deal.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Economy/Trader/CurrenciesTraderOfferGenerator.h"

#include <memory>

namespace vtl {

class Balance;

// The deal that the trader has on offer for a while. It can be bought once.
class CurrenciesTraderOffer : public engine::Subscriber, public IStorable {
public:
    CurrenciesTraderOffer(Balance& balance, CurrenciesTraderOfferCurrencies deal, engine::DateTime endTime);
    // Brings back a deal from a save, along with whether it was seen or bought.
    CurrenciesTraderOffer(const StorageDictionary& storage, Balance& balance);
    StorageDictionary Serialize() override;

    engine::Event<> OfferViewedEvent; // for the first time
    engine::Event<> OfferPurchasedEvent;

    const Currencies& GetFromCurrencies() const { return _deal.fromCurrencies; } // the price
    const Currencies& GetToCurrencies() const { return _deal.toCurrencies; }
    const Moment& GetEndTime() const { return _endTime; }
    bool HasExpired() const;
    bool DidViewOffer() const { return _didViewOffer; }
    bool HasPurchasedOffer() const { return _hasPurchasedOffer; }

    void SetOfferViewed();
    void Purchase(const engine::Ref<engine::Subscriber>& earnSource);

private:
    void Report(const std::string& event) const;

    Balance& _balance;
    CurrenciesTraderOfferCurrencies _deal;
    Moment _endTime;
    // Set once when the deal is made and then kept in the save, so later changes of the wallet
    // don't alter it.
    bool _couldAffordOfferImmediately;
    bool _didViewOffer = false;
    bool _hasPurchasedOffer = false;
};

class CurrenciesTraderPopupRequest : public PopupRequest {
public:
    explicit CurrenciesTraderPopupRequest(std::shared_ptr<CurrenciesTraderOffer> offer)
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _offer(std::move(offer)) {}

    const std::shared_ptr<CurrenciesTraderOffer>& GetCurrentOffer() const { return _offer; }
    // The end time isn't tested, so a deal that expires while the request waits remains valid
    // here; a purchase ends it.
    bool IsValid() const override { return _offer && !_offer->HasPurchasedOffer(); }

private:
    std::shared_ptr<CurrenciesTraderOffer> _offer;
};

} // namespace vtl

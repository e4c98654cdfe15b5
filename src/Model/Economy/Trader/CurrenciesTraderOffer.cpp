/*
 * Carries a deal from its making to its purchase, with its state kept in the save. A purchase goes
 * through SpendOn, which gets the price and a callback; the callback pays out, marks the deal as
 * bought and raises OfferPurchasedEvent, in that order. Views and purchases are reported to
 * analytics with the deal as text.
 */
#include "Model/Economy/Trader/CurrenciesTraderOffer.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <utility>

namespace vtl {
namespace {

constexpr char CouldAffordOfferKey[] = "CouldAffordOfferImmedietly"; // as saves have it

} // namespace

// The check at the end reads _deal and not the parameter, which has been moved from by then.
CurrenciesTraderOffer::CurrenciesTraderOffer(Balance& balance, CurrenciesTraderOfferCurrencies deal,
                                             engine::DateTime endTime)
    : _balance(balance),
      _deal(std::move(deal)),
      _endTime(endTime),
      _couldAffordOfferImmediately(balance.CanAfford(_deal.fromCurrencies)) {}

// Without a stored end time the deal ends now, so it soon counts as expired and makes room for
// another.
CurrenciesTraderOffer::CurrenciesTraderOffer(const StorageDictionary& storage, Balance& balance)
    : _balance(balance),
      _deal{GetCurrencies(storage, "FromCurrency"), GetCurrencies(storage, "ToCurrency")},
      _endTime(storage, "EndTime", AntiCheatDateTime::GetUtcNow()),
      _couldAffordOfferImmediately(storage.Get(CouldAffordOfferKey, false)),
      _didViewOffer(storage.Get("DidViewOffer", false)),
      _hasPurchasedOffer(storage.Get("HasPurchasedOffer", false)) {}

StorageDictionary CurrenciesTraderOffer::Serialize() {
    StorageDictionary storage;
    storage.Set("FromCurrency", _deal.fromCurrencies);
    storage.Set("ToCurrency", _deal.toCurrencies);
    storage.Set(CouldAffordOfferKey, _couldAffordOfferImmediately);
    storage.Set("DidViewOffer", _didViewOffer);
    storage.Set("HasPurchasedOffer", _hasPurchasedOffer);
    _endTime.Write(storage, "EndTime");
    return storage;
}

bool CurrenciesTraderOffer::HasExpired() const {
    return AntiCheatDateTime::GetUtcNow() > _endTime;
}

void CurrenciesTraderOffer::SetOfferViewed() {
    Report("trader_offer_viewed");
    // The flag is set before the event, so a listener that asks DidViewOffer gets true.
    if (!std::exchange(_didViewOffer, true)) {
        OfferViewedEvent.Raise();
    }
}

void CurrenciesTraderOffer::Purchase(const engine::Ref<engine::Subscriber>& earnSource) {
    if (_hasPurchasedOffer) {
        return;
    }
    const auto deliver = [this, earnSource] {
        _balance.EarnCurrencies(_deal.toCurrencies, CurrenciesEarnedReason::CurrenciesTrader, GameContext::Default,
                                {.earnSource = earnSource});
        Report("trader_accepted_offer");
        _hasPurchasedOffer = true;
        OfferPurchasedEvent.Raise();
    };
    // isStillWanted repeats the test from above for SpendOn, in case another call has delivered
    // the deal in the meantime.
    SpendOn(_balance, _deal.fromCurrencies, CurrenciesSpentReason::CurrenciesTrader, GameContext::Default,
            {.owner = this, .isStillWanted = [this] { return !_hasPurchasedOffer; }, .deliver = deliver});
}

void CurrenciesTraderOffer::Report(const std::string& event) const {
    AnalyticsParameters parameters;
    // The answer from when the deal was made, not from the moment of the report.
    parameters.Set("trader_afford_immediately", Analytics::ToLowerText(_couldAffordOfferImmediately));
    parameters.Set("trader_offer", ToText(_deal));
    Analytics::LogEvent(event, parameters);
}

} // namespace vtl

/*
 * Trades a share of the player's balance in one currency for another at a fixed rate. A trade runs
 * from the share to a price, from the price to a gain, and then through the balance, which takes
 * the price and reports back before the gain is paid out. The currencies and the rate are set when
 * the event is loaded from storage.
 */
#include "Model/Services/Sales/CurrencyExchangeLiveOpsEvent.h"

#include "Model/Core/Balance/Balance.h"

namespace vtl {

CurrencyExchangeLiveOpsEvent::CurrencyExchangeLiveOpsEvent(const StorageDictionary& storage,
                                                           const LiveOpsEventDependencies& dependencies)
    : LiveOpsEvent(storage, dependencies),
      _from(storage.GetEnum("FromCurrency", CurrencyType::GoldKey)),
      _to(storage.GetEnum("ToCurrency", CurrencyType::DiamondKey)),
      _rate(storage.Get("ExchangeRate", engine::Decimal(1))) {}

void CurrencyExchangeLiveOpsEvent::SerializeTo(StorageDictionary& storage) const {
    // These keys must match those that the constructor reads, or a reload falls back to gold keys,
    // diamond keys and a rate of 1.
    storage.SetEnum("FromCurrency", _from);
    storage.SetEnum("ToCurrency", _to);
    storage.Set("ExchangeRate", _rate);
}

bool CurrencyExchangeLiveOpsEvent::Equals(const LiveOpsEvent& other) const {
    const auto* exchange = dynamic_cast<const CurrencyExchangeLiveOpsEvent*>(&other);
    return LiveOpsEvent::Equals(other) && _from == exchange->_from && _to == exchange->_to && _rate == exchange->_rate;
}

std::int64_t CurrencyExchangeLiveOpsEvent::GetMaxFromCurrencyAmount() const {
    return GetDependencies().balance.GetValue(_from);
}

std::int64_t CurrencyExchangeLiveOpsEvent::GetFromAmount(const engine::Decimal& percentage) const {
    return Currency::Multiply(GetMaxFromCurrencyAmount(), percentage, RoundingMethod::Nearest);
}

// Rounds down, so a fraction is lost to the player: 125 at a rate of 0.1 gives 12, not 12.5.
std::int64_t CurrencyExchangeLiveOpsEvent::GetToAmount(std::int64_t fromAmount) const {
    return Currency::Multiply(fromAmount, _rate, RoundingMethod::Floor);
}

bool CurrencyExchangeLiveOpsEvent::TradeCurrencies(const engine::Decimal& percentage) {
    Balance& balance = GetDependencies().balance;
    const Currency price(_from, GetFromAmount(percentage));
    // A small share can round to nothing: 0.01 of 30 is 0.3, which becomes 0 and is refused here.
    if (price.GetValue() < 1 || !balance.CanAfford(price)) {
        return false;
    }
    const Currency gain(_to, GetToAmount(price.GetValue()));
    // The gain is captured by value because the callback may outlive this call. Returning true
    // therefore means that the payment was requested, not that the gain has arrived.
    const auto onPaid = [this, &balance, gain](bool isPaid) {
        if (isPaid) {
            balance.EarnCurrencies(gain, CurrenciesEarnedReason::CurrencyExchangeEvent, GameContext::Default,
                                   {.earnSource = this});
        }
    };
    balance.SpendCurrencies(price, CurrenciesSpentReason::CurrencyExchangeEvent, GameContext::Default, {this, onPaid});
    return true;
}

} // namespace vtl

#pragma once

#include "Engine/Base/Decimal.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"

namespace vtl {

// One currency can be traded for another. Servers no longer start it, but saves may hold one.
class CurrencyExchangeLiveOpsEvent final : public LiveOpsEvent {
public:
    static constexpr auto Type = LiveOpsEventType::CurrencyExchange;

    CurrencyExchangeLiveOpsEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    bool Equals(const LiveOpsEvent& other) const override;

    CurrencyType GetFromCurrency() const { return _from; }
    CurrencyType GetToCurrency() const { return _to; }
    const engine::Decimal& GetExchangeRate() const { return _rate; }

    // The percentage is a share of what the player has, from 0 to 1.
    std::int64_t GetMaxFromCurrencyAmount() const;
    std::int64_t GetFromAmount(const engine::Decimal& percentage) const;
    std::int64_t GetToAmount(std::int64_t fromAmount) const;
    bool TradeCurrencies(const engine::Decimal& percentage);

private:
    void SerializeTo(StorageDictionary& storage) const override;

    CurrencyType _from, _to;
    engine::Decimal _rate;
};

} // namespace vtl

#pragma once

#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Engine/Base/Callback.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <cstdint>
#include <optional>
#include <utility>

namespace vtl {

// Tells the player how to get more of a currency. An amount of 0 means that nothing particular is to be paid.
class NotEnoughCurrencyPopupRequest : public PopupRequest {
public:
    explicit NotEnoughCurrencyPopupRequest(Currency currency, std::int64_t maxGoldCost = 0,
                                           engine::Callback<> onPurchasedExtra = {}, std::int64_t goldToPay = 0)
        : PopupRequest(
              {.context = ToGameContext(TryParseCurrencyType(currency.GetName()).value_or(CurrencyType::Unknown))}),
          _currency(std::move(currency)),
          _maxGoldCost(maxGoldCost),
          _onPurchasedExtra(std::move(onPurchasedExtra)),
          _goldToPay(goldToPay) {}

    const Currency& GetCurrency() const { return _currency; }
    // What the whole action costs in gold instead; 0 if it can't be paid so.
    std::int64_t GetMaxGoldCost() const { return _maxGoldCost; }
    // What is to be paid in gold beside the currency, such as the hire of a crane.
    std::int64_t GetGoldToPay() const { return _goldToPay; }
    // Called once the player got some of the currency through the popup.
    const engine::Callback<>& GetPurchasedExtraCallback() const { return _onPurchasedExtra; }
    engine::Callback<> TakePurchasedExtraCallback() { return std::exchange(_onPurchasedExtra, {}); }

    // What has sent the player here is no answer.
    std::optional<GameplayFeatureType> GetAskingFeature() const { return _askingFeature; }
    void SetAskingFeature(GameplayFeatureType type) { _askingFeature = type; }

    bool IsValid() const override { return _currency.IsValid(); }

private:
    Currency _currency;
    std::int64_t _maxGoldCost;
    engine::Callback<> _onPurchasedExtra;
    std::int64_t _goldToPay;
    std::optional<GameplayFeatureType> _askingFeature;
};

} // namespace vtl

/*
 * Reads and scales single amounts and answers shop and reward questions about them. Products and
 * quotients are calculated as Decimal, made whole there and only then fitted into 64 bits.
 * Currencies scales its entries with the same two functions, so a set rounds like a single amount.
 */
#include "Foundation/Currencies/Currency.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

namespace vtl {

using engine::Decimal;

Currency Currency::Parse(std::string_view text) {
    if (text.empty() || text == "empty") {
        return {};
    }
    const auto parts = engine::Split(text, ',');
    if (parts.size() != 2) {
        throw engine::Error("currencyString does not contain two entries.");
    }
    const auto value = engine::ParseInt64(parts[1]);
    if (!value) {
        throw engine::Error(fmt::format("{} could not be parsed to long.", parts[1]));
    }
    // The name is taken as it stands, without trimming or a check that such a currency exists.
    return {parts[0], *value};
}

std::int64_t Currency::Multiply(std::int64_t amount, const Decimal& factor, RoundingMethod method) {
    return VTLUtilities::Round(amount * factor, method).ToInt64Saturating();
}

std::int64_t Currency::Divide(std::int64_t amount, const Decimal& divisor) {
    return (amount / divisor).Floor().ToInt64Saturating();
}

std::string ToText(const Currency& currency) {
    return fmt::format("{}:{}", currency.GetName(), currency.GetValue());
}

Currency ApplyDiscount(const Currency& price, const Decimal& multiplier) {
    // Rounding comes before the lower limit: 10 times 0.75 gives 8, while 1 times 0.2 rounds to 0
    // and is raised to 1. A price of 0 also becomes 1.
    return (price * multiplier).MaxValue(1);
}

BuildingObtainSource GetShopObtainSource(const Currency& price) {
    const bool isCash =
        price.IsMatchingName(CurrencyType::Cash) || price.IsMatchingName(CurrencyType::GoldPassEventIsland_Cash);
    // Everything but these two counts as gold, including the other event cash.
    return isCash ? BuildingObtainSource::ShopCash : BuildingObtainSource::ShopGold;
}

bool IsRewardOfType(const Currency& reward, CurrencyType type) {
    return reward.GetValue() >= 1 && reward.IsMatchingName(type);
}

} // namespace vtl

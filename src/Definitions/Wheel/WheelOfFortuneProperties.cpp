/*
 * Reads the wheels of fortune with their prices and cooldowns, and works out how large a reward is
 * at a given level. Wheels are looked up from the root, while the growth rules for currencies are
 * nested in the section itself. The XP multiplier goes in while reading, so Scale later starts
 * from amounts that already include it. Scale finds the rule by currency name, takes the factor
 * from GetScalarForCurrency, then applies offset and cap.
 */
#include "Definitions/Wheel/WheelOfFortuneProperties.h"

#include "Definitions/Economy/MultiplierProperties.h"
#include "Foundation/Collections/Copies.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

std::vector<WheelOfFortuneStreakProperties> ReadWheels(const PropertyDictionary& root, std::string_view type,
                                                       const MultiplierProperties& multipliers) {
    return QuorLinq::Select(root.GetAllNestedWithType(type), [&](const PropertyDictionary* wheel) {
        // An empty wheel is disallowed here, which is why the slots of a wheel can be relied on to
        // hold at least one reward.
        const auto rewards = wheel->GetPropertyList<Currency>("rewards", {BalanceValidation::DisallowEmptyList});
        return QuorLinq::Select(rewards, [&](const Currency& reward) {
            return multipliers.MultiplyProperty(reward, CurrencyType::XP, MultiplierType::XP);
        });
    });
}

WheelOfFortuneCurrencyProperties ReadWheelCurrency(const PropertyDictionary* section) {
    // Left-out numbers become 0, which is neutral: a scale of 0 gives the factor 1, a cap of 0
    // means no limit and an offset of 0 adds nothing.
    return {.currency = std::string(section->GetBaseKey()),
            .scaleMultiplier = section->GetOptionalProperty<engine::Decimal>("scale", 0),
            .cap = section->GetOptionalProperty<std::int64_t>("cap", 0),
            .offset = section->GetOptionalProperty<std::int64_t>("offset", 0),
            .power = section->GetOptionalProperty<engine::Decimal>("power", 0)};
}

} // namespace

WheelOfFortuneProperties::WheelOfFortuneProperties(const PropertyDictionary& section,
                                                   const MultiplierProperties& multipliers)
    : streaks(ReadWheels(section.GetRoot(), "wheelOfFortuneStreak", multipliers)),
      presentEventStreaks(ReadWheels(section.GetRoot(), "wheelOfFortunePresentEventStreak", multipliers)),
      normalPrice(section.GetProperty<Currency>("normalPrice")),
      premiumPrice(section.GetProperty<Currency>("premiumPrice")),
      presentsEnabled(section.GetProperty<bool>("presentsEnabled")),
      useExponential(section.GetProperty<bool>("useExponentialFunction")),
      useLogarithmic(section.GetProperty<bool>("useLogarithmicFunction")),
      doubleRewardCooldownSeconds(section.GetProperty<double>("doubleRewardCooldownSeconds")),
      extraSpinCooldownSeconds(section.GetProperty<double>("extraSpinCooldownSeconds")),
      freeSpinCooldownSeconds(section.GetProperty<double>("freeSpinCooldownSeconds")),
      unlockLevel(section.GetProperty<int>("unlockLevel")),
      currencies(QuorLinq::Select(section.GetAllNestedWithType("wheelOfFortuneCurrency"), ReadWheelCurrency)) {
    if (streaks.empty()) {
        section.Refuse("unlockLevel", "there is no wheel to unlock");
    }
    // Ordinary wheels are required in any case, but these just when presents are switched on.
    if (presentsEnabled && presentEventStreaks.empty()) {
        section.Refuse("presentsEnabled", "there is no wheel with presents");
    }
}

const WheelOfFortuneCurrencyProperties* WheelOfFortuneProperties::GetCurrencyData(const CurrencyName& name) const {
    return QuorLinq::FindBy(currencies, &WheelOfFortuneCurrencyProperties::currency, name.GetText());
}

Currency WheelOfFortuneProperties::Scale(const Currency& reward, int level) const {
    const auto* currency = GetCurrencyData(reward.GetName());
    // Without a rule, or with both forms of growth off, the offset and the cap are skipped as
    // well.
    if (!currency || (!useExponential && !useLogarithmic)) {
        return reward;
    }
    // The cap comes last and so limits the offset too. With a reward of 100, a factor of 2, an
    // offset of 50 and a cap of 240, the sum is 250 and the result 240.
    const Currency scaled = reward * GetScalarForCurrency(*currency, level) + currency->offset;
    return currency->cap > 0 ? scaled.MinValue(currency->cap) : scaled;
}

engine::Decimal WheelOfFortuneProperties::GetScalarForCurrency(const WheelOfFortuneCurrencyProperties& currency,
                                                               int level) const {
    // Keeps the exponential finite: a float overflows once the exponent passes about 88, while 50
    // gives roughly 5.2e21.
    constexpr float LargestExponent = 50;
    if (currency.scaleMultiplier <= 0) {
        return 1;
    }
    // This form wins if both are switched on. With scale 2, power 0.1 and level 20 the exponent is
    // 2, and the factor about 14.8.
    if (useExponential) {
        const float exponent = std::min((currency.power * level).ToFloat(), LargestExponent);
        return currency.scaleMultiplier * engine::Decimal(std::exp(exponent));
    }
    // Levels below 1 count as 1, since the logarithm of 0 is infinite. The added 1 makes level 1
    // yield the scale itself; with scale 2, level 10 yields about 6.6.
    return currency.scaleMultiplier * (engine::Decimal(std::log(float(std::max(level, 1)))) + 1);
}

} // namespace vtl

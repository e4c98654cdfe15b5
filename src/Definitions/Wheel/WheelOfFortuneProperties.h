#pragma once

#include "Foundation/Currencies/Currency.h"

#include <string>
#include <vector>

namespace vtl {

class MultiplierProperties;
class PropertyDictionary;

// How the amounts of one currency grow with the player's level.
struct WheelOfFortuneCurrencyProperties {
    std::string currency;
    engine::Decimal scaleMultiplier; // they don't unless it is above 0
    std::int64_t cap = 0;            // none unless it is above 0
    std::int64_t offset = 0;         // is added afterwards
    engine::Decimal power;           // of the exponential form
};

using WheelOfFortuneStreakProperties = std::vector<Currency>; // the slots of one wheel, at least one

struct WheelOfFortuneProperties {
    WheelOfFortuneProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers);

    const WheelOfFortuneCurrencyProperties* GetCurrencyData(const CurrencyName& name) const; // null if there is none
    // What a slot holds for a player of that level.
    Currency Scale(const Currency& reward, int level) const;

    std::vector<WheelOfFortuneStreakProperties> streaks; // at least one
    std::vector<WheelOfFortuneStreakProperties> presentEventStreaks;
    Currency normalPrice;
    Currency premiumPrice;
    bool presentsEnabled; // never without wheels for that event
    bool useExponential;
    bool useLogarithmic; // unless the other one is on
    double doubleRewardCooldownSeconds;
    double extraSpinCooldownSeconds;
    double freeSpinCooldownSeconds;
    int unlockLevel;
    std::vector<WheelOfFortuneCurrencyProperties> currencies;

private:
    engine::Decimal GetScalarForCurrency(const WheelOfFortuneCurrencyProperties& currency, int level) const;
};

} // namespace vtl

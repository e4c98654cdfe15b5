/*
 * Spreads one gain over a burst of icons. ShowCurrencies and ShowBuilding pack the data and limit
 * the number of icons, and ShowBurst raises TriggeredEvent for each of them.
 */
#include "Views/World/Flights/CurrencyAnimatorTrigger.h"

#include "Foundation/Currencies/Currency.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"

#include <algorithm>

namespace vtl {

float CurrencyAnimatorTrigger::ShowCurrencies(const Currency& currency, const FlyingCurrenciesData& flying,
                                              float delay) const {
    const FlyingCurrencyData kind{currency.ToCurrencyType(), flying.multiplier};
    return ShowBurst({kind, currency.GetValue(), delay, flying.earnSource},
                     std::min(flying.amountOfFlyingCurrencies, FlyingCurrenciesData::MaxIcons),
                     IntervalBetweenCurrencies);
}

void CurrencyAnimatorTrigger::ShowBuilding(const FlyingBuildingData& building, std::int64_t value,
                                           const FlyingCurrenciesData& flying, float delay) const {
    ShowBurst({building, value, delay, flying.earnSource}, std::min(flying.amountOfFlyingCurrencies, MaxBuildingIcons),
              IntervalBetweenBuildings);
}

float CurrencyAnimatorTrigger::ShowBurst(FlyingObjectData data, int icons, float interval) const {
    const std::int64_t value = data.value;
    // Three icons for a value of 50 carry 0, 0 and 50, at 0, 0.1 and 0.2 seconds, and 0.3 is
    // returned. With no icons nothing is raised, and the delay comes back unchanged.
    for (int left = icons; left > 0; --left) {
        data.value = left == 1 ? value : 0;
        // The same object is changed for the next icon, so a listener that keeps the data must
        // copy it.
        TriggeredEvent.Raise(data);
        data.delay += interval;
    }
    return data.delay;
}

} // namespace vtl

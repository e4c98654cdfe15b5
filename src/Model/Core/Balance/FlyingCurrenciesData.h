#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Ref.h"
#include "Engine/Base/Subscriber.h"

#include <algorithm>

namespace vtl {

// How the screen shows that currencies came in: as icons that fly from where they were earned to the display.
struct FlyingCurrenciesData {
    static constexpr int MaxIcons = 30;

    engine::Ref<engine::Subscriber> earnSource; // a building, say; without one they start in the middle
    int amountOfFlyingCurrencies = 1;
    engine::Decimal multiplier = 1; // shown beside the icons if it isn't 1

    static FlyingCurrenciesData Default() { return {}; }
    static FlyingCurrenciesData None() { return WithIcons(0); }
    static FlyingCurrenciesData WithIcons(int icons, engine::Decimal multiplier = 1) {
        return {.amountOfFlyingCurrencies = std::clamp(icons, 0, MaxIcons), .multiplier = multiplier};
    }
    // Experience that an event multiplies: an icon for each time.
    static FlyingCurrenciesData Multiplied(engine::Ref<engine::Subscriber> source, const engine::Decimal& multiplier) {
        FlyingCurrenciesData flying = WithIcons(multiplier.Round().ToInt32(), multiplier);
        flying.earnSource = std::move(source);
        return flying;
    }
};

} // namespace vtl

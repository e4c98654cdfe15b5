#pragma once

#include "Engine/Base/Event.h"
#include "Views/UI/Flights/FlyingObjectData.h"

#include <cstdint>

namespace vtl {

class Currency;
struct FlyingCurrenciesData;

// Listens to the model, and says which icons fly for what happened. In a burst the last icon carries the whole value.
class CurrencyAnimatorTrigger : public engine::Subscriber {
public:
    static constexpr float IntervalBetweenCurrencies = 0.1f; // seconds
    static constexpr float IntervalBetweenBuildings = 0.2f;
    static constexpr int MaxBuildingIcons = 15;

    virtual ~CurrencyAnimatorTrigger() = default;

    engine::Event<const FlyingObjectData&> TriggeredEvent;

protected:
    // Returns the delay that follows its last icon.
    float ShowCurrencies(const Currency& currency, const FlyingCurrenciesData& flying, float delay = 0) const;
    void ShowBuilding(const FlyingBuildingData& building, std::int64_t value, const FlyingCurrenciesData& flying,
                      float delay = 0) const;

private:
    float ShowBurst(FlyingObjectData data, int icons, float interval) const;
};

} // namespace vtl

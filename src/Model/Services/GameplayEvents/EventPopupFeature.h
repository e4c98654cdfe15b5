/*
 * Links an event's popup to the feature system: the base class gets the distinct currency types
 * among the rewards, and a call to action opens the popup whichever type is asked for.
 */
#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/GameplayFeatures/EventGameplayFeature.h"

#include <algorithm>
#include <vector>

namespace vtl {

// The gameplay feature of an event whose rewards are all won in its popup. The event offers OpenEventPopup().
template <class TEvent>
class EventPopupFeature : public EventGameplayFeature<TEvent> {
public:
    EventPopupFeature(TEvent& event, GameplayFeatureType type, const std::vector<Currency>& rewards)
        : EventGameplayFeature<TEvent>(event, type, GetDistinctTypes(rewards)) {}

    // The action holds a reference to the event, not to this feature, so the event has to outlive
    // the animation.
    AnimationBuilder CallToAction(CurrencyType) override {
        return PerformActionAnimationBuilder([&event = this->GetEvent()](Game&) { event.OpenEventPopup(); });
    }

private:
    static std::vector<CurrencyType> GetDistinctTypes(const std::vector<Currency>& rewards) {
        std::vector<CurrencyType> types;
        for (const Currency& reward : rewards) {
            // Keeps the first of each type in reward order: A, B, A gives A, B.
            if (std::ranges::count(types, reward.ToCurrencyType()) == 0) {
                types.push_back(reward.ToCurrencyType());
            }
        }
        return types;
    }
};

} // namespace vtl

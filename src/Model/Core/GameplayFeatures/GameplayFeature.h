#pragma once

#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

#include <vector>

namespace vtl {

class XPLevelRequirement;

// One thing that the player can do to earn currencies or to get on.
class IGameplayFeature {
public:
    virtual ~IGameplayFeature() = default;
    virtual GameplayFeatureType GetGameplayFeatureType() const = 0;
    virtual bool IsAvailable() const = 0; // now
};

class IGameplayFeatureWithCurrency : public IGameplayFeature {
public:
    virtual std::vector<CurrencyType> GetEarnableCurrencies() const = 0; // now
    // What leads the player to where the currency is earned; empty if nothing does.
    virtual AnimationBuilder CallToAction(CurrencyType type) = 0;
};

class IHasLevelRequirement {
public:
    virtual ~IHasLevelRequirement() = default;
    virtual const XPLevelRequirement& GetLevelRequirement() const = 0;
};

} // namespace vtl

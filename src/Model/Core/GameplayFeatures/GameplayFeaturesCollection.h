#pragma once

#include "Engine/Base/Event.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <span>
#include <vector>

namespace vtl {

// The features that the running game has. Live events bring theirs and take them away again; whoever registers a
// feature owns it.
class GameplayFeaturesCollection {
public:
    explicit GameplayFeaturesCollection(const GameplayFeaturesProperties& properties) : _properties(properties) {}

    engine::Event<IGameplayFeature&> RegisterFeatureEvent;
    engine::Event<IGameplayFeature&> DeregisterFeatureEvent;

    void RegisterFeature(IGameplayFeature& feature);
    void RegisterFeatures(std::span<IGameplayFeature* const> features);
    void DeregisterFeature(IGameplayFeature& feature);
    void DeregisterFeatures(std::span<IGameplayFeature* const> features);

    // What earns the currency now: first what is unlocked, then by level and by the order of the balance. Whole levels
    // count as experience.
    std::vector<IGameplayFeatureWithCurrency*> GetGameplayFeaturesForCurrency(CurrencyType type) const;
    std::vector<IGameplayFeature*> GetGameplayFeaturesUnlockedAtLevel(int level) const;

private:
    std::vector<IGameplayFeature*> _features;
    const GameplayFeaturesProperties& _properties;
};

} // namespace vtl

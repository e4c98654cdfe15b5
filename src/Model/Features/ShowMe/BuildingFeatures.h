/*
 * Gives the ways to earn with buildings a common base that stores a feature type and a list of
 * currencies, both set once by the subclass. The subclasses differ mainly in CallToAction, which
 * builds the way to a fitting building for one currency. Conversion also replaces the stored list
 * with its manager's and adds a level requirement.
 */
#pragma once

#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <vector>

// The ways to earn with the buildings of the city. Each leads to a building that will pay, on the island that is open
// if one is, and otherwise to the shop.
namespace vtl {

class CurrencyConversionManager;
class IBuildingPropertiesList;

class BuildingFeature : public IGameplayFeatureWithCurrency {
public:
    GameplayFeatureType GetGameplayFeatureType() const override { return _type; }
    // Says nothing about levels: for conversion, a caller has to ask GetLevelRequirement as well.
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; }

protected:
    BuildingFeature(GameplayFeatureType type, std::vector<CurrencyType> earnableCurrencies)
        : _earnableCurrencies(std::move(earnableCurrencies)),
          _type(type) {}

private:
    // Not changed after construction, so a subclass whose currencies can change has to override
    // the getter, as conversion does.
    std::vector<CurrencyType> _earnableCurrencies;
    GameplayFeatureType _type;
};

class BuildingConstructionFeature : public BuildingFeature {
public:
    explicit BuildingConstructionFeature(const IBuildingPropertiesList& buildings);
    AnimationBuilder CallToAction(CurrencyType type) override;
};

class BuildingProfitFeature : public BuildingFeature {
public:
    explicit BuildingProfitFeature(const IBuildingPropertiesList& buildings);
    AnimationBuilder CallToAction(CurrencyType type) override;
};

class BuildingUpgradeFeature : public BuildingFeature {
public:
    explicit BuildingUpgradeFeature(const IBuildingPropertiesList& buildings);
    AnimationBuilder CallToAction(CurrencyType type) override;
};

class CurrencyConversionGameplayFeature : public BuildingFeature, public IHasLevelRequirement {
public:
    explicit CurrencyConversionGameplayFeature(const CurrencyConversionManager& manager);
    std::vector<CurrencyType> GetEarnableCurrencies() const override;
    const XPLevelRequirement& GetLevelRequirement() const override;
    AnimationBuilder CallToAction(CurrencyType type) override;

private:
    // Not owned. The currencies, the level requirement and the call to action all read it, so it
    // has to outlive this feature.
    const CurrencyConversionManager& _manager;
};

} // namespace vtl

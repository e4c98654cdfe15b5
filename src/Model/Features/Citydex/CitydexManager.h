/*
 * Declares the owner of the catalogue's pages and of what they share. The pages are made in the
 * constructor and none is added or removed later, so the pointers and references handed out hold
 * as long as the manager does. Progress in any page reaches the outside through one event, and
 * Serialize gathers the state of all pages.
 */
#pragma once

#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Features/Citydex/CitydexCategory.h"
#include "Model/Features/Citydex/CitydexPopupRequest.h"

#include <memory>
#include <vector>

namespace vtl {

struct CitydexManagerProperties;

// The catalogue of all buildings that can be collected. It follows what the player owns from the first start on.
class CitydexManager : public engine::Subscriber,
                       public IStorable,
                       public IGameplayFeatureWithCurrency,
                       public IHasLevelRequirement {
public:
    CitydexManager(StorageDictionary storage, const CitydexManagerProperties& properties,
                   const CitydexDependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<> AnyProgressChangedEvent;

    const std::vector<std::unique_ptr<CitydexCategory>>& GetAllCategories() const { return _categories; }
    std::vector<CitydexCategory*> GetCategories(CitydexTab tab) const; // in the order in which they are shown
    // True if some page has finished its current tier and that tier's reward is not empty and not
    // yet collected.
    bool HasAnyPendingReward() const;

    UnlockableFeatureXPLevelRequirement& GetUnlockableFeatureLevelRequirement() const { return *_requirement; }
    const XPLevelRequirement& GetLevelRequirement() const override { return *_requirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::Citydex; }
    // The level requirement is not considered here; callers get it from GetLevelRequirement().
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; } // at the start
    AnimationBuilder CallToAction(CurrencyType type) override;

private:
    void AddLevelCategories(const CitydexManagerProperties& properties);
    void AddPackCategories(const CitydexManagerProperties& properties);
    void AddRareCategories(const CitydexManagerProperties& properties);
    void Add(const CitydexCategory::Setup& setup);
    void AddEarnableCurrencies(const VideoMultipliedCurrencies& reward);

    StorageDictionary _storage;
    // A copy, to which the pages refer. It and _viewedHistory must stay declared above
    // _categories, so that they outlive the pages.
    CitydexDependencies _dependencies;
    std::unique_ptr<UnlockableFeatureXPLevelRequirement> _requirement;
    CitydexViewedHistory _viewedHistory;
    // Held by pointer because a category cannot be moved: its rewards refer to its own list of
    // buildings.
    std::vector<std::unique_ptr<CitydexCategory>> _categories;
    // Filled while pages are added. Collecting a reward does not shorten it.
    std::vector<CurrencyType> _earnableCurrencies;
};

} // namespace vtl

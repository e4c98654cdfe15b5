/*
 * Declares the base of quest lists that are features of the game. A derived list passes its type
 * and unlock level to the protected constructor, supplies RequestPopup, and hands its rewards to
 * SetEarnableCurrencies, which decides what GetEarnableCurrencies returns. CallToAction leads to
 * RequestPopup, so the popup itself is up to the derived class.
 */
#pragma once

#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Features/Quests/Quest.h"

#include <memory>
#include <vector>

namespace vtl {

class GameplayFeaturesUnlockManager;
class PopupManager;
class QuestFactory;

using Quests = std::vector<std::shared_ptr<Quest>>;

// What the daily and the ongoing quests share: each is a feature of the game that opens at a level and has a popup.
class QuestList : public engine::Subscriber,
                  public IStorable,
                  public IGameplayFeatureWithCurrency,
                  public IHasLevelRequirement {
public:
    struct Dependencies {
        const QuestFactory& factory;
        PopupManager& popups;
        GameStats& stats;
        const GameplayFeaturesUnlockManager& unlocks;
    };

    virtual void RequestPopup(bool inActiveSequence) const = 0;

    UnlockableFeatureXPLevelRequirement& GetUnlockableFeatureLevelRequirement() const { return *_requirement; }
    const XPLevelRequirement& GetLevelRequirement() const override { return *_requirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return _type; }
    // The level is not looked at here; that is told by GetLevelRequirement.
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; }
    AnimationBuilder CallToAction(CurrencyType type) override;

protected:
    QuestList(GameplayFeatureType type, int unlockLevel, const Dependencies& dependencies);

    const Dependencies& GetDependencies() const { return _dependencies; }
    void SetEarnableCurrencies(const std::vector<Currency>& rewards);

    static int Count(const Quests& quests, QuestState state);
    // A derived list can pass a storage that already has entries of its own; the quests are added
    // to it.
    static StorageDictionary SerializeByIdentifier(const Quests& quests, StorageDictionary storage = {});

private:
    GameplayFeatureType _type;
    // A copy, but of references: what they refer to has to outlive the list.
    Dependencies _dependencies;
    std::unique_ptr<UnlockableFeatureXPLevelRequirement> _requirement;
    std::vector<CurrencyType> _earnableCurrencies;
};

} // namespace vtl

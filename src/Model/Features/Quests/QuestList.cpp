/*
 * Holds what lists of quests have in common: the level at which the feature opens, the currencies
 * it can earn, and helpers that count and save quests.
 */
#include "Model/Features/Quests/QuestList.h"

#include "Foundation/Collections/InPlace.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"

#include <algorithm>

namespace vtl {

QuestList::QuestList(GameplayFeatureType type, int unlockLevel, const Dependencies& dependencies)
    : _type(type),
      _dependencies(dependencies),
      _requirement(dependencies.unlocks.GetUnlockableFeatureLevelRequirement(type, unlockLevel)) {}

AnimationBuilder QuestList::CallToAction(CurrencyType) {
    // The action keeps this, so the list has to live until it has run.
    return PerformActionAnimationBuilder([this](Game&) { RequestPopup(true); });
}

void QuestList::SetEarnableCurrencies(const std::vector<Currency>& rewards) {
    _earnableCurrencies.clear();
    for (const Currency& reward : rewards) {
        if (reward.IsValid()) {
            _earnableCurrencies.push_back(reward.ToCurrencyType());
        }
    }
    // Two quests that pay gold list gold once; invalid rewards were left out above.
    QuorLinq::DistinctNonAlloc(_earnableCurrencies);
}

int QuestList::Count(const Quests& quests, QuestState state) {
    return int(std::ranges::count(quests, state, &Quest::GetState));
}

StorageDictionary QuestList::SerializeByIdentifier(const Quests& quests, StorageDictionary storage) {
    for (const auto& quest : quests) {
        storage.Set(quest->GetIdentifier(), quest);
    }
    return storage;
}

} // namespace vtl

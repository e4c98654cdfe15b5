/*
 * Turns quest definitions into quests. A table of kinds, filled once in the constructor, says how
 * each quest type counts, reads and leads on; a quest is put together from its row, a target and a
 * progressor. A daily quest takes its target from storage or else draws one within the player's
 * reach, while an ongoing quest works its target out from the definition and a saved index. The
 * small lookups at the end give the limits and bases that those targets depend on.
 */
#include "Model/Features/Quests/QuestFactory.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// Leaves out blocks that unlock by themselves, so that land the player cannot buy counts neither
// as left nor towards the maximum.
bool IsLandThatIsSold(const ExpansionBlock& block) {
    return block.GetIslandSetupExpansion().unlockable && !block.IsAutoUnlockable();
}

// A type without a row is an error in the table, so it throws here instead of giving a quest that
// cannot count.
const QuestKind& GetKind(const QuestKinds& kinds, QuestType type) {
    const auto found = kinds.find(type);
    if (found == kinds.end()) {
        throw engine::Error("The quest type " + engine::ToText(type) + " has no row in QuestKinds.cpp.");
    }
    return found->second;
}

} // namespace

// The rows keep references to properties of the stats, state, level and buildings, so these must
// outlive the factory and its quests.
QuestFactory::QuestFactory(const Dependencies& dependencies)
    : _dependencies(dependencies),
      _kinds(CreateQuestKinds(dependencies.stats, dependencies.state, dependencies.xpLevel, dependencies.buildings)) {}

std::shared_ptr<Quest> QuestFactory::CreateDailyQuest(const StorageDictionary& storage,
                                                      const DailyQuestProperties& properties,
                                                      QuestProgressOriginType origin) const {
    const auto settings = GetRewardSettings(VideoSource::DoubleDailyQuestReward);
    std::unique_ptr<QuestTarget> target;
    // A saved target wins over a new draw, so a quest keeps its amount and rewards even when the
    // city or the definition has changed.
    if (const auto stored = storage.TryGetStorageDict("Target")) {
        target = std::make_unique<DailyQuestTarget>(*stored, settings);
    } else if (const auto drawn = DrawTarget(properties)) {
        // Target, reward and shovel reward share one index; at() throws if a reward list is
        // shorter than the list of targets.
        target = std::make_unique<DailyQuestTarget>(settings, drawn->amount, properties.randomRewards.at(drawn->index),
                                                    properties.shovelRewards.at(drawn->index));
    } else {
        return nullptr;
    }
    return std::make_shared<Quest>(storage, _dependencies, CreateParts(storage, properties, std::move(target), origin));
}

std::shared_ptr<Quest> QuestFactory::CreateOngoingQuest(StorageDictionary storage,
                                                        const OngoingQuestProperties& properties) const {
    auto target = std::make_unique<OngoingQuestTarget>(storage.GetStorageDict("Target"), properties,
                                                       GetRewardSettings(VideoSource::DoubleOngoingQuestReward),
                                                       GetMaxTargetValue(properties.questType));
    // Without saved progress, Zero starts from the whole statistic: with 30 roads built before the
    // quest appeared, it begins at 30.
    return std::make_shared<Quest>(storage, _dependencies,
                                   CreateParts(storage, properties, std::move(target), QuestProgressOriginType::Zero));
}

VideoMultipliedRewardSettings QuestFactory::GetRewardSettings(VideoSource source) const {
    return {_dependencies.rewardedAds, _dependencies.balance, source, QuestTarget::Multiplier};
}

QuestParts QuestFactory::CreateParts(const StorageDictionary& storage, const QuestProperties& properties,
                                     std::unique_ptr<QuestTarget> target, QuestProgressOriginType origin) const {
    const QuestKind& kind = GetKind(_kinds, properties.questType);
    return {properties, std::move(target), GetQuestProgressor(storage, properties, origin), kind.description,
            kind.actions};
}

std::unique_ptr<QuestProgressor> QuestFactory::GetQuestProgressor(StorageDictionary storage,
                                                                  const QuestProperties& properties,
                                                                  QuestProgressOriginType origin) const {
    return GetKind(_kinds, properties.questType).createProgressor(storage.GetStorageDict("Progressor"), origin);
}

std::optional<QuestFactory::DrawnTarget> QuestFactory::DrawTarget(const SingleQuestProperties& properties) const {
    // Empty means no limit, and then every option stays open. With 3 islands locked and targets 1,
    // 3 and 5, the indices 0 and 1 remain; with none locked, none of them does.
    const auto left = GetAmountLeft(properties.questType);
    std::vector<std::size_t> options;
    for (std::size_t index = 0; index < properties.randomTargets.size(); ++index) {
        if (!left || properties.randomTargets[index] <= *left) {
            options.push_back(index);
        }
    }
    if (options.empty()) {
        return std::nullopt;
    }
    const std::size_t index = QuorLinq::PickRandom(options);
    const auto amount = GetTargetValue(properties, index);
    return amount ? std::optional(DrawnTarget{index, *amount}) : std::nullopt;
}

std::optional<std::int64_t> QuestFactory::GetTargetValue(const SingleQuestProperties& properties,
                                                         std::size_t index) const {
    const engine::Decimal& target = properties.randomTargets[index];
    // Only what lies strictly between 0 and 1 is a share; exactly 1 means one piece, not the
    // whole.
    if (target <= 0 || target >= 1) {
        return target.ToInt64Saturating();
    }
    if (const auto base = GetBaseOfShares(properties.questType)) {
        // A quarter of 1000 gold is 250, but a minimum of 300 makes it 300. With an empty balance
        // the minimum alone decides.
        return std::max(properties.randomTargetsMinimum, (target * *base).ToInt64Saturating());
    }
    engine::Log::Warning("Quest of type {} does not support a percentile target!",
                         engine::ToText(properties.questType));
    return std::nullopt;
}

std::optional<std::int64_t> QuestFactory::GetBaseOfShares(QuestType type) const {
    switch (type) {
    case QuestType::SpendGold:
        return _dependencies.balance.GetValue(CurrencyType::Gold);
    case QuestType::Population:
        return _dependencies.state.GetPopulation();
    case QuestType::Employees:
        return _dependencies.state.GetEmployees();
    default:
        return std::nullopt;
    }
}

// What can still be done from now on: at level 12 of 50 this is 38, while GetMaxTargetValue, used
// where counting starts from the beginning, gives 50.
std::optional<std::int64_t> QuestFactory::GetAmountLeft(QuestType type) const {
    const UrbQuestTracker& urbs = _dependencies.buildings.GetUrbQuestTracker();
    switch (type) {
    case QuestType::BuyExpansions:
        return _dependencies.islands.CountExpansions(
            [](const ExpansionBlock& block) { return IsLandThatIsSold(block) && !block.IsUnlocked(); });
    case QuestType::LevelUp:
        return _dependencies.xpLevel.GetMaxLevel() - _dependencies.xpLevel.GetLevel();
    case QuestType::UnlockIsland:
        return _dependencies.islands.GetIslandsLocked();
    case QuestType::BuildUniqueURBs:
        return urbs.GetMaxProgress() - urbs.UniqueUrbsBuilt.GetValue();
    default:
        return std::nullopt;
    }
}

// Empty leaves the growing targets of ongoing quests without an upper end.
std::optional<std::int64_t> QuestFactory::GetMaxTargetValue(QuestType type) const {
    switch (type) {
    case QuestType::BuyExpansions:
        return _dependencies.islands.CountExpansions(IsLandThatIsSold);
    case QuestType::LevelUp:
        return _dependencies.xpLevel.GetMaxLevel();
    case QuestType::UnlockIsland: // the first one is never unlocked by the player
        return std::ssize(_dependencies.islands.GetIslands()) - std::ssize(IslandsManager::InitiallyUnlockedIslands);
    case QuestType::BuildUniqueURBs:
        return _dependencies.buildings.GetUrbQuestTracker().GetMaxProgress();
    default:
        return std::nullopt;
    }
}

} // namespace vtl

#pragma once

#include "Definitions/Quests/QuestProperties.h"
#include "Definitions/Quests/QuestState.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Features/Quests/QuestProgressor.h"
#include "Model/Features/Quests/QuestTargets.h"

#include <functional>
#include <memory>
#include <string>

namespace vtl {

class GameStats;
class LiveOpsEventQueryManager;

using QuestDescription = std::function<LocalizedString(std::int64_t targetAmount)>;

class IQuestAnalytics {
public:
    virtual ~IQuestAnalytics() = default;

    virtual void QuestAchieved(const std::string& identifier, std::int64_t targetAmount, const Currency& reward) = 0;
    virtual void RewardCollected(const std::string& identifier, const Currencies& reward) = 0;
};

struct QuestDependencies {
    LiveOpsEventQueryManager& liveOps;
    GameAnimationQueue& animations;
    GameStats& stats;
};

// What the QuestFactory puts a quest together from.
struct QuestParts {
    const QuestProperties& properties;
    std::unique_ptr<QuestTarget> target;
    std::unique_ptr<QuestProgressor> progressor;
    QuestDescription description;
    AnimationBuilder actions; // may be empty
};

// A statistic to raise to a target, and a reward to collect by hand. Once reached, the target stays reached until then.
class Quest : public engine::Subscriber, public IStorable {
public:
    Quest(const StorageDictionary& storage, const QuestDependencies& dependencies, QuestParts parts);
    StorageDictionary Serialize() override;
    // It counts no more. What it has achieved can still be collected by whoever holds it.
    virtual void Release();

    engine::Event<QuestState, QuestState> StateChangedEvent;        // old, new
    engine::Event<std::int64_t, std::int64_t> ProgressChangedEvent; // old, new
    engine::Event<> RewardCollectedEvent;
    engine::Event<> RewardChangedEvent;

    const QuestProperties& GetProperties() const { return _parts.properties; }
    const std::string& GetIdentifier() const { return _parts.properties.identifier; }
    QuestState GetState() const { return _state; }
    LocalizedString GetDescription() const { return _parts.description(GetTargetAmount()); }
    std::int64_t GetTargetAmount() const { return _parts.target->GetTargetAmount(); }
    std::int64_t GetProgress() const { return _isAchieved ? GetTargetAmount() : _parts.progressor->GetProgress(); }
    float GetProgressPercent() const; // 0 to 1

    QuestTarget::Reward GetReward() const { return _parts.target->GetReward(); }
    engine::Decimal GetXPMultiplier() const;
    void Collect();      // if it is achieved
    void ForceCollect(); // in any state

    // Lead to where progress is made.
    const AnimationBuilder& GetQuestActions() const { return _parts.actions; }
    void ShowMe() const;

protected:
    Quest(const StorageDictionary& storage, const QuestDependencies& dependencies, QuestParts parts,
          std::unique_ptr<IQuestAnalytics> analytics, GameContext context, CurrenciesEarnedReason earnReason);

    QuestTarget& GetTarget() const { return *_parts.target; }
    virtual Currencies EarnRewards();

private:
    QuestState DetermineState() const;
    void SetState(QuestState state);
    void NoteAchieved();
    void OnProgressChanged(std::int64_t before, std::int64_t now);
    void OnRewardChanged() { RewardChangedEvent.Raise(); }

    QuestDependencies _dependencies;
    QuestParts _parts;
    std::unique_ptr<IQuestAnalytics> _analytics;
    GameContext _context;
    CurrenciesEarnedReason _earnReason;
    bool _isAchieved;
    QuestState _state;
};

} // namespace vtl

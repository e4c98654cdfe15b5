/*
 * Derives the state of a quest from its target and progress, announces each change, and pays the
 * reward. Every change of progress and every collection goes through DetermineState and SetState.
 * The flag _isAchieved is set on reaching the target, saved, and cleared in ForceCollect. While it
 * is set, GetProgress returns the target amount, so a statistic that falls again doesn't take the
 * reward away.
 */
#include "Model/Features/Quests/Quest.h"

#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace vtl {
namespace {

class QuestAnalytics : public IQuestAnalytics {
public:
    explicit QuestAnalytics(GameStats& stats) : _stats(stats) {}

    void QuestAchieved(const std::string& identifier, std::int64_t targetAmount, const Currency&) override {
        TellIfThere<ISocialEvents>(
            [&](auto& social) { social.AchievedQuest(fmt::format("{}: {}", identifier, targetAmount)); });
    }
    void RewardCollected(const std::string&, const Currencies&) override { _stats.QuestRewardClaimed(); }

private:
    GameStats& _stats;
};

} // namespace

Quest::Quest(const StorageDictionary& storage, const QuestDependencies& dependencies, QuestParts parts)
    : Quest(storage, dependencies, std::move(parts), std::make_unique<QuestAnalytics>(dependencies.stats),
            GameContext::Default, CurrenciesEarnedReason::Quest) {}

// The order of the members matters: DetermineState reads _parts and, through GetProgress,
// _isAchieved, so both must be set before _state.
Quest::Quest(const StorageDictionary& storage, const QuestDependencies& dependencies, QuestParts parts,
             std::unique_ptr<IQuestAnalytics> analytics, GameContext context, CurrenciesEarnedReason earnReason)
    : _dependencies(dependencies),
      _parts(std::move(parts)),
      _analytics(std::move(analytics)),
      _context(context),
      _earnReason(earnReason),
      _isAchieved(storage.Get("IsAchieved", false)),
      _state(DetermineState()) {
    _parts.progressor->ProgressChangedEvent.Subscribe(this, &Quest::OnProgressChanged);
    _parts.target->RewardChangedEvent.Subscribe(this, &Quest::OnRewardChanged);
    // The target may be reached already when the quest is created. SetState would see no change
    // then, so the achievement is noted here.
    if (_state == QuestState::Achieved && !_isAchieved) {
        NoteAchieved();
    }
}

StorageDictionary Quest::Serialize() {
    StorageDictionary storage;
    storage.Set("Progressor", *_parts.progressor);
    storage.Set("Target", *_parts.target);
    storage.Set("IsAchieved", _isAchieved);
    return storage;
}

void Quest::Release() {
    _parts.progressor->Release();
    _parts.target->Release();
}

float Quest::GetProgressPercent() const {
    const std::int64_t target = GetTargetAmount();
    // A target of zero or less counts as reached, which also avoids the division by zero. 30 of 40
    // gives 0.75, and 50 of 40 gives 1.
    return target <= 0 ? 1 : std::clamp(float(GetProgress()) / float(target), 0.0f, 1.0f);
}

engine::Decimal Quest::GetXPMultiplier() const {
    return _dependencies.liveOps.GetXPMultiplier();
}

void Quest::Collect() {
    if (_state == QuestState::Achieved) {
        ForceCollect();
    }
}

void Quest::ForceCollect() {
    _analytics->RewardCollected(GetIdentifier(), EarnRewards());
    RewardCollectedEvent.Raise();
    // Must come before DetermineState, or GetProgress would return the new target amount and the
    // quest would be achieved again at once.
    _isAchieved = false;
    // The step in between makes a second achievement visible. If the target moves from 10 to 20
    // with the progress at 25, the quest goes from Achieved to Achieved, which SetState alone
    // would pass over in silence.
    SetState(QuestState::InProgress);
    SetState(DetermineState());
}

Currencies Quest::EarnRewards() {
    return _parts.target->Collect()->Collect(this, _earnReason, _context, GetXPMultiplier());
}

void Quest::ShowMe() const {
    if (_parts.actions) {
        _dependencies.animations.PlayAnimation(_parts.actions);
    }
}

QuestState Quest::DetermineState() const {
    if (_parts.target->IsCompleted()) {
        return QuestState::Completed;
    }
    return GetProgress() >= GetTargetAmount() ? QuestState::Achieved : QuestState::InProgress;
}

void Quest::SetState(QuestState state) {
    // Stored before the event is raised, so listeners who ask the quest already get the new state.
    const QuestState before = std::exchange(_state, state);
    if (before == state) {
        return;
    }
    if (state == QuestState::Achieved) {
        NoteAchieved();
    }
    StateChangedEvent.Raise(before, state);
}

void Quest::NoteAchieved() {
    _isAchieved = true;
    _analytics->QuestAchieved(GetIdentifier(), GetTargetAmount(), GetReward()->GetReward());
}

void Quest::OnProgressChanged(std::int64_t before, std::int64_t now) {
    // The state comes first, so that listeners to the progress find it up to date.
    SetState(DetermineState());
    ProgressChangedEvent.Raise(before, now);
}

} // namespace vtl

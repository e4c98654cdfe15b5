/*
 * Draws one milestone of a presents event and passes its clicks on to the model. Initialize picks
 * the milestone and its predecessor by index and sets up the bar; UpdateView then derives from the
 * model which of the card's parts are visible. Collecting changes the model only, and the card's
 * state is redrawn by a later UpdateView.
 */
#include "Views/Screens/Presents/PresentsEventMilestoneView.h"

#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void PresentsEventMilestoneView::Initialize(PresentsEvent& event, std::size_t index) {
    const auto& milestones = event.GetMilestones();
    _event = &event;
    _milestone = milestones[index].get();
    _previous = index == 0 ? nullptr : milestones[index - 1].get();
    _reward->Initialize(_milestone->GetReward());
    _rewardSource->Initialize(*this);
    _missingIcon->Initialize(CurrencyType::Ticket);
    // The bar spans two thresholds, and the amount is the milestone's own total, not the
    // difference. With milestones at 10 and 25, the first card gets from 0 and amount 10, the
    // second from 10 and amount 25.
    _segment->Initialize({.from = _previous ? _previous->GetMilestone() : 0,
                          .amount = _milestone->GetMilestone(),
                          .currency = CurrencyType::Ticket,
                          .isFirst = index == 0,
                          .isLast = index + 1 == milestones.size()});
    _segment->ShowProgress(GetShownProgress(), _milestone->GetProgress());
    UpdateView();
}

void PresentsEventMilestoneView::UpdateView() {
    const bool isCollected = _milestone->IsCollected();
    // A reached milestone stays closed until the one before it is collected; the first has none
    // before it and needs only its own condition.
    const bool canCollect = _milestone->CanCollect() && (!_previous || _previous->IsCollected());
    const bool isLastChance = _event->GetLastChanceMilestone() == _milestone && !isCollected;
    _collectedRoot->SetActive(isCollected);
    _collectButton->SetActive(canCollect);
    _lastChanceButton->GetObject().SetActive(isLastChance);
    if (isLastChance) {
        _lastChanceButton->Initialize(_event->GetLastChanceRewardPrice());
    }
    // One that is reached lacks nothing, and waits for those before it.
    _missingRoot->SetActive(!_milestone->IsReached() && !isCollected && !isLastChance);
    // Set even while its root is hidden, so the number is already right when the root appears.
    _missingText->SetLocalizedString(
        Localization::Format(Localization::Key("x_more"), {Localization::Integer(_milestone->GetRemaining())}));
}

engine::Routine PresentsEventMilestoneView::PlayAnimation() {
    co_yield _segment->AnimateProgress(GetShownProgress(), _milestone->GetProgress(), nullptr);
    // Comes after the wait, so the card reflects the model as it is once the bar has filled.
    UpdateView();
}

void PresentsEventMilestoneView::OnCollectButtonClicked() {
    if (_milestone->CanCollect()) {
        AudioManager::PlayClip(Clip::QuestComplete);
        _segment->PlayCollectedAnimation();
        // Passes this view along as the place the reward is collected from, as the last chance
        // below does too.
        _milestone->TryCollect(this);
    }
}

void PresentsEventMilestoneView::OnLastChanceClicked() {
    AudioManager::PlayClip(Clip::QuestComplete);
    _event->CollectLastChanceReward(this);
}

} // namespace vtl

/*
 * Draws one milestone from two amounts of the reward track: the progress last shown to the player
 * and the real progress. Lock, header and reward follow the shown amount, so the card opens when
 * the bar gets there and not when the currency arrives. Initialize stores the pointers that the
 * other methods read, so it comes first. After that UpdateProgress sets the bar at once or
 * AnimateProgressRoutine moves it, and both end in UpdateContents, which redraws the card and its
 * footer.
 */
#include "Views/Screens/Mission/M2MMilestoneView.h"

#include "Engine/Interface/UIImage.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Ladders/LadderSegment.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Widgets/LockIconViews.h"
#include "Views/UI/Widgets/SwappingContent.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <algorithm>
#include <utility>

namespace vtl {

void M2MMilestoneView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _segment, _headerText, _unlockedRewardTextStyle, _lockedRewardTextStyle);
    BIND_FIELDS(binder, _swappingContent, _rewardImage, _lock, _ownedImage, _rays);
    BIND_FIELDS(binder, _progressRoot, _progressIcon, _progressText, _unlockedRoot, _rewardIndexText,
                _lastChanceButton);
}

void M2MMilestoneView::Initialize(M2MEventIslandEvent& event, M2MMilestone& milestone, PopupManager& popups) {
    _event = &event;
    _milestone = &milestone;
    _popups = &popups;
    // Taken before the first UpdateContents, so that a milestone which was reached earlier opens
    // without the unlock animation and its sound.
    _wasReached = IsReachedVisually();
    _lock->Hide();
    _progressIcon->Initialize(GetTrack().GetCurrencyType());
    // The milestone has to be the track's own object: isLast compares addresses, and a copy would
    // not match.
    _segment->Initialize({.from = milestone.GetPreviousAmount(),
                          .amount = milestone.GetMilestoneAmount(),
                          .currency = GetTrack().GetCurrencyType(),
                          .isFirst = milestone.GetIndex() == 0,
                          .isLast = &milestone == GetTrack().GetMilestones().back().get()});
}

M2MRewardTrack& M2MMilestoneView::GetTrack() const {
    return _event->GetRewardTrack();
}

// As long as nothing has been shown, the track has no value here and the amount counts as 0.
std::int64_t M2MMilestoneView::GetShownAmount() const {
    return GetTrack().GetLastShownProgressAmount().value_or(0);
}

// With a milestone at 100, a shown amount of 99 is still locked and 100 is reached. While 99 is
// shown it stays locked even if the track already holds 150.
bool M2MMilestoneView::IsReachedVisually() const {
    return GetShownAmount() >= _milestone->GetMilestoneAmount();
}

void M2MMilestoneView::UpdateProgress() {
    _segment->ShowProgress(GetShownAmount(), GetTrack().GetProgressAmount());
    UpdateContents();
}

engine::Routine M2MMilestoneView::AnimateProgressRoutine() {
    // The segment is handed SetProgressShown so that the shown amount can follow the bar.
    // UpdateContents reads that amount again, and would leave the lock closed if it had stayed
    // behind. A routine that is stopped during this wait does not get to UpdateContents, so
    // whoever stops it has to call UpdateProgress.
    co_yield _segment->AnimateProgress(GetShownAmount(), GetTrack().GetProgressAmount(),
                                       {&GetTrack(), &M2MRewardTrack::SetProgressShown});
    UpdateContents();
}

void M2MMilestoneView::UpdateContents() {
    const bool isReached = IsReachedVisually();
    const std::vector<int> tempting = _milestone->GetSwappingRewardChoices();
    // Stopped in either case, as a reached milestone must not go on swapping. The locked branch
    // below starts it again if there is more than one choice.
    _swappingContent->Stop();
    _rays->SetActive(isReached);
    _headerText->SetLocalizedString(Localization::Key(isReached ? "unlocked" : "locked"));
    _headerText->ApplyStyle(isReached ? _unlockedRewardTextStyle : _lockedRewardTextStyle);

    // The exchange must stay the first operand, so that the new state is stored whatever it is.
    // The condition holds only on the step from not reached to reached, so later redraws don't
    // repeat the animation.
    if (!std::exchange(_wasReached, isReached) && isReached) {
        _lock->Show(LockState::UnlockedAnimation);
        _segment->PlayCollectedAnimation();
        AudioManager::PlayClip(Clip::GPEI_Lock_Open, true);
    }
    if (isReached) {
        // The random pick is stored in the milestone, so that later redraws show the same reward
        // instead of drawing a new one.
        if (!_milestone->GetChosenRewardIndex()) {
            _milestone->SetChosenRewardIndex(QuorLinq::PickRandom(tempting));
        }
        ShowReward(_milestone->GetChosenRewardIndex().value());
    } else {
        _lock->Show(LockState::Locked);
        ShowRandomReward();
        if (tempting.size() > 1) {
            _swappingContent->Play({this, &M2MMilestoneView::ShowRandomReward});
        }
    }
    // Comes last because the footer prints _shownRewardIndex, which ShowReward has just set.
    UpdateFooter(isReached);
}

void M2MMilestoneView::UpdateFooter(bool isReached) {
    using namespace Localization;
    // Offered for one step only: the current milestone, once the event has expired without
    // reaching it. The progress text then makes room for the button, and a reached milestone shows
    // neither.
    const bool isLastChance = !isReached && _event->GetCurrentState() == GameplayEventState::Expired &&
                              _milestone == GetTrack().GetCurrentMilestone();
    _unlockedRoot->SetActive(isReached && _milestone->GetRewardChoiceCount() > 1);
    // Indices start at 0 and the player counts from 1, so index 1 of 3 choices is shown as 2 and
    // 3.
    _rewardIndexText->SetLocalizedString(
        LocalizationUtils::FormatXY(_shownRewardIndex + 1, _milestone->GetRewardChoiceCount()));
    _lastChanceButton->GetObject().SetActive(isLastChance);
    _lastChanceButton->Initialize(_milestone->GetLastChanceCost(), isLastChance);
    _progressRoot->SetActive(!isReached && !isLastChance);
    // With a milestone at 500 and 420 shown this gives 80. An amount beyond the milestone gives 0
    // and not a negative number.
    _progressText->SetLocalizedString(Format(
        Key("0_to_go"), {Integer(std::max<std::int64_t>(_milestone->GetMilestoneAmount() - GetShownAmount(), 0))}));
}

void M2MMilestoneView::ShowRandomReward() {
    std::vector<int> choices = _milestone->GetSwappingRewardChoices();
    if (choices.size() > 1) {
        // Leaves out the reward on screen, so that each swap brings a different one. A single
        // choice is kept, as the list would otherwise be empty.
        std::erase(choices, _shownRewardIndex);
    }
    ShowReward(QuorLinq::PickRandom(choices));
}

void M2MMilestoneView::ShowReward(int index) {
    const Reward reward = _milestone->GetRewardChoice(index);
    _shownRewardIndex = index;
    _rewardImage->Initialize(RewardImageData::CreateFromReward(reward, BuildingObtainSource::MissionToMarsEvent,
                                                               GameContext::MissionToMarsEvent,
                                                               BuildingGroupingType::BaseKey),
                             *_popups);

    const BuildingReward* building = reward.HasBuildings() ? reward.GetBuildings().front().get() : nullptr;
    // Only the first building of a reward decides about the owned mark. Rewards without buildings
    // turn it off, which matters because the same image is reused for each swap.
    _ownedImage->GetObject().SetActive(building && building->buildingProperties.context == GameContext::Default &&
                                       GetTrack().IsOwned(*building));
}

void M2MMilestoneView::ChooseReward(int offset) {
    // Asks for the real progress, not the shown one. The new index is passed on as it is, so 0
    // with an offset of -1 gives -1, and the redraw uses the index that the milestone then
    // returns.
    if (_milestone->IsReached()) {
        _milestone->SetChosenRewardIndex(_shownRewardIndex + offset);
        UpdateContents();
    }
}

void M2MMilestoneView::OnLastChanceClicked() {
    GetTrack().PurchaseLastChance();
}

} // namespace vtl

/*
 * Fills the ladder of a presents event, keeps it current and plays its progress. Opening builds
 * one card for each milestone and subscribes to the event and the balance; the animation starts
 * once the popup has opened and again after each collected milestone. Once the event has expired,
 * leaving by the close button leads through a question, whose answer gives up the last chance.
 * Closing stops the animation before the cards are removed.
 */
#include "Views/Screens/Presents/PresentsEventPopup.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/Screens/Common/Popups/Questions.h"
#include "Views/Screens/Presents/PresentsEventMilestoneView.h"
#include "Views/Screens/Presents/PresentsEventUtilities.h"

#include <algorithm>

namespace vtl {

void PresentsEventPopup::OnPopupOpen(PresentsEventPopupRequest& request) {
    PresentsEvent& event = request.GetGameplayEvent();
    auto& balance = GetGame().Get<Balance>();
    event.TrackEventPopupShown();
    _header->SetTitle(event.GetTitle());
    _presents->Initialize(balance);
    _tickets->Initialize(balance);
    ShowExplanations(*event.GetAssets());
    // Cards are added in the order of the milestones, so a ladder index is also a milestone index;
    // AnimateLadder relies on this.
    for (std::size_t index = 0; index < event.GetMilestones().size(); ++index) {
        _ladder->Add<PresentsEventMilestoneView>().Initialize(event, index);
    }
    _ladder->JumpTo(0);
    UpdateContent();
    // Each handler captures this, so the subscriptions are gathered in _whileOpen, which is
    // cleared on closing.
    _whileOpen.AddPlain(event.StateChangedEvent, [this] { UpdateContent(); });
    _whileOpen.AddPlain(balance.BalanceChangedEvent, [this] { UpdateContent(); });
    // The delay leaves a second between the collecting and the scroll to the next card.
    _whileOpen.AddPlain(event.MilestoneCollectedEvent, [this] { PlayMilestoneAnimation(1); });
}

void PresentsEventPopup::ShowExplanations(const PresentsEventAssets& assets) {
    using Localization::Format, Localization::Key;
    const auto presents = PresentsEventUtilities::GetPresentLocalization(true);
    _buildingIcon->SetSprite(assets.buildingIcon);
    _collectText->SetLocalizedString(
        Format(Key("presents_event_collect_presents"), {presents, Key("fortune_spinner")}));
    _convertText->SetLocalizedString(Format(Key("presents_event_open_and_collect"),
                                            {presents, PresentsEventUtilities::GetTicketLocalization(true)}));
    _eventEndedText->SetLocalizedString(Format(Key("event_x_has_wrapped_up_still_time"), {GetEvent().GetTitle()}));
}

void PresentsEventPopup::UpdateContent() {
    _timer->Initialize(GetEvent().GetLiveOpsEvent());
    _header->SetSubtitle(IsExpired() ? Localization::Key("event_ended") : LocalizedString());
    // After the end, the close button stays hidden as long as a milestone can still be collected,
    // so the player takes those rewards first.
    _header->ToggleCloseButton(!HasUnclaimedMilestones());
    _infoButton->SetActive(!IsExpired());
    _infoGroup->SetActive(!IsExpired());
    _eventEndedGroup->SetActive(IsExpired());
    for (int index = 0; index < _ladder->GetCount(); ++index) {
        _ladder->Get<PresentsEventMilestoneView>(index).UpdateView();
    }
}

void PresentsEventPopup::OnPopupOpened() {
    PlayMilestoneAnimation(0);
}

void PresentsEventPopup::PlayMilestoneAnimation(float delay) {
    // An earlier run is stopped first, since two at once would both scroll the ladder and report
    // progress.
    StopRoutine(_ladderAnimation);
    _ladderAnimation = AnimateLadder(delay);
    StartRoutine(_ladderAnimation);
}

// From where it was seen last up to the first milestone that isn't collected, which after the end is the last chance.
engine::Routine PresentsEventPopup::AnimateLadder(float delay) {
    constexpr float ScrollSeconds = 0.5f;
    co_yield engine::Seconds(delay);
    PresentsEvent& event = GetEvent();
    _ladder->SetBlocked(this, true);
    for (int index = 0; index < _ladder->GetCount(); ++index) {
        const PresentsEventMilestone& milestone = *event.GetMilestones()[std::size_t(index)];
        // Skips cards that are collected and were already shown up to their threshold. An empty
        // last shown progress compares as less than any number, so nothing is skipped the first
        // time.
        if (milestone.IsCollected() && event.GetLastShownProgress() >= milestone.GetMilestone()) {
            continue;
        }
        co_yield _ladder->Show(index, ScrollSeconds);
        co_yield _ladder->Get<PresentsEventMilestoneView>(index).PlayAnimation();
        // Reported after the animation, which starts from the old value, and capped at this card's
        // threshold. With milestones at 10, 25 and 50 and a progress of 30, the second card
        // reports 25 and the run stops there if it isn't collected. Once it is, a new run that
        // finds 25 as last shown skips it, fills the third from 25 to 30 and reports 30.
        event.OnProgressShown(std::min(milestone.GetMilestone(), milestone.GetProgress()));
        if (!milestone.IsCollected()) {
            break;
        }
    }
    _ladder->SetBlocked(this, false);
}

void PresentsEventPopup::OnHandleCloseClicked() {
    if (!IsExpired()) {
        PopupFor::OnHandleCloseClicked();
        return;
    }
    const auto question = MakeLastChanceQuestion("presents_event_last_chance", GameContext::PresentsEvent,
                                                 {this, &PresentsEventPopup::GiveUpLastChance});
    question->SetHeaderStyle(PopupHeaderStyleType::Square_Red);
    GetPopupManager().RequestInActiveSequence(question);
}

void PresentsEventPopup::GiveUpLastChance() {
    // The answer comes from another popup, so this one may have lost its request by then, and
    // GetEvent would have nothing to read.
    if (GetPopupRequest()) {
        GetEvent().IgnoreLastChanceReward();
        ClosePopup();
    }
}

void PresentsEventPopup::OnPopupClosed() {
    // Must precede the clearing of the ladder, because the routine goes on using the cards by
    // index.
    StopRoutine(_ladderAnimation);
    _whileOpen.Clear();
    _timer->Deinitialize();
    _presents->Deinitialize();
    _tickets->Deinitialize();
    _ladder->Clear();
}

const engine::RectTransform& PresentsEventPopup::GetTimerTutorialMaskArea() const {
    return engine::RectTransform::GetOrAdd(_timer->GetObject());
}

} // namespace vtl

/*
 * Makes a view for each milestone of the track and walks along those that the shown progress
 * hasn't reached. The walk is one routine, which can be started, stopped, or skipped by marking
 * all progress as shown. Scrolling is blocked while it runs, so each way out of it has to release
 * the block. The collect button waits until the event is over or all steps are reached, and no
 * progress is left to show.
 */
#include "Views/Screens/Mission/M2MRewardTrackView.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Views/Screens/Mission/M2MMilestoneView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Ladders/LadderSegment.h"
#include "Views/UI/Ladders/LadderStrip.h"

namespace vtl {

void M2MRewardTrackView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _ladder, _collectButton);
}

void M2MRewardTrackView::Initialize(M2MEventIslandEvent& event, PopupManager& popups) {
    _event = &event;
    for (const auto& milestone : event.GetRewardTrack().GetMilestones()) {
        _ladder->Add<M2MMilestoneView>().Initialize(event, *milestone, popups);
    }
    ReleaseScrolling();
    UpdateProgress();
    _ladder->JumpTo(_ladder->GetPositionOf(GetFocusIndex()));
}

void M2MRewardTrackView::Deinitialize() {
    _ladder->Clear();
}

M2MMilestoneView& M2MRewardTrackView::GetView(int index) const {
    return _ladder->Get<M2MMilestoneView>(index);
}

int M2MRewardTrackView::GetFocusIndex() const {
    const M2MMilestone* current = _event->GetRewardTrack().GetCurrentMilestone();
    // Without a current milestone the last step gets the focus, index 4 of 5.
    return current ? current->GetIndex() : _ladder->GetCount() - 1;
}

void M2MRewardTrackView::UpdateProgress() {
    for (int index = 0; index < _ladder->GetCount(); ++index) {
        GetView(index).UpdateProgress();
    }
    UpdateCollectButton();
}

void M2MRewardTrackView::UpdateCollectButton() {
    const M2MRewardTrack& track = _event->GetRewardTrack();
    const bool isOver = _event->GetCurrentState() == GameplayEventState::Expired || track.HasReachedAllMilestone();
    // Being over isn't enough: with unseen progress the bar stays, so that the walk can still show
    // it. The routine calls this method again at its end.
    const bool canCollect = isOver && !track.CanShowNewProgress();
    for (int index = 0; index < _ladder->GetCount(); ++index) {
        GetView(index).GetSegment().GetObject().SetActive(!canCollect);
    }
    _collectButton->GetObject().SetActive(canCollect);
    // If no step was reached there is nothing to collect, and the button just offers to leave.
    _collectButton->SetText(Localization::Key(track.HasReachedAnyMilestone() ? "rewards.collect" : "button_leave"));
}

void M2MRewardTrackView::TryStartProgressAnimation() {
    if (_event->GetRewardTrack().CanShowNewProgress()) {
        // The old routine has to end before its handle is overwritten, or two walks would move the
        // same ladder.
        StopProgressAnimation();
        _progressAnimation = ProgressAnimationRoutine();
        StartRoutine(_progressAnimation);
    }
}

void M2MRewardTrackView::StopProgressAnimation() {
    StopRoutine(_progressAnimation);
    // A stopped routine doesn't get to its own release at the end, and the ladder would stay
    // blocked.
    ReleaseScrolling();
}

// Also after the end: the player may still choose the rewards of all steps that they have reached.
void M2MRewardTrackView::ReleaseScrolling() {
    _ladder->SetBlocked(this, false);
}

void M2MRewardTrackView::SkipProgressAnimation() {
    M2MRewardTrack& track = _event->GetRewardTrack();
    StopProgressAnimation();
    // Set before UpdateProgress, which reads the shown amount to decide what is unlocked.
    track.SetProgressShown(track.GetProgressAmount());
    UpdateProgress();
}

engine::Routine M2MRewardTrackView::ProgressAnimationRoutine() {
    constexpr float ScrollSeconds = 1, RestSeconds = 0.5f;
    const M2MRewardTrack& track = _event->GetRewardTrack();
    _ladder->SetBlocked(this, true);

    // Declared outside the loop because the code below needs to know where the walk ended.
    int index = 0;
    for (; index < _ladder->GetCount(); ++index) {
        // With steps at 100, 200 and 300 and 120 shown, index 0 is passed over and the walk begins
        // at index 1.
        if (GetView(index).IsReachedVisually()) {
            continue;
        }
        co_yield _ladder->ScrollTo(_ladder->GetPositionOf(index), ScrollSeconds);
        co_yield GetView(index).AnimateProgressRoutine();
        if (!track.CanShowNewProgress()) {
            break;
        }
    }
    // Steps beyond the end of the walk are redrawn at once, without scrolling. After a break at
    // index 2 of 5 these are 3 and 4; if the loop ran to its end there are none.
    for (int later = index + 1; later < _ladder->GetCount(); ++later) {
        GetView(later).UpdateProgress();
    }

    // The walk may end on a step that it has just filled while another one is current by now, so
    // the ladder scrolls on to that.
    if (GetFocusIndex() != index) {
        co_yield _ladder->ScrollTo(_ladder->GetPositionOf(GetFocusIndex()), ScrollSeconds);
    }
    co_yield engine::Seconds(RestSeconds);
    GetView(GetFocusIndex()).GetSegment().HideBalloon();
    ReleaseScrolling();
    UpdateCollectButton();
}

} // namespace vtl

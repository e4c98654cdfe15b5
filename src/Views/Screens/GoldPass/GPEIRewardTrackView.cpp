/*
 * Builds the ladder of milestone views and moves it along. Positions on it run from 0 at the start
 * to 1 at the end. The filling goes through the milestones that have unshown points and then comes
 * to rest on the one that matters most now, where it may open the last chance. While it runs, and
 * whenever the event isn't active, the ladder is blocked for the player.
 */
#include "Views/Screens/GoldPass/GPEIRewardTrackView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr float TrackScrollSeconds = 1;

} // namespace

void GPEIRewardTrackView::Initialize(GoldPassEventIslandEvent& event, PopupManager& popups) {
    _event = &event;
    for (const auto& milestone : GetTrack().GetMilestones()) {
        // Only the last milestone can become the grand prize. Views are added in the order of the
        // milestones, so a milestone's index also finds its view.
        if (milestone == GetTrack().GetMilestones().back() && GPEIEndMilestoneView::CanShow(*milestone)) {
            _ladder->Add<GPEIEndMilestoneView>(*_endMilestone).Initialize(event, *milestone, popups);
        } else {
            _ladder->Add<GPEIMilestoneView>().Initialize(event, *milestone, popups);
        }
    }
    _ladder->JumpTo(_ladder->GetPositionOf(GetFocusIndex()));
}

void GPEIRewardTrackView::Deinitialize() {
    _ladder->Clear();
}

void GPEIRewardTrackView::UpdateProgress() {
    for (int index = 0; index < _ladder->GetCount(); ++index) {
        GetView(index).UpdateProgress();
    }
}

int GPEIRewardTrackView::GetFocusIndex() const {
    const auto& milestones = GetTrack().GetMilestones();
    // The first milestone that can be collected or isn't reached yet, or the last if there is
    // none. With 0 collected, 1 collectable and 2 not reached, it is 1. The track must have at
    // least one milestone, since back() needs one.
    const auto focus = std::ranges::find_if(
        milestones, [](const auto& milestone) { return milestone->CanCollect() || !milestone->IsReached(); });
    return (focus == milestones.end() ? milestones.back() : *focus)->GetIndex();
}

void GPEIRewardTrackView::TryStartProgressAnimation() {
    StopProgressAnimation();
    // Outside the active event it runs even with nothing new to show, because the last chance is
    // opened at its end.
    if (!HasShown(GetTrack().GetProgressAmount()) || !_event->IsActive()) {
        _progressAnimation = ProgressAnimationRoutine();
        StartRoutine(_progressAnimation);
    }
}

// After the end the track alone decides what the player looks at.
void GPEIRewardTrackView::StopProgressAnimation() {
    StopRoutine(_progressAnimation);
    // A routine stopped midway never gets to its own unblocking, so the block is set here to what
    // the event's state asks for.
    _ladder->SetBlocked(this, !_event->IsActive());
}

engine::Routine GPEIRewardTrackView::ProgressAnimationRoutine() {
    const GPEIRewardTrack& track = GetTrack();
    _ladder->SetBlocked(this, true);
    int current = -1;
    for (const auto& milestone : track.GetMilestones()) {
        // Asked anew at each step, since the steps before may have shown all points. With
        // milestones at 100, 200 and 300 and 150 of 250 points shown, the first is passed over and
        // the filling begins at the second.
        if (HasShown(track.GetProgressAmount())) {
            break;
        }
        if (!HasShown(milestone->GetMilestoneAmount())) {
            current = milestone->GetIndex();
            co_yield _ladder->ScrollTo(_ladder->GetPositionOf(current), TrackScrollSeconds);
            co_yield GetView(current).AnimateProgressRoutine();
        }
    }
    const int focus = GetFocusIndex();
    // If the filling ended on the focus, the ladder is already there. With nothing filled, current
    // is still -1 and the scroll takes place.
    if (focus != current) {
        co_yield _ladder->ScrollTo(_ladder->GetPositionOf(focus), TrackScrollSeconds);
    }
    if (track.CanBuyLastChanceReward()) {
        GetView(focus).ToggleLastChanceBar(track.GetLastChanceMilestone()->GetIndex() == focus);
        if (focus == _ladder->GetCount() - 1) {
            co_yield engine::NextFrame(); // the grand prize has grown
            co_yield _ladder->ScrollTo(1, TrackScrollSeconds);
        }
    }
    _ladder->SetBlocked(this, !_event->IsActive());
}

engine::Routine GPEIRewardTrackView::ShowRewardTrackAnimationRoutine(float duration) {
    _ladder->JumpTo(1);
    co_yield engine::Seconds(0.7f);
    co_yield _ladder->ScrollTo(0, duration);
}

engine::Routine GPEIRewardTrackView::UnlockGoldPassAnimationRoutine(float duration) {
    UpdateProgress();
    co_yield _ladder->ScrollTo(1, TrackScrollSeconds);
    co_yield engine::Seconds(0.5f);
    // Runs from the end to the start, and unlocks each view from the current position onwards.
    // With 20 views, position 0.5 covers 10 to 19. Holding the time at 0 makes the last round land
    // exactly on 0, so the first view is covered too. Views already passed are called again each
    // frame, and the duration must be above zero as it is divided by.
    for (float left = duration;; left = std::max(left - engine::Application::Get().GetTime().scaledDelta, 0.0f)) {
        const float position = left / duration;
        _ladder->JumpTo(position);
        for (int index = int(position * float(_ladder->GetCount())); index < _ladder->GetCount(); ++index) {
            GetView(index).UnlockGoldPass();
        }
        if (left <= 0) {
            break;
        }
        co_yield engine::NextFrame();
    }
    // Noted only after the whole run, so an unlocking that was stopped midway can be shown again.
    GetTrack().SetHasShownGoldPassUnlock();
}

} // namespace vtl

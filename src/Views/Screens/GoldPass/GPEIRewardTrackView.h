#pragma once

#include "Views/Screens/GoldPass/GPEIMilestoneViews.h"
#include "Views/UI/Ladders/LadderStrip.h"

namespace vtl {

// All milestones side by side. It replays the progress that the player has made since they last looked.
class GPEIRewardTrackView : public engine::Component {
public:
    FIELDS(engine::Component, _ladder, _endMilestone)

    void Initialize(GoldPassEventIslandEvent& event, PopupManager& popups);
    void Deinitialize();
    void UpdateProgress();

    void TryStartProgressAnimation(); // if there is something new, and always once the event has expired
    void StopProgressAnimation();
    engine::Routine ShowRewardTrackAnimationRoutine(float duration); // from the far end to the start
    engine::Routine UnlockGoldPassAnimationRoutine(float duration);  // the same, and the locks open on the way

    LadderStrip& GetLadder() const { return *_ladder; }
    GPEIMilestoneBaseView& GetView(int index) const { return _ladder->Get<GPEIMilestoneBaseView>(index); }

private:
    GPEIRewardTrack& GetTrack() const { return _event->GetRewardTrack(); }
    int GetFocusIndex() const; // the first to collect, or else the next to reach
    bool HasShown(std::int64_t amount) const { return GetTrack().GetLastShownProgressAmount() >= amount; }
    engine::Routine ProgressAnimationRoutine();

    engine::Ref<LadderStrip> _ladder;
    engine::Ref<GPEIEndMilestoneView> _endMilestone; // a template
    GoldPassEventIslandEvent* _event = nullptr;
    engine::Routine _progressAnimation;
};

} // namespace vtl

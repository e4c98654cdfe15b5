#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

namespace vtl {

class LadderStrip;
class M2MEventIslandEvent;
class M2MMilestoneView;
class PopupManager;
class VTLButton;

// The milestones side by side. It walks along them through the progress that the player hasn't seen yet; only then may
// the button that collects take the place of the bar.
class M2MRewardTrackView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(M2MEventIslandEvent& event, PopupManager& popups);
    void Deinitialize();
    void UpdateProgress();

    void TryStartProgressAnimation();
    void StopProgressAnimation();
    void SkipProgressAnimation();

private:
    engine::Routine ProgressAnimationRoutine();
    void ReleaseScrolling();
    void UpdateCollectButton();
    M2MMilestoneView& GetView(int index) const;
    int GetFocusIndex() const;

    engine::Ref<LadderStrip> _ladder;
    engine::Ref<VTLButton> _collectButton;

    M2MEventIslandEvent* _event = nullptr;
    engine::Routine _progressAnimation;
};

} // namespace vtl

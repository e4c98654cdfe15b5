/*
 * Shows a train section where the model puts it: each frame the section works out its position and
 * angle, then the view takes them over. Pausing, hiding and the frame offset are passed on to the
 * sprite root.
 */
#include "Views/World/Traffic/TrainAgentView.h"

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Model/World/Trains/TrainAgent.h"

#include <utility>

namespace vtl {

void TrainAgentView::Initialize(std::shared_ptr<TrainAgent> section,
                                std::shared_ptr<const RoadAgentAssetSettings> settings) {
    AgentView::Initialize("TrainAgent_" + section->GetProperties().baseKey, std::move(settings));
    EnterState(GetSettings().GetRandomState());

    _trainAgent = std::move(section);
    _trainAgent->HiddenChangedEvent.Subscribe(this, &TrainAgentView::UpdateHidden);
    _trainAgent->RemovedEvent.Subscribe(this, &TrainAgentView::OnRemoved);
    // Places the section before the first frame. Hiding is read once by hand, since its event
    // reports only changes.
    OnUpdate();
    UpdateHidden(*_trainAgent);
}

void TrainAgentView::OnUpdate() {
    if (!_trainAgent || IsBeingRemoved()) {
        return;
    }
    _trainAgent->UpdatePositionAndAngle();
    const bool hasTurned = ShowAt(_trainAgent->GetPosition(), _trainAgent->GetAngle());
    if (hasTurned) {
        UpdateAnimationOffset(); // each heading brings its own
    }

    const bool isPaused = _trainAgent->IsStationary();
    // Set when the section stops or starts, and again when it takes another picture while at rest.
    if (std::exchange(_isPaused, isPaused) != isPaused || (hasTurned && isPaused)) {
        GetSpriteRoot().SetPaused(isPaused);
    }
}

void TrainAgentView::UpdateAnimationOffset() {
    // The section's index is the offset: index 2 gives 2.
    GetSpriteRoot().SetSyncedLoopFrameOffset(_trainAgent->GetIndex());
}

void TrainAgentView::UpdateHidden(TrainAgent& section) {
    GetSpriteRoot().SetHidden(section.IsHidden());
}

} // namespace vtl

/*
 * Drives one agent per view: each frame it moves the agent at the speed of its state, changes the
 * state when its time is up, and shows the result. The collider follows the picture and is off
 * once the removal has begun.
 */
#include "Views/World/Traffic/RoadAgentView.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Traffic/RoadAgent.h"

#include <algorithm>

namespace vtl {

void RoadAgentView::Initialize(std::shared_ptr<RoadAgent> agent, std::shared_ptr<const RoadAgentAssetSettings> settings,
                               const RoadAgentViewDependencies& dependencies) {
    AgentView::Initialize("RoadAgent_" + agent->GetWalkerProperties().baseKey, std::move(settings));
    _timing = &dependencies.timing;
    Begin(GetSettings().GetRandomState());

    _roadAgent = std::move(agent);
    // A name that matches no layer makes value() throw.
    const auto layer = engine::TryParseEnum<engine::ObjectLayer>(_roadAgent->GetInteractionLayerName()).value();
    GetSpriteRoot().GetObject().SetLayer(layer);
    _collider->GetObject().SetLayer(layer);
    _roadAgent->RemovedEvent.Subscribe(this, &RoadAgentView::OnAgentRemoved);
    _roadAgent->ClickableChangedEvent.Subscribe(this, &RoadAgentView::UpdateCollider);

    // It moves with the first frame: an agent that ended here would be gone before its spawner has heard of it.
    ShowAt(_roadAgent->GetPosition(), _roadAgent->GetAngle());
    // Measures the picture, so ShowAt has to come first.
    UpdateCollider();
    OnInitialized(dependencies);
}

void RoadAgentView::OnUpdate() {
    // There is no agent before Initialize, and a fading one is no longer moved.
    if (_roadAgent && !IsBeingRemoved()) {
        UpdateAgent();
    }
}

void RoadAgentView::UpdateAgent() {
    _roadAgent->Update(GetState().speed);
    // The update may itself remove the agent, which calls OnAgentRemoved; state and collider then
    // stay as they are.
    if (IsBeingRemoved()) {
        return;
    }
    _secondsLeftInState -= _timing->GetDeltaTime(DeltaTimeType::Game);
    // Time overrun is dropped: with 0.01 seconds left and a frame of 0.03, the next state still
    // gets its full duration. A single state never ends.
    if (GetSettings().HasMultipleStates() && _secondsLeftInState < 0) {
        Begin(GetSettings().GetNextState(GetState()));
    }
    // ShowAt stands first because it must run in every frame, clickable or not.
    if (ShowAt(_roadAgent->GetPosition(), _roadAgent->GetAngle()) && _roadAgent->IsClickable()) {
        UpdateCollider();
    }
}

void RoadAgentView::Begin(const RoadAgentBehaviourState& state) {
    EnterState(state);
    _secondsLeftInState = state.duration.PickRandom();
}

void RoadAgentView::UpdateCollider() {
    _collider->SetEnabled(_roadAgent->IsClickable() && !IsBeingRemoved());
    const engine::Rect picture = GetSpriteRenderer().GetBounds();
    _collider->SetCenter(picture.GetCenter() - GetTransform().GetPosition().GetXY());
    // Small pictures are widened around their centre: 0.3 by 1 with a least size of 0.5 becomes
    // 0.5 by 1.
    _collider->SetSize({std::max(picture.width, _leastTouchSize), std::max(picture.height, _leastTouchSize)});
}

void RoadAgentView::OnPointerClick(engine::PointerEvent&) {
    _roadAgent->OnClicked();
}

void RoadAgentView::OnAgentRemoved(RoadAgent& agent) {
    _collider->SetEnabled(false);
    Remove(agent.ShouldPlayRemoveAnimation());
}

} // namespace vtl

#pragma once

#include "Engine/Interface/Collider.h"
#include "Engine/Interface/PointerEvents.h"
#include "Views/World/Traffic/AgentView.h"

#include <memory>

namespace vtl {

class OverlayManager;
class RoadAgent;
class Timing;

struct RoadAgentViewDependencies {
    const Timing& timing;
    OverlayManager& overlayManager;
};

// Drives somebody on foot, a car or a boat at the speed of what it is doing, and hands taps to it. Each class of agent
// has a view that derives from this one.
class RoadAgentView : public AgentView, public engine::IPointerClickHandler {
public:
    FIELDS(AgentView, _collider, _leastTouchSize)

    void Initialize(std::shared_ptr<RoadAgent> agent, std::shared_ptr<const RoadAgentAssetSettings> settings,
                    const RoadAgentViewDependencies& dependencies);

    RoadAgent& GetRoadAgent() const { return *_roadAgent; }

    void OnPointerClick(engine::PointerEvent& event) override;

protected:
    virtual void OnInitialized(const RoadAgentViewDependencies& dependencies) = 0;
    void OnUpdate() override;

private:
    void UpdateAgent();
    void Begin(const RoadAgentBehaviourState& state);
    void UpdateCollider();
    void OnAgentRemoved(RoadAgent& agent);

    engine::Ref<engine::BoxCollider> _collider;
    float _leastTouchSize = 0; // people are smaller than a finger

    std::shared_ptr<RoadAgent> _roadAgent;
    const Timing* _timing = nullptr;
    float _secondsLeftInState = 0;
};

} // namespace vtl

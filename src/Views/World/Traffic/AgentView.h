#pragma once

#include "Engine/Scene/Routine.h"
#include "Views/World/Grid/GridObjectView.h"
#include "Views/World/Renderers/RoadAgentRendererGroup.h"
#include "Views/World/Walkers/RoadAgentAssetSettings.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

// What walkers, vehicles and the sections of trains have in common: a picture for each heading, colours and effects of
// their own, and the way they fade when they are gone. See traffic/parts/agent.
class AgentView : public GridObjectBaseView {
public:
    static constexpr float RemoveAnimationTime = 2; // seconds

    FIELDS(GridObjectBaseView, _spriteRoot)

    const RoadAgentBehaviourState& GetState() const { return *_state; }
    bool IsBeingRemoved() const { return _isBeingRemoved; }

protected:
    void Initialize(std::string name, std::shared_ptr<const RoadAgentAssetSettings> settings);
    const RoadAgentAssetSettings& GetSettings() const { return *_settings; }
    RoadAgentRendererGroup& GetSpriteRoot() const { return *_spriteRoot; }

    void EnterState(const RoadAgentBehaviourState& state);
    bool ShowAt(GridPoint position, float angle); // whether that took another picture
    void Remove(bool withAnimation);              // the view destroys itself in the end

    void OnSortingOrderChanged(int sortingOrder) override;

private:
    void Paint();
    void PlaceEffects();
    engine::Routine FadeAway(bool withAnimation);

    engine::Ref<RoadAgentRendererGroup> _spriteRoot;

    std::shared_ptr<const RoadAgentAssetSettings> _settings;
    const RoadAgentBehaviourState* _state = nullptr;
    const DirectionalSprite* _directionalSprite = nullptr;
    std::optional<int> _sortingOrder;
    bool _isBeingRemoved = false;
};

} // namespace vtl

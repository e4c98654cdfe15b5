#pragma once

#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Traffic/RoadAgentView.h"

namespace vtl {

// Comes with a siren, and a balloon that accepts its situation.
class PoliceCarView : public RoadAgentView {
public:
    static constexpr float SirenVolume = 0.1f;

    FIELDS(RoadAgentView, _gridTileIconManager)

protected:
    void OnInitialized(const RoadAgentViewDependencies& dependencies) override;
    void OnDestroyed() override;

private:
    void OnCarRemoved(RoadAgent&) { _gridTileIconManager->RemoveIcon(GridTileIconType::CatchingCrooksBalloon); }

    engine::Ref<GridTileIconManager> _gridTileIconManager;
    bool _hasSiren = false;
};

// Its marker shows where it is, also behind a house.
class RobberView : public RoadAgentView {
public:
    FIELDS(RoadAgentView, _marker)

protected:
    void OnInitialized(const RoadAgentViewDependencies& dependencies) override;

private:
    void OnCaught();
    void OnRobberRemoved(RoadAgent&) { _marker->SetActive(false); }

    engine::Ref<engine::SceneObject> _marker;
};

} // namespace vtl

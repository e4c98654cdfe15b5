#pragma once

#include "Model/Features/CitySituations/BaseCitySituationEvent.h"
#include "Model/World/Traffic/RoadAgent.h"

#include <string_view>

namespace vtl {

// Is caught by a tap, and can be tapped while the rest of the island can't.
class Robber : public RoadAgent {
public:
    using RoadAgent::RoadAgent;

    engine::Event<> CaughtEvent;

    bool IsCaught() const { return _isCaught; }

    bool ShouldPlayRemoveAnimation() const override { return _isCaught; }
    std::string_view GetInteractionLayerName() const override { return "CatchingCrooks"; }
    bool IsClickable() const override { return !_isCaught; }
    void OnClicked() override;

protected:
    bool LeavesAtDeadEnds() const override { return false; } // nobody could catch him then
    void OnRemoved() override {}

private:
    bool _isCaught = false;
};

// Asks the player for help. A tap accepts its situation.
class PoliceCar : public RoadAgent {
public:
    PoliceCar(const WalkerProperties& properties, const Timing& timing, const PathsGrid& pathsGrid,
              BaseCitySituationEvent& situation)
        : RoadAgent(properties, timing, pathsGrid),
          _situation(&situation) {}

    bool IsClickable() const override { return true; }
    void OnClicked() override;

protected:
    void OnRemoved() override {}

private:
    engine::Ref<BaseCitySituationEvent> _situation;
};

} // namespace vtl

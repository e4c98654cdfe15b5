#pragma once

#include "Foundation/SceneObjects/SingletonBehaviour.h"
#include "Model/Core/Time/Timing.h"

namespace vtl {

// Brings the game's clocks to the components of a scene. Without a game, or before it is initialized, frames take the
// time that the engine says.
class TimingView : public SingletonBehaviour<TimingView> {
public:
    void Initialize(const Timing& timing) { _timing = &timing; }

    float GetDeltaTime(DeltaTimeType type) const {
        return _timing ? _timing->GetDeltaTime(type) : engine::Application::Get().GetTime().scaledDelta;
    }

private:
    engine::Ref<const Timing> _timing;
};

} // namespace vtl

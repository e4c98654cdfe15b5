#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Time/Timing.h"

namespace vtl {

// A component that follows one of the game's clocks while it plays, and costs nothing a frame while it doesn't.
class PlayingBehaviour : public engine::Component {
public:
    FIELDS(engine::Component, _deltaTimeType)

    bool IsPlaying() const { return _isPlaying; }

protected:
    void SetPlaying(bool isPlaying);
    // Once a frame while it plays and is active and enabled; in seconds.
    virtual void Advance(float deltaTime) = 0;
    void OnEnabled() override { SetPlaying(_isPlaying); }

    // How far real time is into the interval: the same for all who keep in step on it.
    static float GetPhase(float interval, float offset = 0);

private:
    class Driver;

    DeltaTimeType _deltaTimeType = DeltaTimeType::Unscaled;
    bool _isPlaying = false;
    bool _isDriven = false;
};

} // namespace vtl

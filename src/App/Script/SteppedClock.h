#pragma once

#include "Engine/Platform/Clock.h"

namespace vtl {

// A clock that shows a moment which its owner moves. The device was switched on long ago and stays on.
class SteppedClock : public engine::IClock {
public:
    explicit SteppedClock(const engine::DateTime& now) : _now(now), _start(now) {}

    engine::DateTime GetUtcNow() const override { return _now; }
    double GetSecondsSinceStart() const override { return (_now - _start).GetTotalSeconds(); }
    double GetSecondsSinceBoot() const override { return (_now - engine::DateTime(2000, 1, 1)).GetTotalSeconds(); }
    std::string GetBootId() const override { return "stepped"; }

private:
    const engine::DateTime& _now;
    engine::DateTime _start;
};

} // namespace vtl

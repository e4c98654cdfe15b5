#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Scene/WaitInstruction.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/Time/Timing.h"

// What routines wait for on the game's clocks; times in seconds. Engine/Scene/Waits.h and
// Foundation/Routines/RoutineWaits.h have the others.
namespace vtl {

class WaitForTimingSeconds : public engine::WaitInstruction {
public:
    WaitForTimingSeconds(const Timing& timing, double timeToWait, DeltaTimeType type);
    bool KeepWaiting() override;

private:
    const Timing& _timing;
    double _endTime;
    DeltaTimeType _type;
};

class WaitForGameTimeSeconds : public WaitForTimingSeconds {
public:
    WaitForGameTimeSeconds(const Timing& timing, double timeToWait)
        : WaitForTimingSeconds(timing, timeToWait, DeltaTimeType::Game) {}
};

class WaitForAnimationTimeSeconds : public WaitForTimingSeconds {
public:
    WaitForAnimationTimeSeconds(const Timing& timing, double timeToWait)
        : WaitForTimingSeconds(timing, timeToWait, DeltaTimeType::Animation) {}
};

// On the trusted clock: an answer of the server can make it shorter.
class WaitForUnscaledTimeSeconds : public engine::WaitInstruction {
public:
    explicit WaitForUnscaledTimeSeconds(double timeToWait);
    bool KeepWaiting() override;

private:
    Moment _end;
};

class WaitUntilUTCDateTime : public engine::WaitInstruction {
public:
    explicit WaitUntilUTCDateTime(Moment endDateTime);
    bool KeepWaiting() override;

private:
    Moment _endDateTime;
};

class WaitUntilLocalDateTime : public engine::WaitInstruction {
public:
    explicit WaitUntilLocalDateTime(engine::DateTime endDateTime);
    bool KeepWaiting() override;

private:
    engine::DateTime _endDateTime;
};

} // namespace vtl

#pragma once

#include "Engine/Scene/WaitInstruction.h"

#include <functional>
#include <utility>

// What routines wait for: `co_yield Seconds(2);`
namespace engine {

class NextFrame : public WaitInstruction {
public:
    NextFrame();
    bool KeepWaiting() override;

private:
    int _frame;
};

// Goes on after this frame was drawn.
class EndOfFrame : public WaitInstruction {
public:
    EndOfFrame();
    bool KeepWaiting() override;
    bool WaitsForEndOfFrame() const override { return true; }

private:
    int _frame;
};

// Time as the application scales it; stands still while the application is paused. Takes at least one frame, so that
// a delay of nothing can't hold up the frame for ever.
class Seconds : public WaitInstruction {
public:
    explicit Seconds(double seconds);
    bool KeepWaiting() override;

private:
    double _end;
    NextFrame _nextFrame;
};

// Time on the wall; takes at least one frame too.
class RealSeconds : public WaitInstruction {
public:
    explicit RealSeconds(double seconds);
    bool KeepWaiting() override;

private:
    double _end;
    NextFrame _nextFrame;
};

class WaitWhile : public WaitInstruction {
public:
    explicit WaitWhile(std::function<bool()> condition) : _condition(std::move(condition)) {}
    bool KeepWaiting() override { return _condition(); }

private:
    std::function<bool()> _condition;
};

class WaitUntil : public WaitInstruction {
public:
    explicit WaitUntil(std::function<bool()> condition) : _condition(std::move(condition)) {}
    bool KeepWaiting() override { return !_condition(); }

private:
    std::function<bool()> _condition;
};

} // namespace engine

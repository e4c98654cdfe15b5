/*
 * Each wait notes a frame or an end time when it is made and compares it with the application's
 * current one when asked.
 */
#include "Engine/Scene/Waits.h"

#include "Engine/Scene/Application.h"

namespace engine {
namespace {

const FrameTime& Time() {
    return Application::Get().GetTime();
}
double RealTime() {
    return Application::Get().GetClock().GetSecondsSinceStart();
}
bool IsFrameDrawn() {
    return Application::Get().GetPhase() == FramePhase::EndOfFrame;
}

} // namespace

NextFrame::NextFrame() : _frame(Time().frame) {}
bool NextFrame::KeepWaiting() {
    return Time().frame == _frame;
}

// Made after frame 7 was drawn, it waits for the end of frame 8; made earlier in frame 7, for the
// end of that one.
EndOfFrame::EndOfFrame() : _frame(Time().frame + (IsFrameDrawn() ? 1 : 0)) {}
bool EndOfFrame::KeepWaiting() {
    return !IsFrameDrawn() || Time().frame < _frame;
}

Seconds::Seconds(double seconds) : _end(Time().scaled + seconds) {}
bool Seconds::KeepWaiting() {
    return Time().scaled < _end || _nextFrame.KeepWaiting();
}

RealSeconds::RealSeconds(double seconds) : _end(RealTime() + seconds) {}
bool RealSeconds::KeepWaiting() {
    return RealTime() < _end || _nextFrame.KeepWaiting();
}

} // namespace engine

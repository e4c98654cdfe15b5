/*
 * Waits by frame number: made in frame 100 for 3 frames, a wait is over from frame 103 on.
 */
#include "Foundation/Routines/RoutineWaits.h"

#include "Engine/Scene/Application.h"

namespace vtl {
namespace {

int GetFrame() {
    return engine::Application::Get().GetTime().frame;
}

} // namespace

WaitForFrames::WaitForFrames(int frames) : _frame(GetFrame() + frames) {}
bool WaitForFrames::KeepWaiting() {
    return GetFrame() < _frame;
}

} // namespace vtl

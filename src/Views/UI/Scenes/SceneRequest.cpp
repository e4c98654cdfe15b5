/*
 * Runs the work of a scene switch and records how far it is, for others to ask.
 */
#include "Views/UI/Scenes/SceneRequest.h"

#include "Engine/Base/Log.h"

#include <algorithm>

namespace vtl {

engine::Routine SceneRequest::LoadRoutine() {
    try {
        co_yield LoadDuringSceneSwitch();
    } catch (...) {
        engine::Log::CurrentException("SceneRequest");
    }
    // Also reached after a failure, so a caller that polls HasCompleted isn't left waiting.
    _hasCompleted = true;
    _progress = 1;
}

void SceneRequest::UpdateProgress(int completedProcesses, int totalProcesses) {
    _progress = std::clamp(float(completedProcesses) / float(totalProcesses), 0.0f, 1.0f);
}

} // namespace vtl

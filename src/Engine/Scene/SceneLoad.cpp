/*
 * Opens a scene in steps at the ends of frames: the first builds it asleep, and a later one wakes
 * it once that is allowed. Progress goes from 0 to BuiltProgress to 1. A failed build jumps
 * straight to 1 and leaves no scene.
 */
#include "Engine/Scene/SceneLoad.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateBuilder.h"
#include "Engine/Scene/TemplateLibrary.h"

#include <utility>

namespace engine {

SceneLoad::SceneLoad(std::string name) : _name(std::move(name)) {
    Application::Get().GetPhaseEvent(FramePhase::EndOfFrame).Subscribe(this, &SceneLoad::Step);
}

SceneLoad::~SceneLoad() {
    if (_scene && !IsDone()) {
        _scene->Destroy();
    }
}

// Building and waking up are the long parts; each has a frame of its own.
void SceneLoad::Step() {
    if (_progress == 0) {
        try {
            _scene = &Application::Get().GetService<TemplateLibrary>().LoadSleepingScene(_name);
            _progress = BuiltProgress;
        } catch (const std::exception& error) {
            Log::Error("Failed to load the scene '{}': {}", _name, Describe(error));
            _progress = 1;
        }
    } else if (_mayWakeUp && !IsDone()) {
        // Set before waking, so that hooks which run in WakeUp already see the load as done.
        _progress = 1;
        if (_scene) {
            TemplateBuilder::WakeUp(*_scene);
        }
    }
}

} // namespace engine

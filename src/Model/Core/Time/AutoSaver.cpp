/*
 * Runs an endless routine that waits, saves and waits again, from construction or a return until a
 * pause or quit.
 */
#include "Model/Core/Time/AutoSaver.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Storage/StorageController.h"

#include <utility>

namespace vtl {

AutoSaver::AutoSaver(StorageController& storageController, RoutineRunner& routineRunner)
    : _storageController(storageController),
      _routineRunner(routineRunner) {
    Start();
}

void AutoSaver::ApplicationPaused(bool paused) {
    if (paused) {
        Stop();
    } else {
        Start();
    }
}

void AutoSaver::Start() {
    // Two starts in a row would otherwise leave two loops saving side by side.
    Stop();
    _routine = SaveRegularly();
    _routineRunner.StartRoutine(_routine);
}

void AutoSaver::Stop() {
    if (_routine) {
        _routineRunner.StopRoutine(std::exchange(_routine, {}));
    }
}

engine::Routine AutoSaver::SaveRegularly() {
    for (;;) {
        // The wait comes first, so a return from a pause doesn't save at once but begins a full 60
        // seconds.
        co_yield engine::RealSeconds(SecondsBetweenSaves);
        // A save that fails is no reason not to try the next one.
        engine::Guard("AutoSaver", [this] { _storageController.Save(SaveContext::AutoSave); });
    }
}

} // namespace vtl

#include "Model/Time/AutoSaver.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Storage/StorageController.h"

namespace vtl {
namespace {

constexpr double SecondsBetweenSaves = 60;

} // namespace

AutoSaver::AutoSaver(StorageController& storageController, RoutineRunner& routineRunner)
    : _storageController(storageController),
      _autoSaveRoutine(routineRunner, [this] { return SaveEveryMinute(); }) {
    _autoSaveRoutine.StartRoutine(true);
}

void AutoSaver::ApplicationPaused(bool paused) {
    if (paused) {
        _autoSaveRoutine.StopRoutine();
    } else {
        _autoSaveRoutine.StartRoutine(true);
    }
}

void AutoSaver::ApplicationQuit() {
    _autoSaveRoutine.StopRoutine();
}

// A save that fails, because somebody could not write down his part, must not be the last one.
engine::Routine AutoSaver::SaveEveryMinute() {
    while (true) {
        co_yield engine::RealSeconds(SecondsBetweenSaves);
        engine::Guard("AutoSaver", [this] { _storageController.Save(SaveContext::AutoSave); });
    }
}

} // namespace vtl

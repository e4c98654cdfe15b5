/*
 * Saves a storage controller's file at a fixed interval, and at once when the application pauses
 * or quits. The constructor subscribes to both events and starts the repetition.
 */
#include "Storage/SaveGame/AutoSaver.h"

#include "Engine/Base/Log.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"

namespace vtl::SaveGame {

using engine::Callback;

AutoSaver::AutoSaver(IStorageController& storageController, const std::string& name, float saveInterval)
    : _storageController(storageController),
      _routineRunner(name),
      _saveInterval(saveInterval) {
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &AutoSaver::OnPaused);
    ApplicationLifecycleEvents::ApplicationQuitEvent().Subscribe(this, &AutoSaver::OnQuit);
    Start();
}

void AutoSaver::Start() {
    _routineRunner.InvokeRepeating(Callback(this, &AutoSaver::Save), _saveInterval, _saveInterval, true);
}

void AutoSaver::Save() {
    // Serialize must run first, since it fills the root that the file's Save then writes.
    engine::Guard("AutoSaver", [this] { _storageController.Serialize().Save(); });
}

void AutoSaver::OnPaused(bool paused) {
    // Cancelled in both cases, so that resuming never leaves two repetitions running.
    _routineRunner.CancelInvoke(Callback(this, &AutoSaver::Save));
    if (paused) {
        Save();
    } else {
        Start();
    }
}

void AutoSaver::OnQuit() {
    _routineRunner.CancelInvoke(Callback(this, &AutoSaver::Save));
    Save();
}

} // namespace vtl::SaveGame

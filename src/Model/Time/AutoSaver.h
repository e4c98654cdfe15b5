#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Routines/RestartableRoutine.h"

namespace vtl {

class StorageController;

// Saves the game once a minute while the player sees it. Whoever owns it tells of the application's pauses and its end.
class AutoSaver : public engine::Subscriber {
public:
    AutoSaver(StorageController& storageController, RoutineRunner& routineRunner);

    void ApplicationPaused(bool paused); // afterwards a full minute passes
    void ApplicationQuit();

private:
    engine::Routine SaveEveryMinute();

    StorageController& _storageController;
    RestartableRoutine _autoSaveRoutine;
};

} // namespace vtl

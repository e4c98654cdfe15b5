#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"

namespace vtl {

class RoutineRunner;
class StorageController;

// Saves the game once a minute as long as it is on the screen.
class AutoSaver : public engine::Subscriber {
public:
    static constexpr double SecondsBetweenSaves = 60; // of real time

    AutoSaver(StorageController& storageController, RoutineRunner& routineRunner);

    void ApplicationPaused(bool paused);
    void ApplicationQuit() { Stop(); }

private:
    void Start();
    void Stop();
    engine::Routine SaveRegularly();

    StorageController& _storageController;
    RoutineRunner& _routineRunner;
    engine::Routine _routine; // none while stopped
};

} // namespace vtl

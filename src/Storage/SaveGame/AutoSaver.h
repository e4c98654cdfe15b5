#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Storage/SaveGame/SaveFile.h"

#include <string>

namespace vtl::SaveGame {

class IStorageController {
public:
    virtual ~IStorageController() = default;
    // Writes the current state into the file's root and returns the file.
    virtual SaveFile& Serialize() = 0;
};

// Saves one file again and again, and whenever the application pauses or ends.
class AutoSaver : public engine::Subscriber {
public:
    // The first save comes one interval (in seconds of real time) after the start and after every pause.
    AutoSaver(IStorageController& storageController, const std::string& name, float saveInterval);

    void Release() {
        EndLife();
        _routineRunner.Release();
    }

private:
    void Start();
    void Save();
    void OnPaused(bool paused);
    void OnQuit();

    IStorageController& _storageController;
    RoutineRunner _routineRunner;
    float _saveInterval;
};

} // namespace vtl::SaveGame

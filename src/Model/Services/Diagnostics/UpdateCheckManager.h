#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"

#include <cstdint>
#include <string>

namespace vtl {

class CriticalProcesses;
class PopupManager;
class RoutineRunner;

struct AppUpdateInfo {
    std::string error; // empty if the store has answered
    bool isUpdateAvailable = false;
    std::int32_t availableVersionCode = -1;
};

// The store's way to update a running game. A service of the application; it answers on the main thread.
class IAppUpdateManager {
public:
    virtual ~IAppUpdateManager() = default;

    virtual void GetAppUpdateInfo(engine::Callback<const AppUpdateInfo&> onInfo) = 0;
    // Asks the player and downloads while the game goes on. Tells whether the update is on the device.
    virtual void StartUpdate(engine::Callback<bool> onDone) = 0;
    // Installs it and ends the game, so only a failure comes back.
    virtual void CompleteUpdate(engine::Callback<const std::string&> onError) = 0;
};

// Asks the store for a newer game at every start, and installs it at a quiet moment. Each version is offered once.
class UpdateCheckManager : public IStorable, public engine::Subscriber {
public:
    static constexpr int DaysBetweenUpdateChecks = 7; // after a failed installation

    UpdateCheckManager(StorageDictionary storage, RoutineRunner& runner, const CriticalProcesses& criticalProcesses,
                       const PopupManager& popups);
    StorageDictionary Serialize() override;
    void Release() { _store = nullptr; }

    bool CanShowInstallRequest() const;

private:
    void PerformUpdateCheck();
    void OnLatestVersionReceived(const AppUpdateInfo& info);
    void OnDownloadEnded(bool isDownloaded);
    engine::Routine InstallRequestRoutine();
    void OnInstallError(const std::string& error);
    void OnInstallFailed();

    StorageDictionary _storage;
    RoutineRunner& _routineRunner;
    const CriticalProcesses& _criticalProcesses;
    const PopupManager& _popupManager;
    IAppUpdateManager* _store; // null on a device without one
    Moment _lastUpdateRequestDateTime;
    std::int32_t _lastVersionCodeReceived;
};

} // namespace vtl

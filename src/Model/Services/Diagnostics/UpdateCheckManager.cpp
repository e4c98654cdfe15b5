/*
 * Takes an update from the question to the store through the download to the installation, each
 * step started by the callback of the one before. The constructor asks at once; a finished
 * download starts a routine that waits for a quiet moment. A failed download or installation ends
 * in OnInstallFailed, which may begin the chain again. The time of the last answer and the highest
 * version offered are kept in the storage.
 */
#include "Model/Services/Diagnostics/UpdateCheckManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/CriticalProcesses.h"

namespace vtl {

UpdateCheckManager::UpdateCheckManager(StorageDictionary storage, RoutineRunner& runner,
                                       const CriticalProcesses& criticalProcesses, const PopupManager& popups)
    : _storage(std::move(storage)),
      _routineRunner(runner),
      _criticalProcesses(criticalProcesses),
      _popupManager(popups),
      _store(engine::Application::Get().FindService<IAppUpdateManager>()),
      _lastUpdateRequestDateTime(_storage, "LastUpdateCheck"),
      _lastVersionCodeReceived(_storage.Get("LastVersionCode", -1)) {
    PerformUpdateCheck();
}

StorageDictionary UpdateCheckManager::Serialize() {
    _lastUpdateRequestDateTime.Write(_storage, "LastUpdateCheck");
    _storage.Set("LastVersionCode", _lastVersionCodeReceived);
    return _storage;
}

bool UpdateCheckManager::CanShowInstallRequest() const {
    return !_criticalProcesses.HasCriticalProcess() && !_popupManager.IsShowingPopup();
}

// Each step begins when the one before has ended, so the store is never asked two things at once.
void UpdateCheckManager::PerformUpdateCheck() {
    if (_store) {
        _store->GetAppUpdateInfo({this, &UpdateCheckManager::OnLatestVersionReceived});
    }
}

void UpdateCheckManager::OnLatestVersionReceived(const AppUpdateInfo& info) {
    // Set for a failed answer too, as OnInstallFailed counts its days from here.
    _lastUpdateRequestDateTime = AntiCheatDateTime::GetUtcNow();
    if (!info.error.empty()) {
        engine::Log::Info("App Update Check Failed: {}", info.error);
    } else if (_store && info.isUpdateAvailable && info.availableVersionCode > _lastVersionCodeReceived) {
        // Noted before the download starts, so a version the player declines isn't offered again:
        // with 120 stored, 120 is passed over and 121 goes through. The initial -1 lets the first
        // version pass.
        _lastVersionCodeReceived = info.availableVersionCode;
        _store->StartUpdate({this, &UpdateCheckManager::OnDownloadEnded});
    }
}

void UpdateCheckManager::OnDownloadEnded(bool isDownloaded) {
    if (!isDownloaded) {
        OnInstallFailed();
    } else if (_store) {
        _routineRunner.StartRoutine(InstallRequestRoutine());
    }
}

engine::Routine UpdateCheckManager::InstallRequestRoutine() {
    // Tested before the first wait, so a quiet moment is used at once; otherwise it is tested
    // again each second.
    while (!CanShowInstallRequest()) {
        co_yield engine::RealSeconds(1);
    }
    _store->CompleteUpdate({this, &UpdateCheckManager::OnInstallError});
}

void UpdateCheckManager::OnInstallError(const std::string& error) {
    engine::Log::Error("Flexible Android Update Failed: {}", error);
    OnInstallFailed();
}

void UpdateCheckManager::OnInstallFailed() {
    // Counts from the store's last answer, not from the failure: after an answer on the 1st, a
    // failure on the 5th does nothing, while one on the 8th, at the same hour or later, asks
    // again.
    if (AntiCheatDateTime::GetUtcNow() >= _lastUpdateRequestDateTime.Get().AddDays(DaysBetweenUpdateChecks)) {
        PerformUpdateCheck();
    }
}

} // namespace vtl

/*
 * Declares the app store's delivery service, the reports it gives, and the loader that fetches one
 * pack with them. The loader asks through callbacks and keeps the latest result in its fields, so
 * its getters answer at once; only the progress of a running download is read from the service.
 */
#pragma once

#include "Engine/Scene/Routine.h"
#include "Model/Services/Downloads/AssetPackLoader.h"

#include <set>

namespace vtl {

class RoutineRunner;

// What the service says of a pack. The rest of the game sees the coarser AssetPackState, into
// which the loader translates it.
ENUM(AssetPackStatus, Unknown, Pending, Downloading, Transferring, Completed, Failed, Canceled, WaitingForWifi,
     NotInstalled)
ENUM(AssetPackError, NoError = 0, AppUnavailable = -1, PackUnavailable = -2, InvalidRequest = -3, DownloadNotFound = -4,
     ApiNotAvailable = -5, NetworkError = -6, AccessDenied = -7, InsufficientStorage = -10, PlayStoreNotFound = -11,
     NetworkUnrestricted = -12, AppNotOwned = -13, InternalError = -100)

struct AssetPackReport {
    AssetPackStatus status = AssetPackStatus::Unknown;
    AssetPackError error = AssetPackError::NoError;
    std::uint64_t size = 0;
};

// The app store's delivery of packs. A service of the application, which calls back on the main thread; without one
// all packs were installed with the game.
class IAssetDelivery {
public:
    virtual ~IAssetDelivery() = default;
    virtual void QueryState(const std::string& pack, engine::Callback<AssetPackReport> callback) = 0;
    // A false carries no reason, so the loader follows it with QueryState.
    virtual void Download(const std::string& pack, engine::Callback<bool> onDone) = 0; // whether it is there now
    virtual float GetProgress(const std::string& pack) const = 0;
    virtual void RequestMobileData(engine::Callback<bool> onAnswer) = 0;
};

// Fetches one pack from the app store.
class PADAssetPackLoader final : public IAssetPackLoader {
public:
    PADAssetPackLoader(std::string name, IAssetDelivery& delivery, RoutineRunner& runner);

    AssetPackState GetState() const override { return _state; }
    std::uint64_t GetAssetPackFileSize() const override { return _fileSize; }
    float GetDownloadPercentage() const override;
    std::string GetStateMessage() const override { return _stateMessage; }
    void StartDownloadRoutine(bool forceRetryIfError) override;

private:
    void OnFirstReport(AssetPackReport report);
    engine::Routine Download(bool mayAskPlayer);
    void Apply(AssetPackReport report);
    void SetState(AssetPackState state);

    // Held by reference, like the runner, so both must outlive the loader.
    IAssetDelivery& _delivery;
    RoutineRunner& _runner;
    // Stays Unknown until the first report is applied or a download starts.
    AssetPackState _state = AssetPackState::Unknown;
    // In bytes, and 0 until a report has brought the size.
    std::uint64_t _fileSize = 0;
    std::string _stateMessage;
    std::set<std::string> _loggedMessages;
    // Kept to tell whether a download is running. It must count as over while nothing has been
    // started, or StartDownloadRoutine would never begin.
    engine::Routine _downloadRoutine;
};

} // namespace vtl

/*
 * Fetches a pack through the delivery service and turns its reports into the loader's state. The
 * constructor asks how the pack stands, and StartDownloadRoutine runs Download, which after a
 * failure asks again to learn the reason. Results go through Apply, which keeps size and message,
 * and then through SetState, which tells the listeners.
 */
#include "Model/Services/Downloads/PADAssetPackLoader.h"

#include "Engine/Base/Log.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Routines/RoutineWaits.h"

#include <utility>

namespace vtl {
namespace {

AssetPackState ToPackState(AssetPackStatus status) {
    using enum AssetPackStatus;
    if (status == Completed) {
        return AssetPackState::Available;
    }
    // The statuses left over, such as Downloading or WaitingForWifi, become Idle and not Pending,
    // since Pending is set only by this loader's own Download.
    const bool hasFailed = status == Unknown || status == Failed || status == Canceled || status == NotInstalled;
    return hasFailed ? AssetPackState::Error : AssetPackState::Idle;
}

// What happens to every player now and then.
bool IsOrdinary(const AssetPackReport& report) {
    using enum AssetPackError;
    // Apply logs these as warnings and the rest as errors. NoError is among them, so a pack that
    // merely waits for Wi-Fi isn't logged as an error.
    constexpr AssetPackError Errors[] = {NoError, NetworkError, InsufficientStorage, PlayStoreNotFound, AppNotOwned};
    return report.status == AssetPackStatus::NotInstalled || QuorLinq::Contains(Errors, report.error);
}

} // namespace

PADAssetPackLoader::PADAssetPackLoader(std::string name, IAssetDelivery& delivery, RoutineRunner& runner)
    : IAssetPackLoader(std::move(name)),
      _delivery(delivery),
      _runner(runner) {
    delivery.QueryState(GetAssetPackName(), {this, &PADAssetPackLoader::OnFirstReport});
}

void PADAssetPackLoader::OnFirstReport(AssetPackReport report) {
    if (_downloadRoutine.IsOver()) {
        Apply(report);
    } else { // which will tell how it ends
        // Applying the whole report would replace Pending while the download still runs. The size
        // is taken because Download hands it on when it succeeds.
        _fileSize = report.size;
    }
}

float PADAssetPackLoader::GetDownloadPercentage() const {
    if (_state == AssetPackState::Pending) {
        return _delivery.GetProgress(GetAssetPackName());
    }
    return _state == AssetPackState::Available ? 1 : 0;
}

void PADAssetPackLoader::StartDownloadRoutine(bool forceRetryIfError) {
    // A second call during a download does nothing, and after an error only a forced call tries
    // again. Unknown and Idle may both start.
    if (_state != AssetPackState::Available && _downloadRoutine.IsOver() &&
        (_state != AssetPackState::Error || forceRetryIfError)) {
        _downloadRoutine = Download(true);
        _runner.StartRoutine(_downloadRoutine);
    }
}

engine::Routine PADAssetPackLoader::Download(bool mayAskPlayer) {
    SetState(AssetPackState::Pending);
    WaitUntilCallbackValue<bool> download([this](auto onDone) { _delivery.Download(GetAssetPackName(), onDone); });
    co_yield download;
    if (download.Value) {
        // Success comes as a bare bool, so the known size is passed along; otherwise Apply would
        // set it to 0.
        Apply({.status = AssetPackStatus::Completed, .size = _fileSize});
        co_return;
    }
    WaitUntilCallbackValue<AssetPackReport> report(
        [this](auto onDone) { _delivery.QueryState(GetAssetPackName(), onDone); });
    co_yield report;
    if (mayAskPlayer && CanRequestUserActions() && report.Value.status == AssetPackStatus::WaitingForWifi) {
        WaitUntilCallbackValue<bool> isAllowed([this](auto onAnswer) { _delivery.RequestMobileData(onAnswer); });
        co_yield isAllowed;
        if (isAllowed.Value) {
            // With false the player is asked at most once for each start: if the pack still waits
            // for Wi-Fi, the inner routine ends as Idle. It applies its own result, so this one
            // must return before applying the older report.
            co_yield Download(false);
            co_return;
        }
    }
    Apply(report.Value);
}

void PADAssetPackLoader::Apply(AssetPackReport report) {
    if (_state == AssetPackState::Available) {
        return; // the first question may be answered last
    }
    _fileSize = report.size;
    _stateMessage.clear();
    if (report.status != AssetPackStatus::Completed) {
        _stateMessage = fmt::format("PAD Error State: {} ({})\nPAD Error: {} ({})", engine::ToText(report.status),
                                    int(report.status), engine::ToText(report.error), int(report.error));
        // The insertion succeeds only for a new text, so three failures with the same status and
        // error leave one line in the log.
        if (_loggedMessages.insert(_stateMessage).second) {
            engine::Log::Write(IsOrdinary(report) ? engine::LogType::Warning : engine::LogType::Error,
                               fmt::format("[PADAssetPackLoader] Failed to load Asset Pack '{}':\n{}",
                                           GetAssetPackName(), _stateMessage));
        }
    }
    // Comes last, so that listeners already find the new size and message.
    SetState(ToPackState(report.status));
}

void PADAssetPackLoader::SetState(AssetPackState state) {
    if (std::exchange(_state, state) != state) {
        StateChangedEvent.Raise(*this);
    }
}

} // namespace vtl

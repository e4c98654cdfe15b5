/*
 * Runs at most one routine at a time: either a wait for the earliest date or a download. Every
 * change to the queue leads to TryStartNext, which leaves a running download alone but replaces a
 * wait, since an earlier date may have come in. A download refreshes the manifest, fetches the
 * file, saves it and reports the CRC; then the next one starts.
 */
#include "Model/Services/Downloads/RequestableAssetsDownloadQueue.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Downloads/RequestableAssetsCache.h"
#include "Model/Services/Downloads/RequestableAssetsManifestHandler.h"

#include <algorithm>
#include <utility>

namespace vtl {

RequestableAssetsDownloadQueue::RequestableAssetsDownloadQueue(RoutineRunner& runner,
                                                               RequestableAssetsManifestHandler& manifest,
                                                               RequestableAssetsCache& cache)
    : _runner(runner),
      _manifest(manifest),
      _cache(cache) {}

void RequestableAssetsDownloadQueue::RequestDownload(AssetBundleDownloadRequest request) {
    _queued.push_back(std::move(request));
    TryStartNextDownload();
}

void RequestableAssetsDownloadQueue::UpdateDownloadDate(const std::string& key, engine::DateTime date) {
    // A download under way has already left _queued, so its date no longer matters.
    for (auto& request : _queued) {
        if (request.key == key) {
            request.downloadDate = date;
        }
    }
    TryStartNextDownload();
}

void RequestableAssetsDownloadQueue::RemoveDownloadRequest(const std::string& key) {
    const bool wasQueued = std::erase_if(_queued, [&](const auto& request) { return request.key == key; }) > 0;
    const bool wasActive = _activeKey == key;
    if (wasActive) {
        // The key is cleared first, or TryStartNext below would take the queue for busy. Stopping
        // the routine also means that onSuccess isn't called.
        _activeKey.reset();
        Replace({});
    }
    if (wasQueued || wasActive) {
        TryStartNextDownload();
    }
}

void RequestableAssetsDownloadQueue::TryStartNext(double delay) {
    if (_activeKey || _queued.empty() || !_cache.IsAvailable() || !_manifest.HasPulledManifest() ||
        !_runner.IsAvailable()) {
        return;
    }
    const auto next = std::ranges::min_element(_queued, {}, &AssetBundleDownloadRequest::downloadDate);
    // A date equal to the present still waits, and WaitForDate ends only when the time is past it.
    // So the check after the wait doesn't lead straight into another wait.
    if (next->downloadDate >= AntiCheatDateTime::GetUtcNow()) {
        Replace(WaitForDate(next->downloadDate));
        return;
    }
    auto request = std::move(*next);
    _queued.erase(next);
    // Set before the routine starts, so that a call made from within it finds the queue busy.
    _activeKey = request.key;
    Replace(Run(std::move(request), delay));
}

void RequestableAssetsDownloadQueue::Replace(engine::Routine routine) {
    if (const auto old = std::exchange(_routine, routine); !old.IsOver() && _runner.IsAvailable()) {
        _runner.StopRoutine(old);
    }
    if (routine) {
        _runner.StartRoutine(routine);
    }
}

engine::Routine RequestableAssetsDownloadQueue::WaitForDate(engine::DateTime date) {
    co_yield engine::WaitUntil([date] { return AntiCheatDateTime::GetUtcNow() > date; });
    // The routine lets go of itself first; otherwise Replace, called from TryStartNext, would stop
    // the routine that is running. Run does the same.
    _routine = {};
    TryStartNextDownload();
}

engine::Routine RequestableAssetsDownloadQueue::Run(AssetBundleDownloadRequest request, double delay) {
    co_yield engine::Seconds(delay); // at least a frame: holders are never called back while they ask
    bool hasFailed = false;
    try {
        co_yield Download(request.key);
    } catch (const engine::Error& error) {
        LogDownloadWarning(fmt::format("Error downloading asset '{}: {}", request.key, error.what()));
        // Only noted here, because C++ allows no co_yield in a handler and the rest is shared with
        // success.
        hasFailed = true;
    }
    _routine = {};
    _activeKey.reset();
    // Starting from 5, failures in a row give delays of 10, 20 and 40 seconds; a success goes back
    // to 5. The failed request isn't queued again here, so the delay holds back the next one.
    _delay = hasFailed ? _delay * 2 : DefaultRetryDelay;
    if (!hasFailed) {
        engine::Guard("RequestableAssets", [&] { request.onSuccess(_manifest.GetCachedCRC(request.key)); });
    }
    TryStartNext(hasFailed ? _delay : 0);
}

engine::Routine RequestableAssetsDownloadQueue::Download(std::string key) {
    if (!RequestableAssetsCache::IsValidKey(key)) {
        throw engine::Error("The key is no file name.");
    }
    try {
        // The manifest is refreshed before each file, so the CRC passed to onSuccess comes from
        // the server's current list.
        co_yield _manifest.UpdateManifest();
    } catch (const engine::Error& error) {
        LogDownloadWarning(error.what());
        throw engine::Error("Failed to get CRC");
    }
    engine::WebRequest request({.url = RequestableAssetsUrl::GetAssetUrl(key)});
    co_yield request;
    if (IsError(request)) {
        throw engine::Error(request.GetError());
    }
    _cache.SaveToDisk(key, request.GetText());
}

} // namespace vtl

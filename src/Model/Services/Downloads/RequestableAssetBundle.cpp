/*
 * Keeps a shared bundle downloaded and loaded for as long as its requests need it. Each request
 * brings a span of dates; UpdateTiming merges them and Load then decides whether to stop, download
 * or load. A finished download comes back through OnDownloaded to Load, which starts the routine
 * that waits for the date, loads the file and unloads it after expiry. Holders hear of both
 * through AssetChangedEvent.
 */
#include "Model/Services/Downloads/RequestableAssetBundle.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/AssetBundle.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Downloads/RequestableAssetsCache.h"
#include "Model/Services/Downloads/RequestableAssetsDownloadQueue.h"

#include <algorithm>

namespace vtl {
namespace {

using engine::DateTime;

constexpr engine::TimeSpan DownloadAhead(3 * engine::TimeSpan::TicksPerDay);
// Counted until a file has loaded or StopLoading sets the count back.
constexpr int MaxDownloadAttemptsPerSession = 3;

} // namespace

RequestableAssetBundle::RequestableAssetBundle(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _key(_storage.Get("Key", "unknown")),
      _downloadFrom(_storage.GetDateTime("DownloadFromDate", DateTime(DateTime::MaxTicks))),
      _loadFrom(_storage.GetDateTime("LoadFromDate", {})),
      _availableTo(_storage.GetDateTime("AvailableToDate", {})),
      _loadRoutine(dependencies.runner, [this] { return LoadWhileNeeded(); }) {
    // The entry exists only if a file was downloaded, so a missing one leaves the CRC empty and
    // Load asks for a download.
    if (const auto downloaded = _storage.TryGetStorageDict("DownloadAssetBundle")) {
        _downloadedCRC = downloaded->Get("CRC", std::uint32_t(0));
    }
}

RequestableAssetBundle::~RequestableAssetBundle() = default;

StorageDictionary RequestableAssetBundle::Serialize() {
    _storage.Set("Key", _key);
    _storage.SetDateTime("DownloadFromDate", _downloadFrom);
    _storage.SetDateTime("LoadFromDate", _loadFrom);
    _storage.SetDateTime("AvailableToDate", _availableTo);
    // Removed first, so that a file deleted since the last save leaves no entry behind.
    _storage.Remove("DownloadAssetBundle");
    if (_downloadedCRC) {
        auto downloaded = _storage.GetStorageDict("DownloadAssetBundle");
        downloaded.Set("Name", _key);
        downloaded.Set("CRC", *_downloadedCRC);
    }
    return _storage;
}

bool RequestableAssetBundle::HasExpired() const {
    return _availableTo < AntiCheatDateTime::GetUtcNow();
}

void RequestableAssetBundle::RequestAsset(const AssetBundleRequest& source, DateTime from, DateTime to) {
    // Keyed by the address of the request, so asking again from the same one replaces its dates.
    _requestedDates[&source] = {from, to};
    UpdateTiming();
    Load();
}

void RequestableAssetBundle::RemoveRequest(const AssetBundleRequest& source) {
    _requestedDates.erase(&source);
    UpdateTiming();
    Load();
}

// Without holders the dates stay, so that the file is kept for the next start.
void RequestableAssetBundle::UpdateTiming() {
    if (_requestedDates.empty()) {
        return;
    }
    // Both start at the far end, so the first request sets them. Requests for days 10 to 20 and 5
    // to 12 give loading from 5, availability to 20 and download from 2.
    _loadFrom = DateTime(DateTime::MaxTicks);
    _availableTo = {};
    for (const auto& [source, dates] : _requestedDates) {
        _loadFrom = std::min(_loadFrom, dates.from);
        _availableTo = std::max(_availableTo, dates.to);
    }
    // The smaller span keeps the result from falling below the earliest date: a load date one day
    // after it gives that earliest date, not two days before.
    _downloadFrom = _loadFrom - std::min(DownloadAhead, _loadFrom - DateTime());
    _dependencies.queue.UpdateDownloadDate(_key, _downloadFrom);
}

// Called after each change of requests or file, and does only the next step that is due. A bundle
// that is already loaded is left alone.
void RequestableAssetBundle::Load() {
    if (_requestedDates.empty() || HasExpired() || !_dependencies.runner.IsAvailable()) {
        StopLoading();
    } else if (!_downloadedCRC) {
        TryDownload();
    } else if (!_loaded) {
        _loadRoutine.StartRoutine(true);
    }
}

void RequestableAssetBundle::StopLoading() {
    _dependencies.queue.RemoveDownloadRequest(_key);
    // Cleared together with the queued request, or TryDownload would refuse to ask again.
    _isDownloadPending = false;
    _downloadAttempts = 0; // each session of the player asks anew, though the program may live for weeks
    _loadRoutine.StopRoutine();
    Unload();
}

engine::Routine RequestableAssetBundle::LoadWhileNeeded() {
    // Reads the field at each check, so dates that change meanwhile count for a routine that is
    // already waiting.
    co_yield engine::WaitUntil([this] { return _loadFrom <= AntiCheatDateTime::GetUtcNow(); });
    if (TryLoadFile()) {
        engine::RaiseGuarded("AssetChangedEvent", AssetChangedEvent, _loaded.get());
        co_yield engine::WaitUntil([this] { return HasExpired(); });
        Unload();
    }
}

bool RequestableAssetBundle::TryLoadFile() {
    _loaded = _dependencies.cache.LoadFromDisk(_key, _downloadedCRC.value_or(0));
    if (_loaded) {
        _downloadAttempts = 0; // only now: a server that sends nothing but damaged files isn't asked for ever
    } else {
        // The CRC is forgotten with the file, so that Load sees nothing to load until a new
        // download has come. That download leads back here through OnDownloaded; if three in a row
        // can't be loaded, TryDownload stops asking.
        _dependencies.cache.DeleteFromDisk(_key);
        _downloadedCRC.reset();
        TryDownload();
    }
    return _loaded != nullptr;
}

void RequestableAssetBundle::Unload() {
    // Without this test, holders would be told of an unloading when nothing had been loaded.
    if (_loaded) {
        _loaded = nullptr;
        engine::RaiseGuarded("AssetChangedEvent", AssetChangedEvent, nullptr);
    }
}

void RequestableAssetBundle::TryMarkOutdatedAssets(std::uint32_t currentCRC) {
    // The old CRC stays until the new file has come, so the older file can still be loaded
    // meanwhile.
    if (_downloadedCRC && _downloadedCRC != currentCRC) {
        TryDownload();
    }
}

void RequestableAssetBundle::TryDownload() {
    if (!_isDownloadPending && _downloadAttempts < MaxDownloadAttemptsPerSession) {
        ++_downloadAttempts;
        _isDownloadPending = true;
        _dependencies.queue.RequestDownload({_key, _downloadFrom, {this, &RequestableAssetBundle::OnDownloaded}});
    }
}

// What is loaded from an older file stays until the next time.
void RequestableAssetBundle::OnDownloaded(std::uint32_t crc) {
    _isDownloadPending = false;
    _downloadedCRC = crc;
    Load();
}

AssetBundleRequest::AssetBundleRequest(RequestableAssetBundle& bundle, DateTime from, DateTime to,
                                       AssetChangedDelegate callback)
    : _bundle(&bundle) {
    bundle.RequestAsset(*this, from, to);
    bundle.AssetChangedEvent.Subscribe(this, [callback](const engine::AssetBundle* loaded) { callback(loaded); });
    // If another holder has already had the bundle loaded, no event will follow, so the callback
    // is called here. Subscribing after RequestAsset keeps a load during that call from being told
    // twice.
    if (IsLoaded()) {
        engine::Guard("AssetBundleRequest", [&] { callback(GetAssetBundle()); });
    }
}

AssetBundleRequest::~AssetBundleRequest() {
    // Comes before the removal: if this is the last request, the bundle unloads and raises its
    // event, which must not reach a holder that is going away.
    EndLife();
    if (_bundle) {
        engine::Guard("AssetBundleRequest", [this] { _bundle->RemoveRequest(*this); });
    }
}

} // namespace vtl

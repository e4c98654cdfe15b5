/*
 * Ties the bundles to the manifest, the download queue and the cache folder. At the start it
 * restores the saved bundles and then deletes the files that belong to none of them. Later,
 * requests for the same key share one bundle, and every manifest that arrives is passed on to the
 * bundles before the queue goes on.
 */
#include "Model/Services/Downloads/RequestableAssets.h"

#include "Engine/Base/Log.h"

#include <algorithm>

namespace vtl {

RequestableAssets::RequestableAssets(StorageDictionary storage, RoutineRunner& runner)
    : _storage(std::move(storage)),
      _manifest(_storage.GetStorageDict("ManifestHandler"), runner),
      _queue(runner, _manifest, _cache),
      _dependencies{runner, _queue, _cache} {
    // Under another version no bundle is restored, so CleanCache below deletes all the old files.
    if (_storage.Get("CDNVersion", 0) == RequestableAssetsUrl::CDNVersion) {
        for (const auto& stored : _storage.GetModels("AssetRequests", [](StorageDictionary item) { return item; })) {
            engine::Guard("RequestableAssets", [&] { RestoreBundle(stored); });
        }
    }
    // This has to follow the restoring: FindBundle knows only what is in _bundles, and before that
    // every file would count as unwanted.
    _cache.CleanCache([this](const std::string& key) { return !FindBundle(key); });
    _manifest.ManifestLoadedEvent.Subscribe(this, &RequestableAssets::OnManifestLoaded);
    // A pull that ended before the subscription has raised its event unheard, so this makes up for
    // it.
    if (_manifest.HasPulledManifest()) {
        OnManifestLoaded();
    }
}

StorageDictionary RequestableAssets::Serialize() {
    _storage.Set("ManifestHandler", _manifest);
    _storage.Set("AssetRequests", _bundles);
    _storage.Set("CDNVersion", RequestableAssetsUrl::CDNVersion);
    return _storage;
}

void RequestableAssets::RestoreBundle(const StorageDictionary& stored) {
    auto bundle = std::make_unique<RequestableAssetBundle>(stored, _dependencies);
    // Expiry is checked first, so an expired bundle goes without a warning about its file.
    if (bundle->HasExpired()) {
        return;
    }
    if (_cache.AssetExists(bundle->GetKey())) {
        _bundles.push_back(std::move(bundle));
    } else {
        LogDownloadWarning(
            fmt::format("The key '{}' was not found in the downloaded assets. Deleting the key from the save data.",
                        bundle->GetKey()));
    }
}

std::unique_ptr<AssetBundleRequest> RequestableAssets::RequestAsset(const std::string& key, engine::DateTime from,
                                                                    engine::DateTime to,
                                                                    AssetBundleRequest::AssetChangedDelegate callback) {
    RequestableAssetBundle* bundle = FindBundle(key);
    if (!bundle) {
        StorageDictionary storage;
        storage.Set("Key", key);
        bundle = _bundles.emplace_back(std::make_unique<RequestableAssetBundle>(storage, _dependencies)).get();
    }
    // The request refers to the bundle itself. That holds while _bundles grows, because the vector
    // moves only the pointers.
    return std::make_unique<AssetBundleRequest>(*bundle, from, to, std::move(callback));
}

RequestableAssetBundle* RequestableAssets::FindBundle(const std::string& key) const {
    const auto found = std::ranges::find(_bundles, key, &RequestableAssetBundle::GetKey);
    return found == _bundles.end() ? nullptr : found->get();
}

void RequestableAssets::OnManifestLoaded() {
    for (const auto& bundle : _bundles) {
        bundle->TryMarkOutdatedAssets(_manifest.GetCachedCRC(bundle->GetKey()));
    }
    // A download also updates the manifest and so leads here; the queue then sees its active key
    // and starts nothing.
    _queue.TryStartNextDownload();
}

} // namespace vtl

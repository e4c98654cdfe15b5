#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Routines/RestartableRoutine.h"

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace engine {
class AssetBundle;
}

namespace vtl {

class AssetBundleRequest;
class RequestableAssetsCache;
class RequestableAssetsDownloadQueue;

// One bundle of the content server, shared by all who ask for its key. It is downloaded three days before the first of
// them needs it, and stays loaded until the last is done.
class RequestableAssetBundle : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        RoutineRunner& runner;
        RequestableAssetsDownloadQueue& queue;
        RequestableAssetsCache& cache;
    };

    RequestableAssetBundle(StorageDictionary storage, const Dependencies& dependencies);
    ~RequestableAssetBundle() override;
    StorageDictionary Serialize() override;

    engine::Event<const engine::AssetBundle*> AssetChangedEvent; // null once it is unloaded

    const std::string& GetKey() const { return _key; }
    const engine::AssetBundle* GetAssetBundle() const { return _loaded.get(); }
    bool HasExpired() const;

    void RequestAsset(const AssetBundleRequest& source, engine::DateTime from, engine::DateTime to);
    void RemoveRequest(const AssetBundleRequest& source);
    void TryMarkOutdatedAssets(std::uint32_t currentCRC);

private:
    struct RequestedDates {
        engine::DateTime from, to;
    };

    void UpdateTiming();
    void Load();
    void StopLoading();
    void TryDownload();
    void OnDownloaded(std::uint32_t crc);
    engine::Routine LoadWhileNeeded();
    bool TryLoadFile();
    void Unload();

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::string _key;
    engine::DateTime _downloadFrom, _loadFrom, _availableTo;
    std::optional<std::uint32_t> _downloadedCRC; // of the file in the cache, if there is one
    std::map<const AssetBundleRequest*, RequestedDates> _requestedDates;
    std::unique_ptr<engine::AssetBundle> _loaded;
    RestartableRoutine _loadRoutine;
    bool _isDownloadPending = false; // also after it failed: it isn't tried again in this session
    int _downloadAttempts = 0;
};

// A holder's claim on a bundle, which ends with this object.
class AssetBundleRequest : public engine::Subscriber {
public:
    using AssetChangedDelegate = engine::Callback<const engine::AssetBundle*>;

    AssetBundleRequest(RequestableAssetBundle& bundle, engine::DateTime from, engine::DateTime to,
                       AssetChangedDelegate callback);
    ~AssetBundleRequest();
    AssetBundleRequest(const AssetBundleRequest&) = delete;
    AssetBundleRequest& operator=(const AssetBundleRequest&) = delete;

    const engine::AssetBundle* GetAssetBundle() const { return _bundle ? _bundle->GetAssetBundle() : nullptr; }
    bool IsLoaded() const { return GetAssetBundle() != nullptr; }

private:
    engine::Ref<RequestableAssetBundle> _bundle;
};

} // namespace vtl

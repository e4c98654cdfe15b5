#pragma once

#include "Model/Services/Downloads/RequestableAssetBundle.h"
#include "Model/Services/Downloads/RequestableAssetsCache.h"
#include "Model/Services/Downloads/RequestableAssetsDownloadQueue.h"
#include "Model/Services/Downloads/RequestableAssetsManifestHandler.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

// Content that the game isn't delivered with but downloads when an event needs it. It outlives single games. At every
// start the cache loses what has expired and what nobody knows.
class RequestableAssets : public engine::Subscriber, public IStorable {
public:
    RequestableAssets(StorageDictionary storage, RoutineRunner& runner);
    StorageDictionary Serialize() override;

    // Calls back whenever the bundle is loaded, perhaps within this call, and with null when it is unloaded. If the
    // download fails, nothing comes.
    [[nodiscard]] std::unique_ptr<AssetBundleRequest> RequestAsset(const std::string& key, engine::DateTime from,
                                                                   engine::DateTime to,
                                                                   AssetBundleRequest::AssetChangedDelegate callback);

    RequestableAssetsCache& GetCache() { return _cache; }

private:
    void RestoreBundle(const StorageDictionary& stored);
    RequestableAssetBundle* FindBundle(const std::string& key) const;
    void OnManifestLoaded();

    StorageDictionary _storage;
    RequestableAssetsCache _cache;
    RequestableAssetsManifestHandler _manifest;
    RequestableAssetsDownloadQueue _queue;
    RequestableAssetBundle::Dependencies _dependencies;
    std::vector<std::unique_ptr<RequestableAssetBundle>> _bundles;
};

} // namespace vtl

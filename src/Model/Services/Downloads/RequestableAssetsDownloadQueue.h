#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

class RequestableAssetsCache;
class RequestableAssetsManifestHandler;
class RoutineRunner;

struct AssetBundleDownloadRequest {
    std::string key;
    engine::DateTime downloadDate;             // not before
    engine::Callback<std::uint32_t> onSuccess; // with the CRC that the file should have; a failure is only logged
};

// Downloads one bundle at a time into the cache, the earliest date first, and more slowly after every failure.
class RequestableAssetsDownloadQueue : public engine::Subscriber {
public:
    RequestableAssetsDownloadQueue(RoutineRunner& runner, RequestableAssetsManifestHandler& manifest,
                                   RequestableAssetsCache& cache);

    void RequestDownload(AssetBundleDownloadRequest request);
    void UpdateDownloadDate(const std::string& key, engine::DateTime date);
    void RemoveDownloadRequest(const std::string& key); // also one that is under way
    void TryStartNextDownload() { TryStartNext(0); }

private:
    static constexpr double DefaultRetryDelay = 5; // seconds

    void TryStartNext(double delay);
    void Replace(engine::Routine routine);
    engine::Routine WaitForDate(engine::DateTime date);
    engine::Routine Run(AssetBundleDownloadRequest request, double delay);
    engine::Routine Download(std::string key);

    RoutineRunner& _runner;
    RequestableAssetsManifestHandler& _manifest;
    RequestableAssetsCache& _cache;
    std::vector<AssetBundleDownloadRequest> _queued;
    std::optional<std::string> _activeKey;
    engine::Routine _routine; // the download, or the wait for the next one's date
    double _delay = DefaultRetryDelay;
};

} // namespace vtl

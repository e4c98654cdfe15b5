/*
 * Keeps downloaded bundles as files in one folder and guards the way from key to path. Reading,
 * deleting and cleaning turn failures into warnings, while saving passes them on so that the
 * download counts as failed. A disk error that calls for a storage warning also makes the cache
 * unavailable, which stops the queue from starting downloads.
 */
#include "Model/Services/Downloads/RequestableAssetsCache.h"

#include "Engine/Graphics/AssetBundle.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/DebugUtility.h"

namespace vtl {
namespace {

template <class Function>
bool WarnIfFails(std::string_view what, Function function) {
    try {
        function();
        return true;
    } catch (const std::exception& error) {
        LogDownloadWarning(fmt::format("{}:\n{}", what, engine::Describe(error)));
        return false;
    }
}

} // namespace

void LogDownloadWarning(std::string_view message) {
    DebugUtility("RequestableAssets").LogWarning(message);
}

RequestableAssetsCache::RequestableAssetsCache()
    : _files(engine::Application::Get().GetFiles()),
      _folder(_files.GetPersistentFolder() + "/DownloadedAssets") {
    _isAvailable = WarnIfFails("Failed to create cache with exception", [this] { _files.CreateFolder(_folder); });
}

bool RequestableAssetsCache::IsValidKey(std::string_view key) {
    constexpr std::size_t LongestKey = 200; // a longer name fails like a broken disk
    // The length is given because a view made from the literal alone would end before the null
    // character.
    constexpr std::string_view Forbidden("/\\\0", 3);
    return !key.empty() && key.size() <= LongestKey && key != "." && key != ".." &&
           key.find_first_of(Forbidden) == key.npos;
}

std::string RequestableAssetsCache::GetCachedAssetPath(const std::string& key) const {
    // Saving, loading and deleting all get their path here, so none of them can skip the check:
    // "a/b" and ".." throw, "a.b" becomes a file in the folder.
    return IsValidKey(key) ? _folder + "/" + key : throw engine::Error("The key is no file name.");
}

bool RequestableAssetsCache::AssetExists(const std::string& key) const {
    return IsValidKey(key) && _files.Exists(GetCachedAssetPath(key));
}

void RequestableAssetsCache::SaveToDisk(const std::string& key, std::string_view bytes) {
    if (!_isAvailable) {
        throw engine::Error("The cache folder is unavailable.");
    }
    try {
        // A bad key throws a plain engine::Error, which the handler below doesn't catch, so it
        // says nothing about the disk and leaves the cache available.
        _files.WriteSafely(GetCachedAssetPath(key), bytes);
    } catch (const engine::FileError& error) {
        LogDownloadWarning(fmt::format("Failed to save to disk with exception:\n{}", error.what()));
        _storageWarning = vtl::GetStorageWarning(error);
        // An error without a storage warning leaves the cache in use, so later downloads may try
        // again. The state is set before the event, so listeners already see it.
        _isAvailable = _storageWarning == StorageWarning::None;
        IOFailedEvent.Raise(_storageWarning);
        throw;
    }
}

std::unique_ptr<engine::AssetBundle> RequestableAssetsCache::LoadFromDisk(const std::string& key,
                                                                          std::uint32_t crc) const {
    std::unique_ptr<engine::AssetBundle> bundle;
    WarnIfFails(fmt::format("Failed to load requestable asset '{}'", key), [&] {
        // The pointer is set only once the bundle is complete; if reading or building throws, the
        // caller gets null.
        bundle = std::make_unique<engine::AssetBundle>(key, _files.Read(GetCachedAssetPath(key)), crc);
    });
    return bundle;
}

void RequestableAssetsCache::DeleteFromDisk(const std::string& key) {
    WarnIfFails(fmt::format("Failed to delete requestable asset '{}'", key),
                [&] { _files.Delete(GetCachedAssetPath(key)); });
}

void RequestableAssetsCache::CleanCache(const std::function<bool(const std::string&)>& isUnwanted) {
    if (!_isAvailable) {
        return;
    }
    WarnIfFails("Failed to clean cache with exception", [&] {
        for (const std::string& name : _files.List(_folder)) {
            if (isUnwanted(name)) {
                // DeleteFromDisk catches its own failures, so one stubborn file doesn't end the
                // cleaning. The outer handler is for the listing.
                DeleteFromDisk(name);
            }
        }
    });
}

} // namespace vtl

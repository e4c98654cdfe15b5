#pragma once

#include "Engine/Base/Event.h"
#include "Storage/StorageWarning.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine {
class AssetBundle;
class IFiles;
} // namespace engine

namespace vtl {

void LogDownloadWarning(std::string_view message);

// The folder of downloaded bundles, each in a file named by its key. Nothing outside it is ever touched, whatever a
// server calls a bundle.
class RequestableAssetsCache {
public:
    RequestableAssetsCache(); // creates the folder

    engine::Event<StorageWarning> IOFailedEvent;

    static bool IsValidKey(std::string_view key);
    bool IsAvailable() const { return _isAvailable; } // false for good once the disk was full or closed
    StorageWarning GetStorageWarning() const { return _storageWarning; }

    bool AssetExists(const std::string& key) const;
    void SaveToDisk(const std::string& key, std::string_view bytes); // an error if that fails
    // Null if the file is missing or damaged. A CRC of 0 takes any.
    std::unique_ptr<engine::AssetBundle> LoadFromDisk(const std::string& key, std::uint32_t crc) const;
    void DeleteFromDisk(const std::string& key);
    void CleanCache(const std::function<bool(const std::string& key)>& isUnwanted);

private:
    std::string GetCachedAssetPath(const std::string& key) const; // an error for a key that leads elsewhere

    engine::IFiles& _files;
    std::string _folder;
    bool _isAvailable = false;
    StorageWarning _storageWarning = StorageWarning::None;
};

} // namespace vtl

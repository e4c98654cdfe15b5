#pragma once

#include "Engine/Platform/ContentBundle.h"
#include "Engine/Scene/SettingsLibrary.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Downloaded content in use: a zip archive with the folders art, settings, scenes and templates, like the game's own
// content. As long as the bundle lives, all of it is found by name like everything else, but nothing takes the place of
// what the game was delivered with. Whoever holds something of it keeps it.
class AssetBundle {
public:
    // An Error if anything is wrong with the archive. A sum of 0 takes any, otherwise it is the archive's CRC-32.
    AssetBundle(std::string name, std::string archive, std::uint32_t expectedSum = 0);
    ~AssetBundle();
    AssetBundle(const AssetBundle&) = delete;
    AssetBundle& operator=(const AssetBundle&) = delete;

    const std::string& GetName() const { return _files->GetName(); }
    // Its settings.
    std::vector<std::string> GetAllAssetNames() const;
    // Null if it has no such settings, or they can't be read, which is logged.
    template <FieldRecord T>
    std::shared_ptr<const T> LoadAsset(std::string_view name) const;

private:
    std::shared_ptr<const ContentBundle> _files;
};

template <FieldRecord T>
std::shared_ptr<const T> AssetBundle::LoadAsset(std::string_view name) const {
    std::shared_ptr<const T> asset;
    if (_files->GetFiles().contains("settings/" + std::string(name) + ".xml")) {
        Guard("AssetBundle", [&] { asset = Application::Get().GetService<SettingsLibrary>().Get<T>(name); });
    }
    return asset;
}

} // namespace engine

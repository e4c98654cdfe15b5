/*
 * Ties the time that downloaded files can be found to the life of one object: the constructor adds
 * them to the content and the sprite library, the destructor takes them out in reverse order.
 */
#include "Engine/Graphics/AssetBundle.h"

#include "Engine/Graphics/SpriteLibrary.h"

namespace engine {

// The archive is opened first, so if that throws, nothing has been added yet.
AssetBundle::AssetBundle(std::string name, std::string archive, std::uint32_t expectedSum)
    : _files(std::make_shared<ContentBundle>(std::move(name), std::move(archive), expectedSum)) {
    Application::Get().GetContent().Add(_files);
    Application::Get().GetService<SpriteLibrary>().Add(_files);
}

AssetBundle::~AssetBundle() {
    Application::Get().GetService<SpriteLibrary>().Remove(*_files);
    Application::Get().GetContent().Remove(*_files);
}

std::vector<std::string> AssetBundle::GetAllAssetNames() const {
    constexpr std::string_view Folder = "settings/", Ending = ".xml";
    std::vector<std::string> names;
    for (const auto& [file, bytes] : _files->GetFiles()) {
        if (file.starts_with(Folder) && file.ends_with(Ending)) {
            // "settings/shop.xml" gives "shop", the form that LoadAsset takes; a folder below
            // settings stays in the name.
            names.push_back(file.substr(Folder.size(), file.size() - Folder.size() - Ending.size()));
        }
    }
    return names;
}

} // namespace engine

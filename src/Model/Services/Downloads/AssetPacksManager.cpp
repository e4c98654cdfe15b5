/*
 * Makes the loader of a pack when it is first asked for and keeps it, downloading or embedded
 * depending on whether the application has a delivery service. It also requests the progress
 * popup, unless that was turned off for the session.
 */
#include "Model/Services/Downloads/AssetPacksManager.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Downloads/PADAssetPackLoader.h"

namespace vtl {

IAssetPackLoader& AssetPacksManager::GetAssetPackLoader(AssetPackType type) {
    auto& loader = _loaders[type];
    if (!loader) {
        if (auto* delivery = engine::Application::Get().FindService<IAssetDelivery>()) {
            loader = std::make_unique<PADAssetPackLoader>(ToAssetPackName(type), *delivery, _runner);
        } else {
            loader = std::make_unique<EmbeddedAssetPackLoader>(ToAssetPackName(type));
        }
        // Raised once the loader is in the map, so a listener that asks for the same type gets
        // this one.
        AssetPackLoaderCreatedEvent.Raise(type, *loader);
    }
    return *loader;
}

void AssetPacksManager::AutoShowDownloadProgress(IAssetPackLoader& loader) {
    if (!_dontShowPopupAgain) {
        _popups.RequestInActiveSequence(std::make_shared<AssetPackDownloadPopupRequest>(loader));
    }
}

} // namespace vtl

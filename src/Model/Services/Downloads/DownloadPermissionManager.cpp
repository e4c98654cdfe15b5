/*
 * Passes the right to download along a chain of types. The watcher starts the first download,
 * follows its state, and reports its end to the manager, which then allows the next type and tells
 * its listeners.
 */
#include "Model/Services/Downloads/DownloadPermissionManager.h"

#include "Model/Services/Downloads/AssetPacksManager.h"

namespace vtl {

void DownloadPermissionManager::DownloadCompleted(DownloadType type) {
    // Each type is one bit, in the order of turns, so doubling gives the next: Ads (2) leads to
    // CrossPromo_Icon (4). The last has no successor.
    const auto next = DownloadType(int(type) * 2);
    if (type != DownloadType::CrossPromo_Banner && !IsAllowed(next)) {
        _allowedDownloadTypes |= next;
        AllowedDownloadTypesChangedEvent.Raise();
    }
}

AssetPackDownloadPermissionWatcher::AssetPackDownloadPermissionWatcher(DownloadPermissionManager& permissions,
                                                                       AssetPacksManager& packs)
    : _permissions(permissions) {
    IAssetPackLoader& loader = packs.GetAssetPackLoader(AssetPackType::IslandBackgrounds);
    loader.StateChangedEvent.Subscribe(this, &AssetPackDownloadPermissionWatcher::OnStateChanged);
    // Called by hand, as a pack that is already there may never change its state.
    OnStateChanged(loader);
}

void AssetPackDownloadPermissionWatcher::OnStateChanged(IAssetPackLoader& loader) {
    loader.StartDownloadRoutine(false);
    if (loader.GetState() != AssetPackState::Pending) { // it is there, has failed, or waits for Wi-Fi
        Release();
        _permissions.DownloadCompleted(DownloadType::AssetPack_IslandBackgrounds);
    }
}

} // namespace vtl

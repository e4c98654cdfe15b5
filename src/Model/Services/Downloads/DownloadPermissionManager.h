#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"

namespace vtl {

class AssetPacksManager;
class IAssetPackLoader;

// In the order of their turns.
ENUM(DownloadType, None = 0, AssetPack_IslandBackgrounds = 1, Ads = 2, CrossPromo_Icon = 4, CrossPromo_Interstitial = 8,
     CrossPromo_Banner = 16)
ENUM_FLAGS(DownloadType)

// The large downloads of a game's start come one after the other: each is allowed once the one before has ended.
class DownloadPermissionManager {
public:
    engine::Event<> AllowedDownloadTypesChangedEvent;

    bool IsAllowed(DownloadType type) const { return (_allowedDownloadTypes & type) == type; }
    void DownloadCompleted(DownloadType type); // well or not

private:
    DownloadType _allowedDownloadTypes = DownloadType::AssetPack_IslandBackgrounds;
};

// The first turn is that of the islands' backgrounds.
class AssetPackDownloadPermissionWatcher : public engine::Subscriber {
public:
    AssetPackDownloadPermissionWatcher(DownloadPermissionManager& permissions, AssetPacksManager& packs);
    void Release() { EndLife(); }

private:
    void OnStateChanged(IAssetPackLoader& loader);

    DownloadPermissionManager& _permissions;
};

} // namespace vtl

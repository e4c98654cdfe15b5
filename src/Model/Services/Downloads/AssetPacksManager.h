#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Services/Downloads/AssetPackLoader.h"

#include <map>
#include <memory>

namespace vtl {

class PopupManager;
class RoutineRunner;

// The first five are installed with the game; those of events come in their bundles.
inline bool IsInAssetPack(IslandId island) {
    return island > IslandId::IslandE && island <= IslandId::IslandN;
}

class AssetPackDownloadPopupRequest : public PopupRequest {
public:
    explicit AssetPackDownloadPopupRequest(IAssetPackLoader& loader)
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _loader(loader) {}

    IAssetPackLoader& GetAssetPackLoader() const { return _loader; }
    bool IsValid() const override { return _loader.GetState() != AssetPackState::Available; }

private:
    IAssetPackLoader& _loader;
};

// Has one loader for each pack that anybody has asked for. No download starts unless somebody starts it.
class AssetPacksManager {
public:
    using Loaders = std::map<AssetPackType, std::unique_ptr<IAssetPackLoader>>;

    AssetPacksManager(RoutineRunner& runner, PopupManager& popups) : _runner(runner), _popups(popups) {}

    engine::Event<AssetPackType, IAssetPackLoader&> AssetPackLoaderCreatedEvent;

    IAssetPackLoader& GetAssetPackLoader(AssetPackType type);
    const Loaders& GetAssetPackLoaders() const { return _loaders; }

    void AutoShowDownloadProgress(IAssetPackLoader& loader);
    bool GetDontShowDownloadPopupAgainThisSession() const { return _dontShowPopupAgain; }
    void SetDontShowDownloadPopupAgainThisSession(bool dontShow) { _dontShowPopupAgain = dontShow; }

private:
    RoutineRunner& _runner;
    PopupManager& _popups;
    Loaders _loaders;
    bool _dontShowPopupAgain = false;
};

} // namespace vtl

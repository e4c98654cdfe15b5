/*
 * Builds one loader for each sharp picture of the grid and, if the pack isn't available at the
 * start, one for a coarse picture of the whole. Initialize() creates and places them, and
 * LoadRoutine() then starts them all. With a coarse picture the sharp ones stay hidden until none
 * is loading any more, and are then shown together; without it each shows itself as it arrives.
 */
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"

#include "Definitions/Islands/IslandSetup.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Services/Downloads/AssetPacksManager.h"
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"

#include <algorithm>

namespace vtl {

void IslandBackgroundLoader::Initialize(const IslandSetup& setup, AssetPacksManager* packs) {
    _packs = packs;
    if (packs && IsInAssetPack(setup.islandId)) {
        _pack = &packs->GetAssetPackLoader(AssetPackType::IslandBackgrounds);
    }
    const bool hasPack = _pack && _pack->GetState() == AssetPackState::Available;
    const GridSize size = setup.backgroundSize;
    GetTransform().SetLocalPosition({setup.offset, GetTransform().GetLocalPosition().z});
    if (!hasPack && !setup.backgroundLowResImageAsset.empty()) {
        _coarse = &AddLoader("LowResIslandBackground", nullptr, setup.backgroundLowResImageAsset, true);
        // The loader makes the picture 1024 units wide, so a grid of 4 columns stretches it to
        // 4096.
        _coarse->GetTransform().SetLocalScale({float(size.u), float(size.v), 1});
    }
    // Set before the loop can end early or skip a file, so that a gap in the list still counts as
    // missing in OnTileFinished().
    _wantedTileCount = size.GetMagnitude();
    const auto& files = setup.backgroundImageAssets;
    for (int index = 0; index < _wantedTileCount; ++index) {
        if (index >= std::ssize(files)) {
            engine::Log::Warning(
                "Failed to load background image. The size ({}) does not match the amount of images ({})", ToText(size),
                files.size());
            return;
        }
        if (files[index].empty()) {
            engine::Log::Warning("Failed to load background image at idx {}: Addressable Key is Invalid.", index);
            continue;
        }
        auto& tile = AddLoader(fmt::format("IslandBackground_{:02}", index), _pack, files[index], !_coarse);
        // Rows run downwards: with 4 columns, index 5 is column 1, row 1, and lies at (1024,
        // -1024).
        const int column = index % size.u, row = index / size.u;
        tile.GetTransform().SetLocalPosition(engine::Vector2{float(column), float(-row)} * BackgroundImageSize);
        tile.HasFinishedLoadingChangedEvent.Subscribe(this, &IslandBackgroundLoader::OnTileFinished);
        _tiles.emplace_back(&tile);
    }
}

AddressableBytesSpriteLoader& IslandBackgroundLoader::AddLoader(std::string name, IAssetPackLoader* pack,
                                                                const std::string& file, bool showsItself) {
    auto& loader = Instantiate(*_spriteLoaderTemplate, GetObject());
    loader.GetObject().SetName(std::move(name));
    loader.Initialize(pack, file, BackgroundImageSize, showsItself);
    return loader;
}

engine::Routine IslandBackgroundLoader::LoadRoutine() {
    if (_coarse) {
        _coarse->StartLoadingAsync();
    }
    for (const auto& tile : _tiles) {
        tile->StartLoadingAsync();
    }
    if (_coarse && _pack) {
        _packs->AutoShowDownloadProgress(*_pack);
    }
    // The sharp pictures may go on loading after this has ended if a coarse one covers for them.
    // Failed ones count as over, so they don't hold it up.
    co_yield engine::WaitWhile([this] { return _coarse ? _coarse->IsLoading() : IsAnyTileLoading(); });
}

bool IslandBackgroundLoader::IsAnyTileLoading() const {
    return std::ranges::any_of(_tiles, [](const auto& tile) { return tile->IsLoading(); });
}

void IslandBackgroundLoader::OnTileFinished(AddressableBytesSpriteLoader&) {
    // Each loader clears its routine before it raises the event, so the last one to finish gets
    // past this.
    if (!_coarse || IsAnyTileLoading()) {
        return;
    }
    std::ranges::for_each(_tiles, [](const auto& tile) { tile->Show(); });
    // If 12 are wanted and one file name was empty, at most 11 can load, and the coarse picture
    // stays.
    if (std::ranges::count_if(_tiles, [](const auto& tile) { return tile->HasLoadedAsset(); }) == _wantedTileCount) {
        _coarse->GetObject().Destroy();
    }
}

} // namespace vtl

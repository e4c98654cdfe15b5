#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"

#include <string>
#include <vector>

namespace vtl {

class AssetPacksManager;
struct IslandSetup;

// Lays out the pictures of an island's land and sea. Its parent stands at the back corner of the grid. A coarse picture
// of the whole stands in until all sharp ones are there, and for good where one is missing.
class IslandBackgroundLoader : public engine::Component {
public:
    FIELDS(engine::Component, _spriteLoaderTemplate)

    static constexpr float BackgroundImageSize = 1024; // in units

    // The sharp pictures of all but the first five islands come with a pack of that manager.
    void Initialize(const IslandSetup& setup, AssetPacksManager* packs = nullptr);
    // Ends when there is something to look at, or nothing more to wait for.
    engine::Routine LoadRoutine();

private:
    AddressableBytesSpriteLoader& AddLoader(std::string name, IAssetPackLoader* pack, const std::string& file,
                                            bool showsItself);
    bool IsAnyTileLoading() const;
    void OnTileFinished(AddressableBytesSpriteLoader& tile);

    engine::Ref<AddressableBytesSpriteLoader> _spriteLoaderTemplate;
    engine::Ref<AddressableBytesSpriteLoader> _coarse;
    std::vector<engine::Ref<AddressableBytesSpriteLoader>> _tiles;
    AssetPacksManager* _packs = nullptr;
    IAssetPackLoader* _pack = nullptr;
    int _wantedTileCount = 0;
};

} // namespace vtl

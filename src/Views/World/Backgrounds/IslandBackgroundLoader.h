#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"

#include <string>
#include <vector>

namespace vtl {

struct IslandSetup;

// Lays out the pictures of an island's land and sea. Its parent stands at the back corner of the grid. A coarse picture
// of the whole stands in until all sharp ones are there, and for good where one is missing.
class IslandBackgroundLoader : public engine::Component {
public:
    FIELDS(engine::Component, _spriteLoaderTemplate)

    static constexpr float BackgroundImageSize = 1024; // in units

    void Initialize(const IslandSetup& setup);
    // Ends when there is something to look at, or nothing more to wait for.
    engine::Routine LoadRoutine();

private:
    AddressableBytesSpriteLoader& AddLoader(std::string name, const std::string& file, bool showsItself);
    bool IsAnyTileLoading() const;
    void OnTileFinished(AddressableBytesSpriteLoader& tile);

    engine::Ref<AddressableBytesSpriteLoader> _spriteLoaderTemplate;
    engine::Ref<AddressableBytesSpriteLoader> _coarse;
    std::vector<engine::Ref<AddressableBytesSpriteLoader>> _tiles;
    int _wantedTileCount = 0;
};

} // namespace vtl

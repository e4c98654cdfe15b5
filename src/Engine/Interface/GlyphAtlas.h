#pragma once

#include "Engine/Graphics/Texture.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {

// Packs small pictures into one texture that grows as needed. When it can't grow any more it is emptied, and whoever
// still needs its pictures adds them again.
class GlyphAtlas {
public:
    explicit GlyphAtlas(int size = 512, int maxSize = 4096);

    struct Place {
        int x = 0, y = 0;
    };
    // Nothing if the picture is larger than the atlas can ever be.
    std::optional<Place> Add(const Image& picture);

    const std::shared_ptr<Texture>& GetTexture() const { return _texture; }
    // Counts up when the texture grew: places stay, but they are other shares of it.
    int GetGrowthCount() const { return _growthCount; }
    // Counts up when all places were given up.
    int GetClearCount() const { return _clearCount; }

private:
    struct Shelf {
        int y = 0, height = 0, usedWidth = 0;
    };

    std::optional<Place> FindPlace(int width, int height);
    void MakeTexture(int size);

    int _maxSize;
    std::shared_ptr<Texture> _texture;
    std::vector<Shelf> _shelves;
    int _growthCount = 0;
    int _clearCount = 0;
};

} // namespace engine

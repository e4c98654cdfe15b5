#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/Texture.h"

#include <cstddef>
#include <span>
#include <vector>

namespace engine {

// Keeps the textures in the graphics memory within a limit: beyond it those go that were not drawn for the longest
// time. What a frame draws stays; if that alone is more, some of it is shown less sharply until there is room again.
class TextureBudget {
public:
    static constexpr std::size_t DefaultLimit = std::size_t(256) << 20;

    void SetLimit(std::size_t bytes) { _limit = bytes; }
    std::size_t GetUsedBytes() const;

    // Frees all that the last frame didn't draw: for the moment when one place was left and the next isn't there yet.
    void FreeUnused() { FreeDownTo(0); }

    void Use(std::span<const DrawCall> calls);
    void EndFrame();

private:
    struct Loaded {
        Ref<const Texture> texture;
        int lastFrame = 0;
    };

    void Use(const Texture& texture);
    void HalveDownTo(std::size_t bytes);
    void RestoreUpTo(std::size_t bytes);
    void FreeDownTo(std::size_t bytes);

    std::vector<Loaded> _loaded;
    std::size_t _limit = DefaultLimit;
    int _endedFrames = 0;
};

} // namespace engine

/*
 * Tracks which textures draw calls use and brings their memory back towards a limit after each
 * frame. Use stamps a texture with the number of the running frame; EndFrame then raises
 * _endedFrames to that number, so an equal stamp means drawn in the frame that just ended.
 */
#include "Engine/Graphics/TextureBudget.h"

#include <algorithm>

namespace engine {

std::size_t TextureBudget::GetUsedBytes() const {
    std::size_t bytes = 0;
    for (const Loaded& loaded : _loaded) {
        bytes += loaded.texture ? loaded.texture->GetMemorySize() : 0;
    }
    return bytes;
}

void TextureBudget::Use(std::span<const DrawCall> calls) {
    for (const DrawCall& call : calls) {
        for (const Texture* texture : call.textures.GetAll()) {
            if (texture) {
                Use(*texture);
            }
        }
    }
}

void TextureBudget::Use(const Texture& texture) {
    const auto found = std::ranges::find(_loaded, &texture, [](const Loaded& loaded) { return loaded.texture.Get(); });
    Loaded& loaded = found == _loaded.end() ? _loaded.emplace_back(Loaded{Ref<const Texture>(&texture)}) : *found;
    loaded.lastFrame = _endedFrames + 1;
}

void TextureBudget::EndFrame() {
    ++_endedFrames;
    // HalveDownTo and RestoreUpTo use the textures without a check, so records of those that are
    // gone must leave first.
    std::erase_if(_loaded, [](const Loaded& loaded) { return !loaded.texture; });
    RestoreUpTo(_limit); // what wasn't drawn makes room for it
    FreeDownTo(_limit);
    HalveDownTo(_limit);
}

// One that makes enough room, or else the largest ones.
void TextureBudget::HalveDownTo(std::size_t bytes) {
    for (std::size_t used = GetUsedBytes(); used > bytes;) {
        const std::size_t excess = used - bytes;
        const Texture* chosen = nullptr;
        std::size_t gain = 0;
        for (const Loaded& loaded : _loaded) {
            const std::size_t spare = loaded.texture->IsHalved() ? 0 : loaded.texture->GetSpareMemory();
            // Below the excess a larger gain is better, from there on a smaller one that still
            // suffices. With an excess of 5 and spares of 4, 16 and 8, the choice goes from 4 to
            // 16 to 8.
            if (gain < excess ? spare > gain : spare >= excess && spare < gain) {
                chosen = loaded.texture.Get();
                gain = spare;
            }
        }
        // Nothing is left to halve, so the frame stays above the limit.
        if (!chosen) {
            return;
        }
        chosen->Halve();
        used -= gain;
    }
}

// One after the other, as long as there is room for it beside all that can't go.
void TextureBudget::RestoreUpTo(std::size_t bytes) {
    std::size_t kept = 0;
    for (const Loaded& loaded : _loaded) {
        // Counts what FreeDownTo can't remove; all else may make room.
        const bool isKept = loaded.lastFrame == _endedFrames || !loaded.texture->CanUnload();
        kept += isKept ? loaded.texture->GetMemorySize() : 0;
    }
    for (const Loaded& loaded : _loaded) {
        if (loaded.lastFrame == _endedFrames && loaded.texture->IsHalved() &&
            kept + loaded.texture->GetSpareMemory() <= bytes) {
            loaded.texture->Restore();
            // Restore takes several calls to finish, so at most one texture is worked on in a
            // frame.
            return;
        }
    }
}

void TextureBudget::FreeDownTo(std::size_t bytes) {
    std::size_t used = GetUsedBytes();
    if (used > bytes) {
        // Puts those first that were not drawn for the longest time.
        std::ranges::sort(_loaded, {}, &Loaded::lastFrame);
    }
    for (Loaded& loaded : _loaded) {
        // The stamp protects what the last frame drew, even with a limit of 0, and what the
        // running frame has used already.
        if (used > bytes && loaded.texture && loaded.lastFrame < _endedFrames && loaded.texture->CanUnload()) {
            used -= loaded.texture->GetMemorySize();
            loaded.texture->Unload();
            loaded.texture = nullptr;
        }
    }
    std::erase_if(_loaded, [](const Loaded& loaded) { return !loaded.texture; });
}

} // namespace engine

#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Graphics/Image.h"
#include "Engine/Graphics/Matrix.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>

namespace engine {

class Mesh;
class RenderTexture;
class Texture;
struct Material;

// The few textures or materials that the vertices of a draw call choose from.
template <class T, int Capacity>
class Slots {
public:
    // Its slot, a new one if need be; -1 if all are taken.
    int Take(const T* wanted) {
        for (int slot = 0; slot < _count; ++slot) {
            if (_taken[slot] == wanted) {
                return slot;
            }
        }
        if (_count == Capacity) {
            return -1;
        }
        _taken[_count] = wanted;
        return _count++;
    }
    std::span<const T* const> GetAll() const { return {_taken.data(), std::size_t(_count)}; }

private:
    std::array<const T*, Capacity> _taken{};
    int _count = 0;
};

// Triangles that are drawn at one go.
struct DrawCall {
    static constexpr int MaxTextures = 16;  // that every graphics system has
    static constexpr int MaxMaterials = 48; // five vectors each, of the 256 that every vertex shader has

    const Mesh* mesh = nullptr;
    std::uint32_t firstIndex = 0, indexCount = 0;
    Slots<Texture, MaxTextures> textures;    // null: white
    Slots<Material, MaxMaterials> materials; // never null
    Matrix matrix;                           // from the mesh to the picture
    Color light;                             // that falls on all of it; lit windows shine on, as far as it is opaque
    std::optional<Rect> clip;                // in pixels
    bool hidesByDistance = false;            // each pixel shows the nearest of all that are drawn so
};

// Draws. Nothing that goes wrong in the graphics system ends the game: what can't be drawn is left out.
class GraphicsDevice {
public:
    virtual ~GraphicsDevice() = default;

    // Where the following calls draw: a part of a texture or, without one, of the window, in pixels. With a colour
    // that part is filled with it first.
    virtual void Begin(RenderTexture* target, const Rect& viewport, std::optional<Color> background) = 0;
    virtual void Draw(std::span<const DrawCall> calls) = 0;
    // Shows the finished frame in the window.
    virtual void Present() = 0;
    virtual Image Read(RenderTexture& target) = 0;
    // Smooths the edges of what the window shows, and textures of its size, with so many samples for each pixel; 0 for
    // none.
    virtual void SetSampleCount(int samples) {}
};

// For tests and whoever needs no pictures: takes everything and draws nothing.
class NullGraphicsDevice : public GraphicsDevice {
public:
    void Begin(RenderTexture*, const Rect&, std::optional<Color>) override {}
    void Draw(std::span<const DrawCall> calls) override { drawCalls += int(calls.size()); }
    void Present() override {}
    Image Read(RenderTexture&) override { return Image(1, 1); }

    int drawCalls = 0;
};

} // namespace engine

#pragma once

#include "Engine/Graphics/Mesh.h"
#include "Engine/Scene/SceneObject.h"

#include <cstdint>
#include <vector>

namespace engine {

class Renderer;
class RenderQueue;
class SpriteRenderer;
struct Material;

// All renderers in drawing order. Sprites are most of what is drawn, so their triangles are kept, and written anew at
// the moment when one moves or changes. All others draw themselves every time.
class DrawList {
public:
    void Add(Renderer& renderer);
    void Remove(Renderer& renderer);
    void OnMoved(SpriteRenderer& sprite);
    void OnChanged(SpriteRenderer& sprite);

    void Draw(RenderQueue& queue, LayerMask layers);

private:
    // Entry and quad of a sprite have the same number.
    struct Entry {
        std::uint64_t order = 0;
        Renderer* renderer = nullptr; // null once removed
        SpriteRenderer* sprite = nullptr;
        const Texture* texture = nullptr;
        const Material* material = nullptr;
        LayerMask layer = 0;

        bool IsDrawnWith(const Entry& other) const;
    };
    // Entries that are drawn at one go.
    struct Run {
        std::uint32_t begin = 0, end = 0;
    };

    static Entry Describe(Renderer& renderer, SpriteRenderer* sprite);
    Vertex* GetQuad(const Renderer& sprite);
    void CheckOrder();
    void Rebuild();

    std::vector<Entry> _entries;
    std::vector<Run> _runs;
    bool _isInOrder = true; // otherwise all is built anew before it is drawn
    Mesh _quads;
};

} // namespace engine

#pragma once

#include "Engine/Graphics/Mesh.h"
#include "Engine/Scene/SceneObject.h"

#include <compare>
#include <cstdint>
#include <vector>

namespace engine {

class Renderer;
class RenderQueue;
class SpriteRenderer;
class Texture;
struct Material;

// All renderers in drawing order. Sprites are most of what is drawn, so their corners are kept, and written anew at
// the moment when one moves or changes. All others draw themselves every time.
class DrawList {
public:
    void Add(Renderer& renderer);
    void Remove(Renderer& renderer);
    void OnMoved(SpriteRenderer& sprite);
    void OnChanged(SpriteRenderer& sprite);

    void Draw(RenderQueue& queue, LayerMask layers);

private:
    struct Rank {
        std::uint64_t order = 0;
        std::uint64_t arrival = 0; // decides among equals; 0 for an entry that is free

        auto operator<=>(const Rank&) const = default;
    };
    // Keeps its place while its renderer is shown.
    struct Entry {
        Quad quad;
        const Texture* texture = nullptr;
        const Material* material = nullptr;
        LayerMask layer = 0; // none for a sprite renderer that has nothing to show
        bool isSprite = false;
        bool awaitsSorting = false;
        Renderer* renderer = nullptr;
        Rank rank;
    };
    struct Turn {
        Rank rank;
        std::size_t place = 0;
    };

    void UpdateOrder(std::size_t place);
    void AwaitSorting(std::size_t place);
    void Sort();

    std::vector<Entry> _entries;
    std::vector<std::size_t> _free, _unsorted;
    std::vector<std::size_t> _others; // all that are no sprites
    std::vector<Turn> _turns;
    std::vector<Turn> _newTurns, _mergedTurns; // only kept for their memory
    std::uint64_t _arrivals = 0;
};

} // namespace engine

/*
 * Builds the floor and the scaffolding of a construction yard out of single sprites on an
 * isometric grid. Lay puts the floor down once. The scaffolding creates its pieces up front, layer
 * by layer, and then shows or hides them for a given number of steps, so a caller can jump to any
 * step without going through those before it.
 */
#include "Views/World/Yards/ConstructionTiles.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <algorithm>

namespace vtl {

namespace {

engine::SpriteRenderer& AddYardTile(engine::SceneObject& parent, const FloorSprites::Picture& sprite, GridPoint place,
                                    float depth, int sortingOrder) {
    constexpr engine::Vector2 Half = IsometricProjection::ElementSize / 2;
    engine::SceneObject& tile = parent.AddChild(sprite->name);
    tile.SetLayer(engine::ObjectLayer::GridObjects);
    // A step along u goes right and up, one along v left and up: u 2 and v 1 lie one half width to
    // the right and three half heights up.
    tile.GetTransform().SetLocalPosition({(place.u - place.v) * Half.x, (place.u + place.v) * Half.y, depth});
    auto& renderer = tile.AddComponent<engine::SpriteRenderer>();
    renderer.SetSprite(sprite);
    renderer.SetSortingLayer(engine::SortingLayer::GridObjects);
    renderer.SetSortingOrder(sortingOrder);
    return renderer;
}

} // namespace

void FloorSprites::Lay(engine::SceneObject& parent, GridSize size, int sortingOrder) const {
    const Picture inner;
    // First index for the edge along u, second for v: both at the start is the front corner,
    // south, and both at the end is north. The empty picture in the middle calls for one from the
    // centre.
    const Picture* const byEdges[3][3] = {
        {&south, &southWest, &west}, {&southEast, &inner, &northWest}, {&east, &northEast, &north}};
    // Gives 0 for the first place, 2 for the last and 1 between them: four places become 0, 1, 1,
    // 2. With a count of one the place is the first.
    const auto edge = [](int place, int count) { return place == 0 ? 0 : place == count - 1 ? 2 : 1; };

    for (int u = 0; u < size.u; ++u) {
        for (int v = 0; v < size.v; ++v) {
            Picture sprite = size == GridSize::One ? inner : *byEdges[edge(u, size.u)][edge(v, size.v)];
            // Also covers a border picture that is not set. If there are no centre pictures
            // either, the place stays bare.
            if (!sprite && !center.empty()) {
                sprite = QuorLinq::PickRandom(center);
            }
            if (sprite) {
                AddYardTile(parent, sprite, GridIndex{u, v}, float(u + v), sortingOrder);
            }
        }
    }
}

ConstructionScaffolding::ConstructionScaffolding(engine::SceneObject& parent, const ScaffoldingSprites& sprites,
                                                 const Shape& shape)
    : _layers(shape.layers),
      _piecesInLayer(2 * (shape.size.u + shape.size.v)) {
    constexpr float TilesForLayer = 2; // so far back on both axes lies as high on the screen as a layer is
    const int lastU = shape.size.u - 1, lastV = shape.size.v - 1;
    for (int layer = 0; layer < _layers; ++layer) {
        const auto add = [&](const SpriteFrames& stages, int u, int v, int order) {
            const float rise = TilesForLayer * float(layer);
            const GridPoint place{float(u) + rise, float(v) + rise};
            // The depth ignores the rise, which is just a shift on the screen. With three layers,
            // the pieces over a tile with u + v = 2 get depths 6, 3 and 0, so higher ones lie
            // nearer.
            auto& renderer = AddYardTile(parent, stages.at(0), place, float(_layers * (u + v - layer)), order);
            _pieces.push_back({&renderer, &stages});
        };
        // The four loops go once around the lot, from the back corner by the right, front and left
        // ones. Their order is the building order, and CountSteps relies on each layer adding
        // exactly _piecesInLayer pieces.
        for (int v = lastV; v >= 0; --v) {
            add(sprites.northEast, lastU, v, shape.backOrder);
        }
        for (int u = lastU; u >= 0; --u) {
            add(sprites.southEast, u, 0, shape.frontOrder);
        }
        for (int v = 0; v <= lastV; ++v) {
            add(sprites.southWest, 0, v, shape.frontOrder + 1);
        }
        for (int u = 0; u <= lastU; ++u) {
            add(sprites.northWest, u, lastV, shape.backOrder + 1);
        }
    }
    ShowRising(0);
}

int ConstructionScaffolding::CountSteps(int steps, int turn, int piece) const {
    const int inLayer = steps - turn * _piecesInLayer * StageCount;
    // A layer gets one stage on each piece in turn before the next stage begins. With 8 pieces, 11
    // steps are a full round and three more: piece 2 has (11 - 2 + 7) / 8 = 2 stages, piece 3 has
    // 15 / 8 = 1. The clamp covers layers not yet begun or long finished.
    return std::clamp((inLayer - piece + _piecesInLayer - 1) / _piecesInLayer, 0, StageCount);
}

void ConstructionScaffolding::ShowRising(int steps) {
    for (int i = 0; i < int(_pieces.size()); ++i) {
        _pieces[std::size_t(i)].Show(CountSteps(steps, i / _piecesInLayer, i % _piecesInLayer));
    }
}

void ConstructionScaffolding::ShowFalling(int steps) {
    for (int i = 0; i < int(_pieces.size()); ++i) {
        // The top layer comes down first: of three layers, layer 2 has turn 0. Within a layer the
        // pieces keep the order in which they went up.
        const int turn = _layers - 1 - i / _piecesInLayer;
        _pieces[std::size_t(i)].Show(StageCount - CountSteps(steps, turn, i % _piecesInLayer));
    }
}

void ConstructionScaffolding::Piece::Show(int builtStages) const {
    renderer->GetObject().SetActive(builtStages > 0);
    // A side with fewer pictures than stages keeps its last one: with two pictures, stage 3 shows
    // the second. Zero stages also give a valid index, though the piece is hidden.
    const auto& sprite = (*stages)[std::size_t(std::clamp(builtStages - 1, 0, int(stages->size()) - 1))];
    if (renderer->GetSprite() != sprite) {
        renderer->SetSprite(sprite);
    }
}

} // namespace vtl

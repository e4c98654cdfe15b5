#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Fields.h"
#include "Foundation/Grid/GridArea.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include <memory>
#include <vector>

namespace engine {
class SceneObject;
}

namespace vtl {

// A tile of the floor and a piece of scaffolding are plain sprites. Their places count in tiles from the front corner
// of the lot: u to the upper right, v to the upper left.

struct FloorSprites {
    using Picture = std::shared_ptr<const engine::Sprite>;

    Picture north, northEast, east, southEast, south, southWest, west, northWest;
    SpriteFrames center; // any of them; may be empty

    RECORD_FIELDS(north, northEast, east, southEast, south, southWest, west, northWest, center)

    void Lay(engine::SceneObject& parent, GridSize size, int sortingOrder) const;
};

// The stages of a piece on each side.
struct ScaffoldingSprites {
    SpriteFrames northEast, southEast, southWest, northWest;

    RECORD_FIELDS(northEast, southEast, southWest, northWest)
};

// Stands around a lot in layers. It goes up piece by piece and stage by stage, and comes down the same way.
class ConstructionScaffolding {
public:
    static constexpr int StageCount = 3;

    struct Shape {
        GridSize size;
        int layers;
        int backOrder, frontOrder; // of the sides behind and in front of the building; each takes two
    };

    // The sprites have to outlive it. It begins with nothing built.
    ConstructionScaffolding(engine::SceneObject& parent, const ScaffoldingSprites& sprites, const Shape& shape);

    int GetStepCount() const { return _layers * _piecesInLayer * StageCount; }
    void ShowRising(int steps);  // after so many
    void ShowFalling(int steps); // the same, from the whole

private:
    struct Piece {
        engine::Ref<engine::SpriteRenderer> renderer;
        const SpriteFrames* stages;

        void Show(int builtStages) const;
    };

    // How many of these steps were done on that piece of the layer that comes at that turn.
    int CountSteps(int steps, int turn, int piece) const;

    int _layers, _piecesInLayer;
    std::vector<Piece> _pieces; // from the lowest layer up
};

} // namespace vtl

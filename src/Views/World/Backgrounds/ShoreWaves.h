#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Grid/GridIndex.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

namespace vtl {

class IsometricGrid;

// Lets waves run out along the coast, each in its own time. Its object stands at the grid's back corner.
class ShoreWaves : public engine::Component {
public:
    FIELDS(engine::Component, _waveTemplate)

    void Initialize(const IsometricGrid& grid);

private:
    // A vector of length 1 leads out to sea.
    AnimatedSprite& AddWave(GridPoint place, GridPoint seaward, float cliffHeight);

    engine::Ref<AnimatedSprite> _waveTemplate; // with the land above it
};

} // namespace vtl

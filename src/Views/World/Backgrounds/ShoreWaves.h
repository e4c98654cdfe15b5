#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Grid/GridArea.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

namespace vtl {

class IsometricGrid;

// Lets waves run out along the coast, each in its own time. Its object stands at the grid's back corner.
class ShoreWaves : public engine::Component {
public:
    FIELDS(engine::Component, _waveTemplate)

    void Initialize(const IsometricGrid& grid);

private:
    void AddWave(GridIndex land, GridIndex water);

    engine::Ref<AnimatedSprite> _waveTemplate; // as it looks where the coast runs to the lower right
};

} // namespace vtl

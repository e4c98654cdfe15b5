#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Grid/Direction.h"
#include "Views/World/Renderers/OutlinedSprite.h"

#include <vector>

namespace vtl {

// Gives the grid object renderer beside it the picture that joins its neighbours, as fences do.
class AutoConnectingRenderer : public engine::Component {
public:
    FIELDS(engine::Component, _sprites)

    void Initialize(Direction connectedDirections);

private:
    std::vector<OutlinedSprite> _sprites; // by the sum of the directions; the last stands for all further ones
};

} // namespace vtl

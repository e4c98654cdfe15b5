#pragma once

#include "Engine/Base/Math.h"
#include "Foundation/Grid/GridArea.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include <memory>

namespace engine {
class Texture;
}

namespace vtl {

// Colours the ground of an island through the mesh renderer beside it: one diamond, with a pixel for each tile.
class GridOverlay : public VisibilityStateMachine {
public:
    FIELDS(VisibilityStateMachine, _isSoft)

    void Initialize(GridSize size);

    // However many change in a frame, they are sent to be drawn once.
    void SetColor(GridIndex tile, engine::Color color);
    engine::Color32 GetColor(GridIndex tile) const;

private:
    bool _isSoft = false; // the colours of neighbours flow into each other
    std::shared_ptr<engine::Texture> _colors;
};

} // namespace vtl

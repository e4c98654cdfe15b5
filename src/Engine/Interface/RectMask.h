#pragma once

#include "Engine/Interface/InterfaceElement.h"

namespace engine {

// Cuts everything below its object at the edges of its rectangle. Costs next to nothing; the rectangle must not be
// turned.
class RectMask final : public InterfaceElement {
public:
    void OnRectResized() override { NotifyCanvas(); }

protected:
    void OnEnabled() override { NotifyCanvas(); }
    void OnDisabled() override { NotifyCanvas(); }
};

} // namespace engine

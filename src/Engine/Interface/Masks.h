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

// Cuts everything below its object to the shape of the graphic beside it.
class Mask final : public InterfaceElement {
public:
    FIELDS(InterfaceElement, _showsGraphic)

    // Whether the graphic is also drawn itself.
    bool ShowsGraphic() const { return _showsGraphic; }

protected:
    void OnEnabled() override { NotifyCanvas(); }
    void OnDisabled() override { NotifyCanvas(); }

private:
    bool _showsGraphic = false;
};

} // namespace engine

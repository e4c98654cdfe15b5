#pragma once

#include "Engine/Interface/InterfaceElement.h"

namespace engine {

// Scales the canvas beside it so that a design for one screen size fits all others. A window that is narrower than any
// device shows all of it smaller.
class CanvasScaler : public InterfaceElement {
public:
    FIELDS(InterfaceElement, _referenceSize, _matchWidthOrHeight, _smallestWidth)

protected:
    void OnEnabled() override { Scale(); }
    void OnUpdate() override { Scale(); }

    // Only asked for a root canvas that fills a camera's picture of so many pixels.
    virtual float ChooseScaleFactor(Vector2 pixels) const;
    float GetMatchWidthOrHeight() const;

private:
    void Scale();

    Vector2 _referenceSize{1280, 720};
    float _matchWidthOrHeight = 1; // 0: the width stays as designed, 1: the height, between them a mixture
    float _smallestWidth = 1040;   // that every design has room in, between the notches: a tablet's
};

} // namespace engine

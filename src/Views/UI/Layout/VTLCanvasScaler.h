#pragma once

#include "Engine/Interface/CanvasScaler.h"

namespace vtl {

ENUM(ScaleMode, ConstantPixelSize, ScaleWithScreenSize, ConstantPhysicalSize, ScaleWithDPIScreenSize = 99)

// Scales the canvas beside it with the screen, but a little less on one that is large in the hand: a tablet shows more
// instead of larger things.
class VTLCanvasScaler : public engine::CanvasScaler {
public:
    FIELDS(engine::CanvasScaler, _uiScaleMode, _referenceDPI, _scaleFactor, _largeScreenThresholdInches,
           _largeScreenDampeningFactor, _minimumCanvasScale)

protected:
    float ChooseScaleFactor(engine::Vector2 pixels) const override;
    void OnDisabled() override;

private:
    ScaleMode _uiScaleMode = ScaleMode::ScaleWithDPIScreenSize;
    float _referenceDPI = 96;
    float _scaleFactor = 1; // of the constant modes
    float _largeScreenThresholdInches = 2.69f;
    float _largeScreenDampeningFactor = 0.025f; // scale lost for each inch above
    float _minimumCanvasScale = 0.25f;
};

} // namespace vtl

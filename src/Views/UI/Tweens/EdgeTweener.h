#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class SafeAreaRect;

ENUM(HorizontalEdge, None, Left, Right)
ENUM(VerticalEdge, None, Top, Bottom)

// Moves the starts of the AnchoredPositionX and AnchoredPositionY tracks of its object's tweener out by what the safe
// area above it keeps free, so that what slides in comes from beyond the screen on every phone.
class EdgeTweener : public engine::Component {
public:
    FIELDS(engine::Component, _horizontalType, _horizontalOffset, _verticalType, _verticalOffset)

    void UpdateTweenerTrack();

protected:
    void OnEnabled() override;

private:
    engine::Ref<SafeAreaRect> _safeArea;
    HorizontalEdge _horizontalType = HorizontalEdge::None;
    VerticalEdge _verticalType = VerticalEdge::None;
    float _horizontalOffset = 0;
    float _verticalOffset = 0;
};

} // namespace vtl

/*
 * Moves the starting point of a tween outwards by the margins of the safe area, so that the way in
 * begins beyond them. It runs on enabling and whenever the margins change, and needs a Tweener on
 * the same object.
 */
#include "Views/UI/Tweens/EdgeTweener.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Layout/SafeAreaListeners.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

void EdgeTweener::OnEnabled() {
    // The safe area is looked up once and kept, so enabling again doesn't subscribe a second time.
    if (!_safeArea) {
        _safeArea = GetObject().GetComponentInParents<SafeAreaRect>();
        _safeArea->MarginsChangedEvent.Subscribe(this, &EdgeTweener::UpdateTweenerTrack);
    }
    UpdateTweenerTrack();
}

void EdgeTweener::UpdateTweenerTrack() {
    const engine::Ref<Tweener> tweener = GetObject().GetComponent<Tweener>();
    const RectOffsetFloat margins = _safeArea ? _safeArea->GetAdjustedSafeAreaMargins() : RectOffsetFloat();
    if (_horizontalType != HorizontalEdge::None) {
        // An offset of -200 with a left margin of 40 starts at -240; on the right, 200 becomes
        // 240.
        const float margin = _horizontalType == HorizontalEdge::Left ? -margins.left : margins.right;
        tweener->GetTrack<float>("AnchoredPositionX").SetFrom(_horizontalOffset + margin);
    }
    // Vertical ones are named after where they move to: what moves to the top comes from below.
    if (_verticalType != VerticalEdge::None) {
        const float margin = _verticalType == VerticalEdge::Top ? -margins.bottom : margins.top;
        tweener->GetTrack<float>("AnchoredPositionY").SetFrom(_verticalOffset + margin);
    }
}

} // namespace vtl

/*
 * Makes a tiled pattern large enough to cover the canvas at any angle, and sets its slide to the
 * width of one tile with padding. A new sprite is fitted at once, as its size may differ; without
 * a root canvas nothing is fitted.
 */
#include "Views/UI/Images/ScrollingBackground.h"

#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>

namespace vtl {

void ScrollingBackground::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _patternRoot, _pattern, _tweener);
}

void ScrollingBackground::SetPattern(std::shared_ptr<const engine::Sprite> sprite) {
    _pattern->SetSprite(std::move(sprite));
    FitToCanvas();
}

void ScrollingBackground::FitToCanvas() {
    if (!GetRootCanvas()) {
        return;
    }
    engine::Vector2 furthest;
    for (const auto& row : _pattern->GetTileOffsets()) {
        furthest = {std::max(furthest.x, row.offset.x), std::max(furthest.y, row.offset.y)};
    }
    const engine::RectOffset& padding = _pattern->GetImagePadding();
    const float width = _pattern->GetNativeSize().x + float(padding.left + padding.right);
    const float height = _pattern->GetNativeSize().y + float(padding.top + padding.bottom) + furthest.y;
    // The canvas diagonal is the longest span a turned pattern must cover, and the tile on top
    // makes up for the slide. With a 300 by 400 canvas, a 100 by 100 sprite, padding 20 on all
    // sides and no offsets, that is 140 + 500 = 640.
    const float side = std::max(width + furthest.x, height + furthest.y) + GetRootCanvas()->GetCanvasSize().GetLength();
    _patternRoot->SetSize({side, side});

    auto& slide = _tweener->GetTrack<float>("AnchoredPositionX");
    // A tile 140 wide slides from -70 to 70, one full period, so the jump back at the loop shows
    // the same picture.
    slide.SetFrom(-width / 2);
    slide.SetTo(width / 2);
}

} // namespace vtl

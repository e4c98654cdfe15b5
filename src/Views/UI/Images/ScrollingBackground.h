#pragma once

#include "Views/UI/Images/TiledImage.h"
#include "Views/UI/Layout/RootCanvas.h"

#include <memory>

namespace vtl {

class Tweener;

// A pattern that slides over the whole screen without end, however it is turned: its tweener loops, and moves it by
// exactly one tile with a track AnchoredPositionX.
class ScrollingBackground final : public RootCanvasListener {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void SetPattern(std::shared_ptr<const engine::Sprite> sprite);

private:
    void FitToCanvas() override;

    engine::Ref<engine::RectTransform> _patternRoot;
    engine::Ref<TiledImage> _pattern;
    engine::Ref<Tweener> _tweener;
};

} // namespace vtl

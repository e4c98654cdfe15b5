/*
 * Gives a canvas a sorting order of its own, made of a named layer and an offset.
 */
#include "Views/UI/Layout/UICanvasSorting.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/SceneObject.h"

namespace vtl {

void UICanvasSorting::ApplySortOrder(engine::Canvas& canvas, SortOrder sortOrder, int offset) {
    canvas.SetOverridesSorting(true);
    canvas.SetSortingLayer(engine::SortingLayer::UI);
    // Popup with an offset of 5 gives 35, still behind Tutorial at 40; an offset of 10 would reach
    // it.
    canvas.SetSortingOrder(int(sortOrder) + offset);
}

void UICanvasSorting::OverrideSortOrder(SortOrder sortOrder, int offset) {
    ApplySortOrder(*engine::Ref<engine::Canvas>(GetObject().GetComponent<engine::Canvas>()), sortOrder, offset);
}

} // namespace vtl

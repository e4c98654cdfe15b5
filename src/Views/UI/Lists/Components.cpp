/*
 * Registers the scrolling components under their class names, the names by which templates ask for
 * them, so a renamed string breaks templates using it.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Lists/ScrollHelpers.h"

namespace vtl {

void AddListsComponents(engine::ComponentRegistry& registry) {
    registry.Add<DynamicScrollRect>("DynamicScrollRect");
    registry.Add<RecyclerScrollRect>("RecyclerScrollRect");
    registry.Add<ScrollArrow>("ScrollArrow");
    registry.Add<ScrollRectAnimations>("ScrollRectAnimations");
    registry.Add<SliderScrollBar>("SliderScrollBar");
}

} // namespace vtl

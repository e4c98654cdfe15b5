/*
 * Gives elements their rectangle, looked up or added at first use and then remembered, and passes
 * their changes on to the canvas or the RebuildRegistry.
 */
#include "Engine/Interface/InterfaceElement.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/RebuildRegistry.h"

namespace engine {

RectTransform& InterfaceElement::GetRectTransform() const {
    return _rect ? *_rect : *(_rect = &RectTransform::GetOrAdd(GetObject()));
}

void InterfaceElement::NotifyCanvas() const {
    // An element outside any canvas has nobody to tell.
    if (Canvas* canvas = GetCanvas()) {
        canvas->MarkElementsChanged();
    }
}

void InterfaceElement::RequestLayout() const {
    if (GetObject().IsActiveInHierarchy()) {
        RebuildRegistry::Get().RequestLayout(GetRectTransform());
    }
}

} // namespace engine

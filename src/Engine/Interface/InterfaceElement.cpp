#include "Engine/Interface/InterfaceElement.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/RebuildRegistry.h"

namespace engine {

RectTransform& InterfaceElement::GetRectTransform() const {
    if (!_rect) {
        _rect = GetObject().GetComponent<RectTransform>();
    }
    if (!_rect) {
        _rect = &GetObject().AddComponent<RectTransform>();
    }
    return *_rect;
}

void InterfaceElement::NotifyCanvas() const {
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

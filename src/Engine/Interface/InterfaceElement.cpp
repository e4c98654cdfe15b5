#include "Engine/Interface/InterfaceElement.h"

#include "Engine/Scene/SceneObject.h"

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

} // namespace engine

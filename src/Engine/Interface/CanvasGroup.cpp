#include "Engine/Interface/CanvasGroup.h"

#include "Engine/Scene/SceneObject.h"

#include <utility>
#include <vector>

namespace engine {

bool CanvasGroup::AllowsInteraction(const InterfaceElement& element) {
    for (const SceneObject* object = &element.GetObject(); object; object = object->GetParent()) {
        const auto* group = object->GetComponent<CanvasGroup>();
        if (group && group->IsEnabled() && !group->_isInteractable) {
            return false;
        }
    }
    return true;
}

// Fading happens every frame, and is nothing that the elements below have to hear of.
void CanvasGroup::OnSettingChanged() {
    _isInteractable == _wasInteractable ? NotifyCanvas() : Notify();
}

void CanvasGroup::Notify() {
    const bool wasInteractable = std::exchange(_wasInteractable, _isInteractable);
    NotifyCanvas();
    if (wasInteractable && _isInteractable) {
        return; // one that allows everything makes no difference to the elements, on or off
    }
    std::vector<InterfaceElement*> elements;
    GetObject().CollectComponents(elements);
    for (InterfaceElement* element : elements) {
        if (!element->IsDestroyed()) {
            element->OnCanvasGroupChanged();
        }
    }
}

} // namespace engine

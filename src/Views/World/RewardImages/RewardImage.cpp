/*
 * Hands reward data to the components that may draw it and remembers which one took it. Taps and
 * Deinitialize then go to that component alone, and the click components switch their buttons by
 * whether it is clickable. Initialize can run again with other data, as it asks the components
 * anew.
 */
#include "Views/World/RewardImages/RewardImage.h"

#include "Engine/Interface/Button.h"
#include "Engine/Scene/SceneObject.h"

namespace vtl {

void RewardImage::Initialize(const RewardImageData& data, PopupManager& popups) {
    // Cleared first, so that data which no component takes leaves no old target for taps.
    _activeComponent = nullptr;
    std::vector<RewardImageComponent*> components;
    GetObject().CollectComponents(components);
    for (RewardImageComponent* component : components) {
        if (component->TryInitialize(data, popups)) {
            _activeComponent = component;
        }
    }

    // Comes after the loop above, as the state of the buttons depends on the component that it
    // chose.
    std::vector<RewardImageClickComponent*> clickComponents;
    GetObject().CollectComponents(clickComponents);
    for (RewardImageClickComponent* component : clickComponents) {
        component->Toggle(_activeComponent && _activeComponent->IsClickable());
    }
}

void RewardImage::Deinitialize() {
    // The pointer is cleared before the call, so a second Deinitialize does nothing.
    if (const auto active = std::exchange(_activeComponent, nullptr)) {
        active->Deinitialize();
    }
}

void RewardImage::OnClicked() {
    if (_activeComponent) {
        _activeComponent->OnClicked();
    }
}

bool RewardImageComponent::TryInitialize(const RewardImageData& data, PopupManager& popups) {
    const bool accepts = Accepts(data);
    GetObject().SetActive(accepts);
    // A refusal also deinitializes, even if the component has shown nothing yet, so overrides of
    // Deinitialize must cope with that.
    accepts ? Initialize(data, popups) : Deinitialize();
    return accepts;
}

void RewardImageClickComponent::Toggle(bool active) {
    const engine::Ref<engine::Button> button = GetObject().GetComponent<engine::Button>();
    switch (_disableType) {
    case RewardImageDisableType::SetUninteractable:
        return button->SetInteractable(active);
    case RewardImageDisableType::DisableComponent:
        return button->SetEnabled(active);
    case RewardImageDisableType::DisableSceneObject:
        return GetObject().SetActive(active);
    }
}

} // namespace vtl

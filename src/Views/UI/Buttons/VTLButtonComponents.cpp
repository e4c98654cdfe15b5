/*
 * Keeps colours, pictures and objects in step with whether a button can be used. On start a
 * VTLButtonComponent subscribes to its button's event and then calls its own handler once, since
 * the event tells only of changes. SpinnerButton and NotifyToggle don't listen to a button and are
 * switched by calls to Toggle.
 */
#include "Views/UI/Buttons/VTLButtonComponents.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

VTLButton& VTLButtonComponent::GetButton() {
    // Searches the parents once and keeps the result. There must be a button above if the template
    // names none.
    if (!_vtlButton) {
        _vtlButton = GetObject().GetComponentInParents<VTLButton>();
    }
    return *_vtlButton;
}

void VTLButtonComponent::OnStart() {
    GetButton().InteractableChangedEvent.Subscribe(this, &VTLButtonComponent::OnInteractableChanged);
    UpdateComponent();
}

void VTLButtonComponent::UpdateComponent() {
    OnInteractableChanged(GetButton().IsInteractableItself());
}

void VTLButtonColor::OnInteractableChanged(bool isInteractable) {
    _image->SetColor(isInteractable ? _interactableColor : _nonInteractableColor);
}

void VTLButtonImage::OnInteractableChanged(bool isInteractable) {
    _image->SetSprite(isInteractable ? _enabledImage : _disabledImage);
}

void VTLButtonObject::OnInteractableChanged(bool isInteractable) {
    GetObject().SetActive(isInteractable == _showWhenInteractable);
}

void SpinnerButton::Toggle(bool showSpinner, bool showContent) {
    _spinnerRoot->SetActive(showSpinner);
    _contentRoot->SetActive(showContent);
}

void NotifyToggle::Toggle(bool active) {
    _button->SetStyle(active ? ButtonStyleType::Misc_Notify_On : ButtonStyleType::Misc_Notify_Off);
}

} // namespace vtl

/*
 * Fills tooltips with their texts and, for one kind, an action. Initialize first lets the base
 * class hide the bubble, so the words change out of sight.
 */
#include "Views/UI/Tooltips/TooltipVisuals.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void TooltipTitleDescription::Initialize(const TooltipTitleData& data) {
    TooltipVisuals::Initialize(data);
    // Without a title its object is switched off, so that it isn't shown as an empty line.
    _titleText->GetObject().SetActive(bool(data.titleText));
    _titleText->SetLocalizedString(data.titleText);
    _descriptionText->SetLocalizedString(data.descriptionText);
}

void TooltipDescriptionButton::Initialize(const TooltipButtonData& data) {
    TooltipVisuals::Initialize(data);
    _descriptionText->SetLocalizedString(data.descriptionText);
    _buttonText->SetLocalizedString(data.buttonText);
    _callToAction = data.callToAction;
    // No action, no button; OnCallToActionClicked relies on this and calls without a check.
    _button->SetActive(bool(_callToAction));
}

void TooltipDescriptionButton::Deinitialize() {
    _callToAction = {};
    TooltipVisuals::Deinitialize();
}

void TooltipDescriptionButton::OnCallToActionClicked() {
    const auto action = _callToAction; // it may fill the tooltip anew
    action();
}

} // namespace vtl

/*
 * Ties what a tooltip says to the bubble that shows it. A data struct goes into Initialize, which
 * hides the bubble and fills the texts; the owner then opens it through GetTooltipDisplayHandler.
 * Deinitialize hides it again.
 */
#pragma once

#include "Engine/Base/Callback.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipDisplayHandler.h"

namespace vtl {

// What a tooltip says. Filling it closes it; its owner opens it afterwards.
template <class TData>
class TooltipVisuals : public engine::Component {
public:
    FIELDS(engine::Component, _tooltipDisplayHandler)

    TooltipDisplayHandler& GetTooltipDisplayHandler() const { return *_tooltipDisplayHandler; }

    // Overrides must call this themselves, or the tooltip would change its words while open.
    virtual void Initialize(const TData& data) { _tooltipDisplayHandler->HideInstant(); }
    virtual void Deinitialize() { _tooltipDisplayHandler->HideInstant(); }

private:
    engine::Ref<TooltipDisplayHandler> _tooltipDisplayHandler;
};

struct TooltipTitleData {
    LocalizedString titleText; // may be left out
    LocalizedString descriptionText;
};

class TooltipTitleDescription final : public TooltipVisuals<TooltipTitleData> {
public:
    FIELDS(TooltipVisuals, _titleText, _descriptionText)

    void Initialize(const TooltipTitleData& data) override;

private:
    engine::Ref<VTLText> _titleText, _descriptionText;
};

struct TooltipButtonData {
    LocalizedString descriptionText, buttonText;
    // May be empty, in which case the button is hidden.
    engine::Callback<> callToAction;
};

class TooltipDescriptionButton final : public TooltipVisuals<TooltipButtonData> {
public:
    FIELDS(TooltipVisuals, _descriptionText, _button, _buttonText)
    METHODS(TooltipVisuals, OnCallToActionClicked)

    void Initialize(const TooltipButtonData& data) override;
    // Also drops the action, so that whatever the callback holds on to isn't kept by a closed
    // tooltip.
    void Deinitialize() override;

private:
    // Runs a copy of the action, since a call to Initialize or Deinitialize from within it
    // replaces the member.
    void OnCallToActionClicked();

    engine::Ref<VTLText> _descriptionText, _buttonText;
    engine::Ref<engine::SceneObject> _button; // only if there is something to do
    engine::Callback<> _callToAction;
};

} // namespace vtl

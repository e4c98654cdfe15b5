/*
 * Fills the titles of a header and dresses it in a style. A style type is looked up in the asset
 * collection and its settings go on, with the header's own options, to the last ApplyStyle, which
 * sets the sprites, text styles and button position.
 */
#include "Views/UI/PopupHeaders/PopupHeader.h"

#include "Engine/Interface/UIImage.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void PopupHeader::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _style, _styleOptions, _background, _frame, _title, _subtitle, _closeButton);
}

void PopupHeader::OnCreated() {
    if (_style) {
        ApplyStyle(*_style);
    }
}

void PopupHeader::SetTitle(const LocalizedString& text) {
    _title->SetLocalizedString(text);
    ToggleTitle(bool(text));
}

void PopupHeader::SetSubtitle(const LocalizedString& text) {
    _subtitle->SetLocalizedString(text);
    ToggleSubtitle(bool(text));
}

void PopupHeader::ToggleTitle(bool shown) {
    _title->GetObject().SetActive(shown);
}

void PopupHeader::ToggleSubtitle(bool shown) {
    _subtitle->GetObject().SetActive(shown);
}

void PopupHeader::ToggleCloseButton(bool shown) {
    _closeButton->GetObject().SetActive(shown);
}

void PopupHeader::ApplyStyle(PopupHeaderStyleType type) {
    // A type without an asset changes nothing, and `_style` stays set as well.
    if (const auto style = PopupHeaderStyleSettingsAssetCollection::GetAsset(type)) {
        ApplyStyle(*style);
    }
}

void PopupHeader::ApplyStyle(const PopupHeaderStyleSettings& style, const StyleOptions& options) {
    // Once any style has been applied the template's is forgotten, so an OnCreated that runs later
    // does not overwrite it. This holds even if the options ignore every part.
    _style.reset();
    if (!options.ignoreBackground) {
        _background->SetSprite(style.backgroundSprite);
        if (_frame) {
            _frame->SetSprite(style.frameSprite);
        }
    }
    if (!options.ignoreTitleStyle) {
        _title->ApplyStyle(style.textStyle);
    }
    if (!options.ignoreSubTitleStyle) {
        _subtitle->ApplyStyle(style.textStyle);
    }
    if (!options.ignoreCloseButtonPosition) {
        _closeButton->SetAnchoredPosition(style.closeButtonOffset);
    }
}

} // namespace vtl

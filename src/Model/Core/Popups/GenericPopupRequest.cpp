/*
 * Fills a popup request step by step: each setter stores its part and returns the same request, so
 * calls can be chained. The short button setters only put together a ButtonSettings and end in
 * SetLeftButton or SetRightButton. Setting a button again replaces the earlier one as a whole.
 */
#include "Model/Core/Popups/GenericPopupRequest.h"

#include "Foundation/Localizations/Localization.h"

namespace vtl {

GenericPopupRequest& GenericPopupRequest::SetHeaderStyle(PopupHeaderStyleType style) {
    _headerStyle = style;
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetTexts(LocalizedString title, LocalizedString body,
                                                   LocalizedString subtitle, TextStyleType bodyStyle) {
    // Assigning a whole TextSettings also puts style and culture back to their defaults.
    _title = {std::move(title)};
    // An empty subtitle leaves an earlier one in place, whereas title and body are replaced on
    // each call.
    if (subtitle) {
        _subtitle = {std::move(subtitle)};
    }
    _body = {std::move(body), bodyStyle};
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetBody2(LocalizedString text, TextStyleType style,
                                                   const LocalizationCulture* culture) {
    _body2 = {std::move(text), style, culture};
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetDismissable(PopupDismissableType dismissable,
                                                         engine::Callback<> closedAction) {
    SetDismissableType(dismissable);
    // Overwrites the flag in both directions, so a call to SetShowCloseButton has to come after
    // this one to have an effect. Leaving out closedAction likewise clears an earlier action.
    _showCloseButton = dismissable != PopupDismissableType::None;
    _closedAction = std::move(closedAction);
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetLeftButton(ButtonSettings button) {
    _leftButton = std::move(button);
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetLeftButton(const Currency& price, engine::Callback<> action, bool isLarge,
                                                        LocalizedString upperText) {
    // The currency's name picks both the button's look and its icon, and the amount becomes the
    // text: a price of 250 shows 250 as a localized number. Nothing is charged here; paying is up
    // to the action.
    return SetLeftButton({.style = CurrencyButtonStyle{price.GetName(), isLarge},
                          .text = Localization::Integer(price.GetValue()),
                          .action = std::move(action),
                          .upperText = std::move(upperText),
                          .icon = CurrencySprite{price.GetName()}});
}

GenericPopupRequest& GenericPopupRequest::SetLeftOkButton(engine::Callback<> action, ButtonStyleType style) {
    // The values are matched by position, so they depend on the order of the members in
    // ButtonSettings.
    return SetLeftButton({style, Localization::Key("ok"), std::move(action)});
}

GenericPopupRequest& GenericPopupRequest::SetRightButton(LocalizedString text, engine::Callback<> action,
                                                         ButtonStyleType style, LocalizedString upperText,
                                                         SpriteName icon) {
    _rightButton = ButtonSettings{style, std::move(text), std::move(action), std::move(upperText), std::move(icon)};
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetRightCancelButton(engine::Callback<> action, ButtonStyleType style) {
    // The upper text and the icon stay empty through the defaults of SetRightButton.
    return SetRightButton(Localization::Key("cancel"), std::move(action), style);
}

GenericPopupRequest& GenericPopupRequest::SetIcon(std::shared_ptr<IIconSettings> icon) {
    _icon = std::move(icon);
    return *this;
}

GenericPopupRequest& GenericPopupRequest::SetShowCloseButton() {
    // Touches only the button; how the popup may be dismissed stays as it was.
    _showCloseButton = true;
    return *this;
}

std::shared_ptr<GenericPopupRequest> GenericPopupRequest::PellorErrorPopup(LocalizedString text) {
    // The setters return a plain reference, so the shared pointer is kept here to be returned
    // after the chain.
    auto request = std::make_shared<GenericPopupRequest>("pellor_error");
    // Without a text the body falls back to a general message, so the popup is never blank. The OK
    // button gets no action and there is no right button.
    request->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Localization::Key("error"), text ? std::move(text) : Localization::Key("social_code_error"))
        .SetLeftOkButton();
    return request;
}

} // namespace vtl

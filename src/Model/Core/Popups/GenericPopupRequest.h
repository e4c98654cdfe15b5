#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <memory>
#include <optional>
#include <string>
#include <variant>

namespace vtl {

class LocalizationCulture;

struct TextSettings {
    LocalizedString text;                         // none: the text element is hidden
    TextStyleType style = TextStyleType::None;    // None: the element keeps its own
    const LocalizationCulture* culture = nullptr; // null: the current one
};

// The look of buttons that cost a currency.
struct CurrencyButtonStyle {
    std::string currency;
    bool isLarge = true;
    bool operator==(const CurrencyButtonStyle&) const = default;
};

struct ButtonSettings {
    std::variant<ButtonStyleType, CurrencyButtonStyle> style = ButtonStyleType::RectangleLarge_Green;
    LocalizedString text;
    engine::Callback<> action; // closing the popup needs none
    LocalizedString upperText; // small, above the button
    SpriteName icon;
};

// A message with up to two buttons, for everything that needs no popup of its own:
//
//     auto request = std::make_shared<GenericPopupRequest>("demolish_confirm");
//     request->SetTexts(title, body).SetLeftOkButton({this, &Builder::Demolish}).SetRightCancelButton();
class GenericPopupRequest : public PopupRequest {
public:
    static constexpr auto DefaultBodyStyle = TextStyleType::Default_Black;

    explicit GenericPopupRequest(std::string analyticsScreenName, GameContext context = GameContext::Default)
        : PopupRequest({.context = context}),
          _analyticsScreenName(std::move(analyticsScreenName)) {}

    GenericPopupRequest& SetHeaderStyle(PopupHeaderStyleType style);
    GenericPopupRequest& SetTexts(LocalizedString title, LocalizedString body, LocalizedString subtitle = {},
                                  TextStyleType bodyStyle = DefaultBodyStyle);
    GenericPopupRequest& SetBody2(LocalizedString text, TextStyleType style = DefaultBodyStyle,
                                  const LocalizationCulture* culture = nullptr);
    // The close button goes too if no way is left. The action runs when the player closes the popup.
    GenericPopupRequest& SetDismissable(PopupDismissableType dismissable, engine::Callback<> closedAction = {});
    GenericPopupRequest& SetLeftButton(ButtonSettings button);
    GenericPopupRequest& SetLeftButton(const Currency& price, engine::Callback<> action, bool isLarge = true,
                                       LocalizedString upperText = {});
    GenericPopupRequest& SetLeftOkButton(engine::Callback<> action = {},
                                         ButtonStyleType style = ButtonStyleType::RectangleLarge_Green);
    GenericPopupRequest& SetRightButton(LocalizedString text, engine::Callback<> action = {},
                                        ButtonStyleType style = ButtonStyleType::RectangleLarge_Red,
                                        LocalizedString upperText = {}, SpriteName icon = {});
    GenericPopupRequest& SetRightCancelButton(engine::Callback<> action = {},
                                              ButtonStyleType style = ButtonStyleType::RectangleLarge_Red);
    GenericPopupRequest& SetIcon(std::shared_ptr<IIconSettings> icon);
    GenericPopupRequest& SetShowCloseButton();

    const std::string& GetAnalyticsScreenName() const { return _analyticsScreenName; }
    PopupHeaderStyleType GetPopupHeaderStyleType() const { return _headerStyle; }
    const TextSettings& GetTitle() const { return _title; }
    const TextSettings& GetSubtitle() const { return _subtitle; }
    const TextSettings& GetBody() const { return _body; }
    const TextSettings& GetBody2() const { return _body2; }
    const std::optional<ButtonSettings>& GetLeftButton() const { return _leftButton; }
    const std::optional<ButtonSettings>& GetRightButton() const { return _rightButton; }
    const engine::Callback<>& GetClosedAction() const { return _closedAction; }
    const std::shared_ptr<IIconSettings>& GetIconSettings() const { return _icon; }
    bool ShowsCloseButton() const { return _showCloseButton; }

    // Tells that the backend had a problem: what the text says, or that something went wrong.
    static std::shared_ptr<GenericPopupRequest> PellorErrorPopup(LocalizedString text = {});

private:
    std::string _analyticsScreenName;
    PopupHeaderStyleType _headerStyle = PopupHeaderStyleType::Square_White;
    TextSettings _title, _subtitle, _body, _body2;
    std::optional<ButtonSettings> _leftButton, _rightButton;
    engine::Callback<> _closedAction;
    std::shared_ptr<IIconSettings> _icon;
    bool _showCloseButton = true;
};

} // namespace vtl

/*
 * Lists every supported language but the current one and switches to the one the player confirms.
 * The buttons are made once, on initialization, while the current language's name and the scroll
 * position are set again at each opening. A click passes its culture from AddButton to
 * AskToSwitch, which requests a confirmation popup, and only the OK button there leads on to
 * Switch.
 */
#include "Views/Screens/Settings/LanguageSelectPopup.h"

#include "Engine/Interface/ScrollRect.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Session/Model.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SceneRequest.h"
#include "Views/UI/Text/VTLText.h"

#include <memory>

namespace vtl {

void LanguageSelectPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _currentLanguageText, _scrollRect, _languageButton);
}

void LanguageSelectPopup::OnInitialized() {
    for (const LocalizationCulture& culture : Localization::GetSupportedCultures()) {
        // Compares addresses, not values, so the current culture has to be the very object in the
        // supported list; a copy would get a button of its own.
        if (&culture != &Localization::GetCurrentCulture()) {
            AddButton(culture);
        }
    }
}

void LanguageSelectPopup::AddButton(const LocalizationCulture& culture) {
    auto& button = Instantiate(*_languageButton, _scrollRect->GetContent().GetObject());
    button.SetName(culture.GetIdentifier());
    button.GetComponentInChildren<VTLText>()->ApplySettings(
        {.text = Localization::Literal(culture.GetNativeName()), .culture = &culture});
    // The callback keeps a reference to the culture, not a copy, so the supported cultures must
    // outlive the buttons and the confirmation request.
    button.GetComponent<VTLButton>()->ClickedEvent.Subscribe(
        engine::Callback<>(this, [this, &culture] { AskToSwitch(culture); }));
}

void LanguageSelectPopup::OnPopupOpen(LanguageSelectPopupRequest&) {
    _currentLanguageText->SetLocalizedString(Localization::Literal(Localization::GetCurrentCulture().GetNativeName()));
    _scrollRect->SetNormalizedPosition(engine::Axis::Vertical, 1);
}

void LanguageSelectPopup::AskToSwitch(const LocalizationCulture& culture) {
    auto request = std::make_shared<GenericPopupRequest>("language_confirm");
    request->SetTexts(Localization::Key("confirmspend.sure"), Localization::Key("title.switch_to_this_language"))
        .SetBody2(Localization::Literal(culture.GetNativeName()), TextStyleType::Default_Black, &culture)
        .SetDismissable(PopupDismissableType::None)
        .SetLeftOkButton({this, [this, &culture] { Switch(culture); }})
        .SetRightCancelButton();
    GetPopupManager().RequestInActiveSequence(request);
}

void LanguageSelectPopup::Switch(const LocalizationCulture& culture) {
    auto& model = GetViews().Get<Model>();
    // The language is switched before the scene is requested, so that the new scene builds its
    // texts in the new one.
    model.GetDevice().GetSettings().SwitchLanguage(culture, true);
    GetViews().Get<SceneLoader>().LoadScene(std::make_shared<GameSceneRequest>(model));
}

} // namespace vtl

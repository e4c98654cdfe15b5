#pragma once

#include "Foundation/Localizations/LocalizationCulture.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Popups/Popup.h"

namespace engine {
class ScrollRect;
}

namespace vtl {

class VTLText;

// Offers the languages besides the current one, each in its own letters. A change opens the game scene anew, so that
// every text follows.
class LanguageSelectPopup : public PopupFor<LanguageSelectPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    std::string GetAnalyticsScreenName() const override { return "language_select"; }

protected:
    void OnInitialized() override;
    void OnPopupOpen(LanguageSelectPopupRequest&) override;

private:
    void AddButton(const LocalizationCulture& culture);
    void AskToSwitch(const LocalizationCulture& culture);
    void Switch(const LocalizationCulture& culture);

    engine::Ref<VTLText> _currentLanguageText;
    engine::Ref<engine::ScrollRect> _scrollRect;
    engine::Ref<engine::SceneObject> _languageButton; // to make copies of
};

} // namespace vtl

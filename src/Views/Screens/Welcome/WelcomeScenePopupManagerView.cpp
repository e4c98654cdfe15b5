/*
 * Creates the welcome scene's generic popup and support form from templates and decides when they
 * open. Initialize has to run first, because the other methods dereference the popups it creates.
 * A failed start leads to the crash notice, whose buttons go on to the support form or to the
 * restart callback.
 */
#include "Views/Screens/Welcome/WelcomeScenePopupManagerView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Session/Model.h"
#include "Views/Screens/Common/Popups/GenericPopup.h"
#include "Views/Screens/Settings/SupportFormPopup.h"
#include "Views/UI/Popups/PopupModalBackground.h"

#include <utility>

namespace vtl {

void WelcomeScenePopupManagerView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _modalBackground);
}

// The model may be null, and is kept only to find the user for the support form. Both popups are
// created under this object and share one modal background.
void WelcomeScenePopupManagerView::Initialize(Model* model, engine::Callback<> restart) {
    _model = model;
    _restart = std::move(restart);
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    _supportFormPopup = &templates.Instantiate<SupportFormPopupWelcome>("welcome/support", GetObject());
    _genericPopup = &templates.Instantiate<GenericPopupWelcome>("popups/generic-welcome", GetObject());
    _genericPopup->Initialize(*_modalBackground);
    _supportFormPopup->Initialize(*_modalBackground);
}

BasePopup* WelcomeScenePopupManagerView::GetTopPopup() const {
    // The generic popup is asked first, so it counts as the top one if both are open.
    if (_genericPopup->IsOpen()) {
        return _genericPopup.Get();
    }
    return _supportFormPopup->IsOpen() ? _supportFormPopup.Get() : nullptr;
}

void WelcomeScenePopupManagerView::ShowGenericPopup(const GenericPopupRequest& request) {
    // A request that comes while the popup is open is dropped, not queued.
    if (!_genericPopup->IsOpen()) {
        _genericPopup->Open(request);
    }
}

void WelcomeScenePopupManagerView::ShowModelCrashedPopup() {
    using Localization::Key;
    // Built anew for each call, and _restart is passed without being moved from, so the notice can
    // be shown again with a working button.
    GenericPopupRequest request("model_crash_notice");
    request
        .SetTexts(Key("oops_something_went_wrong"),
                  Localization::Format(Key("game_loading_failed_notice_body"), {LocalizationCache::GameTitle()}))
        .SetIcon(IIconSettings::Sprite(UISpriteType::Alert))
        .SetLeftButton({.style = ButtonStyleType::RectangleLarge_Blue,
                        .text = Key("contact_us"),
                        .action = {this, &WelcomeScenePopupManagerView::ShowSupportFormPopup},
                        .icon = UISpriteType::Support})
        .SetRightButton(Key("restart"), _restart);
    ShowGenericPopup(request);
}

void WelcomeScenePopupManagerView::ShowSupportFormPopup() {
    if (!_supportFormPopup->IsOpen()) {
        // Without a model there is no user to name, and the form opens with null.
        _supportFormPopup->Open(_model ? &_model->GetDevice().GetUser() : nullptr);
    }
}

} // namespace vtl

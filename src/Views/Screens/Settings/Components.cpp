/*
 * Registers the settings popups with the paths of their templates, and the components used besides
 * them: the contents of the settings popup, the two parts of the support form, and the buttons and
 * links that lead outside.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Settings/AboutUsPopup.h"
#include "Views/Screens/Settings/LanguageSelectPopup.h"
#include "Views/Screens/Settings/SettingsPopupCommunityContent.h"
#include "Views/Screens/Settings/SettingsPopupMoreGamesContent.h"
#include "Views/Screens/Settings/SettingsPopupSettingsContent.h"
#include "Views/Screens/Settings/SocialMediaButton.h"
#include "Views/Screens/Settings/SupportFormPopup.h"
#include "Views/Screens/Settings/WebLink.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddSettingsComponents(engine::ComponentRegistry& registry) {
    AddPopup<AboutUsPopup>(registry, "settings/about-us");
    AddPopup<LanguageSelectPopup>(registry, "settings/languages");
    AddPopup<SettingsPopup>(registry, "settings/settings");
    AddPopup<SupportFormPopupGame>(registry, "settings/support");
    // These are registered by type alone, without a template path.
    registry.Add<SettingsPopupCommunityContent, SettingsPopupMoreGamesContent, SettingsPopupSettingsContent,
                 SocialMediaButton, SupportFormPopupBody, SupportFormPopupWelcome, WebLink>();
}

} // namespace vtl

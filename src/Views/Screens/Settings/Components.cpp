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
    AddPopup<AboutUsPopup>(registry, "AboutUsPopup", "settings/about-us");
    AddPopup<LanguageSelectPopup>(registry, "LanguageSelectPopup", "settings/languages");
    AddPopup<SettingsPopup>(registry, "SettingsPopup", "settings/settings");
    AddPopup<SupportFormPopupGame>(registry, "SupportFormPopupGame", "settings/support");
    registry.Add<SettingsPopupCommunityContent>("SettingsPopupCommunityContent");
    registry.Add<SettingsPopupMoreGamesContent>("SettingsPopupMoreGamesContent");
    registry.Add<SettingsPopupSettingsContent>("SettingsPopupSettingsContent");
    registry.Add<SocialMediaButton>("SocialMediaButton");
    registry.Add<SupportFormPopupBody>("SupportFormPopupBody");
    registry.Add<SupportFormPopupWelcome>("SupportFormPopupWelcome");
    registry.Add<WebLink>("WebLink");
}

} // namespace vtl

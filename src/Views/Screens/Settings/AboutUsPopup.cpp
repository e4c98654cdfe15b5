/*
 * Fills in the two texts of the popup on each opening: the body with the game's title in it, and
 * the website's address.
 */
#include "Views/Screens/Settings/AboutUsPopup.h"

#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Utilities/VTLGameConstants.h"

namespace vtl {

void AboutUsPopup::OnPopupOpen(AboutUsPopupRequest&) {
    _bodyText->SetLocalizedString(
        Localization::Format(Localization::Key("about_us_body"), {LocalizationCache::GameTitle()}));
    // Shown without the scheme, and verbatim because an address is not a localization key.
    _websiteText->SetLocalizedString(
        Localization::Verbatim(engine::ReplaceAll(VTLGameConstants::CompanyWebsite, "https://", "")));
}

} // namespace vtl

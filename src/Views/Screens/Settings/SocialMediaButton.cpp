/*
 * Opens the page chosen for the button, after counting the click if Initialize has supplied the
 * statistics.
 */
#include "Views/Screens/Settings/SocialMediaButton.h"

#include "Model/Core/Device/SocialMediaLinks.h"
#include "Model/Core/GameState/GameStats.h"

namespace vtl {

void SocialMediaButton::OnClicked() {
    if (_gameStats) {
        _gameStats->SocialMediaLinkClicked(_socialMediaType);
    }
    SocialMediaLinks::OpenUrl(_socialMediaType);
}

} // namespace vtl

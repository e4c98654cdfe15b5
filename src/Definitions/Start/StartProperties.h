#pragma once

#include "Definitions/Start/SocialMediaType.h"
#include "Storage/Properties/PersistentProperty.h"

#include <vector>

namespace vtl {

// After which absence the game starts anew.
struct SessionRestarterProperties {
    explicit SessionRestarterProperties(const PropertyDictionary& section)
        : restartAfterReturnFromBackgroundSeconds(section, "restartAfterReturnFromBackgroundSeconds") {}

    PersistentProperty<float> restartAfterReturnFromBackgroundSeconds;
};

// After which absence the splash is shown, where the game doesn't start anew.
struct SplashScreenTriggerProperties {
    explicit SplashScreenTriggerProperties(const PropertyDictionary& section)
        : showAfterReturnFromBackgroundSeconds(section, "showAfterReturnFromBackgroundSeconds") {}

    PersistentProperty<float> showAfterReturnFromBackgroundSeconds;
};

// The game's pages that the welcome scene leads to, in their order.
struct WelcomeSceneSocialButtonsProperties {
    explicit WelcomeSceneSocialButtonsProperties(const PropertyDictionary& section)
        : buttons(section.GetPropertyList<SocialMediaType>("buttons")) {}

    std::vector<SocialMediaType> buttons;
};

} // namespace vtl

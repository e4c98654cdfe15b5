#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Services/SocialNetwork/FacebookManager.h"

#include <string>

namespace vtl {

// Tells the social network when the player signs in, and when they come back to the game.
class FacebookGameManager : public engine::Subscriber {
public:
    explicit FacebookGameManager(engine::Event<PellorAuthenticationType>& socialAuthenticationToggled) {
        socialAuthenticationToggled.Subscribe(this, &FacebookGameManager::OnSocialAuthenticationToggled);
    }

    void Release() { EndLife(); }

    void ApplicationPaused(bool paused) {
        if (!paused) {
            FacebookManager::Get().ReturnedToGame();
        }
    }

private:
    void OnSocialAuthenticationToggled(PellorAuthenticationType type) {
        if (type != PellorAuthenticationType::None) { // signing out is no registration
            FacebookManager::Get().CompleteRegistration(engine::ToText(type));
        }
    }
};

} // namespace vtl

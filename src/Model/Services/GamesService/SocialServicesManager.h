#pragma once

#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Services/GamesService/GameCenterService.h"
#include "Model/Services/GamesService/GooglePlayGamesService.h"

namespace vtl {

// The games services of phones, by which the backend knows a player.
class SocialServicesManager {
public:
    // On a device without a games service players have a name and a password.
    PellorAuthenticationType GetSocialAuthenticationType() const {
        return IGamesSdk::Find() ? PellorAuthenticationType::GooglePlay : PellorAuthenticationType::UsernamePassword;
    }

    GameCenterService& GetGameCenterService() { return _gameCenterService; }
    GooglePlayGamesService& GetGooglePlayGamesService() { return _googlePlayGamesService; }

private:
    GameCenterService _gameCenterService;
    GooglePlayGamesService _googlePlayGamesService;
};

} // namespace vtl

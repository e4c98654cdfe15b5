#pragma once

#include "Definitions/Start/SocialMediaType.h"
#include "Engine/Scene/Component.h"

namespace vtl {

class GameStats;

// Leads to one of the game's pages.
class SocialMediaButton : public engine::Component {
public:
    FIELDS(Component, _socialMediaType)
    METHODS(Component, OnClicked)

    SocialMediaType GetSocialMediaType() const { return _socialMediaType; }
    void Initialize(GameStats& gameStats) { _gameStats = &gameStats; } // which count the visit

private:
    void OnClicked();

    SocialMediaType _socialMediaType = SocialMediaType::Instagram;
    GameStats* _gameStats = nullptr;
};

} // namespace vtl

#pragma once

#include "Engine/Interface/UIImage.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <vector>

namespace vtl {

struct LEILeagueProperties;

// A league's cup, ranks and name, and as many of its rewards as it has places for. Template: league/header.
class LEILeagueHeaderView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _headerTop, _headerBottom, _trophy, _rankRangeText, _leagueNameText, _shineEffect,
           _allowShineEffect, _rewards)
    METHODS(engine::Component, OnClicked)

    void Initialize(const LEILeagueProperties& league, PopupManager& popups, engine::Callback<> onClicked = {});
    void Deinitialize() override;

    void OnClicked() { _onClicked(); }

private:
    engine::Ref<engine::UIImage> _headerTop, _headerBottom, _trophy;
    engine::Ref<VTLText> _rankRangeText, _leagueNameText;
    engine::Ref<engine::SceneObject> _shineEffect;
    bool _allowShineEffect = true;
    std::vector<engine::Ref<RewardImage>> _rewards;

    engine::Callback<> _onClicked;
};

} // namespace vtl

#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {
struct Sprite;
}

namespace vtl {

class LiveOpsEvent;
class XPLevelRequirement;
struct BuildingReward;

// A picture or a building, with a few words below.
struct InfoPanelData {
    GradientFrameStyleType frameStyle = GradientFrameStyleType::None; // None: by the building's rarity
    LocalizedString text;
    std::shared_ptr<const engine::Sprite> icon;
    std::shared_ptr<const BuildingReward> buildingReward;
    bool showRays = false; // a building has them anyway
};

// How a live event is played, step by step. It needs at least one panel; all else may be left out.
struct InfoPanelsPopupRequest : PopupRequest {
    InfoPanelsPopupRequest(std::string screenName, GameContext context, std::function<bool()> isEnabled)
        : PopupRequest({.context = context}),
          analyticsScreenName(std::move(screenName)),
          isEventEnabled(std::move(isEnabled)) {}

    bool IsValid() const override { return isEventEnabled() && !infoPanels.empty(); }

    std::string analyticsScreenName;
    std::function<bool()> isEventEnabled;
    std::vector<InfoPanelData> infoPanels;
    LocalizedString titleText, subtitleText, bodyText, buttonText;
    engine::Ref<const XPLevelRequirement> levelRequirement; // shown in place of the button until it is met
    engine::Callback<> buttonCallback, closeCallback;
    std::shared_ptr<LiveOpsEvent> liveOpsEvent; // for the countdown
    std::shared_ptr<const engine::Sprite> background;
};

} // namespace vtl

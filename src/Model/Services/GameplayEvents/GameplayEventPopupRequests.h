#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Assets/RemoteAssets.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Services/GameplayEvents/GameplayEvent.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

class XPLevelRequirement;
struct AnyBuildingProperties;
struct BuildingReward;

// A popup of an event. It goes with the event, and is skipped if the event can't be played when its turn comes.
template <class TEvent>
class GameplayEventPopupRequest : public PopupRequest {
public:
    TEvent& GetGameplayEvent() const { return _event; }

    bool IsValid() const override {
        const GameplayEventState state = _event.GetCurrentState();
        return state == GameplayEventState::Enabled || (state == GameplayEventState::Expired && IsValidWhenExpired());
    }

protected:
    // The context is the event's, whatever the options say.
    explicit GameplayEventPopupRequest(TEvent& event, PopupOptions options = {})
        : PopupRequest(WithContext(options, event.GetGameContext())),
          _event(event) {}

    virtual bool IsValidWhenExpired() const { return false; }

private:
    static PopupOptions WithContext(PopupOptions options, GameContext context) {
        options.context = context;
        return options;
    }

    TEvent& _event;
};

// A picture or a building, with a few words below.
struct InfoPanelData {
    // The arguments are put into the panel's text.
    static InfoPanelData Of(GradientFrameStyleType style, const RemoteHelpPanelAssets& assets,
                            std::vector<LocalizedString> arguments = {}, bool showRays = false);
    // The last panel, with the building that can be won.
    static InfoPanelData OfPrize(LocalizedString text, const AnyBuildingProperties& building);

    GradientFrameStyleType frameStyle = GradientFrameStyleType::None; // None: by the building's rarity
    LocalizedString text;
    std::shared_ptr<const engine::Sprite> icon;
    std::shared_ptr<const BuildingReward> buildingReward;
    bool showRays = false; // a building has them anyway
};

// How an event is played, step by step. It needs at least one panel; all else may be left out.
struct InfoPanelsPopupRequest : GameplayEventPopupRequest<GameplayEvent> {
    InfoPanelsPopupRequest(std::string screenName, GameplayEvent& event, bool showBackground)
        : GameplayEventPopupRequest(event),
          analyticsScreenName(std::move(screenName)),
          background(showBackground ? event.GetGameplayAssets()->backgroundImage : nullptr) {}

    bool IsValid() const override { return GameplayEventPopupRequest::IsValid() && !infoPanels.empty(); }

    std::string analyticsScreenName;
    std::vector<InfoPanelData> infoPanels;
    LocalizedString titleText, subtitleText, bodyText, buttonText;
    engine::Ref<const XPLevelRequirement> levelRequirement; // shown in place of the button until it is met
    engine::Callback<> buttonCallback;
    std::shared_ptr<LiveOpsEvent> liveOpsEvent; // for the countdown
    std::shared_ptr<const engine::Sprite> background;
};

// Says that an event is over, which ends when it closes; or that the player has reached its goal.
struct EndOfEventPopupRequest : PopupRequest {
    EndOfEventPopupRequest(LocalizedString title, LocalizedString body,
                           std::shared_ptr<const engine::Sprite> largeImage)
        : titleText(std::move(title)),
          bodyText(std::move(body)),
          optionalLargeImage(std::move(largeImage)) {}

    bool OutlastsIsland() const override { return true; }

    LocalizedString titleText, bodyText;
    std::shared_ptr<const engine::Sprite> optionalLargeImage;
};

} // namespace vtl

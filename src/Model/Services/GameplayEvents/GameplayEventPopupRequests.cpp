/*
 * Makes the panels that an event popup shows, either from help-panel assets with the arguments put
 * into their text, or from a building that can be won.
 */
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

#include "Definitions/Rewards/Reward.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

InfoPanelData InfoPanelData::Of(GradientFrameStyleType style, const RemoteHelpPanelAssets& assets,
                                std::vector<LocalizedString> arguments, bool showRays) {
    return {.frameStyle = style,
            .text = Localization::Format(assets.footerText.GetLocalization(), std::move(arguments)),
            .icon = assets.panelImage,
            .showRays = showRays};
}

// Sets no icon, and names the frame outright because the default None would leave it to the
// building's rarity.
InfoPanelData InfoPanelData::OfPrize(LocalizedString text, const AnyBuildingProperties& building) {
    return {.frameStyle = GradientFrameStyleType::InfoPanel_Purple,
            .text = std::move(text),
            .buildingReward = BuildingReward::WithDefaultAccessory(building),
            .showRays = true};
}

} // namespace vtl

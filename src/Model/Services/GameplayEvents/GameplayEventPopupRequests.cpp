#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

#include "Foundation/Localizations/Localization.h"

namespace vtl {

InfoPanelData InfoPanelData::Of(GradientFrameStyleType style, const RemoteHelpPanelAssets& assets,
                                std::vector<LocalizedString> arguments, bool showRays) {
    return {.frameStyle = style,
            .text = Localization::Format(assets.footerText.GetLocalization(), std::move(arguments)),
            .icon = assets.panelImage,
            .showRays = showRays};
}

} // namespace vtl

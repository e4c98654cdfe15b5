#pragma once

#include "Model/Core/Popups/PopupRequest.h"

namespace vtl {

class XPLevelProperties;

// Shows what a level brings. The level is paid when the player closes the popup; closed in any other way it stays
// unpaid, and has to be asked for again.
class LevelUpPopupRequest : public PopupRequest {
public:
    explicit LevelUpPopupRequest(const XPLevelProperties& level)
        : PopupRequest({.dismissable = PopupDismissableType::BackButton, .hiddenHudRegions = HUDRegionFlags::All}),
          _level(level) {}

    const XPLevelProperties& GetXPLevelProperties() const { return _level; }
    bool OutlastsIsland() const override { return true; }

private:
    const XPLevelProperties& _level;
};

} // namespace vtl

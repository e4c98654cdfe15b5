#pragma once

#include "Engine/Base/Enum.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <optional>

namespace vtl {

ENUM(CitydexTab, XPLevels, BuildingPacks, Rares)

// The catalogue of buildings. Without a tab it opens where the player left it.
class CitydexPopupRequest : public PopupRequest {
public:
    explicit CitydexPopupRequest(std::optional<CitydexTab> tab = {})
        : PopupRequest({.showModalBackground = false, .hiddenHudRegions = HUDRegionFlags::All}),
          _tab(tab) {}

    std::optional<CitydexTab> GetTab() const { return _tab; }

private:
    std::optional<CitydexTab> _tab;
};

} // namespace vtl

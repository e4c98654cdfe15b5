#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/HUD/HUDRegions.h"

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace vtl {

// How the player may close a popup without its close button.
ENUM(PopupDismissableType, None = 0, ModalBackground = 1, BackButton = 2, All = -1)
ENUM_FLAGS(PopupDismissableType)

// A popup to show: its class decides which one, its fields with what. Made by whoever wants the popup and handed to
// the PopupManager; can be opened again later.
class PopupRequest {
public:
    explicit PopupRequest(GameContext context = GameContext::Default,
                          PopupDismissableType dismissable = PopupDismissableType::All, bool showModalBackground = true,
                          bool fastDisappear = false, std::optional<HUDRegionFlags> hiddenHudRegions = std::nullopt);
    virtual ~PopupRequest() = default;
    PopupRequest(const PopupRequest&) = delete;
    PopupRequest& operator=(const PopupRequest&) = delete;

    GameContext GetContext() const { return _context; }
    PopupDismissableType GetDismissable() const { return _dismissable; }
    bool IsDismissable(PopupDismissableType way) const { return (_dismissable & way) == way; }
    bool ShowsModalBackground() const { return _showModalBackground; }
    bool DisappearsFast() const { return _fastDisappear; } // the HUD goes without animation
    const HUDRegionHideRequest& GetHiddenHudRegion() const { return _hiddenHudRegion; }

    // Whether the popup still makes sense when its turn comes.
    virtual bool IsValid() const { return true; }

    static HUDRegionFlags GetDefaultHUDRegionFlags() { return HUDRegionFlags::Bottom | HUDRegionFlags::TopButtons; }

    // The popup that the data of a push message ask for under "popup". So far none is known.
    static std::shared_ptr<PopupRequest> ParseFromFirebaseMessage(const std::map<std::string, std::string>& message);

protected:
    void SetDismissableType(PopupDismissableType dismissable) { _dismissable = dismissable; }

private:
    GameContext _context;
    PopupDismissableType _dismissable;
    bool _showModalBackground;
    bool _fastDisappear;
    HUDRegionHideRequest _hiddenHudRegion;
};

} // namespace vtl

#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/HUD/HUDRegions.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>

namespace vtl {

// How the player may close a popup without its close button.
ENUM(PopupDismissableType, None = 0, ModalBackground = 1, BackButton = 2, All = -1)
ENUM_FLAGS(PopupDismissableType)

struct PopupOptions {
    GameContext context = GameContext::Default; // all popups of a part of the game can go at once
    PopupDismissableType dismissable = PopupDismissableType::All;
    bool showModalBackground = true;
    bool fastDisappear = false; // the HUD goes without animation
    HUDRegionFlags hiddenHudRegions = HUDRegionFlags::Bottom | HUDRegionFlags::TopButtons;
};

// A popup to show: its class decides which one, its fields with what. Made by whoever wants the popup and handed to
// the PopupManager; can be opened again later.
class PopupRequest {
public:
    explicit PopupRequest(const PopupOptions& options = {})
        : _options(options),
          _hiddenHudRegion(HUDRegionHideRequestSource::Popup, options.hiddenHudRegions) {}
    virtual ~PopupRequest() = default;
    PopupRequest(const PopupRequest&) = delete;
    PopupRequest& operator=(const PopupRequest&) = delete;

    GameContext GetContext() const { return _options.context; }
    PopupDismissableType GetDismissable() const { return _options.dismissable; }
    bool IsDismissable(PopupDismissableType way) const { return (_options.dismissable & way) == way; }
    bool ShowsModalBackground() const { return _options.showModalBackground; }
    bool DisappearsFast() const { return _options.fastDisappear; }
    const HUDRegionHideRequest& GetHiddenHudRegion() const { return _hiddenHudRegion; }

    // Whether the popup still makes sense when its turn comes.
    virtual bool IsValid() const { return true; }
    // And from then on: one whose event or offer is over closes.
    virtual bool IsStillValid() const { return IsValid(); }
    // What must last until the player has answered, beside that: whoever sells, asks or promises something that may
    // end, or come by itself, says it here.
    void SetStillWanted(std::function<bool()> isStillWanted) { _isStillWanted = std::move(isStillWanted); }
    bool IsStillWanted() const { return !_isStillWanted || _isStillWanted(); }

    // Whether it sells something for an island, and so closes when the island's event is over.
    virtual bool SellsForIsland() const { return false; }
    // Whether it stays when the player is sent home from there. What can't be dismissed waits for an answer: which city
    // counts, say, or a daily reward.
    virtual bool OutlastsIsland() const {
        return _options.dismissable == PopupDismissableType::None && _options.context == GameContext::Default;
    }

    // Whether it offers something for a video. Whoever says no gets no other ad right behind it.
    virtual bool OffersVideo() const { return false; }

    // The popup that the data of a push message ask for under "popup". So far none is known.
    static std::shared_ptr<PopupRequest> ParseFromFirebaseMessage(const std::map<std::string, std::string>& message);

protected:
    void SetDismissableType(PopupDismissableType dismissable) { _options.dismissable = dismissable; }

private:
    PopupOptions _options;
    HUDRegionHideRequest _hiddenHudRegion;
    std::function<bool()> _isStillWanted;
};

} // namespace vtl

/*
 * Declares the popup that lists a chest's possible rewards. A request names the chest and may
 * override its sale state.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Views/Screens/Chests/TreasureChestButtons.h"
#include "Views/Screens/Chests/TreasureChestContentsFrames.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <string>

namespace vtl {

// What a kind of chest may hold, with the odds, beside the ways to get one.
class TreasureChestContentsPopup : public PopupFor<TreasureChestContentsPopupRequest> {
public:
    FIELDS(PopupFor, _header, _chestFrame, _chestName, _chestIcon, _eventCurrency, _buttons, _bannerFrame, _itemParent,
           _wideItemParent, _itemTemplate)

    std::string GetAnalyticsScreenName() const override { return "treasure_chest_contents"; }

private:
    void OnPopupOpen(TreasureChestContentsPopupRequest& request) override;
    // Must undo what OnPopupOpen leaves behind, namely the subscriptions of the buttons and the
    // item frames.
    void OnPopupClosed() override;
    // Only adds frames, and to just one of the two parents, so both should be empty before.
    void ShowContents(const TreasureChest& chest);

    engine::Ref<PopupHeader> _header;
    engine::Ref<GradientFrameViewBase> _chestFrame;
    engine::Ref<VTLText> _chestName;
    engine::Ref<engine::UIImage> _chestIcon;
    engine::Ref<TreasureChestEventCurrencyView> _eventCurrency;
    engine::Ref<TreasureChestButtons> _buttons;
    engine::Ref<TreasureChestContentsBannerFrameView> _bannerFrame;
    engine::Ref<engine::SceneObject> _itemParent, _wideItemParent; // below the banner, and without it
    // Copied for each listed reward; the copy is then initialized with its item.
    engine::Ref<TreasureChestContentsItemFrameView> _itemTemplate;
};

} // namespace vtl

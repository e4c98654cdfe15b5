/*
 * Explains something in a row of panels, above a button or, while the player's level is too low, a
 * level requirement. Opening takes one pooled panel for each entry of the request and closing
 * gives them back. A panel shows either a building or an icon, and a click on a building requests
 * its info popup. The play button runs the request's callback first and closes the popup
 * afterwards if it is still requested.
 */
#include "Views/Screens/Common/Popups/InfoPanelsPopup.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Base/Log.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {
namespace {

GradientFrameStyleType ChooseFrameStyle(const InfoPanelData& panel) {
    // A style set on the panel wins. Otherwise the building's rarity decides, and a panel without
    // a building counts as Common; if that rarity has no settings, the result is None.
    if (panel.frameStyle != GradientFrameStyleType::None) {
        return panel.frameStyle;
    }
    const auto rarity = panel.buildingReward ? panel.buildingReward->buildingProperties.rarity : BuildingRarity::Common;
    const auto style = BuildingRarityStyleSettingsAssetCollection::GetAsset(rarity);
    return style ? style->infoPanelFrame : GradientFrameStyleType::None;
}

} // namespace

void InfoPanelFrameView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _frameView, _arrow, _rays, _infoButton, _buildingImage, _icon, _text);
}

void InfoPanelFrameView::Initialize(const InfoPanelData& panel, PopupManager& popupManager, GameContext context,
                                    bool isLastItem) {
    _popupManager = &popupManager;
    // Panels come from a pool, so a null reward must be stored as well: it clears the one from the
    // previous use, which OnClicked would otherwise open.
    _buildingReward = panel.buildingReward;
    _context = context;
    _frameView->ApplyStyle(ChooseFrameStyle(panel));
    _arrow->SetActive(!isLastItem);
    _rays->SetActive(panel.showRays || _buildingReward);
    _infoButton->SetActive(_buildingReward != nullptr);
    _icon->SetSprite(panel.icon);
    // The building goes before the icon: if a panel has both, the icon stays hidden.
    _icon->GetObject().SetActive(panel.icon && !_buildingReward);
    _text->SetLocalizedString(panel.text);
    if (_buildingReward) {
        _buildingImage->Initialize(*_buildingReward);
    } else if (!panel.icon) {
        engine::Log::Error("Cannot show infoPanelData, as it does not contain a building or icon.");
    }
}

void InfoPanelFrameView::Deinitialize() {
    if (_buildingImage) {
        _buildingImage->Deinitialize();
    }
}

void InfoPanelFrameView::OnClicked() {
    // Panels with just an icon have nothing more to tell, so a click on them does nothing.
    if (_buildingReward) {
        _popupManager->RequestInActiveSequence(
            std::make_shared<InfoBuildingPopupRequest>(*_buildingReward, BuildingObtainSource::BuildingPack, _context));
    }
}

void InfoPanelsPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _header, _infoPanelTemplate, _infoPanels, _levelRequirement, _bodyText, _playButton,
                _background, _levelIcon, _timer);
}

void InfoPanelsPopup::OnPopupOpen(InfoPanelsPopupRequest& request) {
    _header->SetTitle(request.titleText ? request.titleText : Localization::Key("how_to_play"));
    _header->SetSubtitle(request.subtitleText);
    _bodyText->ApplySettings({request.bodyText});
    ShowButtonOrLevel(request);
    // From the last to the first, so that each arrow lies on the panel that it points at.
    for (std::size_t i = request.infoPanels.size(); i-- > 0;) {
        // With three panels the index runs 2, 1, 0, and only 2 is marked as the last, which has no
        // arrow. The decrement within the loop's condition lets an empty list end at once, without
        // wrapping below zero.
        _infoPanelObjectPool->Pop(*_infoPanels)
            .Initialize(request.infoPanels[i], GetPopupManager(), request.GetContext(),
                        i + 1 == request.infoPanels.size());
    }
    _timer->TryInitialize(request.liveOpsEvent);
    _background->SetSprite(request.background);
    _background->GetObject().SetActive(request.background != nullptr);
}

void InfoPanelsPopup::ShowButtonOrLevel(const InfoPanelsPopupRequest& request) {
    // No requirement counts as unlocked. Button and requirement exclude each other, so exactly one
    // of them is active.
    const bool isLocked = request.levelRequirement && !request.levelRequirement->IsUnlocked();
    _playButton->GetObject().SetActive(!isLocked);
    _playButton->SetText(request.buttonText ? request.buttonText : Localization::Key("play_now"));
    _levelRequirement->SetActive(isLocked);
    if (isLocked) {
        // Initialized only when locked, yet OnPopupClosed deinitializes it every time, so
        // LevelIconView has to bear that without a preceding Initialize.
        _levelIcon->Initialize(*request.levelRequirement);
    }
}

// The callback may open other popups, or close this one.
void InfoPanelsPopup::OnPlayNowClicked() {
    // While the popup may not be closed by hand, the callback doesn't run either.
    if (!CanCloseManually()) {
        return;
    }
    // Fetched before the callback, so that the check afterwards still asks about this request even
    // if the popup has moved on to another.
    const auto request = GetPopupRequest();
    GetRequest().buttonCallback();
    // If the callback has already closed the popup, there is neither a sound nor a second closing.
    if (GetPopupManager().IsPopupRequested(request)) {
        AudioManager::PlayClip(Clip::PopupClose);
        GetPopupManager().ClosePopup(request, false);
    }
}

void InfoPanelsPopup::OnPopupClosed() {
    // Returns the panels to the pool; otherwise the next opening would add its own to those still
    // in the list.
    _infoPanelObjectPool->PushAll();
    _timer->Deinitialize();
    _levelIcon->Deinitialize();
}

} // namespace vtl

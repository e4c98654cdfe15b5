#include "Views/Screens/Common/Popups/InfoPanelsPopup.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void InfoPanelFrameView::VisitFields(engine::FieldBinder& binder) {
    binder.Bind("frameView, arrow, rays, icon, text", _frameView, _arrow, _rays, _icon, _text);
}

void InfoPanelFrameView::Initialize(const InfoPanelData& panel, bool isLastItem) {
    if (!panel.icon && !panel.buildingReward) {
        engine::Log::Error("Cannot show infoPanelData, as it does not contain a building or icon.");
    }
    _frameView->ApplyStyle(panel.frameStyle);
    _arrow->SetActive(!isLastItem);
    _rays->SetActive(panel.showRays);
    _icon->SetSprite(panel.icon);
    _icon->GetObject().SetActive(panel.icon != nullptr);
    _text->SetLocalizedString(panel.text);
}

void InfoPanelsPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    binder.Bind("header, infoPanelTemplate, infoPanels, levelRequirement, bodyText, playButton, background, levelIcon, "
                "timer",
                _header, _infoPanelTemplate, _infoPanels, _levelRequirement, _bodyText, _playButton, _background,
                _levelIcon, _timer);
}

void InfoPanelsPopup::OnPopupOpen(InfoPanelsPopupRequest& request) {
    _header->SetTitle(request.titleText ? request.titleText : Localization::Key("how_to_play"));
    _header->SetSubtitle(request.subtitleText);
    _bodyText->ApplySettings({request.bodyText});
    ShowButtonOrLevel(request);
    // From the last to the first, so that each arrow lies on the panel that it points at.
    for (std::size_t i = request.infoPanels.size(); i-- > 0;) {
        _infoPanelObjectPool->Pop(*_infoPanels).Initialize(request.infoPanels[i], i + 1 == request.infoPanels.size());
    }
    _timer->GetObject().SetActive(request.liveOpsEvent != nullptr);
    if (request.liveOpsEvent) {
        _timer->StartTimer(request.liveOpsEvent->GetEndDateTime());
    }
    _background->SetSprite(request.background);
    _background->GetObject().SetActive(request.background != nullptr);
}

void InfoPanelsPopup::ShowButtonOrLevel(const InfoPanelsPopupRequest& request) {
    const bool isLocked = request.levelRequirement && !request.levelRequirement->IsUnlocked();
    _playButton->GetObject().SetActive(!isLocked);
    _playButton->SetText(request.buttonText ? request.buttonText : Localization::Key("play_now"));
    _levelRequirement->SetActive(isLocked);
    if (isLocked) {
        _levelIcon->Initialize(*request.levelRequirement);
    }
}

// The callback may open other popups, or close this one.
void InfoPanelsPopup::OnPlayNowClicked() {
    if (!CanCloseManually()) {
        return;
    }
    const auto request = GetPopupRequest();
    GetRequest().buttonCallback();
    if (GetPopupManager().IsPopupRequested(request)) {
        AudioManager::PlayClip(Clip::PopupClose);
        GetPopupManager().ClosePopup(request, false);
    }
}

void InfoPanelsPopup::OnPopupClosed() {
    _infoPanelObjectPool->PushAll();
    _timer->StopTimer();
    _levelIcon->Deinitialize();
    const auto closeCallback = GetRequest().closeCallback;
    closeCallback();
}

} // namespace vtl

/*
 * Keeps a list of requests for the cinema bars and plays them in and out to match its last entry.
 * Show and Hide change the list and lead to Apply or HideBars, which start or cut short a tweener.
 * The end of playback comes back through OnFinishedPlaying. Everything meets in SetSeen, which
 * passes changes on to the HUD regions and the popups.
 */
#include "Views/World/Islands/CinematicHUD.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/ModalBackground.h"

#include <algorithm>
#include <utility>

namespace vtl {

void CinematicHUD::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _bars, _shortTweener, _longTweener, _bannerGradients, _titleText, _bottomText,
                _modalBackground);
}

void CinematicHUD::Initialize(HUDRegionUpdater& hudRegions, PopupManager& popups) {
    _hudRegions = &hudRegions;
    _popups = &popups;
}

void CinematicHUD::OnStart() {
    _shortTweener->FinishedPlayingEvent.Subscribe(this, &CinematicHUD::OnFinishedPlaying);
    _longTweener->FinishedPlayingEvent.Subscribe(this, &CinematicHUD::OnFinishedPlaying);
}

void CinematicHUD::Show(const CinematicHUDRequest& request) {
    // A request that is already listed keeps its place. With A and B shown in that order, another
    // Show(A) leaves B last, and B is what gets applied.
    if (std::ranges::find(_requests, &request) == _requests.end()) {
        _requests.push_back(&request);
    }
    Apply(*_requests.back());
}

void CinematicHUD::Hide(const CinematicHUDRequest& request) {
    // Hiding a request that isn't listed changes nothing. If others remain, the last of them is
    // applied again, even when the one taken out was older.
    if (std::erase(_requests, &request) > 0) {
        _requests.empty() ? HideBars() : Apply(*_requests.back());
    }
}

void CinematicHUD::Apply(const CinematicHUDRequest& request) {
    const auto showText = [](VTLText& element, const LocalizedString& text) {
        element.GetObject().GetParent()->SetActive(!Localization::IsNullOrEmpty(text)); // with its ground
        element.SetLocalizedString(text);
    };
    showText(*_titleText, request.titleText);
    showText(*_bottomText, request.bottomText);
    _modalBackground->Toggle(request.showModalBackground);
    // Must not wait for the tweener: OnFinishedPlaying reports only the end of the movement, and
    // the bars have to be active during it.
    SetSeen(true);
    for (const auto& gradient : _bannerGradients) {
        gradient->ApplyStyle(request.bannerGradientType);
    }
    ShowBars(request);
}

void CinematicHUD::ShowBars(const CinematicHUDRequest& request) {
    // While a tweener is moving it stays the current one, whatever animation type the new request
    // has. It is stopped and the bars count as shown at once, instead of a second tweener starting
    // beside it.
    const bool isMoving = _currentTweener && _currentTweener->IsPlaying();
    if (!isMoving) {
        _currentTweener = request.animationType == CinematicAnimationType::Long ? _longTweener : _shortTweener;
    }
    if (isMoving || request.showInstant) {
        _currentTweener->StopAndReset(true);
        SetShowing(true);
    } else {
        _currentTweener->PlayFromStart();
    }
}

void CinematicHUD::HideBars() {
    _modalBackground->Hide();
    // Bars that were still on their way in aren't played backwards. They are reset and vanish at
    // once.
    if (_isShowing) {
        _currentTweener->PlayReverseFromEnd();
    } else {
        _currentTweener->StopAndReset();
        SetShowing(false);
    }
}

void CinematicHUD::OnFinishedPlaying(Tweener& tweener) {
    // A reversed run ends with the bars gone, a forward run with them fully in.
    SetShowing(!tweener.IsPlaybackReversed());
}

void CinematicHUD::SetShowing(bool isShowing) {
    _isShowing = isShowing;
    SetSeen(isShowing);
}

void CinematicHUD::SetSeen(bool isSeen) {
    if (_bars) {
        _bars->SetActive(isSeen);
    }
    // Only a change gets past this line, so hide and show requests to the HUD alternate. Before
    // the first Show the flag is false, and a call with false ends here.
    if (std::exchange(_isSeen, isSeen) == isSeen) {
        return;
    }
    if (_hudRegions) {
        isSeen ? _hudRegions->RequestHide(_hudRequest, false) : _hudRegions->RequestShow(_hudRequest, false);
    }
    // The old sequence is let go before a new one is requested, so at most one is held.
    if (const auto screen = std::exchange(_screen, nullptr)) {
        screen->SetDisposable();
    }
    if (isSeen && _popups) {
        _screen = std::make_shared<PopupSequence>(false);
        _popups->RequestSequence(_screen, true);
    }
}

} // namespace vtl

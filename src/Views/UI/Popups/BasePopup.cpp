/*
 * Runs the life of a popup: opening, open, closing, closed. OpenInternal shows and fills it and
 * starts the tweener, whose end leads through OnTweenerFinished to FinishOpening; CloseInternal
 * takes the same path to FinishClosing, or goes there directly if nothing is to be animated. The
 * flags are shared by all these steps, and hooks may open or close the popup again in the middle
 * of one, so they are checked anew after such calls. Initialize has to come first, as it
 * subscribes to the tweeners.
 */
#include "Views/UI/Popups/BasePopup.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Time/FPSLimiter.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Tweens/Tweener.h"

#include <fmt/format.h>

#include <utility>

namespace vtl {

void BasePopup::VisitFields(engine::FieldBinder& binder) {
    if (auto* own = GetObject().GetComponent<Tweener>()) {
        _openTweener = own;
    }
    BIND_FIELDS(binder, _openTweener, _closeTweener);
    ReadField(engine::FieldSource(binder, "."), _canvasGroup);
}

void BasePopup::Initialize() {
    GetObject().SetActive(false);
    for (const auto& tweener : {_openTweener, _closeTweener}) {
        if (tweener) {
            tweener->FinishedPlayingEvent.Subscribe(this, &BasePopup::OnTweenerFinished);
        }
    }
}

void BasePopup::OpenInternal() {
    // Numbers this opening, so that it can tell after FillIn whether it is still the latest.
    const int opening = ++_debugOpenCount;
    _isOpen = true;
    _isClosing = false;
    // Also ends a closing animation that this opening interrupts.
    StopAnimations();
    if (_openTweener) {
        _openTweener->Reset(true); // so that it is filled in at its real size
    }
    GetObject().SetActive(true);
    SetFocus(true);
    SetBlocksRaycasts(true);
    FillIn();
    // FillIn may close the popup, or close and reopen it. In the second case the flags look right
    // but the count does not: this call holds 1 while `_debugOpenCount` is 2, and the inner call
    // has already done the rest.
    if (!_isOpen || _isClosing || opening != _debugOpenCount) {
        return;
    }
    PushScreenView();
    AudioManager::PlayClip(Clip::PopupOpen);
    if (_openTweener) {
        _openTweener->PlayFromStart();
        FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
    } else {
        FinishOpening();
    }
}

// Nothing that a popup does on its way out keeps it from going.
void BasePopup::CloseInternal(bool instant) {
    if (!_isOpen) {
        return;
    }
    // The hooks and the screen view are dealt with on the first call only. An instant call during
    // the closing animation skips this block and finishes the closing below.
    if (!std::exchange(_isClosing, true)) {
        ++_debugCloseCount;
        PopScreenView();
        _isOpened = false;
        SetBlocksRaycasts(false);
        engine::Guard(GetObject().GetName(), [&] {
            SetFocus(false);
            OnPopupClose(instant);
        });
    }
    // A hook may have reopened the popup or finished its closing; both clear the flag, and there
    // is nothing left to do here.
    if (!_isClosing) {
        return;
    }
    if (instant || !CanPlayCloseAnimation() || !GetObject().IsActiveInHierarchy()) {
        StopAnimations();
        FinishClosing();
        return;
    }
    // An opening that was cut short is taken to its end, so that the closing starts from the open
    // look.
    if (_openTweener) {
        _openTweener->StopAndReset(true);
    }
    // CanPlayCloseAnimation was true, so without a close tweener there is an open one.
    _closeTweener ? _closeTweener->PlayFromStart() : _openTweener->PlayReverse();
    FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
}

void BasePopup::StopAnimations() {
    if (_closeTweener) {
        _closeTweener->StopAndReset();
    }
    if (_openTweener) {
        _openTweener->StopAndReset();
    }
    // Runs before the first opening too, so the limiter has to put up with a pop that had no push.
    FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
}

void BasePopup::OnTweenerFinished(Tweener&) {
    FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
    // Read beforehand, because FinishClosing clears the flag and its hooks may even reopen the
    // popup, while the event must tell what has just ended.
    const bool wasClosing = _isClosing;
    wasClosing ? FinishClosing() : FinishOpening();
    OpenCloseTweenerStoppedPlayingEvent.Raise(wasClosing);
}

void BasePopup::FinishOpening() {
    _isOpened = true;
    OnPopupOpened();
}

void BasePopup::FinishClosing() {
    // Cleared before OnPopupClosed, so that the hook can open the popup afresh.
    _isOpen = _isClosing = false;
    GetObject().SetActive(false);
    engine::Guard(GetObject().GetName(), [this] { OnPopupClosed(); });
    // Skipped if the hook has reopened it.
    if (!_isOpen) {
        AfterClosed();
    }
}

void BasePopup::ResetOpenAnimationToEnd() {
    if (_isOpen && !_isClosing && _openTweener && _openTweener->IsPlaying()) {
        _openTweener->StopAndReset(true);
        // Called by hand so that a skipped opening ends like a played one: the frame rate request
        // is taken back, OnPopupOpened runs and the event is raised with false.
        OnTweenerFinished(*_openTweener);
    }
}

void BasePopup::OnCloseClicked() {
    if (CanPressCloseButton()) {
        OnHandleCloseClicked();
    }
}

void BasePopup::OnModalBackgroundClicked() {
    if (CanPressModalBackground()) {
        OnHandleCloseClicked();
    }
}

void BasePopup::OnBackButtonPressed() {
    // SetFocus adds the object to the newcomers, and while it is still among them the back button
    // does nothing.
    if (!engine::Newcomers::Get().Has(&GetObject()) && CanPressBackButton()) {
        OnHandleCloseClicked();
    }
}

void BasePopup::SetFocus(bool hasFocus) {
    // Setting the same focus again does nothing, so the hook and the event run on real changes
    // only.
    if (std::exchange(_isInFocus, hasFocus) == hasFocus) {
        return;
    }
    if (hasFocus) {
        engine::Newcomers::Get().Add(GetObject());
    }
    OnPopupFocusChanged();
    if (!hasFocus) {
        FocusLostEvent.Raise();
    }
}

bool BasePopup::IsInteractable() const {
    return _canvasGroup->IsInteractable();
}

void BasePopup::SetInteractable(bool interactable) {
    _canvasGroup->SetInteractable(interactable);
}

void BasePopup::SetBlocksRaycasts(bool blocks) {
    _canvasGroup->SetBlocksRaycasts(blocks);
}

void BasePopup::PushScreenView() {
    // The same name is not reported twice. After a change from A to B the old and the new name are
    // passed, in that order; at first the old one is empty.
    if (const std::string name = GetAnalyticsScreenName(); name != _lastScreenName) {
        ScreenView::UpdateScreenView(std::exchange(_lastScreenName, name), name);
    }
}

void BasePopup::PopScreenView() {
    // An empty name means that no screen is reported. Emptying it here keeps a second call from
    // popping again.
    if (!_lastScreenName.empty()) {
        ScreenView::PopScreenView(std::exchange(_lastScreenName, {}));
    }
}

void BasePopup::OnDestroyed() {
    // The limiter and the screen view are used through static calls, so what this popup left there
    // is taken back. The closing hooks are not run.
    if (_isOpen) {
        FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
        PopScreenView();
    }
}

void BasePopup::InsertDebugInformation(std::string& text) const {
    const auto timeOf = [](const auto& tweener) { return tweener ? fmt::to_string(tweener->GetTime()) : "NULL"; };
    const engine::Vector3 scale = GetTransform().GetLocalScale();
    text += fmt::format("==={}===\nScale: ({}, {}, {})\nIsOpen: {}\nIsOpened: {}\nIsClosing: {}\nIsInFocus: {}\n"
                        "Open tweener time: {}\nClose tweener time: {}\nOpen count: {}\nClose count: {}\n",
                        GetFriendlyName(typeid(*this)), scale.x, scale.y, scale.z, _isOpen, _isOpened, _isClosing,
                        _isInFocus, timeOf(_openTweener), timeOf(_closeTweener), _debugOpenCount, _debugCloseCount);
}

void PopupCloseButton::OnCreated() {
    const engine::Ref<engine::Button> button = GetObject().GetComponent<engine::Button>();
    button->ClickedEvent.Subscribe(this, &PopupCloseButton::ClosePopup);
}

void PopupCloseButton::ClosePopup() {
    // Looked up at each click, and it does nothing outside a popup. Going through OnCloseClicked
    // keeps the popup's own say in whether it may be closed.
    if (auto* popup = GetObject().GetComponentInParents<BasePopup>()) {
        popup->OnCloseClicked();
    }
}

} // namespace vtl

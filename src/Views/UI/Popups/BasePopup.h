#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"

#include <string>

namespace engine {
class CanvasGroup;
}

namespace vtl {

class Tweener;

class IBackButtonReceiver {
public:
    virtual ~IBackButtonReceiver() = default;
    virtual void OnBackButtonPressed() = 0;
};

// A window that opens and closes. Its object has a canvas group, and mostly the tweener that opens it; without a
// `closeTweener` that one plays backwards for closing. Templates begin with ui/popup, which has all of that.
class BasePopup : public engine::Component, public IBackButtonReceiver {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnCloseClicked)

    engine::Event<bool> OpenCloseTweenerStoppedPlayingEvent; // and whether it was closing
    engine::Event<> FocusLostEvent;

    virtual void OnCloseClicked();
    void OnModalBackgroundClicked();
    void OnBackButtonPressed() override;

    bool IsOpen() const { return _isOpen; }     // from the beginning of its opening to the end of its closing
    bool IsOpened() const { return _isOpened; } // and in between these two
    bool IsClosing() const { return _isClosing; }
    bool IsInFocus() const { return _isInFocus; } // the one on top
    void SetFocus(bool hasFocus);
    bool IsInteractable() const;
    void SetInteractable(bool interactable);
    void SetBlocksRaycasts(bool blocks);
    bool CanPlayCloseAnimation() const { return _closeTweener || _openTweener; }
    void ResetOpenAnimationToEnd();

    virtual std::string GetAnalyticsScreenName() const = 0;
    void InsertDebugInformation(std::string& text) const;

protected:
    void Initialize(); // leaves it closed
    void OpenInternal();
    void CloseInternal(bool instant);
    // Reports the screen's name anew, as after a change of tab.
    void PushScreenView();

    virtual bool CanCloseManually() const { return _isOpen && !_isClosing; }
    virtual bool CanPressCloseButton() const { return CanCloseManually(); }
    virtual bool CanPressModalBackground() const { return CanCloseManually(); }
    virtual bool CanPressBackButton() const { return CanCloseManually(); }
    virtual void OnHandleCloseClicked() = 0;

    // None of these hooks needs to call that of its base class.
    virtual void FillIn() {}
    virtual void OnPopupOpened() {}
    virtual void OnPopupClose(bool instant) {}
    // When it is gone from the screen. Whatever it calls from here may open it again.
    virtual void OnPopupClosed() {}
    virtual void OnPopupFocusChanged() {}
    // For the two kinds of popups.
    virtual void AfterClosed() {}

    void OnDestroyed() override;

private:
    void StopAnimations();
    void OnTweenerFinished(Tweener& tweener);
    void FinishOpening();
    void FinishClosing();
    void PopScreenView();

    engine::OptionalRef<Tweener> _openTweener, _closeTweener;
    engine::Ref<engine::CanvasGroup> _canvasGroup;
    std::string _lastScreenName;
    bool _isOpen = false;
    bool _isOpened = false;
    bool _isClosing = false;
    bool _isInFocus = false;
    int _debugOpenCount = 0;
    int _debugCloseCount = 0;
};

// Makes the button of its object the close button of the popup that it lies in.
class PopupCloseButton : public engine::Component {
protected:
    void OnCreated() override;

private:
    void ClosePopup();
};

} // namespace vtl

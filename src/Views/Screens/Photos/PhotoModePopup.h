/*
 * Declares the photo mode popup and the HUD button that leads to it. The popup keeps the picture
 * in its image and the input lock in a member, and both last until it closes.
 */
#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/World/HUD/HUDButton.h"

namespace engine {
class RawImage;
} // namespace engine

namespace vtl {

// Leaves the player nothing but the camera, and then frames the picture to be shared.
class PhotoModePopup : public PopupFor<PhotoModePopupRequest> {
public:
    // Written out rather than declared with the FIELDS macro; it has to visit the fields of the
    // base as well.
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(PopupFor, OnTakeScreenshotClicked, OnDiscardScreenshotClicked, OnShareClicked)

    std::string GetAnalyticsScreenName() const override { return "photo_mode"; }
    bool LetsCameraMove() const override { return true; }

protected:
    void OnPopupOpen(PhotoModePopupRequest& request) override;
    void OnPopupClosed() override;

private:
    // GenerateScreenshot is the short state in which the screen is captured: like ShareScreenshot,
    // but without the objects in _disableBeforeSharing.
    enum class PopupState { TakeScreenshot, ShareScreenshot, GenerateScreenshot };

    void UpdateContent(PopupState state);
    void OnTakeScreenshotClicked();
    engine::Routine TakeRoutine();
    void OnDiscardScreenshotClicked();
    void OnShareClicked() { StartRoutine(ShareRoutine()); }
    engine::Routine ShareRoutine();

    engine::Ref<Tweener> _flashTweener;
    engine::Ref<engine::SceneObject> _takeScreenshotRoot, _shareScreenshotRoot;
    engine::Ref<engine::RawImage> _screenshotImage;
    // What must not be seen in the shared picture, though it belongs to the share screen.
    std::vector<engine::Ref<engine::SceneObject>> _disableBeforeSharing;
    InputLock _inputLock;
};

class HUDPhotoModeButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

} // namespace vtl

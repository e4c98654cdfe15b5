/*
 * Takes a picture of the world and offers it for sharing. The popup moves between three states,
 * and UpdateContent alone decides what is visible in each. Taking and sharing are routines, since
 * one waits for the flash and the other for the native sharing. Closing stops them, drops the
 * picture and gives the input back.
 */
#include "Views/Screens/Photos/PhotoModePopup.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Platform/Device.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Services/Outreach/PhotoModeManager.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Overworld/OverworldManagerView.h"

namespace vtl {

namespace {

// Draws one extra frame into a texture as large as the screen. The target must be set back to null
// afterwards, or the camera would go on drawing into the picture and not on the screen.
std::shared_ptr<engine::RenderTexture> CreateRenderTextureFromCamera(engine::Camera& camera) {
    const auto& screen = engine::Application::Get().GetDevice().GetFacts();
    auto picture = std::make_shared<engine::RenderTexture>("photo", screen.screenWidth, screen.screenHeight);
    camera.SetTarget(picture);
    camera.Render();
    camera.SetTarget(nullptr);
    return picture;
}

} // namespace

void PhotoModePopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _flashTweener, _takeScreenshotRoot, _shareScreenshotRoot, _screenshotImage,
                _disableBeforeSharing);
}

// Balloons and bars would spoil the picture.
void PhotoModePopup::OnPopupOpen(PhotoModePopupRequest&) {
    _flashTweener->StopAndReset();
    // The lock lasts as long as the member holds it; OnPopupClosed gives it up by setting null.
    _inputLock = GetViews().Get<InputDisableRequestHandler>().Lock(
        {InputDisableRequestSource::PhotoMode, InputHandlerFlags::IslandInput | InputHandlerFlags::IslandOverlay});
    UpdateContent(PopupState::TakeScreenshot);
}

void PhotoModePopup::OnPopupClosed() {
    // Stopped first, so that no routine can set a picture or change the content after the cleanup.
    StopAllRoutines();
    _screenshotImage->SetTexture(nullptr);
    _inputLock = nullptr;
}

// While the screenshot is generated the share root stays on, but the objects listed for it are
// hidden. In both other states they are active.
void PhotoModePopup::UpdateContent(PopupState state) {
    _takeScreenshotRoot->SetActive(state == PopupState::TakeScreenshot);
    _shareScreenshotRoot->SetActive(state != PopupState::TakeScreenshot);
    for (const auto& object : _disableBeforeSharing) {
        object->SetActive(state != PopupState::GenerateScreenshot);
    }
}

void PhotoModePopup::OnTakeScreenshotClicked() {
    // A tap during the flash is ignored, or a second routine would replace the picture while the
    // first still waits.
    if (!_flashTweener->IsPlaying()) {
        StartRoutine(TakeRoutine());
    }
}

engine::Routine PhotoModePopup::TakeRoutine() {
    // The picture is taken before the flash starts.
    _screenshotImage->SetTexture(CreateRenderTextureFromCamera(GetViews().Get<OverworldManagerView>().GetCamera()));
    AudioManager::PlayClip(Clip::CapturePhoto);
    _flashTweener->PlayFromStart();
    // The content changes only once the flash has played to its end, and the reversed flash then
    // uncovers the new state.
    co_yield engine::WaitWhile([this] { return _flashTweener->IsPlaying(); });
    _flashTweener->PlayReverse();
    UpdateContent(PopupState::ShareScreenshot);
}

void PhotoModePopup::OnDiscardScreenshotClicked() {
    _screenshotImage->SetTexture(nullptr);
    UpdateContent(PopupState::TakeScreenshot);
}

// The shared image is captured from the screen, so the flash is reset and the listed objects are
// hidden before it, and they come back afterwards.
engine::Routine PhotoModePopup::ShareRoutine() {
    _flashTweener->StopAndReset();
    UpdateContent(PopupState::GenerateScreenshot);
    co_yield NativeSharing::CreateAndShareScreenshotFromScreenRoutine(
        GetGame().Get<PhotoModeManager>().GetProperties().shareText);
    UpdateContent(PopupState::ShareScreenshot);
}

void HUDPhotoModeButton::OnInitialized() {
    SetAvailable(GetGame().Get<PhotoModeManager>().IsEnabled());
}

// Opens nothing itself: the manager starts the process.
void HUDPhotoModeButton::OnClicked() {
    GetGame().Get<PhotoModeManager>().StartScreenshotProcess();
}

} // namespace vtl

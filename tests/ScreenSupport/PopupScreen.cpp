/*
 * Shows a game's popups on a test screen and lets tests tap, go back, read texts and compare
 * pictures. The device's name chooses the way: without one the screen has the size of a small
 * phone and its texts are proofread after each step, with one it serves pictures that carry that
 * name. Input follows a fixed path: LookAround runs frames until no newcomers are left, the touch
 * or the back button is passed on, and Settle lets the result appear.
 */
#include "ScreenSupport/PopupScreen.h"

#include "App/DeviceProfile.h"
#include "App/Script/Proofreader.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/UIText.h"
#include "ScreenSupport/TestScreen.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/World/RewardImages/RewardDistributorView.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace tests {
namespace {

void AddScreenOf(engine::Application& application, std::string_view device) {
    // An empty name falls back to the small phone's measurements, but stays empty for the check in
    // the last argument below. An unknown name throws.
    const vtl::DeviceProfile* profile = vtl::FindDeviceProfile(device.empty() ? "small-phone" : device);
    if (!profile) {
        throw engine::Error(fmt::format("There is no device '{}'.", device));
    }
    application.GetDevice().ChangeFacts().dotsPerInch = profile->dotsPerInch;
    AddScreenServices(application,
                      {.width = profile->width,
                       .height = profile->height,
                       .left = profile->left,
                       .bottom = profile->bottom,
                       .right = profile->right},
                      !device.empty());
}

engine::SceneObject& AddCanvas(engine::SceneObject& scene, std::string_view templateName) {
    auto& object = engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate(templateName, scene);
    object.GetComponent<engine::Canvas>()->SetCamera(scene.GetComponent<engine::Camera>());
    return object;
}

void Proofread() {
    static vtl::Proofreader proofreader; // once for all tests
    for (const std::string& flaw : proofreader.ReadScreen()) {
        // Each flaw is noted as a failure without ending the test, so one run reports them all.
        ADD_FAILURE() << flaw;
    }
}

} // namespace

PopupScreen::PopupScreen(TestApplication& app, vtl::Game& game, std::string_view device, vtl::PopupViewModel views)
    : _app(app),
      _device(device) {
    AddScreenOf(app.application, device);
    _scene = &app.application.GetScenes().CreateScene("PopupScreen");
    auto& camera = _scene->AddComponent<engine::Camera>();
    camera.SetOrthographicSize(360);
    camera.SetBackground(engine::Color{0.45f, 0.76f, 0.42f, 1});
    _scene->AddComponent<engine::EventSystem>();
    // The scene's own handlers are added to the views before the popup layer is initialized with
    // them, as popups are given their services from there.
    views.Add(_scene->AddComponent<vtl::HUDRegionUpdater>(), _scene->AddComponent<vtl::InputDisableRequestHandler>(),
              _scene->AddComponent<vtl::PurchaseHandler>());
    auto& rewards = _scene->AddComponent<vtl::RewardDistributorView>();
    rewards.Initialize(game);
    views.Add(rewards);
    AddCanvas(*_scene, "ui/canvas");
    _view = AddCanvas(*_scene, "ui/popup-layer").GetComponent<vtl::PopupManagerView>();
    _view->Initialize(game, views);
    app.RunFrames(2);
}

PopupScreen::~PopupScreen() {
    if (_scene) {
        // The application belongs to the caller and lives on, so the scene is removed from it
        // here.
        _scene->Destroy();
    }
}

// In few frames, since drawing one is slow.
void PopupScreen::RunFrame() {
    _app.clock.Advance(0.1);
    _app.application.RunFrame();
}

void PopupScreen::LookAround() {
    while (!engine::Newcomers::Get().IsEmpty()) {
        RunFrame();
    }
}

void PopupScreen::Settle() {
    // Five frames of 0.1 seconds let half a second pass on the clock, however long they really
    // take.
    for (int i = 0; i < 5; ++i) {
        RunFrame();
    }
    if (_device.empty()) {
        Proofread();
    }
}

vtl::Popup& PopupScreen::Open(std::shared_ptr<vtl::PopupRequest> request) {
    _view->GetPopupManager().RequestInActiveSequence(std::move(request));
    // What is returned is the popup on top once the screen has settled, so the request must be one
    // that can show at once.
    Settle();
    return *engine::Ref<vtl::Popup>(_view->GetTopPopup());
}

engine::SceneObject& PopupScreen::Show(std::string_view templateName) {
    auto& templates = _app.application.GetService<engine::TemplateLibrary>();
    return templates.Instantiate(templateName, *_scene->Find("canvas"));
}

engine::SceneObject& PopupScreen::ShowCanvas(std::string_view templateName) {
    return AddCanvas(*_scene, templateName);
}

engine::SceneObject& PopupScreen::FindObject(std::string_view path) const {
    // A path starts at the top popup if there is one, otherwise at the scene. While a popup is
    // open, what lies behind it can't be found.
    const vtl::Popup* top = _view->GetTopPopup();
    engine::SceneObject* found = (top ? top->GetObject() : *_scene).Find(path);
    return found ? *found : throw engine::Error(fmt::format("There is no '{}' on the screen.", path));
}

std::string PopupScreen::GetText(std::string_view path) const {
    return engine::Ref<engine::UIText>(FindObject(path).GetComponentInChildren<engine::UIText>())->GetText();
}

engine::Vector2 PopupScreen::GetPlace(const engine::Component& target) const {
    // The middle of the target's rectangle is taken in world units and turned by the scene's
    // camera into the screen point that Touch expects.
    const engine::Vector2 middle = engine::RectTransform::GetOrAdd(target.GetObject()).GetWorldRect().GetCenter();
    return _scene->GetComponent<engine::Camera>()->WorldToScreen(middle).GetXY();
}

void PopupScreen::TapTwice(std::string_view path) {
    // The place is found once, before the first tap, so the second hits the same spot even if the
    // first has moved or closed the target. Two frames, or 0.2 seconds, lie between them.
    const engine::Vector2 place = GetPlace(Find<engine::Component>(path));
    LookAround();
    Touch(place);
    RunFrame();
    RunFrame();
    Touch(place);
    Settle();
}

void PopupScreen::TapAt(engine::Vector2 screenPoint) {
    LookAround();
    Touch(screenPoint);
    Settle();
}

// Begin and end of the touch are fed without a frame between them. They only take effect in the
// frames that the caller runs afterwards.
void PopupScreen::Touch(engine::Vector2 screenPoint) {
    auto& input = _app.application.GetService<engine::Input>();
    input.FeedTouch(1, engine::TouchPhase::Began, screenPoint);
    input.FeedTouch(1, engine::TouchPhase::Ended, screenPoint);
}

void PopupScreen::PressBack() {
    LookAround();
    // With no popup open there is nothing to go back from, and only the frames run.
    if (vtl::Popup* top = _view->GetTopPopup()) {
        top->OnBackButtonPressed();
    }
    Settle();
}

engine::Image PopupScreen::TakePicture() {
    // Frames run first, so that the picture shows the latest state.
    _app.RunFrames();
    return _app.application.GetService<engine::Graphics>().TakeScreenshot();
}

void PopupScreen::ExpectPicture(std::string_view name) {
    // The namespace is needed, as the bare name would find this method and not the free function.
    // A name of "shop" on the device "phone" is compared with shop-phone.png.
    tests::ExpectPicture(TakePicture(), fmt::format("tests/data/pictures/{}-{}.png", name, _device));
}

} // namespace tests

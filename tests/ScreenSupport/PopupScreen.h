#pragma once

#include "Engine/Graphics/Image.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Support/PlayedGame.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupManagerView.h"

#include <memory>
#include <string>
#include <string_view>

namespace tests {

// The popups of a played game, over an empty screen. With the name of a device they are really drawn; without, they
// are laid out on the small phone and can be touched, which is much faster. Each is proofread in all languages.
//
//     tests::PlayedGame game;
//     tests::PopupScreen screen(game, "tablet");
//     screen.Open(std::make_shared<SettingsPopupRequest>());
//     screen.Tap("closeButton");
class PopupScreen {
public:
    // The view model may bring further views that the popups ask for. One for each game.
    explicit PopupScreen(PlayedGame& game, std::string_view device = {}, vtl::PopupViewModel views = {})
        : PopupScreen(game.app, *game.model->GetGame(), device, std::move(views)) {}
    PopupScreen(TestApplication& app, vtl::Game& game, std::string_view device = {}, vtl::PopupViewModel views = {});
    ~PopupScreen();
    PopupScreen(const PopupScreen&) = delete;
    PopupScreen& operator=(const PopupScreen&) = delete;

    // On top of what is open. These also wait until what they set off has come to rest.
    vtl::Popup& Open(std::shared_ptr<vtl::PopupRequest> request);
    void Tap(std::string_view path) { Tap(Find<engine::Component>(path)); }
    void TapTwice(std::string_view path); // quickly, and in the same place
    void PressBack();
    void TapBackground() { TapAt({4, 4}); }
    void Settle(); // lets half a second pass

    // In the popup on top; without one in the whole scene. An error if there is no such object or component.
    template <class T>
    T& Find(std::string_view path) const {
        return *engine::Ref<T>(FindObject(path).GetComponent<T>());
    }
    bool IsShown(std::string_view path) const { return FindObject(path).IsActiveInHierarchy(); }
    std::string GetText(std::string_view path) const; // the first at or below it

    // Any template, in the middle of the screen and below the popups.
    engine::SceneObject& Show(std::string_view templateName);
    engine::SceneObject& ShowCanvas(std::string_view templateName); // one that is a canvas itself

    engine::Image TakePicture();
    // Compares with tests/data/pictures/NAME-DEVICE.png; see tests::ExpectPicture.
    void ExpectPicture(std::string_view name);

    vtl::PopupManagerView& GetView() const { return *_view; }
    engine::SceneObject& GetScene() const { return *_scene; }

private:
    engine::SceneObject& FindObject(std::string_view path) const;
    engine::Vector2 GetPlace(const engine::Component& target) const;
    void Tap(const engine::Component& target) { TapAt(GetPlace(target)); }
    void TapAt(engine::Vector2 screenPoint);
    void Touch(engine::Vector2 screenPoint);
    void RunFrame();
    void LookAround(); // until all that has just come takes taps

    TestApplication& _app;
    std::string _device;
    engine::Ref<engine::SceneObject> _scene;
    engine::Ref<vtl::PopupManagerView> _view;
};

} // namespace tests

/*
 * Sets up an island for tests of world views without drawing it. AddBlindScreen gives an
 * application a graphics device that does nothing and the services of a screen. IslandStage then
 * makes a scene from a template and connects its input and camera to the island's model. It takes
 * scenes and templates from the current application, so that one has to be ready before a stage is
 * made.
 */
#include "ScreenSupport/IslandStage.h"

#include "App/DeviceProfile.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Time/Timing.h"
#include "ScreenSupport/TestScreen.h"
#include "Support/TestApplication.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"
#include "Views/World/Input/MultiTouchInputModule.h"

namespace tests {
namespace {

engine::SceneObject& InstantiateBelow(std::string_view name, engine::SceneObject& parent) {
    return engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate(name, parent);
}

} // namespace

void AddBlindScreen(TestApplication& app, std::string_view profile) {
    // The profile must be a known one, as the result of the search is used straight away. It
    // shapes only the device's facts: the screen is 1600 wide whatever the profile.
    vtl::Describe(*vtl::FindDeviceProfile(profile), app.device.ChangeFacts());
    app.application.AddService(
        std::make_unique<engine::Graphics>(app.application, std::make_unique<engine::NullGraphicsDevice>()));
    AddScreenServices(app.application, {.width = 1600}, false);
}

// Each member is built from those declared before it: root is made inside scene, and input and
// camera are components found on root. Another order in the class would read them before they
// exist.
IslandStage::IslandStage(vtl::Game& game, vtl::Island& shown)
    : island(shown),
      scene(engine::Application::Get().GetScenes().CreateScene("stage")),
      root(InstantiateBelow("world/island-stage", scene)),
      inputGate(scene.AddComponent<vtl::InputDisableRequestHandler>()),
      input(*root.GetComponent<vtl::IslandInput>()),
      camera(*root.GetComponent<vtl::IslandCameraOperatorView>()) {
    scene.AddComponent<vtl::MultiTouchInputModule>();
    scene.AddComponent<engine::EventSystem>();
    // The input is made ready first, because the camera is given it below along with the same
    // gate.
    input.Initialize(inputGate, scene.AddComponent<vtl::IslandInputLayerMask>());
    camera.Initialize({.setup = island.GetIslandSetup(),
                       .model = island.GetCameraOperator(),
                       .expansions = &island.GetExpansionManager(),
                       .timing = game.Get<vtl::Timing>(),
                       .inputDisableRequestHandler = inputGate,
                       .islandInput = input,
                       .grid = root});
    auto& background = *root.GetComponentInChildren<vtl::IslandBackgroundLoader>();
    background.Initialize(island.GetIslandSetup());
    // The background is loaded by a routine, so it needn't be complete when the constructor
    // returns. A test that looks at it has to run frames first.
    background.StartRoutine(background.LoadRoutine());
}

} // namespace tests

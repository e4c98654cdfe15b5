/*
 * Puts an island on a stage with its real views, input and camera, though the graphics device
 * draws nothing. AddBlindScreen comes first, because the stage takes its templates and sprites
 * from the services added there. The constructor then builds scene, input, camera and background,
 * and the other methods hang grid objects and cars below the same root. Cars move by one step with
 * each call of MoveCars.
 */
#include "Support/IslandStage.h"

#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/Components.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Roads/Road.h"
#include "Support/TestApplication.h"
#include "Views/Components.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Input/MultiTouchInputModule.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"

namespace tests {
namespace {

engine::SceneObject& InstantiateBelow(std::string_view name, engine::SceneObject& parent) {
    return engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate(name, parent);
}

// Each sprite gets a child object of its own, so it can be moved without its neighbours.
engine::SpriteRenderer& AddNamedSprite(engine::SceneObject& parent, std::string_view name, engine::SortingLayer layer) {
    auto& renderer = parent.AddChild("sprite").AddComponent<engine::SpriteRenderer>();
    renderer.SetSprite(engine::Application::Get().GetService<engine::SpriteLibrary>().Get(name));
    renderer.SetSortingLayer(layer);
    return renderer;
}

} // namespace

// The facts are set before the services are created, so whatever these read of the device on
// creation is already the wide touch screen.
void AddBlindScreen(TestApplication& app) {
    auto& application = app.application;
    auto& facts = app.device.ChangeFacts();
    facts.screenWidth = 1600;
    facts.screenHeight = 720;
    facts.safeArea = {0, 0, 1600, 720};
    facts.hasTouch = true;
    facts.hasMouse = false;
    application.AddService(std::make_unique<engine::Input>(application));
    application.AddService(
        std::make_unique<engine::Graphics>(application, std::make_unique<engine::NullGraphicsDevice>()));
    application.AddService(std::make_unique<engine::SpriteLibrary>(application.GetContent()));
    engine::AddInterfaceServices(application);
    auto& templates = application.AddService(
        std::make_unique<engine::TemplateLibrary>(application.GetContent(), application.GetScenes()));
    // Components have to be registered before a template is instantiated, as the stage relies on
    // finding them there.
    vtl::AddAllComponents(templates.GetRegistry());
}

// Each member is made from earlier ones: the scene holds the root, and the root's template brings
// input and camera. C++ initialises in the order of declaration in the class, so that order has to
// be kept there.
IslandStage::IslandStage(vtl::Game& game, vtl::Island& shown)
    : island(shown),
      scene(engine::Application::Get().GetScenes().CreateScene("stage")),
      root(InstantiateBelow("world/island-stage", scene)),
      inputGate(scene.AddComponent<vtl::InputDisableRequestHandler>()),
      input(*root.GetComponent<vtl::IslandInput>()),
      camera(*root.GetComponent<vtl::IslandCameraOperatorView>()) {
    scene.AddComponent<vtl::MultiTouchInputModule>();
    scene.AddComponent<engine::EventSystem>();
    // The input goes before the camera, which is handed it just below.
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
    background.StartRoutine(background.LoadRoutine());
}

// Shows the collection as it is now. Nothing is removed first, so a second call would add every
// view again.
void IslandStage::ShowGridObjects() {
    using namespace vtl::IsometricProjection;
    for (const vtl::IGridObject* object : island.GetGridObjectCollection().GetGridObjects()) {
        const auto [index, size] = object->GetArea();
        if (dynamic_cast<const vtl::Road*>(object)) {
            // Every road gets the same piece, whatever its neighbours are.
            auto& road = AddNamedSprite(root, "road/road-15", engine::SortingLayer::Roads);
            road.GetTransform().SetLocalPosition(GridPointToLocalPosition(index));
            continue;
        }
        auto& view = InstantiateBelow(vtl::GetViewTemplateName(object->GetProperties()), root);
        view.GetTransform().SetLocalPosition(GridPointToLocalPosition(index));
        auto& group = *view.GetComponentInChildren<vtl::BuildingRendererGroup>();
        group.SetSortingOrder(GetSortingOrder(index, size));
        if (const auto* building = dynamic_cast<const vtl::AnyBuilding*>(object)) {
            group.SetAccessoryIndex(building->GetBuildingImageData().accessoryIndex);
        }
    }
}

// Needs at least one road if count is above zero.
void IslandStage::AddCars(int count) {
    const auto& roads = island.GetGridObjectCollection().GetRoads();
    auto& random = engine::Application::Get().GetRandom();
    for (int i = 0; i < count; ++i) {
        auto& renderer = AddNamedSprite(root, "agent/car-se", engine::SortingLayer::GridObjects);
        renderer.SetMaterial(engine::Material::Get(engine::Shading::Colorable));
        // The colour goes into the renderer's own material, so that each car has a different one.
        renderer.GetOwnMaterial().channels[0] = {random.GetValue(), random.GetValue(), random.GetValue()};
        // Multiplying before dividing spreads the cars evenly: with 10 roads and 4 cars they start
        // at roads 0, 2, 5 and 7. If there are more cars than roads, some share a tile.
        _cars.push_back({&renderer, roads[roads.size() * std::size_t(i) / std::size_t(count)]->GetArea().index});
    }
    MoveCars();
}

void IslandStage::MoveCars() {
    using namespace vtl::IsometricProjection;
    // The offset along u runs from -0.5 at frame 0 through 0.5 at frame 30 to nearly 1.5 at frame
    // 59, then jumps back. So a car covers two tiles in 60 calls, however much time passes between
    // them.
    const vtl::GridPoint way(float(_carFrames++ % 60) / 30 - 0.5f, -0.5f);
    for (const auto& [renderer, start] : _cars) {
        renderer->GetTransform().SetLocalPosition(GridPointToLocalPosition(start + way));
        // The order follows the position, or a moving car would be drawn on the wrong side of the
        // buildings it passes.
        renderer->SetSortingOrder(GetSortingOrder(start + way, vtl::GridSize::One));
    }
}

} // namespace tests

#pragma once

#include "Engine/Graphics/SpriteRenderer.h"
#include "Model/World/Islands/Island.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Input/IslandInput.h"

namespace vtl {
class Game;
}

namespace tests {

class TestApplication;

// Gives an application all that views need, on the screen of such a device, which draws nothing.
void AddBlindScreen(TestApplication& app, std::string_view profile = "phone");

// An island's land and sea with its camera, and nothing on it. ShownIsland has all the rest.
class IslandStage {
public:
    IslandStage(vtl::Game& game, vtl::Island& island);

    vtl::Island& island;
    engine::SceneObject& scene;
    engine::SceneObject& root;
    vtl::InputDisableRequestHandler& inputGate;
    vtl::IslandInput& input;
    vtl::IslandCameraOperatorView& camera;
};

} // namespace tests

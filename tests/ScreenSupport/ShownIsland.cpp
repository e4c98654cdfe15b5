/*
 * Starts the scripted program, gives the player money and a street, and then leads a test to the
 * views of the current island. Changes go through the mayor to the model or through script lines
 * to the player, while views and places are looked up in the running scene at each call.
 */
#include "ScreenSupport/ShownIsland.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"

namespace tests {

ShownIsland::ShownIsland(Texts texts)
    : ScriptedGame(texts == Texts::Proofread ? vtl::Options{.profile = "small-phone", .proofreads = true}
                                             : vtl::Options{}) {
    Play("begin \n tutorials off \n give Cash 10000000 \n give Gold 10000");
    GetMayor().DrawRoad({{16, 23}, {31, 23}});
    Play("begin");
}

vtl::IslandsManagerView& ShownIsland::GetIslands() const {
    return *engine::Ref<vtl::IslandsManagerView>(
        engine::Application::Get().GetScenes().FindComponent<vtl::IslandsManagerView>());
}

vtl::IslandView& ShownIsland::GetIslandView() const {
    return *engine::Ref<vtl::IslandView>(dynamic_cast<vtl::IslandView*>(GetIslands().GetCurrentIslandView()));
}

engine::Vector2 ShownIsland::ToScreen(engine::Vector3 world) const {
    const auto place = GetCamera().GetCameraToOperate().WorldToScreen(world);
    return {place.x, place.y};
}

engine::Vector2 ShownIsland::ToScreen(const vtl::GridArea& lot) const {
    return ToScreen(GetGridView().GridPointToWorldPosition(lot.GetCenter()));
}

void ShownIsland::TravelTo(vtl::IslandId island) {
    GetMayor().MoveTo(island);
    Play("begin");
}

void ShownIsland::TravelToFullIsland() {
    Play("level 50");
    GetMayor().MoveTo(vtl::IslandId::IslandM);
    GetMayor().FillIsland();
    TravelTo(vtl::IslandId::IslandM);
}

void ShownIsland::LetPeopleMoveIn() {
    // The 1900 short steps add up to 627 and the 100 long ones to 60000, so nearly all the time
    // passes in the last twentieth of the loop.
    for (int step = 0; step < 2000; ++step) {
        GetStage().Step(step < 1900 ? 0.33 : 600);
    }
    Play("begin");
}

engine::Graphics& ShownIsland::DrawBlindly() {
    auto& graphics = engine::Application::Get().GetService<engine::Graphics>();
    // The device that paints nothing is in place before drawing is switched on.
    graphics.SetDevice(std::make_unique<engine::NullGraphicsDevice>());
    graphics.SetDrawsFrames(true);
    return graphics;
}

} // namespace tests

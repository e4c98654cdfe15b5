/*
 * Opens each bundled event island in one running game, with a building of each kind on it, and
 * fails if a building has no view or an error is logged. For each island the bundle is loaded
 * first, then the event is served, its land is filled and the island is opened. The island is
 * closed again before the round ends, because the event and the bundle are destroyed there.
 */
#include "Engine/Base/Log.h"
#include "Engine/Base/LogListener.h"
#include "Engine/Graphics/AssetBundle.h"
#include "Engine/Scene/Application.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/ServedEventIsland.h"
#include "Views/World/Tiles/BuildingView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

constexpr std::pair<const char*, GameContext> BundledIslands[] = {
    {"pumpkin-hollow", GameContext::EventIslandEvent},
    {"snowbell-bay", GameContext::EventIslandEvent},
    {"pirate-cove", GameContext::EventIslandEvent},
    {"blossom-isle", GameContext::GoldPassEventIslandEvent},
    {"sunstone-oasis", GameContext::LeaderboardEventIslandEvent},
    {"red-planet", GameContext::MissionToMarsEvent}};

void BuildOneOfEachKind(tests::ServedEventIsland& event) {
    EventIsland& island = event.ground.GetEventIsland();
    auto& land = island.GetExpansionManager();
    const GridPoint start = land.TryGetLargestUnlockedExpansionGroupCenter().value();
    // Each purchase changes which block is the closest one still for sale, so asking three times
    // from the same start widens the land around it.
    for (int i = 0; i < 3; ++i) {
        land.FindClosestUnlockableExpansionBlock(start)->TryPurchase({});
    }
    for (const auto* kind : event.properties.buildings.GetAllBuildingProperties()) {
        // The place is searched anew for each kind, since the buildings before it have already
        // taken ground.
        const GridIndex place = island.GetBuildingBuilder().FindOpenIndex({int(start.u), int(start.v)}, *kind);
        // Costs nothing and starts at the kind's highest level. The callback finishes the
        // construction, so the finished building is shown rather than its building site.
        island.BuyBuilding(*kind, {place, kind->size},
                           {.cost = Currency::CashCurrency(0), .instant = true, .level = kind->maximumLevel},
                           [](AnyBuilding* building) { building->FinishConstruction(false); });
    }
}

// The rocket's height is read relative to its parent, so it must really leave its platform: more
// than 200 units within 30 s.
void ExpectLaunch(tests::ShownIsland& game, const AnyBuilding& platform) {
    const auto& rocket = game.ViewOf<BuildingView>(platform).GetObject().Find("rendererGroup/rocket")->GetTransform();
    EXPECT_TRUE(game.GetStage().WaitUntil([&] { return rocket.GetLocalPosition().y > 200; }, 30));
}

TEST(EventIslandBundleTest, EachHasAllThatItsIslandShows) {
    tests::ShownIsland game;
    // Lives until the end of the test, so an error logged while loading, showing or closing an
    // island counts as a failure even if nothing throws.
    const engine::LogListener log([](const engine::LogMessage& message, bool) {
        EXPECT_NE(message.type, engine::LogType::Error) << message.text;
    });
    for (const auto& [name, mode] : BundledIslands) {
        SCOPED_TRACE(name);
        const engine::AssetBundle bundle(
            name, engine::Application::Get().GetContent().Read(fmt::format("server/bundles/{}.zip", name)));
        tests::ServedEventIsland event(game.GetStage().GetGame(), name, mode);
        BuildOneOfEachKind(event);

        game.Get<IslandsManager>().OpenIsland(&event.ground.GetEventIsland());
        game.Play("begin");

        for (const AnyBuilding* building : event.ground.GetEventIsland().GetGridObjectCollection().FindBuildings()) {
            EXPECT_NO_THROW(game.ViewOf<BuildingView>(*building)) << building->GetBuildingProperties().baseKey;
            // Only a building with this template has the rocket that the launch check looks for.
            if (building->GetBuildingProperties().templateName == "marsLargeShop") {
                ExpectLaunch(game, *building);
            }
        }
        game.Get<IslandsManager>().CloseEventIsland();
        game.Play("begin");
    }
}

} // namespace
} // namespace vtl

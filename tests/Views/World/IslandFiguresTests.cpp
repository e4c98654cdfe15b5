/*
 * Checks the figures and pieces that an island is drawn from: the way between tiles and places,
 * the parts of a construction yard, and the texts of plings. The projection is tested as plain
 * functions. The other tests put their objects into the scene of a popup screen over a played
 * game, and read back sprites or texts by name.
 */
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Currencies/Currencies.h"
#include "ScreenSupport/PopupScreen.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Yards/ConstructionTiles.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(IsometricProjectionTest, TilesAndPlacesLeadToEachOther) {
    using namespace IsometricProjection;
    EXPECT_EQ(GridPointToLocalPosition({0, 0}), (engine::Vector2{0, -50}));
    // Across it is 50 * (u - v), down it is -50 - 25 * (u + v). For 2, 1 that makes 50 and -125.
    EXPECT_EQ(GridPointToLocalPosition({2, 1}), (engine::Vector2{50, -125}));
    // The way back doesn't return 0, 0: the place of a tile is its lowest corner, which is grid
    // point 1, 1.
    EXPECT_EQ(LocalPositionToGridPoint({0, -50}), (GridPoint{1, 1}));
    EXPECT_EQ(LocalPositionToGridIndex({0, -25}), (GridIndex{0, 0}));
    // The grid point is about -0.01, 0.01 here. It has to be rounded down, as cutting off the
    // fraction would give tile 0, 0.
    EXPECT_EQ(LocalPositionToGridIndex({-1, 0}), (GridIndex{-1, 0}));
    EXPECT_EQ(GetSortingOrder({3, 4}, {2, 5}), 50);
}

class IslandFiguresTest : public testing::Test, public tests::PlayedGame {
protected:
    template <class T>
    T& ShowPling(PlingType type) {
        return *PlingManager::ShowPling<T>(type, screen.GetScene(), {});
    }

    // Bases are constructed before members, so the game is ready when the screen takes it.
    tests::PopupScreen screen{*this};
};

TEST_F(IslandFiguresTest, AYardHasAPieceForEachCornerAndEdgeAndScaffoldingAllAround) {
    const auto named = [](const char* name) {
        const auto sprite = std::make_shared<engine::Sprite>();
        sprite->name = name;
        return sprite;
    };
    const FloorSprites floor{named("N"), named("NE"), named("E"), named("SE"),
                             named("S"), named("SW"), named("W"), named("NW")};
    const SpriteFrames stages{named("pole")};
    const ScaffoldingSprites poles{stages, stages, stages, stages};
    const struct {
        GridSize size;
        const char* tiles;
        // The number of tile edges around the yard: 2 * (3 + 2) = 10 and 2 * (1 + 1) = 4.
        int pieces;
    } cases[] = {{{3, 2}, "S W SE NW E N ", 10}, {{1, 1}, "", 4}};
    // Three by two tiles give four corners and one edge piece on each long side, SE and NW. A
    // single tile gets no floor at all, but still has scaffolding.
    for (const auto& [size, tiles, pieces] : cases) {
        engine::SceneObject& yard = screen.GetScene().AddChild("yard");
        floor.Lay(yard, size, 0);
        std::vector<engine::SpriteRenderer*> renderers;
        // Collected before the scaffolding is made on the same yard, so that the list holds the
        // floor alone.
        yard.CollectComponents(renderers);
        std::string laid;
        for (const auto* renderer : renderers) {
            laid += renderer->GetSprite()->name + " ";
        }
        EXPECT_EQ(laid, tiles);
        EXPECT_EQ(ConstructionScaffolding(yard, poles, {size, 2, 0, 2}).GetStepCount(),
                  2 * pieces * ConstructionScaffolding::StageCount);
        yard.SetActive(false);
    }
}

TEST_F(IslandFiguresTest, APlingTellsWhatAnEventAddsApartFromTheRest) {
    auto& gain = ShowPling<CurrencyPling>(PlingType::Currency);
    // The amount already includes the event: 30 / 1.5 = 20 is the plain gain, and the other 10 are
    // the extra.
    gain.Initialize(Currency::XPCurrency(30), *engine::Decimal::Parse("1.5"));
    EXPECT_EQ(screen.GetText("amount") + screen.GetText("extra"), "+20+10");
    EXPECT_TRUE(screen.GetText("multiplierText").ends_with("1.5"));
    // The same pling is filled again, so a multiplier of 1 also has to hide the text left from
    // before.
    gain.Initialize(Currency::CashCurrency(30), 1);
    EXPECT_EQ(screen.GetText("amount"), "+30");
    EXPECT_FALSE(screen.IsShown("multiplierText"));

    auto& change = ShowPling<BuildingPropertyPling>(PlingType::BuildingProperty);
    // Only a difference above 0 gets a plus.
    for (const auto& [difference, text] : {std::pair(-3, "-3"), {2, "+2"}, {0, "-0"}}) {
        change.Initialize(BuildingProperty::People, GameContext::Default, difference);
        EXPECT_EQ(screen.GetText("buildingPropertyPling/text"), text);
    }
}

} // namespace
} // namespace vtl

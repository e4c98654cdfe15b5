/*
 * Checks the manager of road kinds inside a played game: kinds open with the level or by a reward,
 * and the picker lists them together with those still to come. The fixture turns the sorted list
 * into plain types, so that one comparison covers both content and order.
 */
#include "Model/Core/Roads/RoadsManager.h"

#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class RoadsManagerTest : public testing::Test {
protected:
    std::vector<RoadType> GetPicker(GameContext context = GameContext::Default) const {
        std::vector<RoadType> types;
        for (const RoadUnlockStatus* road : roads.GetSortedRoads(context)) {
            types.push_back(road->roadType);
        }
        return types;
    }

    tests::PlayedGame game;
    RoadsManager& roads = game.Get<RoadsManager>();
};

TEST_F(RoadsManagerTest, RoadsComeWithLevelsAndAreNewUntilTheyAreSeen) {
    EXPECT_TRUE(roads.IsRoadTypeUnlocked(RoadType::Road));
    EXPECT_FALSE(roads.HasNewRoads(GameContext::Default));
    EXPECT_EQ(roads.GetRoadTypesUnlockedAtLevel(8), std::vector{RoadType::OneWayRoad});

    game.ReachLevel(8);
    EXPECT_TRUE(roads.IsNewRoadType(RoadType::OneWayRoad));
    EXPECT_TRUE(roads.HasNewRoads(GameContext::Default));
    // Lists what is still to open, so reaching level 8 empties it.
    EXPECT_TRUE(roads.GetRoadTypesUnlockedAtLevel(8).empty());

    roads.RoadTypeSeen(RoadType::OneWayRoad);
    EXPECT_FALSE(roads.HasNewRoads(GameContext::Default));
}

TEST_F(RoadsManagerTest, ThePickerShowsWhatIsThereAndWhatWillCome) {
    // None is the divider: the kinds before it are open, those after it still locked. Level 10
    // moves OneWayRoad and Railroad in front of it, while River stays behind.
    EXPECT_EQ(GetPicker(), (std::vector{RoadType::Road, RoadType::Path, RoadType::None, RoadType::OneWayRoad,
                                        RoadType::Railroad, RoadType::River}));
    game.ReachLevel(10);
    EXPECT_EQ(GetPicker(), (std::vector{RoadType::Road, RoadType::Path, RoadType::OneWayRoad, RoadType::Railroad,
                                        RoadType::None, RoadType::River}));
}

TEST_F(RoadsManagerTest, ARewardUnlocksOneKindForGood) {
    roads.UnlockRoadType(RoadType::SnowyPath);
    game.app.application.SetPaused(true); // saves
    game.model->StartGame();
    // Fetched again, because StartGame came in between and roads was bound before it.
    EXPECT_TRUE(game.Get<RoadsManager>().IsRoadTypeUnlocked(RoadType::SnowyPath));

    game.Get<RoadsManager>().UnlockRoadType(RoadType::RoadOverWater);
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Error, "Cannot unlock a non base RoadType: RoadOverWater"));
}

} // namespace

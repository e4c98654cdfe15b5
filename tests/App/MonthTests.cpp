#include "Support/RegularPlayer.h"

#include <gmock/gmock.h>

namespace {

// The beginning of what play-weeks plays.
TEST(MonthTest, ANewPlayerIsTaughtEverythingAndFindsEnoughToDo) {
    using enum vtl::TutorialType;
    tests::RegularPlayer player;

    const tests::DiaryDay hour = player.PlayFirstHour();
    for (const auto type : {Start, CityStatsBars, UpgradeBuilding, Expansion, Warehouse, PortalBuilding}) {
        EXPECT_TRUE(hour.tutorials.contains(type)) << engine::ToText(type);
    }
    EXPECT_LE(hour.tutorials.at(PaidTreasureChest), 4);

    const tests::DiaryDay first = player.PlayDay(), second = player.PlayDay();
    EXPECT_TRUE(first.tutorials.contains(TrainStation) || second.tutorials.contains(TrainStation));
    EXPECT_THAT(first.FindFlaws(), testing::IsEmpty());
    EXPECT_THAT(second.FindFlaws(), testing::IsEmpty());
    EXPECT_GT(second.level, first.level);
    EXPECT_GE(second.islands, 2);
}

} // namespace

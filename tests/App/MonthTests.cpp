/*
 * Lets a simulated regular player play the first hour and the days after it, and judges the diary
 * that comes back: which lessons ran, how long they were, how far the city got and what the diary
 * calls a flaw. Two more tests check the instrument itself, namely that equal arguments give an
 * equal diary and that events which ended unplayed are noticed.
 */
#include "ScreenSupport/RegularPlayer.h"

#include <gmock/gmock.h>

namespace {

// The beginning of what play-weeks plays.
TEST(MonthTest, ANewPlayerIsTaughtEverythingAndFindsEnoughToDo) {
    using enum vtl::TutorialType;
    tests::RegularPlayer player(1, 5);

    const tests::DiaryDay hour = player.PlayFirstHour();
    for (const auto type : {Start, CityStatsBars, UpgradeBuilding, Expansion, PortalBuilding}) {
        EXPECT_TRUE(hour.tutorials.contains(type)) << engine::ToText(type);
    }
    // at() throws for a lesson that never ran, so this also demands that it did.
    EXPECT_LE(hour.tutorials.at(PaidTreasureChest), 4);
    for (const auto& [type, steps] : hour.lessonSteps) {
        const bool laysTileByTile = type == BuildRoad || type == OneWayRoads || type == TrainStation;
        EXPECT_LE(steps, laysTileByTile ? 16 : 7) << engine::ToText(type);
    }

    // Declarators are evaluated from left to right, so first really is the earlier day.
    const tests::DiaryDay first = player.PlayDay(), second = player.PlayDay();
    EXPECT_TRUE(first.tutorials.contains(TrainStation) || second.tutorials.contains(TrainStation));
    EXPECT_THAT(first.FindFlaws(), testing::IsEmpty());
    EXPECT_THAT(second.FindFlaws(), testing::IsEmpty());
    EXPECT_GT(second.level, first.level);
    EXPECT_GE(second.islands, 2);
    EXPECT_FALSE(first.tutorials.contains(WeeklyChallengesPopup)); // though they are running
}

TEST(MonthTest, ASeedGivesTheSameCityEveryTime) {
    const auto playFirstHour = [] {
        const tests::DiaryDay hour = tests::RegularPlayer(1, 5).PlayFirstHour();
        return hour.GetTableRow() + hour.Describe();
    };
    EXPECT_EQ(playFirstHour(), playFirstHour());
}

TEST(MonthTest, TheDiaryMissesEventsThatPassedUnplayed) {
    const tests::TemporaryFolder folder;
    const vtl::server::StandInServer server(VTL_CONTENT, folder.GetPath());
    const engine::DateTime first(2027, 1, 25, 0, 0, 0, engine::DateTimeKind::Utc);
    tests::CalendarDiary calendar(server, first);

    // With one of the works begun and one open quest, the ended events are the only flaws left to
    // find.
    const tests::DiaryDay day{.worksBegun = 1, .openQuests = 1, .endedEvents = calendar.TakeEnded(first.AddDays(7))};
    EXPECT_THAT(day.FindFlaws(), testing::ElementsAre(testing::EndsWith("no. 2."), testing::EndsWith("no. 31.")));
    EXPECT_THAT(calendar.TakeEnded(first.AddDays(7)), testing::IsEmpty()); // each is told of once
}

} // namespace

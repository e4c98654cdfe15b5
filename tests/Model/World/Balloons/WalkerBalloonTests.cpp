/*
 * Checks when walkers carry balloons, what a tap on them gives, and how long they stay available.
 * Some tests let the spawner work over minutes of play, while others use Make() to ask the factory
 * for a balloon directly and look at IsAvailable() and Collect(). Rewards go to the balance, and
 * wishes open a popup that a PopupAnswer records. Cooldowns and group limits are shared between
 * balloons, so a new balloon shows what earlier ones have left behind.
 */
#include "Model/World/Balloons/WalkerBalloonSpawner.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Advisor/CityAdvisor.h"
#include "Model/World/Balloons/PresentWalkerBalloonWaveController.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Support/CityTest.h"
#include "Support/EventWithPresents.h"

#include <gtest/gtest.h>
#include <set>

using namespace vtl;

namespace {

class WalkerBalloonTest : public tests::CityTest {
protected:
    using enum WalkerBalloonType;

    WalkerBalloonSpawner& GetSpawner() const { return GetIsland().GetWalkerBalloonSpawner(); }
    // The balloon belongs to no walker, so its rules can be tested without waiting for the
    // spawner.
    std::shared_ptr<WalkerBalloon> Make(WalkerBalloonType type) const {
        return GetSpawner().GetFactory().CreateBalloon(type, WalkerType::Car);
    }
    Walkers FindCarriers() const { return GetIsland().GetWalkerSpawnerManager().FindWalkers(&Walker::IsClickable); }
    // Gives null if no clickable walker carries a present, which ends the loop in the test of the
    // waves.
    std::shared_ptr<Walker> FindPresent() const {
        return QuorLinq::Find(FindCarriers(), [](const auto& walker) {
            return walker->GetWalkerBalloon()->GetWalkerBalloonType() == Present;
        });
    }
    void Unlock() const {
        Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
        game->ReachLevel(5);
    }
    // The two extra seconds carry the game safely past the full minute, so that a limit isn't
    // missed by a frame.
    void PlayMinutes(int minutes) const { Play(60 * minutes + 2); }
};

TEST_F(WalkerBalloonTest, AFewComeOnceThePlayerIsReadyAndGoWithTheirWalkers) {
    PlayMinutes(2);
    EXPECT_TRUE(FindCarriers().empty());
    Unlock();
    PlayMinutes(10);
    EXPECT_EQ(FindCarriers().size(), 3); // nobody has seen them, so they wait
    // Drawing with None takes the road away. The walkers go with it, and their balloons must not
    // stay active without them.
    GetMayor().DrawRoad({{16, 23}, {31, 23}}, RoadType::None);
    EXPECT_TRUE(GetSpawner().GetActiveBalloons().empty());
}

TEST_F(WalkerBalloonTest, ATapOnTheWalkerPaysOnce) {
    const auto walker = GetIsland().GetWalkerSpawnerManager().FindWalker([](const Walker&) { return true; });
    const auto balloon = Make(Cash);
    walker->SetWalkerBalloon(balloon);
    const auto cash = GetCash();
    walker->OnClicked();
    // The click has already collected the balloon, so this second call must pay nothing and not
    // raise the tap count.
    balloon->Collect();
    EXPECT_GE(GetCash() - cash, 20);
    EXPECT_LT(GetCash() - cash, 50);
    EXPECT_FALSE(walker->IsClickable());
    EXPECT_EQ(Get<GameStats>().GetWalkerBalloonTapCountProperty(WalkerType::Car).GetValue(), 1);
}

TEST_F(WalkerBalloonTest, CashAndExperienceGrowWithEveryTenLevels) {
    const struct {
        int level;
        WalkerBalloonType type;
        std::int64_t least, most;
    } cases[] = {{12, XP, 2, 5}, {19, Cash, 20, 49}, {20, Cash, 40, 99}, {30, XP, 6, 17}, {35, Cash, 60, 149}};
    for (const auto& [level, type, least, most] : cases) {
        game->ReachLevel(level);
        std::set<std::int64_t> amounts;
        // Both ends of the range must turn up, so there have to be many draws. Cash at level 35
        // has 90 possible amounts; if they are equally likely, 1500 draws practically can't miss
        // one.
        for (int i = 0; i < (type == XP ? 200 : 1500); ++i) {
            const auto balloon = Make(type);
            balloon->CurrenciesCollectedEvent.Subscribe(
                [&](const Currency& gain, const engine::Decimal&) { amounts.insert(gain.GetValue()); });
            balloon->Collect();
        }
        EXPECT_EQ(*amounts.begin(), least) << level;
        EXPECT_EQ(*amounts.rbegin(), most) << level;
    }
}

TEST_F(WalkerBalloonTest, CoolDownsCountMinutesOfPlayingAlsoOverARestart) {
    PlayMinutes(20);
    ASSERT_TRUE(Make(SilverKey)->IsAvailable());
    Make(SilverKey)->Collect();
    EXPECT_GE(Get<Balance>().GetValue(CurrencyType::SilverKey), 1);
    PlayMinutes(5);
    // The day away must not count. With the extra seconds, 5:02 and 14:02 make 19:04 minutes of
    // playing, which is too little; the last 1:02 brings it to 20:06.
    ComeBackAfter(24 * 3600);
    PlayMinutes(14);
    EXPECT_FALSE(Make(SilverKey)->IsAvailable());
    PlayMinutes(1);
    EXPECT_TRUE(Make(SilverKey)->IsAvailable());
}

TEST_F(WalkerBalloonTest, AGroupCountsEachBalloonThatIsSeenOnce) {
    PlayMinutes(2);
    Make(Cash)->Expire(); // unseen
    const auto first = Make(Cash), second = Make(XP);
    // Shown twice but counted once, so there is still room for another. The second balloon fills
    // the group.
    first->Shown();
    first->Shown();
    EXPECT_TRUE(Make(Cash)->IsAvailable());
    Play(20);
    second->Shown();
    EXPECT_FALSE(Make(Cash)->IsAvailable());
    // The first was seen 48 seconds ago and has expired; the second, seen 28 seconds ago, has not.
    // The expired one makes room in the group again.
    Play(28);
    EXPECT_TRUE(first->IsExpired());
    EXPECT_FALSE(second->IsExpired());
    EXPECT_TRUE(Make(Cash)->IsAvailable());
}

TEST_F(WalkerBalloonTest, PeopleAskForWhatTheCityLacksAndLeadToTheShop) {
    PlayMinutes(15);
    IslandState& figures = GetIsland().GetIslandState();
    // Each step widens one gap: housing over happiness brings Community, jobs over housing
    // Residential, and population over jobs Unemployed. The one added housing marks the exact
    // limit for the first.
    figures.AddHousing(figures.GetHappiness() + 4);
    EXPECT_FALSE(Make(Community)->IsAvailable());
    figures.AddHousing(1);
    EXPECT_TRUE(Make(Community)->IsAvailable());
    EXPECT_FALSE(Make(Residential)->IsAvailable());
    figures.AddJobs(figures.GetHousing() + 5);
    EXPECT_TRUE(Make(Residential)->IsAvailable());
    EXPECT_FALSE(Make(Unemployed)->IsAvailable());
    figures.AddPopulation(figures.GetJobs() + 5);
    EXPECT_TRUE(Make(Unemployed)->IsAvailable());

    Get<PopupManager>().CloseAllPopups(true);
    const tests::PopupAnswer player(Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    Make(Unemployed)->Collect();
    EXPECT_EQ(dynamic_cast<BuildingShopPopupRequest&>(*player.answered.back()).GetTab(), BuildingShopTabs::Commercial);
    Make(Advisor)->Collect();
    EXPECT_NE(dynamic_cast<PurchaseBuildingPopupRequest*>(player.answered.back().get()), nullptr);

    // Made while jobs are still short. Availability is judged when it is asked for, so jobs added
    // later count for this balloon too.
    const auto late = Make(Unemployed);
    Get<GameState>().AddGlobalJobs(5); // on another island
    EXPECT_FALSE(late->IsAvailable());
    late->Collect();
    EXPECT_NE(dynamic_cast<PurchaseBuildingPopupRequest*>(player.answered.back().get()), nullptr);
}

TEST_F(WalkerBalloonTest, TheAdvisorSpeaksOfTheCityAsItIsWhenSheIsTapped) {
    PlayMinutes(15);
    AnyBuilding& lonely = GetMayor().Build("cottage", {{18, 18}});
    const auto balloon = Make(Advisor);
    ASSERT_EQ(GetIsland().GetCityAdvisor().FindBuildingInNeed(), &lonely);
    Get<PopupManager>().CloseAllPopups(true);
    const tests::PopupAnswer player(Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    // The balloon was made while the cottage needed a road. With the cottage in the warehouse, the
    // tap must lead to a purchase and not to a building that is gone.
    ASSERT_TRUE(lonely.TryMoveToWarehouse());
    balloon->Collect();
    EXPECT_NE(dynamic_cast<PurchaseBuildingPopupRequest*>(player.answered.back().get()), nullptr);
}

TEST_F(WalkerBalloonTest, NobodyAsksForWhatOnlyGoldBuys) {
    PlayMinutes(15);
    IslandState& figures = GetIsland().GetIslandState();
    // Brings housing level with happiness, so that the missing jobs are the only lack.
    figures.AddHousing(figures.GetHappiness() - figures.GetHousing());
    figures.AddPopulation(100);
    EXPECT_TRUE(Make(Unemployed)->IsAvailable());
    EXPECT_TRUE(Make(Advisor)->IsAvailable());
    for (const int u : {17, 20}) { // more come at level 3, and other shops from level 2 on
        Buy("bakery", {u, 22});
    }
    // Jobs are still short, but after two bakeries the shop has no more to offer at this level
    // without gold, so neither balloon may promise anything.
    EXPECT_FALSE(Make(Unemployed)->IsAvailable());
    EXPECT_FALSE(Make(Advisor)->IsAvailable());
}

TEST_F(WalkerBalloonTest, AWishForAnUpgradeLeadsToTheHomeAndEndsWithIt) {
    PlayMinutes(20);
    EXPECT_FALSE(Make(Upgrade)->IsAvailable());
    AnyBuilding& home = GetMayor().Build("cottage");
    EXPECT_TRUE(Make(Upgrade)->IsAvailable());
    Get<PopupManager>().CloseAllPopups(true);
    const tests::PopupAnswer player(Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    Make(Upgrade)->Collect();
    EXPECT_EQ(dynamic_cast<BuiltBuildingPopupRequest&>(*player.answered.back()).GetBuilding().get(), &home);

    // This one is made while the home still stands; demolishing must end it at once, without a
    // tap.
    const auto balloon = Make(Upgrade);
    home.StartDemolishing();
    EXPECT_TRUE(balloon->IsExpired());
}

TEST_F(WalkerBalloonTest, PresentsComeInWavesWhileTheirEventRuns) {
    tests::EventWithPresents event;
    Get<Balance>().RegisterEventCurrenciesSource(event);
    Unlock();
    auto& waves = Get<IslandsManager>().GetPresentWalkerBalloonWaveController();
    // 3700 seconds is 100 seconds into the second hour of the event, so a wave is under way.
    waves.SetEventStartTime(AntiCheatDateTime::GetUtcNow().AddSeconds(-3700));
    PlayMinutes(1);
    int collected = 0;
    while (const auto walker = FindPresent()) {
        walker->OnClicked();
        ++collected;
        Play(15);
    }
    EXPECT_EQ(collected, 10);
    EXPECT_GE(Get<Balance>().GetValue(CurrencyType::Present), 10);

    // Counted from the event's start, about 3912 seconds have passed after the ten presents. These
    // minutes lead to 6914, before the second full hour at 7200, and the next six to 7276, just
    // after it.
    PlayMinutes(50);
    EXPECT_EQ(FindPresent(), nullptr);
    PlayMinutes(6);
    EXPECT_NE(FindPresent(), nullptr);
    waves.SetEventStartTime(std::nullopt);
    EXPECT_EQ(FindPresent(), nullptr);
    // The event is a local object and is destroyed before the game, so the balance must let go of
    // it here.
    Get<Balance>().DeregisterEventCurrenciesSource(event);
}

} // namespace

#include "Model/World/Balloons/WalkerBalloonSpawner.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Balloons/PresentWalkerBalloonWaveController.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class WalkerBalloonTest : public testing::Test {
protected:
    using enum WalkerBalloonType;

    WalkerBalloonSpawner& GetSpawner() const { return city.GetIsland().GetWalkerBalloonSpawner(); }
    std::shared_ptr<WalkerBalloon> Make(WalkerBalloonType type) const { return GetSpawner().GetFactory().CreateBalloon(type, WalkerType::Car); }
    Walkers FindCarriers() const { return city.GetIsland().GetWalkerSpawnerManager().FindWalkers(&Walker::IsClickable); }
    std::shared_ptr<Walker> FindPresent() const {
        return QuorLinq::Find(FindCarriers(), [](const auto& walker) { return walker->GetWalkerBalloon()->GetWalkerBalloonType() == Present; });
    }
    void Unlock() const {
        city.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
        city.game->ReachLevel(5);
    }
    void Play(int minutes) const { city.Wait(60 * minutes + 2); }

    tests::PlayedCity city;
};

TEST_F(WalkerBalloonTest, AFewComeOnceThePlayerIsReadyAndGoWithTheirWalkers) {
    Play(2);
    EXPECT_TRUE(FindCarriers().empty());
    Unlock();
    Play(10);
    EXPECT_EQ(FindCarriers().size(), 3); // nobody has seen them, so they wait
    city.GetMayor().DrawRoad({{16, 23}, {31, 23}}, RoadType::None);
    EXPECT_TRUE(GetSpawner().GetActiveBalloons().empty());
}

TEST_F(WalkerBalloonTest, ATapOnTheWalkerPaysOnce) {
    const auto walker = city.GetIsland().GetWalkerSpawnerManager().FindWalker([](const Walker&) { return true; });
    const auto balloon = Make(Cash);
    walker->SetWalkerBalloon(balloon);
    const auto cash = city.GetCash();
    walker->OnClicked();
    balloon->Collect();
    EXPECT_GE(city.GetCash() - cash, 20);
    EXPECT_LT(city.GetCash() - cash, 50);
    EXPECT_FALSE(walker->IsClickable());
    EXPECT_EQ(city.Get<GameStats>().GetWalkerBalloonTapCountProperty(WalkerType::Car).GetValue(), 1);
}

TEST_F(WalkerBalloonTest, CoolDownsCountMinutesOfPlayingAlsoOverARestart) {
    Play(20);
    ASSERT_TRUE(Make(SilverKey)->IsAvailable());
    Make(SilverKey)->Collect();
    EXPECT_GE(city.Get<Balance>().GetValue(CurrencyType::SilverKey), 1);
    Play(5);
    city.ComeBackAfter(24 * 3600);
    Play(14);
    EXPECT_FALSE(Make(SilverKey)->IsAvailable());
    Play(1);
    EXPECT_TRUE(Make(SilverKey)->IsAvailable());
}

TEST_F(WalkerBalloonTest, AGroupCountsEachBalloonThatIsSeenOnce) {
    Play(2);
    Make(Cash)->Expire(); // unseen
    const auto first = Make(Cash), second = Make(XP);
    first->Shown();
    first->Shown();
    EXPECT_TRUE(Make(Cash)->IsAvailable());
    city.Wait(20);
    second->Shown();
    EXPECT_FALSE(Make(Cash)->IsAvailable());
    city.Wait(28);
    EXPECT_TRUE(first->IsExpired());
    EXPECT_FALSE(second->IsExpired());
    EXPECT_TRUE(Make(Cash)->IsAvailable());
}

TEST_F(WalkerBalloonTest, PeopleAskForWhatTheIslandLacksAndLeadToTheShop) {
    Play(15);
    IslandState& figures = city.GetIsland().GetIslandState();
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

    city.Get<PopupManager>().CloseAllPopups(true);
    const tests::PopupAnswer player(city.Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    Make(Unemployed)->Collect();
    EXPECT_EQ(dynamic_cast<BuildingShopPopupRequest&>(*player.answered.back()).GetTab(), BuildingShopTabs::Commercial);
    Make(Advisor)->Collect();
    EXPECT_NE(dynamic_cast<PurchaseBuildingPopupRequest*>(player.answered.back().get()), nullptr);
}

TEST_F(WalkerBalloonTest, AWishForAnUpgradeLeadsToTheHomeAndEndsWithIt) {
    Play(20);
    EXPECT_FALSE(Make(Upgrade)->IsAvailable());
    AnyBuilding& home = city.GetMayor().Build("cottage");
    EXPECT_TRUE(Make(Upgrade)->IsAvailable());
    city.Get<PopupManager>().CloseAllPopups(true);
    const tests::PopupAnswer player(city.Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    Make(Upgrade)->Collect();
    EXPECT_EQ(dynamic_cast<BuiltBuildingPopupRequest&>(*player.answered.back()).GetBuilding().get(), &home);

    const auto balloon = Make(Upgrade);
    home.StartDemolishing();
    EXPECT_TRUE(balloon->IsExpired());
}

// Registers the presents with the wallet, as their event does.
struct PresentsSource : IEventCurrenciesSource {
    const std::string& GetIdentifier() const override { return identifier; }
    bool IsAvailable() const override { return true; }
    const std::vector<CurrencyType>& GetCurrencyTypes() const override { return types; }

    std::string identifier = "presents";
    std::vector<CurrencyType> types{CurrencyType::Present};
};

TEST_F(WalkerBalloonTest, PresentsComeInWavesWhileTheirEventRuns) {
    PresentsSource event;
    city.Get<Balance>().RegisterEventCurrenciesSource(event);
    Unlock();
    auto& waves = city.Get<IslandsManager>().GetPresentWalkerBalloonWaveController();
    waves.SetEventStartTime(AntiCheatDateTime::GetUtcNow().AddSeconds(-3700));
    Play(1);
    int collected = 0;
    while (const auto walker = FindPresent()) {
        walker->OnClicked();
        ++collected;
        city.Wait(15);
    }
    EXPECT_EQ(collected, 10);
    EXPECT_GE(city.Get<Balance>().GetValue(CurrencyType::Present), 10);

    Play(50);
    EXPECT_EQ(FindPresent(), nullptr);
    Play(6);
    EXPECT_NE(FindPresent(), nullptr);
    waves.SetEventStartTime(std::nullopt);
    EXPECT_EQ(FindPresent(), nullptr);
    city.Get<Balance>().DeregisterEventCurrenciesSource(event);
}

} // namespace

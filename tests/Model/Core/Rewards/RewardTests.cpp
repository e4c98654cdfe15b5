/*
 * Follows rewards from being handed in to the balance, roads and warehouse they end up in. The
 * distributor pays pending rewards at once when it has been started, and otherwise keeps them for
 * the save. Other tests cover currencies that an event takes out of the wallet later, and rewards
 * that a video multiplies. Several check that nothing is paid twice, be it through a nested reward
 * or a repeated collect.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Rewards/BuildingDistributor.h"
#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/Rewards/SpecialRewardDistributor.h"
#include "Model/Core/Rewards/VideoMultipliedReward.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/PlayedGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

using namespace vtl;
using engine::Decimal;

namespace {

class RewardTest : public testing::Test {
protected:
    // Needs at least one building in the list, since front of an empty vector is undefined.
    const BuildingProperties& FirstBuilding() const { return *buildings.GetAllBuildingProperties().front(); }

    tests::PlayedGame game;
    Balance& balance = game.Get<Balance>();
    RewardDistributor& distributor = game.Get<RewardDistributor>();
    const BuildingPropertiesList& buildings = game.Get<Properties>().Get<BuildingPropertiesList>();
};

TEST_F(RewardTest, IsHandedOutAtOnceWithItsExperienceMultiplied) {
    Reward reward({Currency::GoldCurrency(10), Currency::XPCurrency(2), {CurrencyType::Present, 4}});
    reward.AddRoad(RoadType::SnowyPath);
    distributor.AddPendingReward(reward, {.xpMultiplier = *Decimal::Parse("1.25")});
    EXPECT_EQ(balance.GetValue(CurrencyType::Gold), 10);
    EXPECT_EQ(balance.GetValue(CurrencyType::XP), 2);      // 2.5, to the even neighbour
    EXPECT_EQ(balance.GetValue(CurrencyType::Present), 0); // its event is over
    EXPECT_TRUE(game.Get<RoadsManager>().IsNewRoadType(RoadType::SnowyPath));
}

TEST_F(RewardTest, IsPaidInGoldOnceThePlayerHasNoUseForIt) {
    // At the highest level experience is useless, so it should be exchanged for gold.
    game.ReachLevel(game.Get<XPLevel>().GetMaxLevel());
    const auto gold = balance.GetValue(CurrencyType::Gold);
    // Worked out before the payout, so the expected sum doesn't depend on what the reward itself
    // changes.
    const Currency inPlace = balance.GetRewardWorth().Exchange(Currency::XPCurrency(500));
    distributor.AddPendingReward(Reward({Currency::XPCurrency(500), Currency::ShovelCurrency(2)}), {});
    EXPECT_GT(inPlace.GetValue(), 0);
    EXPECT_EQ(balance.GetValue(CurrencyType::Gold), gold + inPlace.GetValue());
    EXPECT_EQ(balance.GetValue(CurrencyType::Shovel), 2); // there is something to dig up
}

TEST_F(RewardTest, OneThatComesWhileAnotherIsHandedOutIsPaidOnce) {
    balance.CurrenciesEarnedEvent.Subscribe(
        [&](const Currencies& earned, CurrenciesEarnedReason, const FlyingCurrenciesData&) {
            // Reacts to the 10 gold alone. The nested reward of 1 doesn't match, so the handler
            // doesn't trigger itself again.
            if (earned.GetValue(CurrencyType::Gold) == 10) {
                distributor.AddPendingReward(Reward(Currency::GoldCurrency(1)), {});
            }
        });
    distributor.AddPendingReward(Reward(Currency::GoldCurrency(10)), {});
    // 10 and 1, each paid once. A distributor that still had the first reward pending during the
    // nested call would pay it again.
    EXPECT_EQ(balance.GetValue(CurrencyType::Gold), 11);
}

TEST_F(RewardTest, BuildingsThatWereLeftInTheSaveGoToTheWarehouse) {
    Reward reward(Currency::GoldCurrency(10));
    reward.AddBuilding(FirstBuilding(), 2);
    // Never started with Begin, so the reward stays pending and ends up in what is serialized.
    RewardDistributor interrupted({}, buildings);
    interrupted.AddPendingReward(reward, {.buildingObtainSource = BuildingObtainSource::Gift});

    RewardDistributor later(interrupted.Serialize(), buildings);
    int amount = 0;
    // Subscribed before Begin, because Begin hands the stored reward out right away.
    game.Get<BuildingDistributor>().RewardDistributedEvent.Subscribe(
        [&](const std::vector<DistributedBuildingData>& distributed, const FlyingCurrenciesData&) {
            amount = distributed.at(0).amount;
        });
    later.Begin(balance, game.Get<BuildingDistributor>(), game.Get<RoadsManager>(), game.Get<PopupManager>());
    EXPECT_EQ(balance.GetValue(CurrencyType::Gold), 10);
    // The source given with the reward has survived the save: the two buildings are counted under
    // Gift.
    EXPECT_EQ(
        game.Get<BuildingWarehouseManager>().GetBuildingCount(FirstBuilding().baseKey, BuildingObtainSource::Gift), 2);
    EXPECT_EQ(amount, 2);
}

// A pass that is good for an event which may not run yet.
class EventWithPass : public ISpecialRewards {
public:
    std::optional<Spending> FindSpending(const Currency& held) const override {
        // Asks for a pass while the event runs and has none yet. Once one is taken this turns
        // false, which keeps the remaining passes in the wallet.
        const bool isTaken = isRunning && !hasPass && held.IsMatchingName(Pass);
        return isTaken ? std::optional(Spending{{Pass, 1}, CurrenciesSpentReason::GPEI_GoldPass}) : std::nullopt;
    }
    // The amount counts as well: anything but exactly one pass leaves the event without it.
    void EarnReward(const Currency& spent) override { hasPass = spent == Currency(Pass, 1); }

    static constexpr auto Pass = CurrencyType::GoldPassEventIsland_GoldPass;
    bool isRunning = false;
    bool hasPass = false;
};

TEST_F(RewardTest, APassWaitsInTheWalletUntilItsEventTakesIt) {
    auto& wallet = game.Get<Balance>();
    EventWithPass event;
    const SpecialRewardDistributor watcher(wallet, {&event});
    wallet.EarnCurrencies(Currency(EventWithPass::Pass, 3), CurrenciesEarnedReason::IAP, GameContext::Default);
    EXPECT_EQ(wallet.GetValue(EventWithPass::Pass), 3);
    event.isRunning = true;
    // Nothing was earned at this moment, so the event has to announce that it would now spend
    // something. The watcher then takes one of the three passes.
    event.SpendingChangedEvent.Raise();
    EXPECT_TRUE(event.hasPass);
    EXPECT_EQ(wallet.GetValue(EventWithPass::Pass), 2);
}

TEST_F(RewardTest, AVideoMultipliesItAndItIsPaidOnce) {
    tests::TestAds ads;
    const VideoMultipliedRewardSettings settings{ads, balance, VideoSource::DoubleDailyReward, 2};
    PersistentVideoMultipliedCurrency reward(Currency::CashCurrency(5), settings);
    // 5 is the full amount with the video. Without it the player gets half, 2.5 brought to the
    // whole number 2; after the video it is 5 and not twice 2.
    EXPECT_EQ(reward.GetReward(), Currency::CashCurrency(2));
    EXPECT_TRUE(reward.MultiplyWithVideo());
    ads.onWatched();

    // Restored after the video was watched but before collecting, so the multiplied state has to
    // be part of the save.
    PersistentVideoMultipliedCurrency restored(reward.Serialize(), settings);
    for (int i = 0; i < 2; ++i) {
        // Both calls return the 5, but the balance below shows that the second one paid nothing.
        EXPECT_EQ(restored.Collect({}, CurrenciesEarnedReason::DailyReward, GameContext::Default, 3),
                  Currency::CashCurrency(5));
    }
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), 5);
}

} // namespace

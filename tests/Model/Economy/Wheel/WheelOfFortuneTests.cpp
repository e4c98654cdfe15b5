/*
 * Spins a WheelOfFortune that uses the balance and level of a test city but has its own
 * properties, storage and ads. A spin leaves a pending reward that points at a slot, Collect has
 * it paid, through the popup for doubling if one is offered, and Start rebuilds the wheel from the
 * kept storage as after a restart. The fixture's streak holds nothing but shovels, so in many
 * tests the number of shovels shows what was paid. Parsing and scaling of amounts are checked at
 * the end without a spin.
 */
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/MultiplierProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Storage/Properties/PropertyDictionary.h"
#include "Storage/StorageDictionaryExtensions.h"
#include "Support/CityTest.h"
#include "Support/EventWithPresents.h"
#include "Support/LiveEvents.h"
#include "Support/TestAds.h"

#include <optional>

using namespace vtl;

namespace {

class WheelTest : public tests::CityTest {
protected:
    WheelTest() {
        properties.streaks = {{{"Shovel", 1}, {"Shovel", 2}, {"Shovel", 3}, {"Shovel", 4}}};
        Start();
    }

    void Start() {
        wheel.emplace(storage,
                      WheelOfFortune::Dependencies{
                          properties, Get<Properties>().Get<FeatureFlagProperties>(), Get<Balance>(), Get<XPLevel>(),
                          Get<LiveOps>().GetLiveOpsEventQueryManager(), Get<RoutineRunner>(), Get<PopupManager>(),
                          videos, interstitials, features.emplace(Get<Properties>().Get<GameplayFeaturesProperties>()),
                          Get<GameplayFeaturesUnlockManager>(), [this] { return hasPresents; }});
    }
    // Throws if no reward is pending or its index lies outside the slots, so a call checks both as
    // well. The result is a copy, which stays good after the wheel has changed.
    Currency GetWinningSlot() const {
        return wheel->GetCurrentRewards().rewards.at(std::size_t(wheel->GetPendingReward().value().index));
    }
    // When the doubling popup comes up, onCollect has to be called for the payment, and the video
    // must be watched before that to count.
    void Collect(bool withVideo = false) {
        wheel->CollectReward({});
        if (const auto offer = TakePopup<CollectVideoMultipliedRewardPopupRequest>()) {
            if (withVideo && offer->videoMultipliedReward->MultiplyWithVideo()) {
                videos.onWatched();
            }
            offer->onCollect();
        }
    }

    // A copy that tests may change. The wheel goes on reading it: new streaks for the presents
    // event are picked up by ValidateRewards without another Start.
    WheelOfFortuneProperties properties = Get<Properties>().Get<WheelOfFortuneProperties>();
    // Handed to each new wheel; what Serialize writes is found here by the next Start.
    StorageDictionary storage;
    tests::TestAds videos, interstitials;
    // Read through the lambda in Start, so that a change needs no new wheel.
    bool hasPresents = false;
    std::optional<GameplayFeaturesCollection> features;
    std::optional<WheelOfFortune> wheel;
};

TEST_F(WheelTest, PaysTheSlotThatWonAndOffersToDoubleOnlyNowAndThen) {
    Earn(Currency::TokenCurrency(20));
    for (int spin = 0; spin < 20; ++spin) {
        const auto before = Has(CurrencyType::Shovel);
        wheel->NormalSpin();
        // Has no effect while the first prize is pending, as the tokens show: one is spent per
        // round.
        wheel->NormalSpin();
        const auto won = GetWinningSlot().GetValue();
        Collect(true);
        // The first prize is doubled, while the other 19 spins come too soon for another offer.
        EXPECT_EQ(Has(CurrencyType::Shovel) - before, spin == 0 ? 2 * won : won);
        EXPECT_EQ(Has(CurrencyType::Token), 19 - spin);
    }
}

TEST_F(WheelTest, TellsWhatItHasPaidWithTheExperienceOfAnEvent) {
    properties.streaks = {{Currency::XPCurrency(1)}};
    Start();
    tests::StartLiveEvent(*game, R"("event_type": "MultipliedXPEvent", "multiplier": 2)");
    Currency told;
    // Running events multiply experience on its way into the balance, so the wheel has to report
    // the amount that arrived and not the one on the slot.
    wheel->RewardCollectedEvent.Subscribe([&](int, const Currency& paid) { told = paid; });
    const auto before = Has(CurrencyType::XP);
    wheel->PremiumSpin();
    Collect();
    EXPECT_GT(told.GetValue(), 0);
    EXPECT_EQ(told.GetValue(), Has(CurrencyType::XP) - before);
}

TEST_F(WheelTest, APrizeOutlivesARestartEvenIfItsSlotIsLost) {
    wheel->PremiumSpin();
    const Currency won = GetWinningSlot();
    // No slot has this index, so the wheel has to find the prize again by what else was stored
    // about it.
    wheel->Serialize().GetStorageDict("PendingReward").Set("Index", 77);

    Start();
    EXPECT_EQ(GetWinningSlot(), won);
    Collect();
    // Stores the state after the payment, so that the next start can show that the prize is gone.
    wheel->Serialize();
    Start();

    EXPECT_FALSE(wheel->GetPendingReward());
    EXPECT_EQ(Has(CurrencyType::Shovel), won.GetValue());
}

TEST_F(WheelTest, AStoredWheelWithACurrencyThatNobodyKnowsIsReplaced) {
    wheel->Serialize().GetStorageDict("CurrentRewards").Set("Rewards", std::vector{Currency("nonsense", 5)});

    Start();

    EXPECT_NE(wheel->GetCurrentRewards().rewards.at(0).ToCurrencyType(), CurrencyType::Unknown);
}

TEST_F(WheelTest, ThePresentsEventChangesTheWheelButNotUnderAPrizeThatItCanPay) {
    tests::EventWithPresents event;
    Get<Balance>().RegisterEventCurrenciesSource(event);
    properties.presentEventStreaks = {{{"Present", 5}}};
    hasPresents = true;
    wheel->ValidateRewards();
    EXPECT_EQ(wheel->GetCurrentRewards().context, GameContext::PresentsEvent);

    wheel->PremiumSpin();
    // Presents can still be paid while their source is registered, so the end of the event alone
    // leaves the pending prize in place.
    hasPresents = false;
    wheel->ValidateRewards();
    EXPECT_EQ(GetWinningSlot(), Currency::PresentCurrency(5));

    // Without the source presents cannot be paid; the slots are replaced, and the pending spin
    // wins shovels instead of being lost.
    Get<Balance>().DeregisterEventCurrenciesSource(event);
    wheel->ValidateRewards();
    const Currency won = GetWinningSlot();
    Collect();
    EXPECT_EQ(Has(CurrencyType::Shovel), won.GetValue());
}

TEST_F(WheelTest, TheFirstWheelIsWorthTheLevelThatOpensIt) {
    properties.streaks = {{Currency::CashCurrency(100)}};
    // One above the present level, so that ReachLevel opens the wheel. Its amounts must then be
    // renewed for that level without another Start.
    properties.unlockLevel = Get<XPLevel>().GetLevel() + 1;
    Start();
    const Currency before = wheel->GetCurrentRewards().rewards.at(0);

    game->ReachLevel(properties.unlockLevel);

    EXPECT_GT(wheel->GetCurrentRewards().rewards.at(0).GetValue(), before.GetValue());
}

TEST_F(WheelTest, NoFieldHoldsWhatThePlayerHasNoUseFor) {
    properties.streaks = {{Currency::XPCurrency(5), Currency::ShovelCurrency(3)}};
    Start();
    // At the highest level experience is of no use either, so both currencies of the streak have
    // to give way to gold.
    game->ReachLevel(Get<XPLevel>().GetMaxLevel());
    Earn(Currency::ShovelCurrency(1000)); // more than there is to dig up
    const auto hasOnlyGold = [&] {
        return std::ranges::all_of(wheel->GetCurrentRewards().rewards,
                                   [](const Currency& slot) { return slot.IsMatchingName(CurrencyType::Gold); });
    };
    EXPECT_TRUE(hasOnlyGold());

    const auto gold = Has(CurrencyType::Gold) - wheel->GetPremiumCost().GetValue();
    wheel->PremiumSpin();
    const auto won = GetWinningSlot().GetValue();
    Collect();
    EXPECT_EQ(Has(CurrencyType::Gold), gold + won);
    EXPECT_TRUE(hasOnlyGold());
}

TEST_F(WheelTest, VideosBuyAFreeSpinEveryFewHoursAndAnExtraOneWithoutTokens) {
    ASSERT_TRUE(wheel->TryFreeSpin());
    videos.onWatched();
    Collect();
    // The free spin is cooling down and there are no tokens; gold for a premium spin does not
    // count here.
    EXPECT_FALSE(wheel->CanPlay());

    wheel->TryExtraSpin({});
    TakePopup<RewardedInterstitialPopupRequest>()->GetContent().onAnswer(true);
    EXPECT_TRUE(wheel->GetPendingReward());
    EXPECT_FALSE(wheel->CanExtraSpin());

    Skip(properties.freeSpinCooldownSeconds + 1);
    EXPECT_TRUE(wheel->CanPlay());
    EXPECT_TRUE(wheel->CanExtraSpin());
    Earn(Currency::TokenCurrency(1));
    EXPECT_FALSE(wheel->CanExtraSpin());
}

TEST_F(WheelTest, ALateVideoDoesNotTakeThePrizeOfAnotherSpin) {
    wheel->TryFreeSpin();
    wheel->PremiumSpin();
    const auto won = GetWinningSlot().GetValue();

    // The late video has the waiting premium prize paid out and then leaves its own prize pending,
    // so neither spin is lost.
    videos.onWatched();

    EXPECT_EQ(Has(CurrencyType::Shovel), won);
    EXPECT_TRUE(wheel->GetPendingReward());
}

TEST(WheelPropertiesTest, ExperienceIsMultipliedAndRoundedToTheEvenNeighbour) {
    const auto root = PropertiesFileParser::ParsePropertyFileFormat(R"(
XP = 1.5
unlockLevel = 1
normalPrice = Token,1
premiumPrice = Token,2
presentsEnabled = false
useExponentialFunction = false
useLogarithmicFunction = false
doubleRewardCooldownSeconds = 1
extraSpinCooldownSeconds = 1
freeSpinCooldownSeconds = 1
only.type = wheelOfFortuneStreak
only.rewards = XP,50 | XP,25 | XP,35 | Cash,35
)");
    const WheelOfFortuneProperties properties(*root, MultiplierProperties(*root));
    // 50, 25 and 35 times 1.5 are 75, 37.5 and 52.5, and the halves go to the even 38 and 52. Cash
    // has no multiplier line and stays 35.
    EXPECT_EQ(properties.streaks.at(0), (std::vector<Currency>{{"XP", 75}, {"XP", 38}, {"XP", 52}, {"Cash", 35}}));
}

TEST_F(WheelTest, AmountsGrowWithTheLevelUpToTheirCap) {
    properties.currencies = {{"Cash", 2, 1000, 7, 1}, {"Gold", 0, 0, 3, 0}};
    const auto scale = [&](const char* name, int level) { return properties.Scale({name, 100}, level).GetValue(); };

    EXPECT_EQ(scale("Cash", 1), 551); // 200 * e + 7
    // Zeros for the factor and the cap do not wipe out the amount: 100 + 3. Token has no entry and
    // stays as it is.
    EXPECT_EQ(scale("Gold", 9), 103);
    EXPECT_EQ(scale("Token", 9), 100);
    properties.useExponential = false;
    EXPECT_EQ(scale("Cash", 1), 100);
    properties.useLogarithmic = true;
    // The logarithm of level 1 is 0, which leaves 2 * 100 + 7.
    EXPECT_EQ(scale("Cash", 1), 207);
    EXPECT_EQ(scale("Cash", 500), 1000);
}

} // namespace

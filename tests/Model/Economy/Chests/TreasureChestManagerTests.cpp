/*
 * Follows treasure chests from being bought, earned or unlocked by a video to the moment their
 * rewards are paid. Opening a chest puts its rewards into a popup, and nothing is paid until
 * ConsumeRewards gets them, so most tests take the popup first and then consume, keep or reload
 * what it held. Restarts show that unconsumed rewards are stored, and some tests damage the stored
 * data on the way. Wooden chests are tested on a second manager whose videos the test controls.
 */
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Support/CityTest.h"
#include "Support/TestAds.h"

#include <optional>

using namespace vtl;

namespace {

class ChestTest : public tests::CityTest {
protected:
    TreasureChestManager& Chests() const { return Get<TreasureChestManager>(); }
    // Each call takes the next waiting chest, and null means that none is left.
    std::shared_ptr<TreasureChestRewards> TakeOpenedChest() const {
        const auto request = TakePopup<TreasureChestPopupRequest>();
        return request ? request->GetRewards() : nullptr;
    }
};

TEST_F(ChestTest, KeysOpenAChestOnceItsLevelIsReachedAndItPaysOnce) {
    Earn(Currency::SilverKeyCurrency(30));
    EXPECT_FALSE(Chests().HasOpenablePaidChest());
    game->ReachLevel(6);
    EXPECT_TRUE(Chests().CanOpenChest(TreasureChestType::Silver));

    Chests().BuyChestWithKeysWithConfirmation(Chests().GetTreasureChest(TreasureChestType::Silver));
    // Presses the confirming button of the dialog. The 30 keys are gone afterwards, so they were
    // exactly the price.
    TakePopup<GenericPopupRequest>()->GetLeftButton()->action();
    EXPECT_EQ(Has(CurrencyType::SilverKey), 0);
    EXPECT_EQ(Chests().GetOpenableChestCount(), 0);

    const auto cash = GetCash();
    const auto rewards = TakeOpenedChest();
    Chests().ConsumeRewards(rewards);
    // The same rewards are handed in twice on purpose: the cash below may rise by their amount
    // only once.
    Chests().ConsumeRewards(rewards);
    EXPECT_EQ(GetCash(), cash + rewards->GetReward().GetCurrencies().GetValue(CurrencyType::Cash));
    EXPECT_EQ(Get<GameStats>().TreasureChestsPurchasedWithKeys.GetValue(), 1);

    Chests().BuyChestWithKeysWithConfirmation(Chests().GetTreasureChest(TreasureChestType::Silver));
    EXPECT_TRUE(TakePopup<NotEnoughCurrencyPopupRequest>());
}

TEST_F(ChestTest, EarnedChestsPushOtherPopupsAsideAndComeBackUntilTheyAreCollected) {
    game->ReachLevel(10);
    Get<PopupManager>().RequestSinglePopup(std::make_shared<AboutUsPopupRequest>());
    // The chests turn into popups as soon as they are earned, so none stay in the wallet.
    Earn({CurrencyType::GoldTreasureChest, 3});
    EXPECT_EQ(Get<PopupManager>().GetOpenedPopupRequests().size(), 1u);
    EXPECT_EQ(Has(CurrencyType::GoldTreasureChest), 0);
    Chests().ConsumeRewards(TakeOpenedChest());
    // Three chests, three states: the first is consumed, the second is taken and doubled but not
    // consumed, the third stays untouched. Only the last two may return after the restart.
    const auto second = TakeOpenedChest();
    second->DoubleRewards();
    // Kept as text after the doubling, to compare with a different object once the game has been
    // reloaded.
    const std::string contents = ToText(second->GetReward());

    ComeBackAfter(60);

    const auto again = TakeOpenedChest();
    EXPECT_EQ(ToText(again->GetReward()), contents);
    EXPECT_TRUE(again->IsDoubled());
    EXPECT_FALSE(TakeOpenedChest()->IsDoubled());
    EXPECT_FALSE(TakeOpenedChest());
}

TEST_F(ChestTest, AStoredChestOfNoKindIsPaidWithoutAPopup) {
    Earn({CurrencyType::WoodenTreasureChest, 1});
    // Worked out before the restart: the present cash plus what the waiting chest holds.
    const auto cash = GetCash() + TakeOpenedChest()->GetReward().GetCurrencies().GetValue(CurrencyType::Cash);

    ComeBackAfter(60, [](StorageDictionary root) {
        auto chests = root.GetStorageDict("TreasureChestManager");
        // Without its type the stored chest can't be shown as a popup, but its contents must still
        // reach the player.
        chests.GetModels("UnconsumedRewards", [](StorageDictionary set) { return set; })[0].Remove("TreasureChestType");
    });
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
    // The second restart proves that the payment was final, since cash must not rise again.
    ComeBackAfter(60);

    EXPECT_EQ(GetCash(), cash);
}

TEST_F(ChestTest, ADamagedWalletFullOfChestsKeepsNobodyOut) {
    ComeBackAfter(60, [](StorageDictionary root) {
        // Creating rewards for a trillion chests one by one would never finish, so the load has to
        // cope with the number and still empty the wallet.
        root.GetStorageDict("Balance").GetStorageDict("Balance").Set("SilverTreasureChest", std::int64_t(1e12));
    });
    EXPECT_TRUE(TakeOpenedChest());
    EXPECT_EQ(Has(CurrencyType::SilverTreasureChest), 0);
}

class WoodenChestTest : public ChestTest {
protected:
    // Copies the references of the game's own manager but swaps in the test's videos and a feature
    // collection of its own. Balance and popups stay shared, so the helpers of the base class see
    // what this manager does.
    WoodenChestTest() {
        const auto& real = Chests().GetDependencies();
        features.emplace(Get<Properties>().Get<GameplayFeaturesProperties>());
        chests.emplace(StorageDictionary(), TreasureChestManager::Dependencies{
                                                real.properties, real.buildings, real.balance, real.xpLevel, real.stats,
                                                real.popups, real.runner, real.notifications, ads, real.tutorial,
                                                real.liveOps, real.store, real.rewards, *features, real.unlocks});
    }

    // The manager refers to the two members above it, so it has to be created after them and
    // destroyed before them.
    tests::TestAds ads;
    std::optional<GameplayFeaturesCollection> features;
    std::optional<TreasureChestManager> chests;
};

TEST_F(WoodenChestTest, TheFirstIsThereAtOnceAndTheNextAfterFourHours) {
    Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    game->ReachLevel(4);
    // Success here only means that the video has started. The chest and the four-hour wait come
    // with onWatched.
    ASSERT_TRUE(chests->TryOpenWoodenChest());
    EXPECT_TRUE(chests->GetNotifications().empty());

    ads.onWatched();
    EXPECT_TRUE(TakeOpenedChest());
    EXPECT_EQ(chests->GetNotifications().at(0).seconds, 4 * 3600);
    EXPECT_FALSE(chests->TryOpenWoodenChest());
    EXPECT_TRUE(game->app.log.Expect(engine::LogType::Error, "Cannot open wooden chest with video"));

    ads.isReady = false;
    // The wait is over by a second, but without a video the chest stays shut until the
    // availability event makes the manager look again.
    Skip(4 * 3600 + 1);
    EXPECT_FALSE(chests->HasOpenableWoodenChest());
    ads.isReady = true;
    ads.AvailabilityChangedEvent.Raise();
    EXPECT_TRUE(chests->HasOpenableWoodenChest());
}

TEST_F(WoodenChestTest, OpensAlsoIfNobodyToldThatThereAreVideosAgain) {
    Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    ads.isReady = false;
    game->ReachLevel(4);
    // Changed without raising the event, so the attempt itself has to ask whether a video is
    // ready.
    ads.isReady = true;
    EXPECT_TRUE(chests->TryOpenWoodenChest());
}

TEST_F(WoodenChestTest, AVideoDoublesTheCurrenciesOnce) {
    Reward reward(Currency::CashCurrency(150));
    reward.AddBuilding(GetKind("cottage"));
    TreasureChestRewards rewards(TreasureChestType::Wooden, reward, ads);

    ASSERT_TRUE(rewards.MultiplyRewardsWithVideo());
    ads.onWatched();
    // A repeated callback must not double again: 150 becomes 300, not 600, and the cottage stays a
    // single building.
    ads.onWatched();

    EXPECT_EQ(rewards.GetReward().GetCurrencies(), Currencies(Currency::CashCurrency(300)));
    EXPECT_EQ(rewards.GetReward().GetBuildings().size(), 1u);
    EXPECT_FALSE(rewards.MultiplyRewardsWithVideo());
    EXPECT_TRUE(game->app.log.Expect(engine::LogType::Error, "already multiplied"));
}

} // namespace

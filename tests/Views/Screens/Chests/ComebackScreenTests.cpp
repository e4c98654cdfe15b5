/*
 * Plays a level 15 game on a shown island through the screens of chests, the wheel of fortune, the
 * trader and the full tills. Scripts in Play tap and wait as a player would, and the tests compare
 * the screen with the model: the wallet, the pending reward and the popup requests. Amounts that a
 * step changes are read before it, so that the expected wallet can be worked out first.
 */
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/FindInScenes.h"
#include "Views/Screens/Chests/TreasureChestPopup.h"
#include "Views/Screens/Hud/CityButtons.h"
#include "Views/Screens/Wheel/WheelOfFortunePopup.h"

#include <cmath>
#include <cstdlib>
#include <gtest/gtest.h>

using namespace vtl;

namespace {

using tests::FindInScenes;

class ComebackScreenTest : public testing::Test, public tests::ShownIsland {
protected:
    ComebackScreenTest() : ShownIsland(Texts::Proofread) { Play("level 15 \n begin"); }

    Currencies GetWallet() { return Get<Balance>().GetCurrentBalance(); }
    // Works only while a chest is the top popup, as the cast to a reference throws for any other
    // request. It returns the request's own reward and no copy, so tests can tell by its address
    // whether the same chest is back.
    const Reward& GetShownChest() {
        return dynamic_cast<TreasureChestPopupRequest&>(*Get<PopupManager>().GetTopPopupRequest())
            .GetRewards()
            ->GetReward();
    }
    // Beside all that lies on the chest's screen.
    void TapChest(std::size_t times) {
        for (std::size_t i = 0; i < times; ++i) {
            Play("tap 200 400 \n wait 0.9s");
        }
    }
};

TEST_F(ComebackScreenTest, AChestGivesOneThingForEachTapAndPaysOnlyWhenItIsCollected) {
    Play("give GoldTreasureChest 1 \n wait 1s \n back");
    // A copy, because it is still compared after collecting has ended the popup.
    const Reward reward = GetShownChest();
    const auto cash = GetWallet().GetValue(CurrencyType::Cash);

    TapChest(3);
    Play("tap 200 400 \n tap 200 400 \n tap 200 400 \n wait 1s"); // too fast for two of them
    // Three taps counted before and one of the quick three, so this makes buildings plus keys plus
    // one in all. With 2 buildings and 3 keys that is 6 taps, and the seventh brings the button.
    // The reward must hold at least three buildings and keys together, or the unsigned count would
    // wrap around.
    TapChest(reward.GetBuildings().size() + reward.GetCurrencies().GetKeyCount() - 3);
    Play("expect no openingView/continueButton");
    TapChest(1);
    Play("tap openingView/continueButton \n expect collectButton");
    EXPECT_EQ(GetWallet().GetValue(CurrencyType::Cash), cash);

    Play("tap collectButton");
    EXPECT_EQ(GetWallet().GetValue(CurrencyType::Cash), cash + reward.GetCurrencies().GetValue(CurrencyType::Cash));
    EXPECT_EQ(Get<BuildingWarehouseManager>().GetAllBuildingsCount(), int(reward.GetBuildings().size()));
}

TEST_F(ComebackScreenTest, AChestIsDrawnInPlaceOfTheWorld) {
    Play("give GoldTreasureChest 1 \n expect \"Tap to open\"");
    const auto& renderer = FindInScenes<TreasureChestRenderer>();
    const auto& image = *FindInScenes<TreasureChestPopup>().GetObject().GetComponentInChildren<engine::RawImage>();
    // The picture of the chest must follow a screen that changes its size while the chest is open.
    engine::Application::Get().GetDevice().ChangeFacts().screenWidth += 100;
    Play("wait 1s");
    EXPECT_EQ(image.GetTexture()->GetWidth(), engine::Application::Get().GetDevice().GetFacts().screenWidth);
    EXPECT_FALSE(GetCamera().GetCameraToOperate().IsActiveAndEnabled());

    TapChest(2 + GetShownChest().GetBuildings().size() + GetShownChest().GetCurrencies().GetKeyCount());
    Play("tap openingView/continueButton \n expect collectButton");
    // The texture is given up once the finds are listed, but the world's camera returns only when
    // they are collected.
    EXPECT_EQ(renderer.GetChestRenderTexture(), nullptr);
    EXPECT_FALSE(renderer.IsActiveAndEnabled());
    Play("tap collectButton \n wait 1s");
    EXPECT_TRUE(GetCamera().GetCameraToOperate().IsActiveAndEnabled());
}

TEST_F(ComebackScreenTest, AChestThatWasClosedUncollectedComesAgain) {
    Play("give GoldTreasureChest 1");
    const Reward* reward = &GetShownChest();
    // The first round closes the chest right after it was given, the second after it has been open
    // for a while.
    for (const char* moment : {"while it opens", "later"}) {
        SCOPED_TRACE(moment);
        Get<PopupManager>().CloseAllOpenPopups(false);
        Play("wait 1s \n expect \"Tap to open\"");
        EXPECT_EQ(&GetShownChest(), reward);
    }
    Play("begin \n wait 1s");
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
}

TEST_F(ComebackScreenTest, AChestThatAnotherOneCoversComesBackOnce) {
    Play("give GoldTreasureChest 1 \n expect \"Tap to open\" \n wait 1s");
    const Reward* covered = &GetShownChest();
    Play("give WoodenTreasureChest 1 \n wait 1s");
    // One tap more than the two beyond the finds also passes the continue button, so collectButton
    // can be tapped at once.
    TapChest(3 + GetShownChest().GetCurrencies().GetKeyCount());
    Play("tap collectButton \n wait 1s");
    // The same address means that the covered chest itself came back, not a new one with other
    // finds.
    EXPECT_EQ(&GetShownChest(), covered);
    TapChest(3 + covered->GetBuildings().size() + covered->GetCurrencies().GetKeyCount());
    Play("tap collectButton \n wait 2s");
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
}

TEST_F(ComebackScreenTest, SeveralChestsComeOneAfterTheOther) {
    Play("give WoodenTreasureChest 2 \n wait 1s");
    for (int chest = 0; chest < 2; ++chest) {
        // The number of keys is read anew for each chest, since their contents can differ.
        TapChest(3 + GetShownChest().GetCurrencies().GetKeyCount());
        Play("tap collectButton \n wait 1s");
    }
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
}

TEST_F(ComebackScreenTest, TheContentsOfAChestLeadToOpeningItWithKeys) {
    Play("give DiamondKey 5");
    Get<TreasureChestManager>().ShowTreasureChestInfo(TreasureChestType::Wooden);
    // Five diamond keys do not open a wooden chest, so its contents come without the banner.
    Play("expect \"61% chance\" \n expect no bannerFrame \n tap closeButton \n wait 1s");
    Get<TreasureChestManager>().ShowTreasureChestInfo(TreasureChestType::Diamond);
    Play("expect \"One of the landmarks\" \n tap keysButton \n tap acceptButton \n expect \"Tap to open\"");
    // The opened chest is the only popup left, so the contents screen does not wait beneath it,
    // and all five keys are spent.
    EXPECT_EQ(Get<PopupManager>().GetOpenedPopupRequests().size(), 1u);
    EXPECT_EQ(GetWallet().GetValue(CurrencyType::DiamondKey), 0);
}

TEST_F(ComebackScreenTest, TheWheelStopsOnWhatItPaysAlsoAfterARestartOrASkip) {
    const auto expectWinnerOnTop = [this] {
        const auto& winner =
            FindInScenes<WheelView>().GetPartition(Get<WheelOfFortune>().GetPendingReward().value().index);
        const auto offset = winner.GetParticlePosition() - winner.GetTransform().GetPosition();
        // The offset must point upwards and lean sideways by less than a hundredth of its height,
        // which is about half a degree from the vertical.
        EXPECT_LT(std::abs(offset.x), offset.y / 100);
    };
    // The back key during the spin must not close the wheel, or the skip button could not be
    // tapped after it.
    Play("tap wheelButton \n tap premiumSpinButton \n wait 1s \n back \n tap skipButton \n expect \"You won\"");
    expectWinnerOnTop();
    // Copied before the restart, to be compared with what is paid afterwards.
    const Currency prize = Get<WheelOfFortune>().GetPendingReward().value().GetReward();

    Play("restart \n begin \n tap wheelButton \n expect \"You won\"");
    expectWinnerOnTop();
    // Read after the restart and just before collecting, so the difference is the prize alone,
    // paid once.
    const auto before = GetWallet().GetValue(prize.GetName());
    Play("tap collectButton \n tap smallCollectButton \n expect premiumSpinButton");

    EXPECT_EQ(GetWallet().GetValue(prize.GetName()), before + prize.GetValue());
}

TEST_F(ComebackScreenTest, TheTraderGreetsTellsWhatIsMissingAndDeals) {
    GetMayor().UnlockAllLand();
    Play("pinch 0.5 \n wait 1s");
    const auto offer = Get<CurrenciesTrader>().GetCurrentOffer();
    // What stays in the wallet is too little for the offer, which the trader must say.
    Get<Balance>().SpendCurrencies(GetWallet().InverseFilter({"Cash", "SilverKey", "GoldKey"}),
                                   CurrenciesSpentReason::UnitTest, GameContext::Default);
    Play("tap currenciesTraderBalloon \n expect \"Jane told me\"");
    EXPECT_TRUE(Get<CurrenciesTrader>().RequiresAttention());
    Play("tap continueButton \n tap purchaseButton \n expect \"don't have enough\"");
    Play("tap continueButton \n tap refuseButton \n wait 1s");

    // Refusing does not end the offer: with its price earned, the same balloon leads to the deal.
    GetMayor().Earn(offer->GetFromCurrencies());
    const Currencies after = GetWallet() - offer->GetFromCurrencies() + offer->GetToCurrencies();
    Play("tap currenciesTraderBalloon");
    // The back key comes right after the purchase, and the goods must arrive all the same.
    Play("tap purchaseButton \n back \n wait 2s \n expect no currenciesTraderBalloon");
    EXPECT_EQ(GetWallet(), after);
}

TEST_F(ComebackScreenTest, TheMapButtonTellsOfATraderWhoWaitsOnAnotherIsland) {
    GetMayor().UnlockAllLand();
    ASSERT_TRUE(Get<CurrenciesTrader>().RequiresAttention());
    // The button is looked up for each question, so no reference has to outlast a journey.
    const auto hasBadge = [] { return FindInScenes<HUDMapButton>().GetObject().Find("badge")->IsActive(); };
    TravelTo(IslandId::IslandB);
    EXPECT_TRUE(hasBadge());
    TravelTo(IslandId::IslandA);
    EXPECT_FALSE(hasBadge());
}

TEST_F(ComebackScreenTest, FullTillsAreOfferedOnArrivalAndPaidOnce) {
    GetMayor().Build("cottage");
    GetMayor().Build("bakery");
    LetPeopleMoveIn();
    // The button appears only after the arrival by way of the map, and closing the offer there
    // leaves the button as a second way to it.
    Play("expect no oneTapButton \n tap mapButton \n tap islandA/button \n expect \"Your tills are full\"");
    Play("tap closeButton \n tap oneTapButton \n wait 1s");
    const auto& collect = GetMayor().GetIsland().GetOneTapCollect();
    // Gain and cost are read before paying empties the tills.
    const Currencies after = GetWallet() + collect.GetGain() - collect.GetCost();

    Play("tap payButton \n expect no oneTapButton");

    // The whole wallet is compared, so a second payment or a missing cost would show.
    EXPECT_EQ(GetWallet(), after);
}

TEST_F(ComebackScreenTest, WhoLacksTheGoldForFullTillsBuysItOnTheWay) {
    GetMayor().Build("cottage");
    GetMayor().Build("bakery");
    LetPeopleMoveIn();
    Play("tap mapButton \n tap islandA/button \n expect \"Your tills are full\"");
    Get<Balance>().SpendCurrencies(GetWallet().GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::UnitTest,
                                   GameContext::Default);
    // Giving up the purchase of gold leads back to the offer, which is still unpaid.
    Play("tap payButton \n expect \"Not enough gold\" \n tap closeButton \n expect \"Your tills are full\"");
    // The popup's name in the path picks its own buyButton. After "Collect" nothing taps the offer
    // again, so the tills must be paid with the bought gold without another tap.
    Play("tap payButton \n wait 1s \n tap NotEnoughCurrencyPopup/buyButton \n tap payButton \n tap \"Collect\"");
    Play("expect no \"Your tills are full\" \n expect no oneTapButton");
}

} // namespace

/*
 * Opens the reward popups in a played game and checks what is paid, how often and at which moment.
 * The fixture builds the requests, whose callback counts in `collected`, while the screen opens,
 * taps and settles the popups, and the balance shows the gold that really arrived. One game serves
 * a whole test, so amounts add up from popup to popup and the expected totals grow with them.
 * Payment may come from the request itself or from the callback, which is why count and gold are
 * checked separately.
 */
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Core/Rewards/GiftBoxPopupRequest.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "ScreenSupport/PopupScreen.h"
#include "Support/Mayor.h"
#include "Support/TestAds.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/World/RewardImages/RewardDistributorView.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

// The order of the members matters: `video` is built from `ads`, and `screen` stands last so that
// it is destroyed first, while the ads and the video still exist.
class RewardPopupTest : public testing::Test, public tests::PlayedGame {
protected:
    std::shared_ptr<const BuildingReward> Building(std::string_view kind, int look = 0) const {
        return std::make_shared<BuildingReward>(tests::Mayor(*model->GetGame()).GetKind(kind), look);
    }
    // The request pays the reward by itself, and the callback here merely counts and then calls
    // `then`, even if that was left at its default. Gold that rises without `collected`, or the
    // other way round, therefore shows a collection that was done by half.
    auto Receive(const Reward& reward, engine::Callback<> then = {}) {
        const auto onCollect = [this, then](const Reward&) {
            ++collected;
            then();
        };
        return std::make_shared<ReceiveRewardPopupRequest>(reward, parameters, onCollect, GameContext::Default);
    }
    // Unlike in `Receive`, the callback does the paying here, through `video->Collect`. If the
    // popup never calls it, no gold arrives and the video keeps its reward.
    auto Video(PopupDismissableType dismissable = PopupDismissableType::All) {
        const auto collect = [this] {
            ++collected;
            video->Collect({}, CurrenciesEarnedReason::Quest, GameContext::Default, 1);
        };
        return std::make_shared<CollectVideoMultipliedRewardPopupRequest>(video, "test", collect, dismissable);
    }
    std::int64_t GetGold() const { return Get<Balance>().GetValue(CurrencyType::Gold); }
    // Settles the screen once per half second asked for; zero or less returns at once.
    void Wait(int halfSeconds) {
        while (halfSeconds-- > 0) {
            screen.Settle();
        }
    }

    const Reward gold{Currency::GoldCurrency(100)};
    const RewardEarnParameters parameters{.currenciesEarnedReason = CurrenciesEarnedReason::Quest};
    int collected = 0;
    tests::TestAds ads;
    // The 100 gold are the amount with the multiplier of 2 already in it: a popup offers 100 / 2 =
    // 50 until a video was watched, and 100 afterwards. All requests of a test share this one
    // object.
    std::shared_ptr<VideoMultipliedCurrency> video = std::make_shared<VideoMultipliedCurrency>(
        StorageDictionary(), Currency::GoldCurrency(100),
        VideoMultipliedRewardSettings{ads, Get<Balance>(), VideoSource::DoubleDailyReward, 2});
    PopupManager& popups = Get<PopupManager>();
    tests::PopupScreen screen{*this};
};

// No video is ready and the popup can't be dismissed, so the small button has to lead to the
// callback or the player would be stuck.
TEST_F(RewardPopupTest, TheOwnerOfThePassCanCollectWhenTheVideosAreUsedUp) {
    ads.hasPass = true;
    ads.isReady = false;
    screen.Open(Video(PopupDismissableType::None));
    screen.Tap("smallCollectButton");
    Wait(8);
    EXPECT_EQ(collected, 1);
}

TEST_F(RewardPopupTest, ARewardIsPaidOnceHoweverItsPopupEnds) {
    // The last way asks the same popup to close three times before the screen settles, so a
    // payment tied to closing would come more than once if it weren't remembered.
    const std::function<void(Popup&)> ends[] = {[&](Popup&) { screen.Tap("continueButton"); },
                                                [&](Popup&) { screen.Tap("closeButton"); },
                                                [&](Popup&) { screen.PressBack(); },
                                                [&](Popup&) { popups.CloseAllPopups(false); },
                                                [&](Popup&) { popups.RemovePopupsWithContext(GameContext::Default); },
                                                [&](Popup& popup) {
                                                    popup.OnCloseClicked();
                                                    popup.OnBackButtonPressed();
                                                    popups.CloseAllPopups(true);
                                                }};
    int count = 0;
    for (const auto& end : ends) {
        Popup& popup = screen.Open(Receive(gold));
        // A tap beside the popup must neither close nor pay it, so the gold is still that of the
        // rounds before: 0 in the first, 100 in the second.
        screen.TapBackground();
        EXPECT_EQ(GetGold(), count * 100);
        end(popup);
        screen.Settle();
        // Raises `count` for the next line and the next round too, so this check has to stay
        // before the one of the gold.
        EXPECT_EQ(collected, ++count);
        EXPECT_EQ(GetGold(), count * 100);
        EXPECT_FALSE(popups.IsShowingPopup());
    }
}

// Nothing settles between the requests and the closing, so the payment has to happen within
// `CloseAllPopups` itself, also for popups that were never seen and for a gift that was never
// opened: 3 x 100 = 300.
TEST_F(RewardPopupTest, RewardsThatWaitArePaidWhenAllPopupsGo) {
    popups.RequestSinglePopup(Receive(gold));
    popups.RequestSinglePopup(Receive(gold));
    popups.RequestSinglePopup(std::make_shared<GiftBoxPopupRequest>(gold, parameters, nullptr, GameContext::Default));
    popups.CloseAllPopups(true);
    EXPECT_EQ(GetGold(), 300);
}

TEST_F(RewardPopupTest, ARewardOnTopOfAnotherAndOneThatFollowsEachGetTheirTurn) {
    // The third request doesn't exist until this first reward is collected, and it is made from
    // within the callback, while its popup is just ending.
    screen.Open(Receive(gold, [this] { popups.RequestInActiveSequence(Receive(gold)); }));
    screen.Open(Receive(gold));
    for (const int expected : {100, 200, 300}) {
        // Checked before the tap as well, so that a popup that pays as soon as it appears is
        // noticed.
        EXPECT_EQ(GetGold(), expected - 100);
        screen.Tap("continueButton");
        EXPECT_EQ(GetGold(), expected);
    }
    EXPECT_FALSE(popups.IsShowingPopup());
}

// The gold, one entry for both looks of the cottage, the school and its two companions make 1 + 1
// + 1 + 2 = 5. The tickets and the road are not among them.
TEST_F(RewardPopupTest, TheListLeavesOutKnownRoadsAndCurrenciesOfNoEvent) {
    const Reward reward({Currency::GoldCurrency(100), Currency::TicketCurrency(3)},
                        {Building("cottage", 0), Building("cottage", 1), Building("school")}, {RoadType::Road});
    const auto request = Receive(reward);
    screen.Open(request);
    EXPECT_EQ(screen.GetText("bodyText"), "This is for you!");
    EXPECT_EQ(screen.Find<RecyclerScrollRect>("rewardList").GetCount(), 5); // with the school's child and bus
    screen.PressBack();

    // The same request is opened again after its first popup was closed. Grouping by accessory too
    // splits the two looks of the cottage, which makes 6 out of 5.
    request->WithGroupingType(BuildingGroupingType::BaseKeyAndAccessory);
    screen.Open(request);
    EXPECT_EQ(screen.Find<RecyclerScrollRect>("rewardList").GetCount(), 6);
}

TEST_F(RewardPopupTest, OnlyABuildingsPictureCanBeTapped) {
    const Reward reward(Currency::GoldCurrency(5), {Building("cottage"), Building("cottage")}, {RoadType::Path});
    // The two equal cottages become one entry, so with the path and the gold there are three. The
    // building comes first, which the checks below rely on.
    const auto all = RewardImageData::CreateAllFromReward(reward, {}, {}, BuildingGroupingType::BaseKey);
    ASSERT_EQ(all.size(), 3u);
    for (const char* name : {"rewards/card", "rewards/image"}) {
        engine::SceneObject& object = screen.Show(name);
        auto& image = *object.GetComponent<RewardImage>();
        for (const RewardImageData& data : all) {
            // One image is filled again and again, so whatever an earlier entry switched on has to
            // be reset by `Initialize`.
            image.Initialize(data, popups);
            screen.Settle();
            screen.Tap("infoArea");
            // Compared by address: the popup is expected for the first entry and for no other.
            // Closing it afterwards keeps it from being mistaken for the answer to the next tap.
            EXPECT_EQ(popups.IsPopupRequested<InfoBuildingPopupRequest>(), &data == &all.front());
            popups.CloseAllPopups(true);
            screen.Settle();
        }
        image.Initialize(all.front(), popups);
        EXPECT_EQ(screen.GetText("amountText"), "x2");

        // An image without this child must still take the data, and simply offer nothing to tap.
        object.Find("road")->Destroy(); // now nothing shows roads
        image.Initialize(all[1], popups);
        EXPECT_FALSE(object.Find("infoArea")->IsActive());
        object.Destroy();
    }
}

TEST_F(RewardPopupTest, ItemsAreCalledByTheirAmountsAndCranesByName) {
    const auto& view = *screen.GetScene().GetComponent<RewardDistributorView>();
    // Gives "nothing" both if there is no item at all and if it has no picture, so an amount of 0
    // and a currency without a picture look alike here.
    const auto caption = [&](const Currency& currency) {
        const auto item = view.GetRewardItemData(currency);
        return item && item->GetSprite() ? Localization::Translate(item->text) : "nothing";
    };
    EXPECT_EQ(caption(Currency::GoldCurrency(25)), "25");
    EXPECT_EQ(caption({CurrencyType::Crane, 1}), "Crane");
    EXPECT_EQ(caption(Currency::CashCurrency(0)), "nothing");
    EXPECT_EQ(caption(Currency::TicketCurrency(2)), "nothing");

    const RewardItemData bakery = view.GetRewardItemData(Building("bakery"));
    EXPECT_TRUE(bakery.GetSprite());
    EXPECT_GT(bakery.buildingPrice.GetValue(), 0);
}

// The back button must not get round the opening, and the second round shows that a new popup
// starts closed again instead of remembering the first.
TEST_F(RewardPopupTest, AGiftHasToBeOpenedEachTime) {
    for (const int count : {1, 2}) {
        screen.Open(
            std::make_shared<GiftBoxPopupRequest>(gold, parameters, [this] { ++collected; }, GameContext::Default));
        screen.PressBack();
        screen.Tap("openButton");
        // The button to continue comes after the opening has played, hence the wait before it is
        // tapped.
        EXPECT_FALSE(screen.IsShown("continueButton"));
        Wait(2);
        screen.Tap("continueButton");
        EXPECT_EQ(collected, count);
        EXPECT_EQ(GetGold(), count * 100);
    }
}

TEST_F(RewardPopupTest, ALandmarkThatWasPaidForIsChosenAndThenUnwrapped) {
    const auto ask = [this] {
        screen.Open(std::make_shared<URBOfferSelectBuildingPopupRequest>([this] { ++collected; }));
    };
    // Going back leaves no request behind and no gift, so the choice can be asked for again.
    ask();
    screen.PressBack();
    EXPECT_FALSE(popups.GetTopPopupRequest());

    ask();
    screen.Tap("selectButton");
    const auto gift = std::dynamic_pointer_cast<GiftBoxPopupRequest>(popups.GetTopPopupRequest());
    ASSERT_TRUE(gift);
    // Compares addresses, so the gift must hold the very building that was offered first and not
    // one that merely looks the same.
    EXPECT_EQ(&gift->GetReward().GetBuildings().at(0)->buildingProperties,
              Get<URBOfferManager>().GetCandidates().at(0));
    screen.Tap("openButton");
    Wait(2);
    // Neither choosing nor opening counts as collected; the callback belongs to the last tap.
    EXPECT_EQ(collected, 0);
    screen.Tap("continueButton");
    EXPECT_EQ(collected, 1);
}

TEST_F(RewardPopupTest, ALevelIsPaidByThePlayersCloseOnly) {
    auto& xpLevel = Get<XPLevel>();
    const XPLevelProperties& level = *xpLevel.GetProperties().GetLevelProperties(2);
    // Earns exactly the experience that level 2 needs, so its reward is due but not yet paid.
    Get<Balance>().EarnCurrencies(Currency::XPCurrency(level.GetXpNeeded()), CurrenciesEarnedReason::Quest, {});
    screen.Open(std::make_shared<LevelUpPopupRequest>(level));
    // Here closing everything pays nothing, in contrast to the popups of plain rewards, and level
    // 1 stays the last one rewarded.
    popups.CloseAllPopups(true);
    EXPECT_EQ(xpLevel.GetLastRewardedLevel(), 1);

    // The second attempt shows the same level again but must not pay again: both rounds expect the
    // cash of a single reward.
    for (int attempt = 0; attempt < 2; ++attempt) {
        screen.Open(std::make_shared<LevelUpPopupRequest>(level));
        EXPECT_EQ(screen.GetText("levelText"), "2");
        // The news may hold more cards than the level has buildings, so this is a lower bound.
        EXPECT_GE(screen.Find<RecyclerScrollRect>("news/cards").GetCount(), std::ssize(level.GetBuildings()));
        screen.PressBack();
        EXPECT_FALSE(popups.IsShowingPopup());
        EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::Cash), level.GetReward().GetValue(CurrencyType::Cash));
    }
}

TEST_F(RewardPopupTest, OnlyWhatALevelPaysStandsAmongItsGifts) {
    for (const int number : {2, 6, 10, 14}) { // the later ones open chests
        const XPLevelProperties& level = *Get<XPLevel>().GetProperties().GetLevelProperties(number);
        // The popup takes the level it is given, without the player having reached it.
        screen.Open(std::make_shared<LevelUpPopupRequest>(level));
        EXPECT_EQ(screen.Find<RecyclerScrollRect>("gifts/cards").GetCount(),
                  std::ssize(level.GetReward().ToCurrencyList()))
            << number;
        popups.CloseAllPopups(true);
    }
}

TEST_F(RewardPopupTest, AVideoDoublesWhatIsCollectedOnce) {
    screen.Open(Video(PopupDismissableType::None));
    EXPECT_FALSE(screen.IsShown("closeButton"));
    EXPECT_EQ(screen.GetText("amount"), "50");
    screen.Tap("watchVideoButton");
    // Ends the video by hand; until then the popup is waiting for its answer.
    ads.onWatched();
    Wait(4);
    EXPECT_EQ(screen.GetText("amount"), "100");
    EXPECT_TRUE(screen.IsShown("multiplierBadge"));
    EXPECT_FALSE(screen.IsShown("watchVideoButton"));
    screen.Tap("bigCollectButton");
    // Tapped twice with no wait between, so the second tap meets a popup that is still on its way
    // out. It must neither count nor pay again.
    screen.Tap("bigCollectButton");
    Wait(3);
    EXPECT_EQ(collected, 1);
    EXPECT_EQ(GetGold(), 100);
    EXPECT_FALSE(popups.IsShowingPopup());
}

TEST_F(RewardPopupTest, AVideoRewardStaysWithItsOwnerIfThePopupIsTakenAway) {
    screen.Open(Video());
    screen.Tap("smallCollectButton");
    // The popup goes before the collecting has run its course, so the callback never comes. The
    // reward is still in `video`, and a second popup pays its 50 in full.
    popups.CloseAllPopups(false);
    Wait(3);
    EXPECT_EQ(collected, 0);
    screen.Open(Video());
    screen.Tap("smallCollectButton");
    Wait(3);
    EXPECT_EQ(GetGold(), 50);
}

} // namespace

} // namespace vtl

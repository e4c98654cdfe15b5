/*
 * Plays through the life of ads in a running game: loading, showing, paying out, limits, consent,
 * the pass without ads and the ads nobody asked for. A test ad SDK records what is loaded and
 * shown, and the tests fire its listener's events themselves, in odd orders or from other threads
 * too. Each start of the game installs new test services and runs the current preparation on them,
 * so a test that changes the preparation must restart before it has an effect. Results are read
 * after some frames have run, since answers are handled there.
 */
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Downloads/DownloadPermissionManager.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Services/Store/IAPStore.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/OnlineGame.h"
#include "Support/TestAdSdk.h"
#include "Support/TestAnalytics.h"
#include "Support/TestNotifier.h"
#include "Support/TestPayments.h"

#include <functional>
#include <gtest/gtest.h>
#include <thread>

namespace vtl {
namespace {

using engine::LogType;
constexpr double Hour = 3600, Day = 24 * Hour;

// What the balance allows on islands.
constexpr int MostAds = 2;
constexpr double Timespan = 4 * Hour;

// A city of four days, whose player has consented to ads.
class AdsTest : public testing::Test {
protected:
    // The callback has to be set before the first start, as it is the one that fills the sdk and
    // payments pointers. Consent is updated only after the preparation, so a test can decide how
    // that update ends.
    AdsTest() {
        game.addServices = [this](engine::Application&) {
            sdk = &tests::TestAdSdk::Install();
            payments = &tests::TestPayments::Install();
            prepare(*sdk);
            AdConsentManager::UpdateConsentInformation();
        };
        game.Start();
        Restart(4 * Day);
    }

    // Replaces the test services, so counters such as loads and starts begin anew and pointers
    // into the old SDK must not be used any longer. The rewards counted by the fixture stay.
    void Restart(double secondsAway = 0) {
        game.Start(secondsAway);
        Settle();
    }
    void Settle() const { game.app->RunFrames(15); }
    Ads& GetAds() const { return game.Get<Ads>(); }
    LimitedAdsManager& From(RewardedAdSource source = RewardedAdSource::Island) const {
        return GetAds().GetRewardedAdsManager(source);
    }
    // True means that the request was accepted, not that a video is running: with mayAsk the
    // player may be asked for confirmation first.
    bool Show(bool mayAsk = false) {
        return From().ShowAd([this] { ++rewards; }, VideoSource::Speedup_IslandUnlock, nullptr, mayAsk);
    }
    void WatchToEnd() const {
        // A copy, because the events may free the ad or bring up another one while the loop is
        // still running.
        const auto ad = sdk->listener;
        for (const auto& event : {ad.opened, ad.impressionRecorded, ad.rewardEarned, ad.closed}) {
            event();
        }
        // The revenue comes after the closing, so an ad has to outlive its own end.
        ad.paid(AdValue{1'234'567, "EUR", "Precise"});
        Settle();
    }
    // Closing a popup is what triggers an interstitial. No frames run here, so a test can still
    // step in before the ad comes.
    void OpenAndClosePopup() const {
        const auto request = std::make_shared<GenericPopupRequest>("any");
        game.Get<PopupManager>().RequestInActiveSequence(request);
        game.Get<PopupManager>().ClosePopup(request, true);
    }
    // Null if there is no popup or if the top one is of another type. The pointer owns nothing, so
    // use it before the popup is closed.
    template <class T>
    T* FindTopPopup() const {
        return dynamic_cast<T*>(game.Get<PopupManager>().GetTopPopupRequest().get());
    }

    std::function<void(tests::TestAdSdk&)> prepare = [](auto&) {};
    tests::TestAdSdk* sdk = nullptr;
    tests::TestPayments* payments = nullptr;
    int rewards = 0;
    // Declared last and therefore destroyed first, while the members that its callbacks reach
    // through this still exist.
    tests::OnlineGame game;
};

TEST_F(AdsTest, AVideoPaysOnlyIfItWasWatchedAndCanAlwaysBeTriedAgain) {
    using L = ISdkAd::Listener;
    // A reward needs both the impression and the earned reward, in whichever order the closing
    // comes, and is paid once even if events repeat. A failure reported after the opening does not
    // forfeit it. Each entry pairs the events with the number of rewards.
    const std::pair<std::vector<engine::Callback<> L::*>, int> cases[] = {
        {{&L::opened, &L::impressionRecorded, &L::rewardEarned, &L::closed}, 1},
        {{&L::opened, &L::impressionRecorded, &L::closed, &L::rewardEarned, &L::closed, &L::rewardEarned}, 1},
        {{&L::opened, &L::failedToShow, &L::impressionRecorded, &L::rewardEarned, &L::closed}, 1},
        {{&L::opened, &L::impressionRecorded, &L::closed}, 0},
        {{&L::opened, &L::rewardEarned, &L::closed}, 0},
        {{&L::failedToShow, &L::closed}, 0},
    };
    auto& ads = From(RewardedAdSource::DailyProgress);
    int cancelled = 0;
    ads.AdCancelledEvent.Subscribe([&] { ++cancelled; });
    for (const auto& [events, paid] : cases) {
        rewards = cancelled = 0;
        ASSERT_TRUE(ads.ShowAd([this] { ++rewards; }, VideoSource::DoubleDailyReward, nullptr, false));
        EXPECT_EQ(ScreenView::GetScreenBreadcrumbTrail().back(), "video_admob_test");
        // While one source shows its video, the others are not ready either.
        EXPECT_FALSE(From().IsReady());
        for (const auto event : events) {
            (sdk->listener.*event)();
        }
        Settle();
        EXPECT_EQ(rewards, paid);
        // Each show ends in exactly one of the two, a reward or a cancellation.
        EXPECT_EQ(cancelled, 1 - paid);
    }
    EXPECT_EQ(game.Get<GameStats>().NumberOfVideosWatched.GetValue(), 3);
    // Five is the stock of loaded ads. The first four cases recorded an impression and can still
    // bring revenue; the last two did not and are freed.
    EXPECT_EQ(sdk->GetLivingAds(), 5 + 4); // those that were seen still wait to be paid
}

TEST_F(AdsTest, AnAdIsFreedOnceItsRevenueIsReported) {
    prepare = [](auto&) { tests::TestAnalytics::Install(); };
    Restart();
    const auto& analytics = game.app->application.GetService<tests::TestAnalytics>();
    ASSERT_TRUE(Show());
    WatchToEnd();
    // Repeats the events for the same single show: the revenue must not be reported twice, nor the
    // ad freed twice.
    WatchToEnd();
    EXPECT_EQ(sdk->GetLivingAds(), 5);
    ASSERT_EQ(analytics.events.at("ad_revenue").size(), 1U);
    EXPECT_EQ(*analytics.events.at("ad_revenue")[0].Find("revenue"), AnalyticsValue(std::int64_t(1'234'567)));
    const auto& impression = analytics.events.at("qv_ad_impression")[0];
    // The SDK counts in millionths: 1,234,567 becomes 1.234567 here, while ad_revenue above keeps
    // the whole number.
    EXPECT_EQ(*impression.Find("value"), AnalyticsValue(1.234567));
    EXPECT_EQ(*impression.Find("ad_source"), AnalyticsValue("unknown_adsource"));
}

TEST_F(AdsTest, TheLimitHoldsOverARestart) {
    for (int ad = 0; ad < MostAds; ++ad) {
        ASSERT_TRUE(Show());
        WatchToEnd();
    }
    Restart(Timespan - 60);
    // Both ads were shown just before the restart, so about 60 of the 14,400 seconds are left. The
    // frames run since take a little of that, hence the range from 50 to 60.
    EXPECT_NEAR(From().GetCooldownSecondsLeft(), 55, 5);
    EXPECT_FALSE(Show());
    EXPECT_TRUE(game.Logged(LogType::Error, "Failed to show 'Video' ad for VideoSource 'Speedup_IslandUnlock'"));
    int changes = 0;
    From().AvailabilityChangedEvent.Subscribe([&] { ++changes; });
    game.Wait(60);
    EXPECT_TRUE(From().IsReady());
    // The end of the cooldown is announced once, not in every frame.
    EXPECT_EQ(changes, 1);
}

TEST_F(AdsTest, AnAdCountsEvenIfTheGameNeverSeesItsEnd) {
    for (int ad = 1; ad < MostAds; ++ad) {
        ASSERT_TRUE(Show());
        WatchToEnd();
    }
    // One ad has been watched, and this second one gets no event at all before the restart. The
    // cooldown shows that an ad is counted and saved when it is shown, not when it closes.
    ASSERT_TRUE(Show());
    Restart(60);
    EXPECT_TRUE(From().IsOnCooldown());
}

TEST_F(AdsTest, AnEventHasItsOwnLimitsAndAMaximumOfNoneIsNever) {
    // A maximum of 0 forbids ads and -1 lifts the limit. Even the unlimited manager waits the 30
    // seconds before its first ad.
    const auto create = [this](int maximum) {
        const auto lines = PropertiesFileParser::ParsePropertyFileFormat(
            "adType=Video\nminDurationBeforeFirstAdSeconds=30\ntimespanDurationSeconds=10\n"
            "minDurationBetweenAdsSeconds=0\nmaxAdsPerTimespan=" +
            std::to_string(maximum));
        return GetAds().CreateRewardedAdsManager({}, RewardedAdsProperties(*lines), GameContext::Default);
    };
    const auto never = create(0), unlimited = create(-1);
    EXPECT_EQ(unlimited->GetCooldownSecondsLeft(), 30);
    game.Wait(45);
    EXPECT_TRUE(unlimited->IsReady());
    EXPECT_FALSE(never->IsReady());
}

TEST_F(AdsTest, WithoutFillItTriesLessAndLessOften) {
    prepare = [](auto& service) { service.hasFill = false; };
    Restart();
    EXPECT_TRUE(game.Get<DownloadPermissionManager>().IsAllowed(DownloadType::CrossPromo_Icon));
    int rounds = 1;
    // The restart made the first attempt. Each pause is ten seconds longer than the one before:
    // five seconds early nothing has been loaded yet, one second late it has. Fill returns shortly
    // before the third retry, which then succeeds.
    for (const double delay : {120, 130, 140}) {
        game.Wait(delay - 5);
        EXPECT_EQ(sdk->loads["vtl6/android/video"], rounds);
        EXPECT_FALSE(From().IsReady());
        sdk->hasFill = delay == 140;
        game.Wait(6);
        ++rounds;
    }
    EXPECT_TRUE(From().IsReady());
}

TEST_F(AdsTest, WhoDeclinesThemIsToldWhereToAllowThemAndDoesNotLoseTheNextDownloadsToo) {
    EXPECT_FALSE(From().IsDeclined());
    prepare = [](auto& service) { service.consents = false; };
    Restart();
    EXPECT_TRUE(From().IsDeclined());
    From().RequestAdUnavailablePopup();
    EXPECT_TRUE(FindTopPopup<GenericPopupRequest>()->GetRightButton());
    EXPECT_TRUE(sdk->loads.empty());
    // Downloads otherwise let the ads go first; if none will be loaded, they must not wait for
    // them forever.
    EXPECT_TRUE(game.Get<DownloadPermissionManager>().IsAllowed(DownloadType::CrossPromo_Icon));
}

TEST_F(AdsTest, OldAdsAreReplaced) {
    game.Wait(Hour + 5);
    Settle();
    EXPECT_EQ(sdk->loads["vtl6/android/video"], 4);
    EXPECT_EQ(sdk->loads["vtl6/android/app-open"], 1);
    // The replaced ads are freed, otherwise more than the usual five would be alive. The app-open
    // ad is not yet old enough after an hour.
    EXPECT_EQ(sdk->GetLivingAds(), 5);
}

TEST_F(AdsTest, UnaskedAdsComeByTheirTriggersButNeverIntoATutorialOrAPopup) {
    auto& tutorials = game.Get<TutorialIntermediary>();
    auto& popups = game.Get<PopupManager>();
    // Leaving the game and returning to it is the trigger for the app-open ad.
    const auto comeBack = [this] {
        game.app->application.SetPaused(true);
        game.app->application.SetPaused(false);
        Settle();
    };
    OpenAndClosePopup();
    tutorials.OnTutorialStarted({}); // which that popup has set off
    comeBack();
    tutorials.OnTutorialStopped({});
    OpenAndClosePopup();
    // The next popup is requested before any frame runs, so the ad due after the first one finds
    // the screen taken.
    popups.RequestInActiveSequence(std::make_shared<GenericPopupRequest>("next"));
    Settle();
    EXPECT_TRUE(sdk->shown.empty());

    const auto way = std::make_shared<PopupSequence>(false); // through the city, to what the popup shows
    // The sequence holds its place without showing a popup, and that alone keeps ads away until it
    // is made disposable.
    popups.RequestSequence(way, true);
    popups.CloseAllOpenPopups(true);
    comeBack();
    EXPECT_TRUE(sdk->shown.empty());
    way->SetDisposable();

    OpenAndClosePopup();
    Settle();
    comeBack();
    EXPECT_EQ(sdk->shown, std::vector{AdType::Interstitial});
    WatchToEnd();
    comeBack(); // too soon
    EXPECT_EQ(sdk->shown, std::vector{AdType::Interstitial});
    game.Wait(60);
    OpenAndClosePopup(); // still too soon for another one of its kind
    // The pause between two interstitials is longer than the one between ads of different kinds,
    // so after 60 seconds only the app-open ad may come.
    comeBack();
    EXPECT_EQ(sdk->shown, (std::vector{AdType::Interstitial, AdType::AppOpen}));
}

TEST_F(AdsTest, NoUnaskedAdComesRightBehindAnotherOneANoToOneAPurchaseOrAQuestionOfTheSystem) {
    // Each case causes one reason for silence. A failed ASSERT leaves only the lambda it stands
    // in, so the loop goes on with the checks below.
    const std::function<void()> cases[] = {
        [this] {
            ASSERT_TRUE(Show(true));
            game.Get<PopupManager>().CloseAllPopups(true);
        },
        [this] {
            ASSERT_TRUE(Show());
            WatchToEnd();
        },
        [this] {
            auto& popups = game.Get<PopupManager>();
            popups.RequestSinglePopup(std::make_shared<CollectVideoMultipliedRewardPopupRequest>(
                nullptr, "any", engine::Callback<>(), PopupDismissableType::None));
            popups.CloseAllPopups(true); // by "Collect" instead of the video
        },
        [this] {
            payments->listener->OnInitialized();
            payments->listener->ProcessPurchase({"vtl6.shop.gold1", PaymentKind::Consumable, "gold"});
            // The purchase keeps ads away for as long as it is unconsumed, here 15 minutes, and
            // the usual quiet time still follows its consumption.
            sdk->shown.clear();
            game.Wait(Hour / 4);
            OpenAndClosePopup(); // while the gold lies in its box
            Settle();
            EXPECT_TRUE(sdk->shown.empty());
            auto& store = game.GetGameServer().GetIAPStore();
            store.MarkPurchaseAsConsumed(store.GetUnconsumedPurchases().at(0));
        },
        [this] { payments->listener->OnPurchaseFailed("vtl6.shop.gold1", PaymentFailure::UserCancelled, {}); },
        [this] {
            // Only with an undetermined status is there still a question for the system to ask.
            tests::TestNotifier::Install().status = NotificationPermissionStatus::NotDetermined;
            game.Get<LocalNotificationManager>().RequestNotificationPermissions();
        },
    };
    for (const auto& happen : cases) {
        happen();
        // Forgets the rewarded video that one of the cases shows, so that only unasked ads are
        // counted from here on.
        sdk->shown.clear();
        OpenAndClosePopup(); // such as that of the level which the video was for
        Settle();
        EXPECT_TRUE(sdk->shown.empty());
        game.Wait(60);
        OpenAndClosePopup();
        Settle();
        EXPECT_EQ(sdk->shown, std::vector{AdType::Interstitial});
        WatchToEnd();
        game.Wait(Day / 6); // so often they may come
    }
}

TEST_F(AdsTest, WhoeverTapsTwiceWhileAVideoComesUpIsNotToldThatThereIsNone) {
    ASSERT_TRUE(Show());
    // The video is no longer ready because it is being shown, which is no reason to say that there
    // is none.
    From().RequestAdUnavailablePopup();
    EXPECT_FALSE(FindTopPopup<GenericPopupRequest>());
    WatchToEnd();
    From().RequestAdUnavailablePopup();
    EXPECT_TRUE(FindTopPopup<GenericPopupRequest>());
}

TEST_F(AdsTest, WhoeverConfirmsAVideoIsNotAskedAgainThatDay) {
    // Declining is not remembered, so the second round asks again. Only the confirmation starts
    // the video.
    for (const bool confirms : {false, true}) {
        ASSERT_TRUE(Show(true));
        ASSERT_TRUE(FindTopPopup<ConfirmWatchAdPopupRequest>());
        EXPECT_TRUE(sdk->shown.empty());
        if (confirms) {
            FindTopPopup<ConfirmWatchAdPopupRequest>()->confirmCallback();
        }
        game.Get<PopupManager>().CloseAllPopups(true);
    }
    WatchToEnd();
    EXPECT_EQ(rewards, 1);
    // After 13 hours the confirmation still holds, after 26 it has expired. The video started
    // without a question in between does not extend it.
    for (const bool isAsked : {false, true}) {
        Restart(13 * Hour);
        ASSERT_TRUE(Show(true));
        EXPECT_EQ(FindTopPopup<ConfirmWatchAdPopupRequest>() != nullptr, isAsked);
    }
}

TEST_F(AdsTest, ABoughtPassPaysWithoutAdsWithinTheLimits) {
    payments->listener->OnInitialized();
    payments->listener->ProcessPurchase({"vtl6.bigvideobenefits.noads", PaymentKind::NonConsumable, "pass"});
    ASSERT_TRUE(FindTopPopup<ReceiveRewardPopupRequest>());
    EXPECT_EQ(
        FindTopPopup<ReceiveRewardPopupRequest>()->GetReward().GetCurrencies().GetValue(CurrencyType::BigVideoBenefits),
        1);
    // The pass frees the ads that were already loaded.
    EXPECT_EQ(sdk->GetLivingAds(), 0);

    Restart();
    // The pass pays at once, without question or video. The bound of ten ends the loop if the
    // limit fails to hold.
    while (From().IsReady() && rewards < 10) {
        Show(true);
    }
    OpenAndClosePopup();
    Settle();
    EXPECT_EQ(rewards, MostAds);
    // With a pass from the start, the ad SDK is not even started.
    EXPECT_EQ(sdk->starts, 0);
}

TEST_F(AdsTest, APassCanBeAGiftAndDropsWhatIsStillLoading) {
    prepare = [](auto& service) { service.holdsLoads = true; };
    Restart();
    game.Get<Balance>().EarnCurrencies(Currency(CurrencyType::BigVideoBenefits, 1), CurrenciesEarnedReason::ServerGift,
                                       GameContext::Default);
    EXPECT_TRUE(From().HasNoAdsPass());
    // The gift turns into the pass and is not kept as a balance.
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::BigVideoBenefits), 0);
    // Takes the list out before calling its first entry, so the running callback stays alive even
    // if further loads are held meanwhile. The ad that arrives this late is dropped.
    std::exchange(sdk->heldLoads, {}).at(0)();
    Settle();
    EXPECT_EQ(sdk->GetLivingAds(), 0);
}

TEST_F(AdsTest, AFailedConsentUpdateIsRetriedAtLeastHourlyUntilAdsCanCome) {
    prepare = [](auto& service) { service.updateError = AdConsentError{2, "No network"}; };
    Restart();
    AdConsentManager::ManageConsent(game.Get<PopupManager>());
    EXPECT_EQ(FindTopPopup<GenericPopupRequest>()->GetAnalyticsScreenName(), "consent_failed_to_show");
    EXPECT_TRUE(sdk->partnerConsent.appLovin.doNotSell);
    for (const int delay : {30, 300, 600, 1200, 2400, 3600, 3600}) {
        EXPECT_TRUE(game.Logged(LogType::Warning, "Information after " + std::to_string(delay) + " seconds"));
        EXPECT_TRUE(sdk->loads.empty());
        const int updates = sdk->updates;
        // The update at the start was the first, so the count is 7 in the last round and only that
        // retry succeeds.
        if (updates == 7) {
            sdk->updateError.reset();
        }
        // Time runs so fast that two frames cover the whole delay.
        game.app->application.SetTimeScale(float(delay) * 60);
        game.app->RunFrames(2);
        game.app->application.SetTimeScale(1);
        Settle();
        EXPECT_EQ(sdk->updates, updates + 1);
    }
    EXPECT_TRUE(From().IsReady());
    EXPECT_FALSE(sdk->partnerConsent.appLovin.doNotSell);
}

TEST_F(AdsTest, AGameThatIsReloadedWhileTheServiceStartsStillGetsAds) {
    prepare = [](auto& service) { service.startsAtOnce = false; };
    Restart();
    game.model->StartGame();
    // Answers from another thread and only after the reload. Joining first makes sure that the
    // answer is there when the frames run.
    std::jthread(sdk->onInitialized).join();
    Settle();
    EXPECT_EQ(sdk->starts, 1);
    EXPECT_TRUE(From().IsReady());
}

TEST_F(AdsTest, AnswersFromOtherThreadsTwiceOrAfterAReloadHarmNothing) {
    for (const bool reloads : {false, true}) {
        ASSERT_TRUE(Show());
        // Holds its own copy of the listener, so the old ad can still answer after the reload.
        const auto answer = [ad = sdk->listener] {
            for (const auto& event : {ad.opened, ad.impressionRecorded, ad.rewardEarned, ad.closed, ad.failedToShow}) {
                event();
            }
            ad.paid(AdValue{});
        };
        {
            // Runs alongside the reload and the frames, and is joined at the end of this block, so
            // the repeated answer below never overlaps with it.
            const std::jthread first(answer);
            if (reloads) {
                game.model->StartGame();
            }
            Settle();
        }
        std::jthread(answer).join();
        Settle();
        // Rewards are not reset between the rounds: the first pays one, and the ad from before the
        // reload adds none.
        EXPECT_EQ(rewards, 1);
        EXPECT_EQ(sdk->GetLivingAds(), 5);
    }
}

} // namespace
} // namespace vtl

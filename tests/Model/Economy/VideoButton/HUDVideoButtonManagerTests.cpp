/*
 * Drives a HUDVideoButtonManager of its own with short times: offers come by the minute and last
 * 20 seconds. PlayFor moves the clock, TestAds takes the place of the video, whose onWatched
 * callback the tests call by hand, and the gift then appears as the top request of the game's
 * PopupManager. Load builds the manager anew from stored data, which acts as a restart while the
 * game around it goes on.
 */
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/HUDVideoButtonProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/VideoButton/HUDVideoButtonManager.h"
#include "Model/Economy/VideoButton/HUDVideoButtonOffer.h"
#include "Support/PlayedGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

#include <optional>

namespace {

using namespace vtl;

class VideoButtonTest : public testing::Test {
protected:
    using State = HUDVideoButtonManager::State;

    VideoButtonTest() {
        properties.showAfterSeconds = 5;
        properties.availableIntervalMinutes = 1;
        properties.availableDurationSeconds = 20;
        properties.rewardProperties = {{"Cash", 10, 20, 100, false}, {"Gold", 5, 5, 1, true}};
        Load({});
    }

    // The old manager is destroyed before the new one is built. One StartTiming is in effect
    // afterwards, as if a single button were on screen.
    void Load(const StorageDictionary& storage) {
        manager.emplace(storage, HUDVideoButtonManager::Dependencies{
                                     properties, GetSection<FeatureFlagProperties>(*game.model->GetGame()), ads,
                                     game.Get<GameState>(), game.Get<RoutineRunner>(), game.Get<PopupManager>(),
                                     game.Get<TutorialIntermediary>()});
        manager->StartTiming();
    }
    void PlayFor(int seconds) { game.app.RunSecondsCoarsely(seconds); }
    auto GetGift() const {
        return std::dynamic_pointer_cast<ReceiveRewardPopupRequest>(game.Get<PopupManager>().GetTopPopupRequest());
    }

    tests::PlayedGame game;
    tests::TestAds ads;
    HUDVideoButtonProperties properties = GetSection<HUDVideoButtonProperties>(*game.model->GetGame());
    // Declared last, so that it is destroyed before the game, the ads and the properties it is
    // built from.
    std::optional<HUDVideoButtonManager> manager;
};

TEST_F(VideoButtonTest, AnOfferWaitsForItsMinuteAndForAVideoAndEndsWhenItIsCollected) {
    ads.isReady = false;
    PlayFor(10);
    EXPECT_EQ(manager->GetCurrentState(), State::Pending);
    // 65 seconds are past the first minute, yet no offer starts while no video is ready.
    PlayFor(55);
    EXPECT_EQ(manager->GetCurrentState(), State::VideoUnavailable);
    ads.isReady = true;
    PlayFor(1);
    ASSERT_TRUE(manager->GetCurrentOffer());

    manager->GetCurrentOffer()->WatchVideo(GameContext::Default);
    ads.onWatched();
    ASSERT_TRUE(GetGift());
    EXPECT_EQ(GetGift()->GetReward().GetCurrencies(), Currencies(CurrencyType::Gold, 5));
    GetGift()->GetOnCollect()(GetGift()->GetReward());
    // The stored state has to lose the offer at once, before another second is played, or a
    // restart at this point could bring it back.
    EXPECT_FALSE(manager->Serialize().Contains("CurrentOffer"));
    PlayFor(1);
    EXPECT_FALSE(manager->GetCurrentOffer());
    EXPECT_EQ(manager->GetNextOfferTime(), 2);
}

TEST_F(VideoButtonTest, AnOfferOutlivesARestartButNotItsTime) {
    PlayFor(65);
    Load(manager->Serialize());
    const auto offer = manager->GetCurrentOffer();
    ASSERT_TRUE(offer && offer->IsVisible());
    PlayFor(20);
    EXPECT_FALSE(manager->GetCurrentOffer());
    offer->WatchVideo(GameContext::Default);
    // The callback is still empty, so the expired offer has not asked for a video.
    EXPECT_FALSE(ads.onWatched);
}

TEST_F(VideoButtonTest, ItsTimeStandsStillDuringALesson) {
    PlayFor(65);
    const auto offer = manager->GetCurrentOffer();
    auto& tutorials = game.Get<TutorialIntermediary>();
    tutorials.OnTutorialStarted({});
    PlayFor(60);
    EXPECT_TRUE(offer->IsVisible());
    tutorials.OnTutorialStopped({});
    // The lesson took three times the 20 seconds of an offer, yet these still run out in full
    // afterwards, as 10 + 10.
    PlayFor(10);
    EXPECT_TRUE(offer->IsVisible());
    PlayFor(10);
    EXPECT_FALSE(offer->IsVisible());
}

TEST_F(VideoButtonTest, AVideoThatBeganInTimeIsRewardedOnceAlsoIfTheGameIsKilled) {
    PlayFor(65);
    manager->GetCurrentOffer()->WatchVideo(GameContext::Default);
    // Longer than the offer lasts, so the video ends when the offer's time is already up.
    PlayFor(30);
    ads.onWatched();
    ASSERT_TRUE(GetGift());

    const auto restart = [this] {
        const StorageDictionary saved = manager->Serialize();
        // Popup requests belong to the game and would outlast the manager. They go after saving,
        // so that a gift found later can come only from the stored state.
        game.Get<PopupManager>().RemovePopupRequestsOfType<ReceiveRewardPopupRequest>(true);
        Load(saved);
        PlayFor(1);
    };
    restart();
    ASSERT_TRUE(GetGift());
    EXPECT_EQ(GetGift()->GetReward().GetCurrencies(), Currencies(CurrencyType::Gold, 5));
    GetGift()->GetOnCollect()(GetGift()->GetReward());
    restart();
    EXPECT_FALSE(GetGift());
}

TEST_F(VideoButtonTest, OffersGoOnUntilTheLastButtonIsGone) {
    // Counts as a second button on top of the start made by Load: the first stop leaves one
    // running, the second ends the timing.
    manager->StartTiming();
    manager->StopTiming();
    PlayFor(65);
    EXPECT_TRUE(manager->GetCurrentOffer());
    manager->StopTiming();
    EXPECT_EQ(manager->GetCurrentState(), State::Inactive);
}

} // namespace

/*
 * Plays a scripted game up to an ad or an offer against ads, answers with taps and back keys, and
 * then checks the popup manager, the callbacks and the sound. The scripts run in Play, while ads
 * and offers are requested from the model directly between two scripts.
 */
#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/TestAudio.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <memory>

namespace vtl {
namespace {

TEST(AdScreensTest, WhoBuysThePassBeforeAVideoGetsItsRewardWithoutIt) {
    tests::ScriptedGame game;
    game.Play("begin \n away 6m \n wait 1s");
    int rewards = 0;
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Building);
    // The callback counts the rewards. The script takes the offer instead of the video, so exactly
    // one reward shows that the purchase pays it and does not pay twice.
    ASSERT_TRUE(ads.ShowAd([&] { ++rewards; }, VideoSource::CheatMenu, nullptr, true));
    game.Play(R"(tap offerButton
                 tap buyButton
                 tap payButton
                 tap "Collect"
                 wait 1s)");
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

TEST(AdScreensTest, BelowAnAdTheGameIsSilentAndDeafToTheBackKey) {
    tests::ScriptedGame game;
    // Added before the script begins the game, so that the music it starts is recorded here.
    const auto& audio = static_cast<tests::TestAudio&>(
        engine::Application::Get().AddService<engine::IAudioOutput>(std::make_unique<tests::TestAudio>()));
    const auto playsMusic = [&] {
        // A loop that still runs at volume 0 counts as silence.
        return std::ranges::any_of(audio.sounds,
                                   [](auto& sound) { return sound.loops && sound.isPlaying && sound.volume > 0; });
    };
    game.Play("begin \n away 6m \n wait 1s");
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Building);
    ASSERT_TRUE(ads.ShowAd({}, VideoSource::CheatMenu, nullptr, false));
    game.Play("wait 1s \n back \n wait 1s");
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
    EXPECT_FALSE(playsMusic());
    // The same back key that did nothing below the ad now brings up the question, so it was only
    // blocked for the time of the ad.
    game.Play("tap closeButton \n wait 1s \n back \n expect \"Leaving already?\"");
    EXPECT_TRUE(playsMusic());
}

TEST(AdScreensTest, TwoQuickBackKeysDeclineTheVideoOfALevelOnce) {
    tests::ScriptedGame game;
    game.Play("tutorials off \n begin \n away 61m \n begin \n give LevelUp 1 \n tap \"Collect\"");
    // No wait stands between the two back keys, so the second arrives while the first is still
    // being dealt with.
    game.Play("expect watchVideoButton \n wait 1s \n back \n back \n wait 1s");
    EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<RewardedInterstitialPopupRequest>());
    EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<LevelUpPopupRequest>());
}

TEST(AdScreensTest, TheOfferOfALinkIsGivenUpOnlyAfterAQuestion) {
    tests::ScriptedGame game;
    game.Play("begin");
    int ignored = 0;
    game.Get<PopupManager>().RequestInActiveSequence(std::make_shared<NoAdsOfferPopupRequest>(
        NoAdsOfferPopupRequest::DeepLinkOffer{"noAdsSale", [&] { ++ignored; }}));
    // Closing only asks. Cancelling the question leaves the offer open, which the next script
    // needs in order to close it again.
    game.Play("expect \"$3.99\" \n tap closeButton \n tap cancelButton \n wait 1s");
    EXPECT_EQ(ignored, 0);
    game.Play("tap closeButton \n tap acceptButton \n wait 1s");
    EXPECT_EQ(ignored, 1);
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

} // namespace
} // namespace vtl

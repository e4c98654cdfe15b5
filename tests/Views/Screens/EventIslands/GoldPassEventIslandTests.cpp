/*
 * Plays an event island with a reward track and a purchasable pass through scripted taps, then
 * checks what the player ends up with. Each test makes its own EventIslandGame, begins an event,
 * drives the screens with Play and reads the track, balance, warehouse or analytics directly.
 * MoveEnd lets the time of a running event run out, while Cancel withdraws the event, and an
 * unopened pass fares differently in the two cases. The id from BeginEvent has to be kept for both
 * calls.
 */
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/EventIslandGame.h"
#include "Support/TestAnalytics.h"
#include "Views/Screens/GoldPass/GPEIMilestoneViews.h"
#include "Views/Screens/GoldPass/GPEIOfferPopups.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <memory>

namespace vtl {
namespace {

// Paying and opening are separate taps: payButton leaves a closed box behind, and openButton opens
// it. The tests of an unopened pass stop between the two and so don't use this script.
constexpr auto PayForThePass = "tap payButton \n tap openButton \n wait 2s \n tap continueButton";

GPEIRewardTrack& GetRewardTrack(tests::EventIslandGame& game) {
    return game.GetEvent<GoldPassEventIslandEvent>().GetRewardTrack();
}

// As if the player had seen them fly to the track.
GPEIRewardTrack& GivePoints(tests::EventIslandGame& game, int points) {
    // Granting points raises the amount, but the track keeps a separate figure for the progress it
    // has shown. Setting both equal leaves no gain that still waits to be shown.
    game.Play(fmt::format("give GoldPassEventIsland_Points {}", points));
    GPEIRewardTrack& track = GetRewardTrack(game);
    track.SetProgressShown(track.GetProgressAmount());
    return track;
}

TEST(GoldPassEventIsland, IsPlayedFromItsTutorialToTheGrandPrize) {
    tests::EventIslandGame game("blossom-isle", tests::Tutorials::On);
    auto& reported = tests::TestAnalytics::Install().events;
    game.BeginEvent();
    game.Play(R"(tap "Play now"
                 expect "Blossom Isle is open!"
                 follow 12
                 expect "Construction reward"
                 follow)");
    EXPECT_FALSE(game.Get<TutorialManager>().HasActiveTutorial());
    GPEIRewardTrack& track = GetRewardTrack(game);
    EXPECT_TRUE(track.GetMilestones()[0]->IsCollected(false));

    game.Play("give GoldPassEventIsland_Points 3990");
    track.SetProgressShown(3600);
    track.ClaimUnclaimedRewards();
    game.Play("expect \"every reward of the Free Pass\" \n tap \"Show me\" \n tap GPEIGoldPassPopup/buyButton");
    game.Play(PayForThePass);
    EXPECT_EQ(reported["gold_pass_purchased"].size(), 1u);
    // The bound index + 1 leaves out the last milestone. Its prize is collected with a tap below,
    // because that path also has to bring up the farewell and end the event.
    for (std::size_t index = 0; index + 1 < track.GetMilestones().size(); ++index) {
        track.GetMilestones()[index]->TryCollect();
    }
    game.Play(R"(begin
                 tap rewardTrackButton
                 tap prize/collectButton
                 expect "You've completed Blossom Isle!"
                 tap "Leave"
                 expect no eventBanner)");
    EXPECT_EQ(game.Get<BuildingWarehouseManager>().GetBuildingCount("goldenPagoda", true, true), 1);
    EXPECT_EQ(reported["event_milestone_reached"].size(), track.GetMilestones().size());
}

TEST(GoldPassEventIsland, ThePassCanStillBeBoughtAfterTheEnd) {
    tests::EventIslandGame game("blossom-isle");
    const std::int64_t id = game.BeginEvent();
    game.Enter();
    game.Build(BuildingType::Residential);
    game.Play("tap rewardTrackButton");
    // Held by reference, so the check at the end reads the value as it is then: 0 before the
    // purchase, 1 after it.
    const auto& chests = game.Get<GameStats>().NumberOfDiamondChestsOpened;
    EXPECT_EQ(chests.GetValue(), 0);

    game.MoveEnd(id, 0);
    game.Play("expect \"not too late\" \n back \n tap GPEILastChancePopup/buyButton");
    game.Play(PayForThePass);
    game.Play("expect no closeButton \n begin \n wait 1s \n begin");

    EXPECT_EQ(game.FindEvent(), nullptr);
    EXPECT_EQ(chests.GetValue(), 1);
}

TEST(GoldPassEventIsland, WhateverLiesOverTheTrackMakesWayForTheLastChance) {
    tests::EventIslandGame game("blossom-isle");
    // Each button opens a different popup over the track, the pass offer or the skip offer. Both
    // have to be gone once the last chance is up.
    for (const char* button : {"activateButton", "skipAheadButton"}) {
        const std::int64_t id = game.BeginEvent();
        game.Enter();
        game.Build(BuildingType::Residential);
        game.Play(fmt::format("begin \n tap rewardTrackButton \n tap {} \n wait 1s", button));
        game.MoveEnd(id, 0);
        // Closing the last chance isn't final: activateButton on the track brings the same popup
        // back instead of the regular offer.
        game.Play(R"(expect GPEILastChancePopup
                     expect no GPEIGoldPassPopup
                     expect no GPEISkipMilestonePopup
                     tap GPEILastChancePopup/closeButton
                     tap activateButton
                     expect GPEILastChancePopup
                     expect no GPEIGoldPassPopup)");
        game.Cancel(id);
        game.Play("begin");
    }
}

TEST(GoldPassEventIsland, TheLastChanceShowsOnlyWhatOutlastsTheIsland) {
    tests::EventIslandGame game("blossom-isle");
    const std::int64_t id = game.BeginEvent();
    game.Enter();
    game.Build(BuildingType::Residential);
    GPEIRewardTrack& track = GivePoints(game, 600);
    game.Play("begin \n tap rewardTrackButton");
    // Gold and two chests; a crane and two shops of the island.
    ASSERT_EQ(GetGPEIRewardImages(track.GetTotalPendingGoldPassReward()).size(), 6u);

    game.MoveEnd(id, 0);
    game.Play("expect \"not too late\"");
    const auto* popup = engine::Application::Get().GetScenes().FindComponent<GPEILastChancePopup>();
    ASSERT_NE(popup, nullptr);
    // Of the 6 pending images, the crane and the two shops belong to the island, which leaves 6 -
    // 3 = 3 for the gold and the two chests.
    EXPECT_EQ(popup->GetObject().GetComponentInChildren<LadderStrip>()->GetCount(), 3);
}

TEST(GoldPassEventIsland, TheGrandPrizeMakesRoomForItsLastChance) {
    tests::EventIslandGame game("blossom-isle");
    const std::int64_t id = game.BeginEvent();
    game.Enter();
    game.Play("give Gold 130 \n give GoldPassEventIsland_GoldPass 1");
    GPEIRewardTrack& track = GivePoints(game, 3700);
    track.SetHasShownGoldPassUnlock();
    track.ClaimUnclaimedRewards();
    game.Play("begin \n tap rewardTrackButton \n expect skipAheadButton");
    // Looks the view up anew on each call, so no pointer to it is kept across the end of the
    // event, when the track changes its width.
    const auto getWidth = [] {
        const auto* view = engine::Application::Get().GetScenes().FindComponent<GPEIEndMilestoneView>();
        return engine::RectTransform::GetOrAdd(*view->GetObject().GetParent()).GetSize().x; // of the whole track
    };
    const float width = getWidth();

    game.MoveEnd(id, 0);
    game.Play("expect lastChanceButton \n wait 2s");
    EXPECT_EQ(getWidth(), width + 120);
    game.Play("tap lastChanceButton \n tap GPEISkipMilestonePopup/buyButton \n begin");
    EXPECT_EQ(game.Get<BuildingWarehouseManager>().GetBuildingCount("goldenPagoda", true, true), 1);
}

TEST(GoldPassEventIsland, ASkipThatIsPaidTooLateTakesNeitherGoldNorPoints) {
    tests::EventIslandGame game("blossom-isle");
    game.BeginEvent();
    game.Enter();
    auto& balance = game.Get<Balance>();
    // Empties the gold so that the skip can't be afforded and buyButton leads to a payment first.
    // The final balance then consists of what the bought pack brought in.
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::Unknown,
                            GameContext::Default, {});

    GetRewardTrack(game).SkipCurrentMilestone();
    game.Play(
        "wait 1s \n tap buyButton \n give GoldPassEventIsland_Points 60 \n tap payButton \n tap \"Collect\" \n begin");

    // The event starts with 10 points, so 10 + 60 = 70 means that the skip added nothing of its
    // own.
    EXPECT_EQ(GetRewardTrack(game).GetProgressAmount(), 70);
    EXPECT_EQ(balance.GetValue(CurrencyType::Gold) % 10, 0); // the whole pack
}

TEST(GoldPassEventIsland, AMilestoneThatWasReachedMeanwhileIsNoLongerForSale) {
    tests::EventIslandGame game("blossom-isle");
    game.BeginEvent();
    game.Enter();
    auto& event = game.GetEvent<GoldPassEventIslandEvent>();
    auto& popups = game.Get<PopupManager>();
    // The request is made directly, past the track's own buttons, for the first milestone, which
    // is already reached. It has to drop out without showing a popup.
    popups.RequestSinglePopup(
        std::make_shared<GPEISkipMilestonePopupRequest>(event, *event.GetRewardTrack().GetMilestones().front()));
    game.Play("wait 1s");
    EXPECT_FALSE(popups.IsShowingPopup());
    game.Play("give GoldPassEventIsland_Points 5");
    EXPECT_EQ(event.GetRewardTrack().GetProgressAmount(), 15);
}

TEST(GoldPassEventIsland, APassThatWaitsInItsBoxAtTheEndIsNotOfferedOnceMore) {
    tests::EventIslandGame game("blossom-isle");
    const std::int64_t id = game.BeginEvent();
    game.Enter();
    game.Build(BuildingType::Residential);
    GPEIRewardTrack& track = GivePoints(game, 130);
    game.Play(R"(begin
                 tap rewardTrackButton
                 tap activateButton
                 tap GPEIGoldPassPopup/buyButton
                 tap payButton
                 expect openButton)");
    game.MoveEnd(id, 0);
    game.Play(R"(wait 3s
                 expect no "not too late"
                 tap openButton
                 tap "Collect"
                 wait 3s
                 expect no "not too late")");
    EXPECT_TRUE(track.HasPurchasedGoldPass());
}

TEST(GoldPassEventIsland, APassWhoseBoxIsShutWhenTheEventIsCancelledServesTheNext) {
    tests::EventIslandGame game("blossom-isle");
    const std::int64_t id = game.BeginEvent();
    game.Play(R"(begin
                 tap iapShopButton
                 tap goldPass
                 tap GPEIGoldPassPopup/buyButton
                 tap payButton
                 expect openButton)");
    game.Cancel(id);
    game.Play("back \n expect \"keep it for the next event\" \n begin");
    game.Announce();
    game.Play("wait 3s \n begin");
    // The track is fetched again because the next event has its own. The stored pass must have
    // been used up on it, which is why its currency is back at 0.
    EXPECT_TRUE(GetRewardTrack(game).HasPurchasedGoldPass());
    EXPECT_EQ(game.Get<Balance>().GetValue(GoldPassEventIslandEvent::GoldPass), 0);
}

TEST(GoldPassEventIsland, WhoIsSentHomeWithAClosedBoxHearsThatThePassWaits) {
    tests::EventIslandGame game("blossom-isle");
    const std::int64_t id = game.BeginEvent();
    game.Enter();
    game.Play("buy vtl6.goldpasseventisland.goldpass \n tap payButton \n expect openButton");
    // No back is needed here: the player was on the island, and the message follows the
    // cancellation by itself.
    game.Cancel(id);
    game.Play("expect \"keep it for the next event\"");
}

} // namespace
} // namespace vtl

#include "App/Script/WayHome.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/Outreach/CrossPromoPopupScheduler.h"
#include "Model/Services/Downloads/AssetPacksManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/Mayor.h"
#include "server/StandInServer.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// The coarse background object exists in the scene only as long as the full pictures are not in
// use, so its presence tells the two states apart.
bool ShowsCoarsePicture() {
    return engine::Application::Get().GetScenes().FindScene("Game")->Find("LowResIslandBackground") != nullptr;
}

TEST(LatePictures, AnIslandMakesDoWithItsCoarsePictureUntilTheirDownloadGetsThrough) {
    // Both deliveries get stuck after the first tap on the download button, and the second script
    // is the way on: a retry after a failure, or consent on a mobile connection.
    for (const auto& [delivery, wayOn] :
         {std::pair{TestDelivery::Failing, "expect \"The download failed\" \n tap retryButton"},
          {TestDelivery::Mobile, "tap acceptButton"}}) {
        Options options;
        options.delivery = delivery;
        options.proofreads = true;
        tests::ScriptedGame game(options);
        game.Play("begin \n expect no downloadButton");
        tests::Mayor(game.GetStage().GetGame()).MoveTo(IslandId::IslandF);
        game.Play(
            "expect \"Downloading\" \n expect \"/22.0 MB\" \n tap toggle \n begin \n tap downloadButton \n wait 20s");
        // 20 seconds after the tap the island is still usable, but with the coarse picture.
        EXPECT_TRUE(ShowsCoarsePicture());
        EXPECT_TRUE(game.Get<AssetPacksManager>().GetDontShowDownloadPopupAgainThisSession());

        game.Play(std::string(wayOn) + "\n wait 25s \n expect no \"Downloading\" \n begin \n expect no downloadButton");
        EXPECT_FALSE(ShowsCoarsePicture());
    }
}

TEST(OtherGames, TheirPopupComesAfterSomeMinutesAndThenNotForDays) {
    const tests::TemporaryFolder folder;
    server::StandInServer server(VTL_CONTENT, folder.GetPath());
    server.SetFile("server/calendar.txt", "");
    server.SetFile("server/user-properties.txt", "property.crossPromo.timeSinceBeginLevelSeconds = 0\n");
    server.Start();
    Options options;
    options.server = server.GetUrl();
    options.proofreads = true;
    tests::ScriptedGame game(options);
    game.Play("tutorials off \n begin \n level 15 \n begin \n offers on");
    const auto isAsked = [&] { return game.Get<PopupManager>().IsPopupRequested<CrossPromoPopupRequest>(); };
    const auto waitForIt = [&] {
        // At most 280 waits of 0.25 seconds, which makes 70 seconds besides whatever LeadOn takes.
        // A request ends the loop early.
        for (int step = 0; step < 280 && !isAsked(); ++step) {
            LeadOn(game.GetStage(), 0);
            game.GetStage().Wait(0.25);
        }
        return isAsked();
    };
    // The script below taps inside the popup, so there is no point in going on without it.
    ASSERT_TRUE(waitForIt());
    game.Play("tap picture \n expect \"example.vantreel.grove\" \n tap \"Back to the game\" \n tap closeButton");
    game.Play("expect no CrossPromoPopup");
    // The same wait that ended in a request before must now run out in full.
    EXPECT_FALSE(waitForIt());
}

TEST(Rating, ItsQuestionComesOnceWhateverTheAnswers) {
    const tests::TemporaryFolder folder;
    server::StandInServer server(VTL_CONTENT, folder.GetPath());
    server.SetFile("server/calendar.txt", "");
    server.SetFile("server/user-properties.txt", "property.ratingRequester.minimumLevel = 1\n"
                                                 "property.ratingRequester.minimumSessionLengthSeconds = 0\n"
                                                 "adjust_tokens = first\n");
    server.Start();
    // Each set of answers gets a game of its own, so no answer can silence the question for the
    // next one.
    for (const std::string answers :
         {"tap \"Yes\" \n tap \"Sure!\" \n tap \"Rate\"", "tap \"Not really\" \n tap \"No thanks\"",
          "tap \"Not really\" \n tap \"I will\" \n expect SupportFormPopup \n tap SupportFormPopup/closeButton"}) {
        Options options;
        options.server = server.GetUrl();
        options.proofreads = true;
        tests::ScriptedGame game(options);
        game.Play("tutorials off \n begin \n offers on \n tap settingsButton \n tap closeButton");
        game.Play("expect \"enjoy playing\" \n" + answers);
        // Opening and closing the settings is what brought the question up before, so doing it
        // again shows that it stays away.
        game.Play("tap settingsButton \n tap closeButton \n wait 2s");
        EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup()) << game.Look();
    }
}

} // namespace

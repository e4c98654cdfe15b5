/*
 * Checks the popup that accompanies a download, once with a slow delivery and once with a failing
 * one. The fixture has already moved to the island when a test plays its first line.
 */
#include "ScreenSupport/ScriptedGame.h"
#include "Support/Mayor.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

// Arrives on an island whose sharp pictures still have to come from the store.
struct DownloadGame : tests::ScriptedGame {
    explicit DownloadGame(TestDelivery delivery) : ScriptedGame({.delivery = delivery}) {
        Play("begin");
        tests::Mayor(GetStage().GetGame()).MoveTo(IslandId::IslandF);
    }
};

TEST(DownloadPopup, CountsUpAndClosesOnceAllIsThere) {
    DownloadGame game(TestDelivery::Slow);
    game.Play("expect \"Downloading\" \n wait 1s");
    const std::string before = game.Look();
    game.Play("wait 10s \n expect \"Downloading\"");
    // Compares the whole text of the screen, so the progress needs no particular wording to be
    // noticed.
    EXPECT_NE(game.Look(), before);
    game.Play("wait 50s \n expect no \"Downloading\"");
}

TEST(DownloadPopup, AFailedDownloadIsTriedAgain) {
    DownloadGame game(TestDelivery::Failing);
    game.Play("wait 30s \n expect \"The download failed\" \n tap retryButton \n expect \"Downloading\"");
    game.Play("wait 60s \n expect no \"Downloading\" \n expect no retryButton");
}

} // namespace

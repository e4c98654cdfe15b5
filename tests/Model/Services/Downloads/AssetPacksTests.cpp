/*
 * Checks when the loader of an asset pack starts a download, tries again, or asks for mobile data.
 * A fake delivery reports whatever state the test has set and keeps the callbacks of downloads, so
 * EndDownload decides when and how one ends. The loader and its manager then react within the same
 * call or the next frame.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Services/Downloads/AssetPacksManager.h"
#include "Model/Services/Downloads/DownloadPermissionManager.h"
#include "Model/Services/Downloads/PADAssetPackLoader.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// Tells the state at once; downloads end when the test says so.
class TestDelivery : public IAssetDelivery {
public:
    void QueryState(const std::string&, engine::Callback<AssetPackReport> callback) override { callback(report); }
    void Download(const std::string&, engine::Callback<bool> onDone) override { downloads.push_back(onDone); }
    float GetProgress(const std::string&) const override { return 0.25f; }
    void RequestMobileData(engine::Callback<bool> onAnswer) override {
        ++timesAsked;
        onAnswer(true);
    }

    AssetPackReport report{.status = AssetPackStatus::Downloading, .size = 1000};
    std::vector<engine::Callback<bool>> downloads;
    int timesAsked = 0;
};

class AssetPacksTest : public testing::Test {
protected:
    void EndDownload(bool isThere) {
        // The callback is copied before the call, because it may start another download. That
        // would grow the vector and could move the callback while it runs.
        engine::Callback(delivery.downloads.back())(isThere);
        game.app.RunFrames();
    }

    tests::PlayedGame game;
    // The delivery is added before the manager is built, so the manager finds it; the order of
    // these members matters.
    TestDelivery& delivery =
        static_cast<TestDelivery&>(game.app.application.AddService<IAssetDelivery>(std::make_unique<TestDelivery>()));
    AssetPacksManager packs{game.Get<RoutineRunner>(), game.Get<PopupManager>()};
    IAssetPackLoader& loader = packs.GetAssetPackLoader(AssetPackType::IslandBackgrounds);
};

TEST_F(AssetPacksTest, AFailedPackIsFetchedAgainOnlyWhenForced) {
    EXPECT_EQ(loader.GetStateMessage(), "PAD Error State: Downloading (2)\nPAD Error: NoError (0)");
    loader.StartDownloadRoutine(false);
    // Even a forced start joins the download that is under way, which is why one download is
    // counted below.
    loader.StartDownloadRoutine(true);
    EXPECT_EQ(loader.GetDownloadPercentage(), 0.25f);
    delivery.report = {AssetPackStatus::Failed, AssetPackError::NetworkError, 1000};
    EndDownload(false);
    loader.StartDownloadRoutine(false);
    EXPECT_EQ(loader.GetState(), AssetPackState::Error);
    EXPECT_EQ(delivery.downloads.size(), 1u);

    loader.StartDownloadRoutine(true);
    // The report still says Failed, so it is the true given to the callback that makes the pack
    // available.
    EndDownload(true);
    EXPECT_EQ(loader.GetState(), AssetPackState::Available);
    EXPECT_EQ(loader.GetStateMessage(), "");
    packs.AutoShowDownloadProgress(loader);
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

TEST_F(AssetPacksTest, ThePlayerIsAskedAboutMobileDataOnceAndOnlyWhileLookingOn) {
    delivery.report.status = AssetPackStatus::WaitingForWifi;
    loader.StartDownloadRoutine(false);
    EndDownload(false);
    EXPECT_EQ(delivery.timesAsked, 0);

    loader.SetCanRequestUserActions(true);
    loader.StartDownloadRoutine(false);
    EndDownload(false);
    EndDownload(false);
    EXPECT_EQ(delivery.timesAsked, 1);
    // Two come from the starts above and one from the permission. When that one waits for wifi
    // too, the player is not asked again and the loader goes idle.
    EXPECT_EQ(delivery.downloads.size(), 3u);
    EXPECT_EQ(loader.GetState(), AssetPackState::Idle);
}

TEST_F(AssetPacksTest, AdsDontWaitForWifiWithIt) {
    delivery.report.status = AssetPackStatus::WaitingForWifi;
    DownloadPermissionManager permissions;
    const AssetPackDownloadPermissionWatcher watcher(permissions, packs);
    EXPECT_FALSE(permissions.IsAllowed(DownloadType::Ads));
    // The test starts no download itself, so this relies on the objects above having begun one.
    // Once it is stuck waiting for wifi, ads need not wait for it.
    EndDownload(false);
    EXPECT_TRUE(permissions.IsAllowed(DownloadType::Ads));
}

} // namespace

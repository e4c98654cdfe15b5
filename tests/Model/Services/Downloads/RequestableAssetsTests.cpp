/*
 * Runs whole games against a simulated server to check when asset bundles are fetched, kept on
 * disk, handed to their requesters and dropped. A test publishes zipped bundles, starts the game,
 * requests keys for a span of days and lets game time pass. What the requesters are told gathers
 * in one list, while the server's record and the cache folder show what was downloaded and what
 * stayed. Faults set on the server or the disk steer the path, and a repeated start on the same
 * folder shows what survives. The manifest's hash and parsing are tested alone at the end.
 */
#include "Model/Services/Downloads/RequestableAssets.h"

#include "Engine/Platform/ZipHelper.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventWithContent.h"
#include "Support/Damage.h"
#include "Support/OnlineGame.h"
#include "Support/TestFiles.h"

#include <gtest/gtest.h>

using namespace vtl;
using engine::LogType;

namespace {

constexpr double Day = 24 * 3600;
constexpr std::string_view Bundles = "/content/requestableassets/vtl6/v5/Playstore/";

struct Poster {
    std::string title;
    RECORD_FIELDS(title)
};

class PosterEvent : public LiveOpsEventWithContent<Poster> {
public:
    PosterEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies, std::string key)
        : LiveOpsEventWithContent(LiveOpsEventType::Announcement, schedule, dependencies, std::move(key)) {}
};

class RequestableAssetsTest : public testing::Test {
protected:
    using Names = std::vector<std::string>;

    // Gives back the bytes of the finished zip, so that a test can damage them. The zip must be
    // closed before it is read, and the entry is named after the key because the requests load
    // their poster by that key.
    std::string Publish(const std::string& key, const std::string& title = "old") {
        const std::string file = game.folder.GetPath() + "/bundle.zip";
        auto zip = engine::ZipHelper::CreateNew(file);
        zip.Add("settings/" + key + ".xml", "<poster title='" + title + "'/>");
        zip.Close();
        game.server.SetFile("server/bundles/" + key + ".zip", engine::ReadFile(file));
        return engine::ReadFile(file);
    }
    // Days count from the test's beginning.
    std::unique_ptr<AssetBundleRequest> Request(const std::string& key, double from = 0, double to = 10) {
        // The callback writes to the fixture, so a request must not outlive it; the tests hold
        // theirs in local variables.
        return game.model->GetForever().GetRequestableAssets().RequestAsset(
            key, game.beginning.AddDays(from), game.beginning.AddDays(to), [this, key](const auto* bundle) {
                // A null bundle means that the content was taken away again, and is noted as
                // "gone".
                heard.push_back(key + " " + (bundle ? bundle->template LoadAsset<Poster>(key)->title : "gone"));
            });
    }
    Names TakeDownloads() {
        Names names;
        // Taking empties the server's record, so each call tells only what came since the last
        // one.
        for (const auto& request : game.server.TakeRequests("/content/")) {
            // Text and JSON files are left out, so that only bundles are counted. The rest is cut
            // by the length of the prefix, without a check that the path begins with it.
            if (!request.path.ends_with(".txt") && !request.path.ends_with(".json")) {
                names.push_back(request.path.substr(Bundles.size()));
            }
        }
        return names;
    }
    Names ListCache() const {
        return game.app->application.GetFiles().List(game.folder.GetPath() + "/DownloadedAssets");
    }

    tests::OnlineGame game;
    Names heard;
};

TEST_F(RequestableAssetsTest, ABundleComesThreeDaysAheadAndStaysForTheLastHolder) {
    Publish("Winter");
    game.Start();
    // The earliest span begins on day 10, so the download is due on day 7: nothing at 6.9, the
    // bundle at 7.1. On day 13.1 the first request has ended, but nobody hears "gone" until the
    // second ends on day 14.
    const auto first = Request("Winter", 10, 12), second = Request("Winter", 11, 14);
    game.Wait(6.9 * Day);
    EXPECT_EQ(TakeDownloads(), Names{});
    game.Wait(0.2 * Day);
    // The server is asked in lower case, while the cached file keeps the key's own spelling.
    EXPECT_EQ(TakeDownloads(), Names{"winter"});
    EXPECT_EQ(ListCache(), Names{"Winter"});
    EXPECT_FALSE(first->IsLoaded());

    game.Wait(6 * Day);
    EXPECT_EQ(heard, (Names{"Winter old", "Winter old"}));
    game.Wait(Day);
    EXPECT_EQ(heard.back(), "Winter gone");
    // A file that no request asked for must vanish at the next start, together with the expired
    // bundle.
    game.folder.Write("DownloadedAssets/stray", "x");
    game.Start();
    EXPECT_EQ(ListCache(), Names{});
}

TEST_F(RequestableAssetsTest, NothingIsFetchedBeforeTheManifestAndThenTheEarliestFirst) {
    Publish("a"), Publish("b"), Publish("c");
    game.server.SetFault("/content", server::Fault::Garbled);
    game.Start();
    // "b" began first and so leads; "a" and "c" begin together and keep the order of their
    // requests. "past" ended a day ago and is never fetched.
    const auto a = Request("a"), b = Request("b", -7), c = Request("c"), past = Request("past", -2, -1);
    game.Wait(200); // tries after one minute and after three
    EXPECT_EQ(game.server.TakeRequests("/content/").size(), 3u);
    game.server.SetFault("/content", server::Fault::None);
    // The pauses between tries double: 60, 120, then 240 seconds. The fourth try is thus due at
    // 420, though the server recovered at 200: nothing is heard at 410, and all is there by 430.
    game.Wait(210);
    EXPECT_EQ(heard, Names{});
    game.Wait(20);
    EXPECT_EQ(TakeDownloads(), (Names{"b", "a", "c"}));
}

TEST_F(RequestableAssetsTest, TheCacheServesOfflineAndANewVersionReplacesItForTheNextTime) {
    Publish("a");
    // The first round downloads the bundle, the second has a dead server and must live on the
    // cached file. One download in all proves it.
    for (const auto fault : {server::Fault::None, server::Fault::Dead}) {
        game.server.SetFault("/", fault);
        game.Start();
        const auto request = Request("a");
        game.Wait(1);
    }
    EXPECT_EQ(TakeDownloads(), Names{"a"});

    Publish("a", "new");
    game.server.SetFault("/", server::Fault::Late);
    game.Start();
    auto request = Request("a");
    game.Wait(100);
    // Letting go first matters: a plain assignment would make the new request while the old one
    // still held its bundle. The old request hears the cached version at once, and only the next
    // one gets the new.
    request = nullptr;
    request = Request("a");
    EXPECT_EQ(heard, (Names{"a old", "a old", "a old", "a new"}));
}

TEST_F(RequestableAssetsTest, AServerOfDamagedFilesIsAskedThreeTimesAndAFailureSlowsTheQueue) {
    Publish("bad"), Publish("good");
    game.server.SetFault(std::string(Bundles) + "bad", server::Fault::Garbled);
    game.Start();
    const auto bad = Request("bad");
    game.Wait(30);
    EXPECT_EQ(TakeDownloads(), (Names{"bad", "bad", "bad"}));
    EXPECT_EQ(ListCache(), Names{});

    const auto missing = Request("missing"), good = Request("good");
    // After 9 seconds the failure of "missing" is logged but "good" still waits; by 12 seconds it
    // has come.
    game.Wait(9);
    EXPECT_TRUE(game.Logged(LogType::Warning, "Error downloading asset 'missing: "));
    EXPECT_EQ(heard, Names{});
    game.Wait(3);
    EXPECT_EQ(heard, Names{"good old"});
}

TEST_F(RequestableAssetsTest, AConnectionThatFallsSilentHoldsUpTheOthersForMinutesAtMost) {
    Publish("mute"), Publish("good");
    game.server.SetFault("/content", server::Fault::Silent);
    game.Start();
    // "mute" begins a day earlier and is therefore first in the queue, ahead of "good".
    const auto mute = Request("mute", -1), good = Request("good");
    game.Wait(10);
    game.server.SetFault("/content", server::Fault::None);
    game.server.SetFault(std::string(Bundles) + "mute", server::Fault::Silent);
    game.Wait(300);
    EXPECT_EQ(heard, Names{"good old"});
}

TEST_F(RequestableAssetsTest, HoweverOftenThePlayerComesBackABundleArrivesInTime) {
    Publish("far"), Publish("near");
    game.Start();
    for (int visit = 0; visit < 9; ++visit) {
        game.server.SetFault("/content", visit < 8 ? server::Fault::Dead : server::Fault::None); // on the way, say
        // Both requests end with each pass, like a player who leaves after eight hours. Nine
        // visits make three days, which is when "far", due on day 6, may first be fetched.
        const auto far = Request("far", 6, 8), near = Request("near", 1, 8);
        game.Wait(Day / 3);
    }
    game.server.TakeRequests("/content/");
    const auto far = Request("far", 6, 8), near = Request("near", 1, 8);
    game.Wait(4 * Day);
    EXPECT_TRUE(far->IsLoaded());
    EXPECT_TRUE(near->IsLoaded());
}

TEST_F(RequestableAssetsTest, AFullDiskIsToldAndEndsAllDownloads) {
    Publish("a"), Publish("b");
    game.Start();
    tests::TestFiles::Get().SetDiskFull(true);
    const auto a = Request("a"), b = Request("b");
    game.Wait(30);
    tests::TestFiles::Get().SetDiskFull(false);
    // "b" is not even asked for, since the first failed write stops the queue.
    EXPECT_EQ(TakeDownloads(), Names{"a"});
    EXPECT_TRUE(game.Get<PopupManager>().IsShowingPopup());
}

TEST_F(RequestableAssetsTest, NoKeyLeadsOutOfTheCache) {
    game.Start();
    for (const std::string key : {"../escaped", "..", "", "a\\b", "/tmp/x"}) {
        const auto request = Request(key);
        game.Wait(1);
        EXPECT_TRUE(game.Logged(LogType::Warning, "The key is no file name.")) << key;
    }
    EXPECT_EQ(TakeDownloads(), Names{});
    // This is where "../escaped" would lead from the cache folder. Tidying up at a start long
    // after the requests' ten days must leave it alone.
    game.folder.Write("escaped", "kept");
    game.Start(20 * Day);
    EXPECT_EQ(engine::ReadFile(game.folder.GetPath() + "/escaped"), "kept");
}

TEST_F(RequestableAssetsTest, AnEventHoldsItsContentUntilItsKeyChangesOrItsGameEnds) {
    Publish("a"), Publish("b", "other");
    game.Start();
    const auto define = [&](std::string key) {
        // Each event gets the same schedule, so a later definition changes the event that already
        // runs. That is why the event defined with "a" shows the content of "b" below.
        const auto event =
            std::make_shared<PosterEvent>(LiveOpsEventSchedule{1, game.beginning, game.beginning.AddDays(1)},
                                          game.Get<LiveOpsEventDependencies>(), std::move(key));
        game.Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(event);
        game.Wait(1);
        return event;
    };
    EXPECT_TRUE(define("")->HasEnded());
    const auto event = define("a");
    EXPECT_EQ(event->GetAssets()->title, "old");
    define("b");
    EXPECT_EQ(event->GetAssets()->title, "other");
    EXPECT_FALSE(game.app->application.GetContent().Exists("settings/a.xml"));
    // The test still holds the event here, so its content must go with the old game and not with
    // the last pointer.
    game.model->StartGame();
    EXPECT_FALSE(game.app->application.GetContent().Exists("settings/b.xml"));
}

TEST_F(RequestableAssetsTest, DamagedBundlesAreRefusedEvenWithoutASum) {
    const std::string archive = Publish("a");
    game.Start();
    auto& cache = game.model->GetForever().GetRequestableAssets().GetCache();
    tests::ForManyDamaged(archive, [&](const std::string& damaged) {
        game.folder.Write("DownloadedAssets/a", damaged);
        // Both outcomes are right, loading or a logged refusal; only a crash, an exception or a
        // silent failure is not.
        ASSERT_TRUE(cache.LoadFromDisk("a", 0) ||
                    game.Logged(LogType::Warning, "Failed to load requestable asset 'a'"));
    });
}

TEST(RequestableAssetManifestTest, ItIsHashedByUtf16UnitsAndReadOnlyWhole) {
    EXPECT_EQ(RequestableAssetManifest::ToHash("abc"), 440920331u);
    // This letter is one unit in UTF-16 but two bytes in UTF-8, so hashing by bytes would give
    // another value.
    EXPECT_EQ(RequestableAssetManifest::ToHash("é"), 1812687940u);
    const auto read = [](const std::string& json) {
        // The hash is made from the very text that is read, so damaged texts pass the sum and
        // reach the parser.
        return RequestableAssetManifest(json, RequestableAssetManifest::ToHash(json)).GetCRC("a");
    };
    // The sum is too large for a signed 32-bit number, and the second entry of "a" has none and
    // must not replace the first.
    const std::string json = R"({"_cdnVersion": 5, "_assets": [{"_key": "a", "_crc": 4000000000}, {"_key": "a"}]})";
    EXPECT_EQ(read(json), 4000000000u);
    EXPECT_THROW(RequestableAssetManifest(json, 1), engine::Error);
    EXPECT_THROW(read("null"), engine::Error);
    tests::ForManyDamaged(json, [&](const std::string& damaged) {
        try {
            read(damaged);
        } catch (const engine::Error& error) {
            ASSERT_TRUE(std::string_view(error.what()).starts_with("Failed to parse JSON"));
        }
    });
}

} // namespace

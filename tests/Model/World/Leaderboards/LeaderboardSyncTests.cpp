/*
 * Plays leaderboard traffic through a whole test game and judges it by the requests its server
 * receives. The fixture starts the game and signs in as ada; time then moves on only when a test
 * waits or restarts the game. The last test builds a syncer and a manager of its own, which work
 * with the game's server object.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/World/Leaderboards/EventLeaderboardsManager.h"
#include "Model/World/Leaderboards/LEILeaderboardScoreTracker.h"
#include "Model/World/Leaderboards/SimpleLeaderboardsManagers.h"
#include "Storage/SaveFormat.h"
#include "Support/OnlineGame.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

class LeaderboardSyncTest : public testing::Test {
protected:
    LeaderboardSyncTest() {
        game.Start();
        me = game.SignIn("ada");
    }

    // Waits a second longer than asked, so 0 still leaves time for a request. Taking requests uses
    // them up: a post counted by one call is not counted by the next.
    std::size_t CountAfter(double seconds, const std::string& path) {
        game.Wait(seconds);
        game.Wait(1);
        return game.server.TakeRequests("/backend/api/vtl6/" + path).size();
    }
    // None for an error.
    std::optional<SimpleLeaderboard> Ask(LeaderboardEntriesType type, bool force) {
        std::optional<SimpleLeaderboard> answer;
        // The handler writes to a local, so it must not outlive this call; whileAsking is
        // destroyed before answer. Subscribing comes before asking, or a table announced at once
        // would be missed.
        Subscriptions whileAsking;
        auto& manager = game.Get<LEILeaderboardsManager>();
        whileAsking.Add(manager.LeaderboardChangedEvent, [&](const SimpleLeaderboard& table, auto) { answer = table; });
        manager.GetLeaderboard(type, force);
        game.Wait(1);
        return answer;
    }

    tests::OnlineGame game;
    std::string me;
};

TEST_F(LeaderboardSyncTest, AScoreIsPostedWhenItChangesAfterADayAndForAnotherAccount) {
    constexpr auto Post = "simpleLeaderboards/postscore";
    EXPECT_EQ(CountAfter(1, Post), 1) << "the global leaderboard is still locked";
    EXPECT_EQ(CountAfter(60, Post), 0);
    game.Get<LEILeaderboardScoreTracker>().AddEventScore(LEILeagueType::Gold);
    EXPECT_EQ(CountAfter(60, Post), 1);

    const auto around = Ask(LeaderboardEntriesType::Around, false).value().GetEntries();
    const auto mine = std::ranges::find(around, me, &SimpleLeaderboardEntry::userId);
    ASSERT_NE(mine, around.end());
    EXPECT_EQ(mine->scores, (LeaderboardScores{0, 1, 0}));

    // The last post is remembered across restarts. After 23 hours nothing is due; the minute
    // waited here and one more hour take it past 24.
    game.Start(23 * 3600);
    EXPECT_EQ(CountAfter(60, Post), 0);
    game.Start(3600);
    EXPECT_EQ(CountAfter(60, Post), 1);
    const std::string grace = game.SignIn("grace");
    EXPECT_EQ(CountAfter(1, Post), 1);
    EXPECT_EQ(game.Get<LEILeaderboardScoreSyncer>().GetLocalEntry().userId, grace);
}

TEST_F(LeaderboardSyncTest, ATableIsFetchedOnceASessionAndShownFromTheSaveWhenTheServerFails) {
    using enum LeaderboardEntriesType;
    constexpr auto Fetch = "simpleLeaderboards/getTopX";
    const auto top = Ask(Top, false).value().GetEntries();
    EXPECT_GT(top.size(), 10);
    EXPECT_TRUE(Ask(Top, false) && Ask(Top, true));
    // Three asks made two requests: the first and the forced one.
    EXPECT_EQ(CountAfter(0, Fetch), 2);

    game.Start();
    game.forgivesErrors = true;
    game.server.SetFault("/backend/api/vtl6/simpleLeaderboards/get", server::Fault::Refusing);
    EXPECT_EQ(Ask(Top, false).value().GetEntries(), top);
    EXPECT_TRUE(Ask(Top, true));
    EXPECT_FALSE(Ask(Around, false));
    EXPECT_EQ(CountAfter(60, Fetch), 1);
    // The two asks for the top since the restart cost one request. A failed fetch does not use up
    // the one of the session, so a plain ask a minute later sends again.
    Ask(Top, false);
    EXPECT_EQ(CountAfter(0, Fetch), 1);
}

TEST_F(LeaderboardSyncTest, NoSaveNamesWhoHasSignedOut) {
    const auto isNamed = [this] {
        StorageController& storage = game.model->GetStorageController();
        storage.Save(SaveContext::PauseGame);
        const auto holdsName = [](const StorageDictionary& root) {
            // Without its first letter the key matches in either case, and the comma ends the
            // name, so "adam" would not match.
            return DescribeValue(root.GetInternalDictionary()).find("isplayName:ada,") != std::string::npos;
        };
        return holdsName(storage.GetForeverRoot()) || holdsName(storage.GetCloudStorageRoot());
    };
    game.Wait(60);
    EXPECT_TRUE(Ask(LeaderboardEntriesType::Top, false) && Ask(LeaderboardEntriesType::Around, false));
    // If names were not saved at all, the last check would pass for nothing; this one rules that
    // out.
    EXPECT_TRUE(isNamed());
    game.GetGameServer().GetPellorServer().GetAuthenticationController().SetSocialAuthenticationAllowed(false);
    game.Start();
    EXPECT_FALSE(isNamed());
}

TEST_F(LeaderboardSyncTest, AnEventRanksWhoeverHasAScore) {
    constexpr auto Post = "eventleaderboards/v1/postscore";
    int score = 0;
    PellorServer& server = game.GetGameServer().GetPellorServer();
    // The score is read through a reference, so it must outlive the syncer. 0 is not posted, 3 is
    // posted once.
    EventLeaderboardScoreSyncer syncer({}, 7, {game.Get<XPLevel>(), server, game.Get<RoutineRunner>()},
                                       [&score] { return score; });
    EventLeaderboardsManager manager({}, syncer, server);
    syncer.UpdateSyncScoreLoopRoutine();
    EXPECT_EQ(CountAfter(60, Post), 0);
    score = 3;
    EXPECT_EQ(CountAfter(60, Post), 1);
    EXPECT_EQ(CountAfter(60, Post), 0);

    manager.GetLeaderboard(false);
    game.Wait(2);
    // The player's line must neither be missing nor stand beside a second copy of itself.
    EXPECT_EQ(std::ranges::count(manager.GetCachedLeaderboard().GetEntries(), syncer.GetLocalEntry()), 1);
}

} // namespace

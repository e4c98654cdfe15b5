/*
 * Starts games against a simulated server and checks the question they send, what they take from
 * the answer and how they go on without one. The answer brings a user id, a confirmed time and
 * property overrides, which are kept for starts without a connection. Other tests follow the
 * retries after a failure and the fields sent about the player. Most count the questions in the
 * server's record, which is emptied by reading. Password hashing is checked at the end.
 */
#include "Model/Services/GameServer/WebService.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/GameServer/SecurityUtils.h"
#include "Support/OnlineGame.h"
#include "Support/TestAnalytics.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class WebServiceTest : public testing::Test {
protected:
    static constexpr auto Statistics = "/game/v2/vtl6/userprops.php";

    WebService& GetService() const { return game.GetGameServer().GetWebService(); }
    bool HasCitydex() const { return GetSection<FeatureFlagProperties>(*game.model->GetGame()).citydexEnabled; }
    // Counting also forgets the questions, so a call without use of its result clears the record.
    std::size_t CountSyncs() { return game.server.TakeRequests(Statistics).size(); }

    tests::OnlineGame game;
};

TEST_F(WebServiceTest, TheAnswerBringsIdsTimeAndOverridesWhichHoldOffline) {
    game.server.SetFile("server/user-properties.txt", "abgroup = b\nproperty.featureFlags.citydexEnabled = false");
    game.addServices = [](auto&) { tests::TestAnalytics::Install(); };
    game.Start();
    const auto userId = game.model->GetDevice().GetUser().GetUserId();
    EXPECT_GT(userId, 0);
    EXPECT_FALSE(HasCitydex());
    EXPECT_EQ(AntiCheatDateTime::Get().GetLastConfirmedTimestampSource(), TimestampSource::Server);
    auto& reported = game.app->application.GetService<tests::TestAnalytics>().userProperties;
    EXPECT_EQ(reported["abgroup"], AnalyticsValue("b"));
    EXPECT_EQ(reported["abgroup_mab"], AnalyticsValue("1a"));

    game.server.SetFault("/", server::Fault::Dead);
    // With a dead server the id and the overrides must come from what the last start saved.
    game.Start();
    EXPECT_FALSE(GetService().GetLastSyncSuccess());
    EXPECT_FALSE(HasCitydex());
    EXPECT_EQ(game.model->GetDevice().GetUser().GetUserId(), userId);

    game.server.SetFault("/", server::Fault::None);
    // The user's own file still says false, so only the order of the two files can turn the flag
    // on.
    game.server.SetFile("server/test-groups.txt", "property.featureFlags.citydexEnabled = true");
    game.Start();
    EXPECT_TRUE(HasCitydex()) << "test groups come first";
}

TEST_F(WebServiceTest, OverridesThatFitNoGameKeepNobodyOutOfTheCity) {
    for (const std::string line : {"islandK.islandId = -1", "islandK.islandId = IslandA"}) {
        game.server.SetFile("server/user-properties.txt",
                            "property.featureFlags.citydexEnabled = false\nproperty." + line);
        game.Start();
        ASSERT_TRUE(game.model->GetGame()) << line;
        // The flag was switched off in the same answer. That it is on shows that all overrides
        // were dropped, and not only the line that didn't fit.
        EXPECT_TRUE(HasCitydex());
        EXPECT_TRUE(game.Logged(engine::LogType::Error, "built again without overrides")) << line;
    }
}

TEST_F(WebServiceTest, TheQuestionTellsWhatWasLastSaved) {
    game.Start();
    game.Get<Balance>().EarnCurrencies(Currency::CashCurrency(5'000'000'000), CurrenciesEarnedReason::CheatMenu,
                                       GameContext::Default);
    // The question is asked while starting, from the saved state, so the money shows only after
    // another start.
    game.Start();
    const auto question = game.server.TakeRequests(Statistics).back();
    EXPECT_EQ(question.fields.size(), 24u);
    // Five billion is more than a signed 32-bit number holds, and is sent as the largest one that
    // fits.
    EXPECT_EQ(question.GetField("cash"), "2147483647");
    EXPECT_EQ(question.GetField("islands_unlocked"), "1");
    EXPECT_EQ(question.GetField("has_no_ads_pass"), "False");

    game.Wait(130);
    EXPECT_EQ(CountSyncs(), 0u);
    // The first wait brought no question, so the one that follows within the same time is due to
    // the new account.
    GetService().SetBackendAccount({{"7", "Jane"}});
    game.Wait(130);
    const auto later = game.server.TakeRequests(Statistics);
    ASSERT_EQ(later.size(), 1u);
    EXPECT_EQ(later.front().GetField("pellor_userId"), "7");
    // The id is sent at once, but the name only after consent and sign-in are both given.
    EXPECT_EQ(later.front().GetField("pellor_displayName"), "") << "without consent";
    Privacy::Get().SetConsent(true);
    Privacy::Get().SetSignedIn(true);
    EXPECT_NE(GetService().GenerateRequestParameters().Encode().find("pellor_displayName=Jane"), std::string::npos);
}

TEST_F(WebServiceTest, ASilentServerIsGivenFiveSecondsAndTwoMoreChances) {
    game.server.SetFault(Statistics, server::Fault::Late);
    game.Start();
    // The start waits no longer than this for the late answer, then goes on without it.
    EXPECT_NEAR(game.app->clock.sinceStart, 5, 0.5);
    EXPECT_TRUE(GetService().GetLastPullResponseError()->hasTimedOut);

    game.server.SetFault(Statistics, server::Fault::Refusing);
    game.Wait(235);
    // The record was not read since the start, so this takes in the start's own question. The next
    // comes between 235 and 245 seconds, then none until 590, and one more by 1490.
    EXPECT_EQ(CountSyncs(), 1u);
    game.Wait(10);
    EXPECT_EQ(CountSyncs(), 1u);
    EXPECT_TRUE(GetService().GetLastPullResponseError()->GetMessage().ends_with("[HTTP code: 503]"));
    game.Wait(345);
    EXPECT_EQ(CountSyncs(), 0u);
    game.Wait(900);
    EXPECT_EQ(CountSyncs(), 1u);
}

TEST_F(WebServiceTest, APageThatIsNoAnswerOfTheServerIsAFailureLikeOthers) {
    game.Start();
    const auto userId = game.model->GetDevice().GetUser().GetUserId();
    // None of these may count as an answer, not even the last, which is well formed but has a
    // negative id. The id known before must stay.
    for (const char* page :
         {"", "{}", "<html lang = 'en'>", "<form><input name = 'userId'>\nuserId = \n", "userId = -1"}) {
        game.server.SetAnswer(Statistics, page);
        game.Start();
        EXPECT_FALSE(GetService().GetLastSyncSuccess()) << page;
        EXPECT_EQ(game.model->GetDevice().GetUser().GetUserId(), userId) << page;
    }
    // Drops the questions of the starts above, so that only the retry is counted.
    CountSyncs();
    game.Wait(245);
    EXPECT_EQ(CountSyncs(), 1u);
}

TEST(SecurityUtilsTest, APasswordCountsLetterByLetterHoweverTheKeyboardWritesThem) {
    EXPECT_EQ(SecurityUtils::ToHashedString("abc"), "A9993E364706816ABA3E25717850C26C9CD0D89D");
    // If letters outside ASCII were turned into question marks, these two would be equal, and so
    // would any two Cyrillic words of six letters.
    EXPECT_NE(SecurityUtils::ToHashedString("aéc"), SecurityUtils::ToHashedString("a?c"));
    EXPECT_NE(SecurityUtils::ToHashedString("пароль"), SecurityUtils::ToHashedString("жжжжжж"));
    // The accented letter as one character or as a letter with a combining accent must give the
    // same hash.
    EXPECT_EQ(SecurityUtils::ToHashedString("a\u00E9c"), SecurityUtils::ToHashedString("ae\u0301c"));
}

} // namespace

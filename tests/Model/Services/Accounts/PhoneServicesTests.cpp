/*
 * Checks how sign-ins, achievements and social events behave when the player or an SDK is slow,
 * silent or unwilling. The fixture puts a test SDK into a test application, and the tests then
 * play the SDK's part: they call the callbacks it has stored and move the clock by hand. Names and
 * errors end up in one list, so its order and length show who was answered and how often.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Services/GamesService/SocialServicesManager.h"
#include "Model/Services/SocialNetwork/FacebookManager.h"
#include "Support/TestApplication.h"
#include "Support/TestGamesSdk.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

using namespace vtl;

namespace {

class PhoneServicesTest : public testing::Test {
protected:
    PhoneServicesTest() { sdk.player.clear(); }

    // Nine seconds must not be enough and eleven must be, which puts the limit between them.
    // Frames run after each step of the clock so that the routine can notice it.
    void ExpectToGiveUpAfterTenSeconds(const engine::Routine& routine) {
        runner.StartRoutine(routine);
        app.clock.Advance(9);
        app.RunFrames();
        EXPECT_FALSE(routine.IsOver());
        app.clock.Advance(2);
        app.RunFrames();
        EXPECT_TRUE(routine.IsOver());
    }

    tests::TestApplication app;
    // Has to stand above the services: members are initialised in the order of their declaration,
    // and the SDK is installed before anything is built that may look for it.
    tests::TestGamesSdk& sdk = tests::TestGamesSdk::Install(app.application);
    RoutineRunner runner{"Test"};
    SocialServicesManager services;
    GooglePlayGamesService& games = services.GetGooglePlayGamesService();
    std::vector<std::string> heard;
    const engine::Callback<const std::string&> hear = [this](const std::string& text) { heard.push_back(text); };
};

TEST_F(PhoneServicesTest, ThoseWhoWaitShareOneSignIn) {
    games.GetAuthentication().GetDisplayName(hear, hear);
    games.GetAuthentication().GetUserId(hear, hear);
    ASSERT_EQ(sdk.signIns.size(), 1U);
    sdk.signIns[0](SignInStatus::Canceled);
    EXPECT_FALSE(games.GetAuthentication().GetUserId());

    // A cancelled sign-in is not the last word: this request opens a second one, at index 1, and
    // its success answers only the one who asked since.
    games.GetAuthentication().GetDisplayName(hear, hear);
    sdk.player = "Robin";
    sdk.signIns.at(1)(SignInStatus::Success);
    EXPECT_EQ(heard, (std::vector<std::string>{"Canceled", "Canceled", "Robin"}));
}

TEST_F(PhoneServicesTest, AchievementsNeedAPlayerAndProgress) {
    // Nobody is signed in yet, so this is dropped, and it is not made up for once Alex is there.
    games.GetAchievements().SetProgress("", "early", true, 3);
    sdk.player = "Alex";
    games.GetAchievements().SetProgress("", "notYet", false, 0);
    // Progress of 9 arrives as a single step, while the 0 above sends nothing.
    games.GetAchievements().SetProgress("", "done", false, 9);
    EXPECT_EQ(sdk.steps, (decltype(sdk.steps){{"done", 1}}));
}

TEST_F(PhoneServicesTest, AGamesServiceThatNeverAnswersHoldsNobodyUp) {
    ExpectToGiveUpAfterTenSeconds(games.AuthenticateRoutine());
}

TEST_F(PhoneServicesTest, WhoTurnedTheOtherServiceDownIsNotAskedAgain) {
    struct Refused : QuorvaneGameCenterSDK {
        // Refuses within the call itself, so the answer is known before the signature is asked
        // for.
        void AuthenticatePlayer(const engine::Callback<>&, const ErrorAction& onError) override {
            onError(GameCenterService::DisabledErrorMessage);
        }
    };
    app.application.AddService<QuorvaneGameCenterSDK>(std::make_unique<Refused>());
    services.GetGameCenterService().Authenticate({}, {});
    services.GetGameCenterService().GetSignatureVerification({}, hear);
    EXPECT_EQ(heard, std::vector<std::string>{"GameCenter Disabled"});
}

TEST_F(PhoneServicesTest, TheSocialNetworkHearsOnlyWhatHappensOnceItIsReady) {
    struct Network : ISocialSdk {
        bool IsInitialized() const override { return true; }
        void SetConsent(bool) override {}
        // Keeps the callback instead of calling it. Although IsInitialized is true from the start,
        // events count only after this callback has come.
        void Initialize(engine::Callback<> onInitialized) override { becomeReady = onInitialized; }
        void ActivateApp() override {}
        void LogAppEvent(const std::string& name, std::optional<float>, const AnalyticsParameters&) override {
            events += name;
        }
        engine::Callback<> becomeReady;
        std::string events;
    };
    auto& network = static_cast<Network&>(app.application.AddService<ISocialSdk>(std::make_unique<Network>()));
    ExpectToGiveUpAfterTenSeconds(FacebookManager::Get().Initialize());
    // Too early, and not kept for later: nothing is logged for it even after becomeReady.
    FacebookManager::Get().LevelUp(2);
    // The routine has already given up waiting, but a late answer still makes the network ready.
    network.becomeReady();
    FacebookManager::Get().SpentCredits("Gold", 0);
    GameStats stats{StorageDictionary()};
    stats.CurrenciesSpent(Currency(CurrencyType::Crane, 3), CurrenciesSpentReason::SpecialReward, GameContext::Default);
    EXPECT_EQ(network.events, "");
    // Spending nothing or spending cranes was not logged, gold is. The names are appended to one
    // string, so equality also rules out a second event.
    stats.CurrenciesSpent(Currency::GoldCurrency(3), CurrenciesSpentReason::CraneHire, GameContext::Default);
    EXPECT_EQ(network.events, "fb_mobile_spent_credits");
}

} // namespace

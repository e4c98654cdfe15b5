/*
 * Tests newsletter gifts, gift codes, sign-in and account deletion against a test server that can
 * be told to fail. Requests are answered while game.Wait runs, so a test makes a call, waits and
 * then looks at the result. SetFault breaks the addresses under a path until it is set back to
 * None, and game.Start begins a new session with what the device and the server have kept.
 * Deletion involves both /backend and api.php, so breaking one of them leaves it half done, and
 * the later steps check that it can be resumed.
 */
#include "Engine/Network/WebRequest.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/Accounts/AccountsDeleter.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/Newsletter/NewsletterManager.h"
#include "Support/OnlineGame.h"
#include "Support/PlayedGame.h"
#include "Support/PopupAnswer.h"
#include "Support/TestGamesSdk.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <vector>

using namespace vtl;

namespace {

class AccountTest : public testing::Test {
protected:
    AccountTest() {
        // Both settings have to be in place before Start. Tests that change addServices later call
        // Start again for the same reason.
        game.addServices = tests::TestGamesSdk::Install;
        game.forgivesErrors = true;
        game.Start();
    }

    // Says yes to all popups, and counts the gold of the gifts among them.
    template <class Action>
    std::int64_t GetGiftedGold(Action action) {
        std::int64_t gold = 0;
        action();
        // Gives the server time to answer, so that the popups caused by the action are there
        // before the loop looks for them.
        game.Wait(1);
        auto& popups = game.Get<PopupManager>();
        // Reads the top popup afresh in each turn, so popups that are opened by an answer are
        // handled too. Closing it at the end of the turn is what lets the loop come to an end.
        while (const auto top = popups.GetTopPopupRequest()) {
            if (const auto* message = dynamic_cast<GenericPopupRequest*>(top.get())) {
                // Keeps the name of the latest message only. If none appears, the name from an
                // earlier call remains.
                lastMessage = message->GetAnalyticsScreenName();
                message->GetLeftButton()->action();
            } else if (const auto* gift = dynamic_cast<ReceiveRewardPopupRequest*>(top.get());
                       gift && gift->GetParameters().currenciesEarnedReason == CurrenciesEarnedReason::ServerGift) {
                // Gold from rewards with another reason isn't counted, so the sum holds server
                // gifts alone.
                gold += gift->GetReward().GetCurrencies().GetValue(CurrencyType::Gold);
            }
            popups.ClosePopup(top, true);
        }
        return gold;
    }

    std::int64_t Subscribe(const std::string& email) {
        return GetGiftedGold([&] { game.Get<NewsletterManager>().SubmitEmailAsync(email, {}); });
    }

    bool Delete() {
        std::optional<bool> isDeleted;
        Subscriptions subscriptions;
        subscriptions.Add(GetDeleter().RequestFinishedEvent, [&](bool result) { isDeleted = result; });
        GetDeleter().DeleteAccounts();
        // Comes before any waiting, so the deleter has to cope with a second request right after
        // the first.
        GetDeleter().DeleteAccounts();
        game.Wait(20);
        // Throws if the deleter never reported an end, so a deletion that hangs isn't mistaken for
        // one that failed.
        return isDeleted.value();
    }

    // Looked up on each call, so a test that restarts the game in between doesn't go on using an
    // object from the session before.
    AccountsDeleter& GetDeleter() const { return game.GetGameServer().GetAccountsDeleter(); }
    SocialLoginManager& GetLogin() const { return game.Get<SocialLoginManager>(); }

    tests::OnlineGame game;
    std::string lastMessage;
};

TEST_F(AccountTest, OnlyTheFirstSubscriptionBringsAGift) {
    EXPECT_EQ(Subscribe("alex@"), 0);
    EXPECT_EQ(lastMessage, "newsletter_error");
    EXPECT_EQ(Subscribe("alex@vantreel.example"), 25);
    game.Start();
    // Subscribing again is still answered with success, but it brings no more gold.
    EXPECT_EQ(Subscribe("alex@vantreel.example"), 0);
    EXPECT_EQ(lastMessage, "newsletter_success");
}

TEST(NewsletterTest, AfterANoItWaitsForDaysAndLevelsAndANewSession) {
    tests::PlayedGame game;
    const auto isAsked = [&game] {
        // Lives until TryRequestPopup has returned, so a popup requested during the call is
        // answered with the right button.
        const tests::PopupAnswer no(game.Get<PopupManager>(), tests::PopupAnswer::Way::RightButton);
        return game.Get<NewsletterManager>().TryRequestPopup();
    };
    // Moves the clock by days * 86400 seconds, saves and starts the game from that save as a new
    // session. Popups from the start are closed so that they don't mix with the one under test.
    const auto comeBackAt = [&game](int level, double days) {
        game.ReachLevel(level);
        game.app.clock.Advance(days * 86400);
        game.app.RunFrames();
        game.model->GetStorageController().Save(SaveContext::ModelReload);
        game.model->StartGame().Get<PopupManager>().CloseAllPopups(true);
    };
    comeBackAt(8, 0);
    EXPECT_FALSE(isAsked());
    comeBackAt(9, 0);
    EXPECT_TRUE(isAsked());
    // The first no was given at level 9. Level 18 is nine levels on, and that isn't enough even
    // after 8 days; level 19, ten levels on with no more time passed, is.
    comeBackAt(18, 8);
    EXPECT_FALSE(isAsked());
    comeBackAt(19, 0);
    EXPECT_TRUE(isAsked());
    // Ten levels have passed since the no at level 19, but 6 days are too few, so both conditions
    // have to be met.
    comeBackAt(29, 6);
    EXPECT_FALSE(isAsked());
}

TEST_F(AccountTest, AGiftCodeFromTheWebPageIsPaidOnceAtTheNextStart) {
    const auto redeem = [this](const std::string& code) {
        engine::WebRequest page(
            {.url = VTLGameConstants::GetGiftCodeUrl(game.model->GetDevice().GetUser().GetUserKey(), code)});
        page.Send();
        // The server must have handled the code before the restart, since the gift is handed out
        // by the next start.
        game.Wait(0);
        return GetGiftedGold([this] { game.Start(); });
    };
    EXPECT_EQ(redeem("wrong"), 0);
    EXPECT_EQ(redeem("welcome"), 20);
    // The code was paid in lower case before, so case makes no difference to whether it counts as
    // used.
    EXPECT_EQ(redeem("WELCOME"), 0);
    EXPECT_TRUE(Delete());
    game.Start();
    EXPECT_EQ(redeem("WELCOME"), 0) << "the account is new, but the player isn't";
}

TEST_F(AccountTest, WhoeverKnowsASupportIdCantDeleteItsGifts) {
    const std::string key = game.model->GetDevice().GetUser().GetUserKey();
    engine::WebRequest page({.url = VTLGameConstants::GetGiftCodeUrl(key, "WELCOME")});
    // Carries the right userKey but a uid that doesn't go with it. The server must refuse with
    // 400, and the gift waiting from the page has to survive.
    engine::WebRequest stranger(
        {.url = game.server.GetUrl() + "/game/v2/vtl6/api.php?action=account_delete&uid=stranger&userKey=" + key});
    page.Send();
    game.Wait(0);
    stranger.Send();
    game.Wait(0);
    EXPECT_EQ(stranger.GetStatus(), 400);
    EXPECT_EQ(GetGiftedGold([this] { game.Start(); }), 20);
}

TEST_F(AccountTest, OnlyItsOwnPasswordOpensAnAccountInEveryScript) {
    game.addServices = {}; // such as a games service
    game.Start();
    const auto signIn = [this](const std::string& password) {
        GetLogin().LoginWithPassword("Ivan", password, {});
        game.Wait(1);
        return GetLogin().IsLoggedIn();
    };
    GetLogin().RegisterWithPassword("Ivan", "пароль", true, {});
    game.Wait(1);
    ASSERT_TRUE(GetLogin().IsLoggedIn());

    // Another device has no sign-in of its own to fall back on, so from here the password alone
    // decides.
    game.device = "/stranger";
    game.Start();
    // The real password has six Cyrillic letters. If they were lost on the way and became question
    // marks, this one and the next, also six characters long, would open the account.
    EXPECT_FALSE(signIn("??????"));
    EXPECT_FALSE(signIn("жжжжжж"));
    EXPECT_TRUE(signIn("пароль"));
}

TEST_F(AccountTest, ADeletionThatGotHalfWayCanBeFinishedLater) {
    EXPECT_FALSE(GetDeleter().HasSomethingToDelete());
    GetLogin().Login();
    game.Wait(1);
    // The backend can't be reached, so nothing is deleted and the player stays signed in.
    game.server.SetFault("/backend", server::Fault::Dead);
    EXPECT_FALSE(Delete());
    EXPECT_TRUE(GetLogin().IsLoggedIn());

    game.server.SetFault("/backend", server::Fault::None);
    // Now the backend does its part, which signs the player out, but the game's own script
    // refuses. The deletion as a whole still counts as failed.
    game.server.SetFault("/game/v2/vtl6/api.php", server::Fault::Refusing);
    EXPECT_FALSE(Delete());
    EXPECT_FALSE(GetLogin().IsLoggedIn());

    game.server.SetFault("/game/v2/vtl6/api.php", server::Fault::None);
    game.Start();
    // The unfinished half is remembered across the restart, even though nobody is signed in.
    EXPECT_TRUE(GetDeleter().HasSomethingToDelete());
    EXPECT_TRUE(Delete());
    EXPECT_FALSE(GetDeleter().HasSomethingToDelete());
    EXPECT_EQ(game.model->GetDevice().GetUser().GetUserId(), -1);
}

TEST_F(AccountTest, WhoSignsInAgainAfterHalfADeletionIsToldOfSuccessOnlyOnceThatAccountIsGone) {
    GetLogin().Login();
    game.Wait(1);
    game.server.SetFault("/game/v2/vtl6/api.php", server::Fault::Refusing);
    EXPECT_FALSE(Delete());
    // Signs in while the old deletion is still half done, so there is now another account to
    // delete besides the rest of the first.
    GetLogin().Login();
    game.Wait(1);
    game.server.SetFault("/", server::Fault::Dead);
    game.Start();
    game.server.SetFault("/", server::Fault::None);
    game.server.SetFault("/game/v2/vtl6/api.php", server::Fault::None);
    // The faults are gone, but the account from the second sign-in still exists, as the next start
    // shows, so success mustn't be reported yet.
    EXPECT_FALSE(Delete());
    game.Start();
    EXPECT_TRUE(GetLogin().IsLoggedIn());
    EXPECT_TRUE(Delete());
}

TEST_F(AccountTest, ADeletionThatIsAnsweredTooLateOrGarbledIsFinishedByTheNextTry) {
    // The flag says whether the game is restarted between the failed try and the next one.
    for (const auto& [fault, isNextStart] :
         {std::pair{server::Fault::Late, false}, {server::Fault::Garbled, false}, {server::Fault::Late, true}}) {
        GetLogin().Login();
        game.Wait(1);
        // Breaks the answer to this one call only. The client can't tell whether the account is
        // gone, so it has to report failure and keep the deletion open.
        game.server.SetFault("/backend/api/vtl6/users/deleteAccount", fault);
        EXPECT_FALSE(Delete());
        game.server.SetFault("/backend/api/vtl6/users/deleteAccount", server::Fault::None);
        if (isNextStart) {
            game.Start();
            EXPECT_FALSE(GetLogin().IsLoggedIn()) << "or the city would be online again";
        }
        EXPECT_TRUE(GetDeleter().HasSomethingToDelete());
        EXPECT_TRUE(Delete());
        EXPECT_FALSE(GetLogin().IsLoggedIn() || GetDeleter().HasSomethingToDelete());
    }
}

TEST_F(AccountTest, WhoseAccountIsDeletedOnAnotherDeviceIsSignedOutAndGetsNoNewOne) {
    GetLogin().Login();
    game.Wait(1);
    auto& backend = game.GetGameServer().GetPellorServer();
    // Goes straight to the API and past AccountsDeleter, so this game isn't told that its account
    // is gone, as if another device had done it.
    backend.GetAPI().GetUsersAPI().DeleteAccount({}, {});
    game.Wait(1);
    backend.RefreshCachedMasterAccountData(); // the next call that needs the session
    game.Wait(1);
    // A deleted account has to end in a plain sign-out and not look like a connection problem.
    EXPECT_FALSE(GetLogin().IsLoggedIn() || GetLogin().HasConnectionFailure());
    game.Start();
    EXPECT_FALSE(GetLogin().IsLoggedIn());

    // A new account is made only when the player asks to sign in, not by the restart before.
    GetLogin().Login();
    game.Wait(1);
    EXPECT_TRUE(GetLogin().IsLoggedIn());
}

TEST_F(AccountTest, WhoWasLinkedWithoutAnAnswerIsSignedInToThatAccount) {
    game.addServices = {}; // such as a games service
    game.Start();
    game.SignIn("Ada");
    std::string code;
    GetLogin().GetLinkCode([&](const std::string& text, engine::DateTime) { code = text; }, {});
    game.Wait(1);

    game.device = "/tablet";
    game.Start();
    game.SignIn("Ben");
    // The answer to the link request is unreadable, so the client has to find out in another way
    // that this device now belongs to Ada.
    game.server.SetFault("/backend/api/vtl6/users/linkAccount", server::Fault::Garbled);
    GetLogin().LinkAccount(code, {}, {});
    game.Wait(2);
    EXPECT_EQ(GetLogin().GetDisplayName(), "Ada");
}

TEST_F(AccountTest, WhoseRegistrationWasNeverAnsweredIsSignedInByTheNextTry) {
    game.addServices = {}; // such as a games service
    game.Start();
    std::vector<std::string> errors;
    const auto registerRobin = [&](const std::string& password) {
        GetLogin().RegisterWithPassword("Robin", password, true, [&](const LocalizedString& text) {
            errors.push_back(Localization::Translate(text));
        });
        game.Wait(20);
    };
    game.server.SetFault("/backend", server::Fault::Late);
    // The server creates the account, but its answer comes too late, so the player sees the first
    // error.
    registerRobin("secret99");
    game.server.SetFault("/backend", server::Fault::None);
    // The name is taken by that unanswered registration, and a different password must not open
    // it. This is the second error.
    registerRobin("another1");
    EXPECT_EQ(errors.size(), 2u);
    EXPECT_EQ(errors.back(), Localization::Translate(Localization::Key("QVP_DUPLICATE_USER")));
    // With the first password the same call signs in to the existing account, so the count of
    // errors stays at 2.
    registerRobin("secret99");
    EXPECT_EQ(errors.size(), 2u);
    EXPECT_EQ(GetLogin().GetDisplayName(), "Robin");
}

TEST_F(AccountTest, AfterTheDeletionTheSaveNamesThePlayerNoMore) {
    // Forces a save first, so the answer reflects the present state and not an older save.
    const auto saysWhoseCityItIs = [this] {
        StorageController& storage = game.model->GetStorageController();
        storage.Save(SaveContext::ForceSave);
        return storage.GetCloudStorageRoot().Contains("UserId");
    };
    GetLogin().Login();
    game.Wait(1);
    auto& profiles = game.GetGameServer().GetPellorServer().GetGameProfileCache();
    // Copied as a string, because it is needed again after the account and its cached data are
    // gone.
    const std::string id = game.GetGameServer().GetPellorServer().GetCachedMasterAccountUserData()->userId;
    profiles.UpsertGameProfileData({.userId = id, .displayName = "Alex"}); // as the leaderboard does
    profiles.UpsertGameProfileData({.userId = "other", .displayName = "Robin"});
    EXPECT_TRUE(saysWhoseCityItIs());
    EXPECT_TRUE(Delete());
    EXPECT_FALSE(saysWhoseCityItIs());
    EXPECT_FALSE(profiles.TryGetProfileData(id));
    // Only the player's own profile is removed; those of others stay in the cache.
    EXPECT_TRUE(profiles.TryGetProfileData("other"));
}

TEST_F(AccountTest, AnExpiredSessionDeletesNothing) {
    GetLogin().Login();
    // Waits 31 days in seconds, long enough for the session to expire while the game is running.
    game.Wait(31 * 24 * 3600);
    EXPECT_FALSE(Delete());
    // The restart gets a working session again, and the deletion left open can then be completed.
    game.Start();
    EXPECT_TRUE(GetDeleter().HasSomethingToDelete());
    EXPECT_TRUE(Delete());
}

TEST_F(AccountTest, WhoTriesToSignInWhileOfflineIsStillSignedInAtTheNextStart) {
    GetLogin().Login();
    game.Wait(1);
    game.server.SetFault("/", server::Fault::Dead);
    game.Start(3600);
    // A failed attempt while offline must not throw away the earlier sign-in, which the start
    // after the fault picks up again.
    GetGiftedGold([this] { GetLogin().Login(); });
    EXPECT_EQ(lastMessage, "pellor_error");

    game.server.SetFault("/", server::Fault::None);
    game.Start(3600);
    EXPECT_TRUE(GetLogin().IsLoggedIn());
}

TEST_F(AccountTest, WhoeverClosesThePhonesSheetIsToldOfNoError) {
    auto& phone = dynamic_cast<tests::TestGamesSdk&>(*IGamesSdk::Find());
    // Without a player the sign-in stays open in signIns, and the test can answer it with a status
    // of its choice.
    phone.player.clear();
    // The canceled case has to come first: lastMessage isn't cleared between turns, so after the
    // error it could no longer be empty.
    for (const auto& [status, message] :
         {std::pair{SignInStatus::Canceled, ""}, {SignInStatus::InternalError, "pellor_error"}}) {
        GetGiftedGold([&] {
            GetLogin().Login();
            phone.signIns.back()(status);
        });
        EXPECT_EQ(lastMessage, message);
        EXPECT_FALSE(GetLogin().IsBusy());
    }
}

TEST_F(AccountTest, WhateverTheBackendAnswersASignInEndsWithAMessage) {
    const server::Answer answers[] = {{"null"}, {""}, {"{}"}, {"[1,"}, {"no", 400}, {"{}", 418}, {"null", 418}};
    for (const server::Answer& answer : answers) {
        // The answer is captured by value because the server belongs to the fixture and outlives
        // the local array.
        game.server.On("/backend", [answer](const auto&) { return answer; });
        // Each turn expects the same name, so without clearing it a turn that shows no message
        // would still pass.
        lastMessage.clear();
        GetGiftedGold([this] {
            GetLogin().Login();
            // A second sign-in during the first must not leave the manager busy, whatever the
            // server sends back.
            GetLogin().Login();
            game.Wait(20);
        });
        EXPECT_EQ(lastMessage, "pellor_error") << answer.body;
        EXPECT_FALSE(GetLogin().IsBusy() || GetLogin().IsLoggedIn());
    }
}

} // namespace

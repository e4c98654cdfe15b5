#include "Model/Services/Backend/BackendTest.h"

#include "Engine/Platform/Files.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/Client/PellorAdminAPI.h"
#include "Model/Services/Backend/PellorUtils.h"
#include "Support/TestAnalytics.h"

#include <gmock/gmock.h>

#include <filesystem>

namespace vtl {

namespace {

using Controller = PellorAuthenticationController;

// One reply and the error code that the client must make of it. Where no code is given, Unknown is
// expected.
struct BadAnswer {
    const char* name;
    int status; // 0: the connection breaks off
    std::string body;
    PellorAPIResponseCode code = PellorAPIResponseCode::Unknown;
};

const std::vector<BadAnswer>& GetBadAnswers() {
    // A status of 400 gives BadRequest whatever the body says, and a readable refusal gives the
    // code it carries, with field names in any case. A 200 with "null" or no body counts as
    // TimedOut, but an empty 204 does not. The 200,000 opening brackets check that deep nesting
    // ends in an error and does not exhaust the stack.
    static const std::vector<BadAnswer> answers{
        {"bad request", 400, "No.", PellorAPIResponseCode::BadRequest},
        {"refusal", 418, R"({"errorcode": 7, "ErrorMessage": "No."})", PellorAPIResponseCode::CloudStorageError},
        {"garbled refusal", 418, "<html>"},
        {"null", 200, "null", PellorAPIResponseCode::TimedOut},
        {"empty", 200, "", PellorAPIResponseCode::TimedOut},
        {"no content", 204, ""},
        {"garbage", 200, "{\"a\": \xff\x01"},
        {"other kinds", 200, R"({"ResponseCode": []})"},
        {"huge", 200, std::string(200'000, '[')},
        {"nothing", 0, ""},
    };
    return answers;
}

class PellorServerTest : public BackendTest {
protected:
    PellorServerTest() { Restart(); }

    // The new server is built before the old one is released. The loop counts the seconds the
    // start takes, and a start with nothing to ask is over at once and leaves 0.
    void Restart() {
        pellor = std::make_unique<PellorServer>(storage, settings, services);
        engine::Routine sync = pellor->SyncWithServer();
        runner->StartRoutine(sync);
        for (secondsToStart = 0; !sync.IsOver(); ++secondsToStart) {
            Pass(1);
        }
    }
    Controller& GetController() const { return pellor->GetAuthenticationController(); }
    // Creates the account but does not sign in by itself; the tests call Allow for that.
    auto Register() {
        return Ask<CreateAccountUsernamePasswordResponse>(GetController(), &Controller::RegisterUsernamePassword,
                                                          "Tester", Digest);
    }
    // Returns before the outcome is known. Both counters add up over a test, so a test that needs
    // a fresh count resets it.
    void Allow(bool isAllowed) {
        GetController().SetSocialAuthenticationAllowed(isAllowed, [this] { ++successes; }, [this] { ++failures; });
    }
    // Six frames are enough for the requests of a sign-in, and no time is added, so nothing
    // expires meanwhile.
    void RegisterAndSignIn() {
        Register();
        Allow(true);
        Pass(0, 6);
    }
    // Copies the answer into the function, so a temporary may be passed. It stays in force for
    // every request until tamper is set again or cleared.
    void AnswerWith(const BadAnswer& answer) {
        network.tamper = [answer](engine::WebExchange& exchange) {
            answer.status == 0 ? exchange.Fail(engine::WebRequestResult::ConnectionError, "Request timeout")
                               : exchange.Answer(answer.status, {}, answer.body);
        };
    }
    std::vector<std::filesystem::path> FindFilesWith(const std::string& secret) const {
        std::vector<std::filesystem::path> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(app.folder.GetPath())) {
            if (entry.is_regular_file() && engine::ReadFile(entry.path()).find(secret) != std::string::npos) {
                files.push_back(entry.path());
            }
        }
        return files;
    }

    std::unique_ptr<Routines::RoutineRunner> runner = Routines::RoutineRunner::CreateRuntime("Start");
    tests::TestAnalytics& analytics = tests::TestAnalytics::Install();
    // Declared before pellor, like the settings and services, so pellor is destroyed before the
    // things it is built from.
    StorageDictionary storage;
    Settings settings{StorageDictionary()};
    SocialServicesManager services;
    std::unique_ptr<PellorServer> pellor;
    int secondsToStart = 0, successes = 0, failures = 0;
};

TEST_F(PellorServerTest, WhoHasRegisteredIsSignedInAtEveryStartUntilTheySignOut) {
    RegisterAndSignIn();
    EXPECT_EQ(analytics.events["login_pellor"].size(), 1);
    EXPECT_EQ(Register().GetCode(), Code::AccountExists);
    // Nobody calls Allow after this restart: the stored account and the saved setting are enough
    // to sign in.
    Restart();
    ASSERT_TRUE(pellor->IsAuthenticated());
    EXPECT_EQ(pellor->GetCachedMasterAccountUserData()->displayName, "Tester");

    // Signing out forgets the cached account and the stored digest. After the restart nothing is
    // tried, hence a start of 0 seconds.
    Allow(false);
    EXPECT_FALSE(pellor->GetCachedMasterAccountUserData());
    EXPECT_THAT(FindFilesWith(Digest), testing::IsEmpty());
    Restart();
    EXPECT_FALSE(pellor->IsAuthenticated());
    EXPECT_EQ(secondsToStart, 0);
}

TEST_F(PellorServerTest, AWrongPasswordSwitchesSigningInOffButADeadServerDoesNot) {
    RegisterAndSignIn();
    server.SetFault("/backend", server::Fault::Late);
    Restart();
    // With a server that answers too late, the start gives up after about ten seconds and does not
    // hold the game up any longer.
    EXPECT_NEAR(secondsToStart, 10, 1);
    server.SetFault("/backend", server::Fault::Dead);
    Restart();
    EXPECT_TRUE(GetController().HasConnectionFailure());

    server.SetFault("/backend", server::Fault::None);
    // Replaces the stored password while the account itself exists, so the server is reached and
    // refuses. That clears the stored account and switches signing in off.
    PellorUtils::SaveAccountToStorage({"Tester", "WRONG"});
    Restart();
    EXPECT_FALSE(settings.IsSocialAuthenticationAllowed());
    EXPECT_EQ(PellorUtils::LoadAccountFromStorage().username, "");
}

TEST_F(PellorServerTest, TwoSignInsAtOnceShareOneQuestionAndItsAnswer) {
    Register();
    // Both calls are made before a frame runs, so the second finds the first under way. One
    // request goes out, and both callers hear of success.
    Allow(true);
    Allow(true);
    Pass(0, 6);
    EXPECT_EQ(successes, 2);
    EXPECT_EQ(server.TakeRequests("/backend/api/vtl6/auth/").size(), 1);
}

TEST_F(PellorServerTest, SigningInAgainMendsAnExpiredSessionAndAnAccountThatNeverCame) {
    // Signing in itself works, but the request for the account fails. The player then has a
    // session and still does not count as authenticated.
    server.SetFault("/backend/api/vtl6/users/getCurrent", server::Fault::Dead);
    RegisterAndSignIn();
    server.SetFault("/backend", server::Fault::None);
    // The first round mends the missing account at once. The second starts from that signed-in
    // state and lets 31 days end the session.
    for (const double secondsLater : {0, 31 * 24 * 3600}) {
        Pass(secondsLater);
        EXPECT_FALSE(pellor->IsAuthenticated());
        Allow(true);
        Pass(0, 6);
        EXPECT_TRUE(pellor->IsAuthenticated());
    }
}

TEST_F(PellorServerTest, OnlyAnAnswerWithASessionSignsInOrLinks) {
    // Each lacks one half of a valid answer: the first has the good code but no token, the second
    // a token and an account but a code that is not OK.
    const BadAnswer hollow[] = {
        {"no token", 200, R"({"ResponseCode": 1})"},
        {"not OK", 200, R"({"ResponseCode": 7, "SessionToken": "x", "MasterAccountData": {"UserId": "y"}})"}};
    RegisterAndSignIn();
    const auto account = pellor->GetCachedMasterAccountUserData();
    for (const BadAnswer& answer : hollow) {
        AnswerWith(answer);
        EXPECT_TRUE(Ask<UserLinkAccountResponse>(*pellor, &PellorServer::LinkAccount, "CODE").isError);
        // Tries another name on purpose. The stored name must still be Tester afterwards, so the
        // failed attempt has replaced neither the session nor the saved account.
        EXPECT_TRUE(Ask<UserAuthenticateResponse>(GetController(), &Controller::AuthenticateUserName, "Other", "OTHER")
                        .isError);
        EXPECT_TRUE(pellor->IsAuthenticated());
        EXPECT_EQ(pellor->GetCachedMasterAccountUserData(), account);
        EXPECT_EQ(PellorUtils::LoadAccountFromStorage().username, "Tester");
    }
    app.log.ForgiveErrors();
}

TEST_F(PellorServerTest, EveryBadAnswerEndsInOneErrorAndLeavesNothingBusy) {
    for (const BadAnswer& answer : GetBadAnswers()) {
        SCOPED_TRACE(answer.name);
        // Every round begins with the real server again. The account is stored anew because the
        // round before ended with signing in switched off; from the second round on, registering
        // just finds the account there.
        network.tamper = nullptr;
        PellorUtils::SaveAccountToStorage({"Tester", Digest});
        RegisterAndSignIn();
        ASSERT_TRUE(pellor->IsAuthenticated());
        AnswerWith(answer);

        PellorBackendInstance& api = pellor->GetAPI();
        const PellorAdminAPI admin(api.GetWebservice());
        // The calls run one after another in the order of the list, each waiting for its one
        // callback. Deleting the account does no harm to the later rounds, as the request never
        // reaches the server.
        const PellorErrorResponse errors[] = {
            Register().error,
            Ask<UserAuthenticateResponse>(GetController(), &Controller::AuthenticateUserName, "Tester", Digest).error,
            Ask<UserLinkAccountResponse>(*pellor, &PellorServer::LinkAccount, "CODE").error,
            Ask(api.GetUsersAPI(), &PellorUsersAPI::DeleteAccount).error,
            Ask(api.GetCloudSavingAPI(), &PellorCloudSavingAPI::GetCloudStorage).error,
            Ask(api.GetSimpleLeaderboardsAPI(), &PellorSimpleLeaderboardsAPI::GetLeaderboardTop, "", 5, StringList())
                .error,
            Ask(api.GetEventLeaderboardsAPI(), &PellorEventLeaderboardsAPI::PostScore, 1, 2, 3).error,
            Ask(api.GetMonthlyLeaderboardsAPI(), &PellorMonthlyLeaderboardsAPI::GetCurrentAndPreviousLeaderboards)
                .error,
            Ask(api.GetVisitingAPI(), &PellorVisitingAPI::GetVisitingData, "id", 0, StringList()).error,
            Ask(api.GetGameProfileAPI(), &PellorGameProfileAPI::GetProfileData, "id", StringList()).error,
            Ask(api.GetGameFriendsAPI(), &PellorGameFriendsAPI::GetFriendsList).error,
            Ask(api.GetClubsAPI(), &PellorClubsAPI::GetUserClubInvites).error,
            Ask(admin.users, &PellorUserAdminAPI::PostGetUserMetadataById, "id").error};
        for (const PellorErrorResponse& error : errors) {
            EXPECT_EQ(error.errorCode, answer.code);
            // The upper bound matters for long bodies: the 200,000 brackets must not be copied
            // whole into the message.
            EXPECT_THAT(error.errorMessage.size(), testing::AllOf(testing::Gt(0), testing::Lt(2500)));
        }
        // A flag left standing would block the next attempt, so both are checked after every kind
        // of bad answer.
        EXPECT_FALSE(pellor->IsBusyLinking());
        EXPECT_FALSE(api.GetAuthenticationAPI().IsAuthenticating());

        Allow(false);
        // Reset after signing out, so the count covers the one attempt that follows. It must fail
        // once and switch signing in off, even where the connection just breaks off.
        failures = 0;
        Allow(true);
        Pass(16, 3);
        EXPECT_EQ(failures, 1);
        EXPECT_FALSE(settings.IsSocialAuthenticationAllowed());
    }
    app.log.ForgiveErrors();
}

TEST_F(PellorServerTest, AnAnswerBeyondTheLimitIsNotTakenIn) {
    // One byte more than the limit.
    server.SetAnswer("/backend", std::string(PellorWebservice::MaxAnswerSize + 1, ' '));
    EXPECT_EQ(Register().error.errorMessage, "[RC-0 Result:DataProcessingError]");
}

TEST_F(PellorServerTest, NoTokenOrDigestReachesTheLogAReportOrAFileThatOthersCanRead) {
    RegisterAndSignIn();
    // Takes the token from a request the client really sent. The first seven characters of the
    // header, as long as "Bearer ", are cut off.
    const std::string token =
        server.TakeRequests("/backend/api/vtl6/users/getCurrent").at(0).headers.at("authorization").substr(7);
    // The body breaks off inside a text, so it can't be read, and it holds both the token and the
    // digest. An error about it must not quote them, whatever the status.
    for (const int status : {200, 400, 418, 500}) {
        AnswerWith({"cut off", status, fmt::format(R"({{"SessionToken": "{} {})", token, Digest)});
        Ask<UserAuthenticateResponse>(GetController(), &Controller::AuthenticateUserName, "Tester", Digest);
        Ask<UserLinkAccountResponse>(*pellor, &PellorServer::LinkAccount, "CODE");
    }
    // This refusal is well formed, and its message repeats the digest, so a message from the
    // server can't go into the log as it stands.
    AnswerWith({"echo", 418, fmt::format(R"({{"ErrorCode": 5, "ErrorMessage": "Not {}."}})", Digest)});
    Ask<UserAuthenticateResponse>(GetController(), &Controller::AuthenticateUserName, "Tester", Digest);
    // Gathers the texts and traces of the log and the values of the first sign-in event into one
    // text to search.
    std::string told;
    for (const auto& message : app.log.messages) {
        told += message.text + message.trace;
    }
    for (const auto& [name, value] : analytics.events["login_pellor"].at(0)) {
        told += std::get<std::string>(value);
    }
    // Proves that the failures were logged at all. Without it, an empty log would pass the next
    // check.
    EXPECT_THAT(told, testing::HasSubstr("Failed to link accounts"));
    EXPECT_THAT(told, testing::Not(testing::AnyOf(testing::HasSubstr(token), testing::HasSubstr(Digest))));
    EXPECT_THAT(FindFilesWith(token), testing::IsEmpty());

    using std::filesystem::perms;
    auto files = FindFilesWith(Digest);
    // The one file is where the account is stored for the next start. It and the server's database
    // may be read and written by their owner alone.
    EXPECT_EQ(files.size(), 1);
    files.emplace_back(server.GetDataFolder() + "/backend.sqlite");
    for (const auto& file : files) {
        EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write) << file;
    }
    app.log.ForgiveErrors();
}

TEST_F(PellorServerTest, AProfileKeepsWhatItKnowsOfVisitsForTwoWeeks) {
    // Called for its effect; the result is not needed.
    AntiCheatDateTime::GetUtcNow();
    Pass(0, 3); // the trusted clock hears the server before time leaps
    // Keeps hold of the profile from the first call. The second call brings a new name without
    // visiting data, and the name shows up in the same object.
    const auto known = pellor->GetGameProfileCache().UpsertGameProfileData(
        {"id", "Old", 3, {{"Visiting_DataVersion", "0"}, {"LikeAmount", "7"}}});
    pellor->GetGameProfileCache().UpsertGameProfileData({"id", "New", 4});
    EXPECT_EQ(known->GetDisplayName(), "New");
    // Writes the cache to the storage, from which the restarted server reads it.
    pellor->Serialize();
    Pass(13 * 24 * 3600);
    Restart();
    const auto loaded = pellor->GetGameProfileCache().TryGetProfileData("id");
    ASSERT_TRUE(loaded);
    // The likes survived the later update that did not mention them, as well as 13 days and a
    // restart.
    EXPECT_TRUE(loaded->HasVisitingData());
    EXPECT_EQ(loaded->GetVisitingLikeAmount(), 7);
    // Makes 14 days and a little over a minute in all. Being loaded on day 13 has not started the
    // two weeks anew, so the profile is gone.
    Pass(24 * 3600 + 60);
    Restart();
    EXPECT_FALSE(pellor->GetGameProfileCache().TryGetProfileData("id"));
}

} // namespace

} // namespace vtl

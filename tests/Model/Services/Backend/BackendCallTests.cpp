#include "Model/Services/Backend/BackendTest.h"

#include "Foundation/Utilities/Guid.h"
#include "Model/Services/Backend/Client/PellorAdminAPI.h"
#include "Model/Services/Backend/SaveBlob.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace vtl {

namespace {

// The short forms here return the whole Outcome where a test may expect a refusal. GetLinkCode
// returns the bare code, as its callers need nothing else.
class BackendCallTest : public BackendTest {
protected:
    // The cast to Short settles which form of PushCloudStorage is meant: the one with a state, two
    // texts and the two callbacks. A plain member pointer could not be deduced as Ask's Method if
    // the name has several forms.
    auto Push(const Player& player, const std::string& text) {
        using Short =
            void (PellorCloudSavingAPI::*)(PellorCloudGameState, const std::string&, const std::string&,
                                           const OnPellorAnswer<PellorBaseAPIResponse>&, const OnPellorError&) const;
        // The state holds a function that yields the text, not the text itself. It captures a
        // copy, so it stays valid even if it is called after Push has returned.
        return Ask(player->GetCloudSavingAPI(), Short(&PellorCloudSavingAPI::PushCloudStorage),
                   PellorCloudGameState{[text] { return text; }, "city", 12}, "state", "phone");
    }
    // T has to be named, because Ask would otherwise take the answer as a PellorBaseAPIResponse
    // and the test could not reach cloudSaveData.
    auto Pull(const Player& player) {
        return Ask<PellorGetCloudStorageResponse>(player->GetCloudSavingAPI(), &PellorCloudSavingAPI::GetCloudStorage);
    }
    // Reads through Outcome's arrow, so a refused call shows up as a failed expectation here and
    // not later, when the code is used.
    std::string GetLinkCode(const Player& player) {
        return Ask<GetAccountLinkCodeResponse>(player->GetUsersAPI(), &PellorUsersAPI::GetAccountLinkCode)
            ->linkCode.code;
    }
    // On success the player's own account id changes to that of the code's account, so an id read
    // before the call is out of date after it.
    auto Link(const Player& player, const std::string& code) {
        return Ask<UserLinkAccountResponse>(player->GetUsersAPI(), &PellorUsersAPI::LinkAccount, code);
    }

    // What a call asks of the server: method, path and fields.
    template <class API, class Method, class... A>
    std::string TakeQuestion(const API& api, Method method, const A&... arguments) {
        // Every expected text leaves this prefix out. A request to another path is not counted, so
        // it would turn up as "0 questions".
        constexpr std::string_view Root = "/backend/api/vtl6/";
        // Empties the server's record, which still holds the sign-ins and earlier questions.
        // Without this the count below would include them.
        server.TakeRequests("/");
        // Only the error callback sets this. A call that is answered well runs through all 30
        // frames, which changes nothing in the result, since the request is looked at and not the
        // answer.
        bool isOver = false;
        (api.*method)(arguments..., [](const auto&) {}, [&isOver](const auto&) { isOver = true; });
        // Sending needs frames as well, so the request can't be read straight after the call. Each
        // turn moves the clock by a second and runs one frame.
        for (int frame = 0; frame < 30 && !isOver; ++frame) {
            Pass(1);
        }
        // Taking the requests also removes them, so the next question starts from an empty record.
        const auto requests = server.TakeRequests(std::string(Root));
        // Returns a text that matches no expected question, so the failing comparison itself shows
        // how many requests came, such as "0 questions" for a call that was never sent.
        if (requests.size() != 1) {
            return fmt::format("{} questions", requests.size());
        }
        // Cuts the root off the path: "/backend/api/vtl6/clubs/v1/search" becomes
        // "clubs/v1/search", and with the method in front "POST clubs/v1/search".
        std::string text = requests[0].method + " " + requests[0].path.substr(Root.size());
        // Appends each field as a space, the name, "=" and the value. The expected texts have the
        // names in alphabetical order, whatever the order of the arguments: amount, maxLevel,
        // minLevel for a call that passes the minimum first.
        for (const auto& [name, value] : requests[0].fields) {
            text += fmt::format(" {}={}", name, value);
        }
        return text;
    }

    // The base class is constructed before these members, so the server is already running when
    // they sign in. SignIn registers a name that is not known yet, which gives each of the two an
    // account of their own.
    Player ada = SignIn("Ada");
    // The name holds a quote, a bracket and a semicolon, which have a meaning in SQL. Signing in
    // with it once more, as the test on link codes does, must lead back to the same account.
    Player bo = SignIn("Bo'); DROP TABLE x;--");
    // Initialized after ada, which it reads; the order of these members matters. It is a copy, so
    // tests can compare with it after accounts have been linked.
    const std::string adaId = ada->GetMasterAccountId();
};

// The save belongs to the account and not to the session: a second sign-in as Ada reads what the
// first one pushed, while Bo finds nothing.
TEST_F(BackendCallTest, ALargeCityComesBackFromItsOwnAccountOnly) {
    std::string city = "Zürich";
    // Appends ids until the text has at least 200,000 bytes. Text made of ids hardly repeats, so
    // packing can't shrink it to almost nothing, and the "ü" at the front checks that bytes beyond
    // ASCII survive.
    while (city.size() < 200'000) {
        city += CreateGuid();
    }
    EXPECT_EQ(Push(ada, city).GetCode(), Code::OK);
    const auto save = Pull(SignIn("Ada"))->cloudSaveData;
    // Compared with == inside EXPECT_TRUE, so a failure does not print two texts of 200,000 bytes.
    EXPECT_TRUE(TryDecompressSaveData(save.gamePayloadBase64) == city);
    EXPECT_EQ(save.lastPushedDeviceId, "phone");
    EXPECT_EQ(save.playerLevel, 12);
    EXPECT_EQ(Pull(bo).GetCode(), Code::CloudStorageNotFound);

    const auto metadata =
        Ask<PellorGetCloudStorageResponse>(ada->GetCloudSavingAPI(), &PellorCloudSavingAPI::GetCloudStorageMetadata);
    // The metadata call describes the save by its id but leaves the payload empty, so it can't
    // stand in for Pull.
    EXPECT_EQ(metadata->cloudSaveData.saveGuid, "city");
    EXPECT_EQ(metadata->cloudSaveData.gamePayloadBase64, "");
    // The save was pushed by version 6.3.1, SignIn's default. A client of 6.2.9 on the same
    // account is refused, so an older game can't overwrite a newer save.
    EXPECT_EQ(Push(SignIn("Ada", "6.2.9"), "older").GetCode(), Code::CloudStorageIncompatibleSystemVersion);
}

TEST_F(BackendCallTest, OlderVersionsOfTheCloudShareTheSaveAndRefuseWhatTheyLack) {
    // The last argument is the cloud version, 4 by default. Both players are Ada, so they share
    // one account and differ only in the version they speak.
    const Player second = SignIn("Ada", "6.3.1", 2), third = SignIn("Ada", "6.3.1", 3);
    EXPECT_EQ(Push(second, "city").GetCode(), Code::OK);
    // The push is the latest request, hence back(). Its path carries the version, v2, which shows
    // that the client chose its address by it.
    EXPECT_THAT(server.TakeRequests("/backend").back().path, testing::EndsWith("cloudsaving/v2/updateCloudSave"));
    EXPECT_EQ(UnpackBlob(Pull(third)->cloudSaveData.gamePayloadBase64), "city");
    // What a version lacks is an exception thrown from the call itself, not an error handed to the
    // callback. It therefore passes straight through Ask, and no Outcome comes of it.
    EXPECT_THROW(Push(third, "city"), engine::Error);
    // The callbacks may be empty here because the call throws instead of using them.
    EXPECT_THROW(third->GetCloudSavingAPI().GetCloudStorageMetadata({}, {}), engine::Error);
    // An unknown version is refused when the instance is made, before any call.
    EXPECT_THROW(Connect("6.3.1", {}, 5), engine::Error);
}

TEST_F(BackendCallTest, GameCenterRegistersOnlyWhenAskedToAndLeadsBackToTheSameAccount) {
    using GameCenter = PellorGameCenterAuthentication;
    const Player player = Connect();
    auto& api = player->GetAuthenticationAPI();
    // The same proof is sent each time, so registers is the one thing that differs between the
    // calls.
    const auto signIn = [&](bool registers) {
        return Ask<UserAuthenticateResponse>(api.GetAuthenticator<GameCenter>(), &GameCenter::Authenticate,
                                             GameCenter::Proof{"Cy", "G:7", "key", "signature", "salt", 1}, registers);
    };
    // Without leave to register, an unknown Game Center player is an error, and the client stays
    // signed out.
    EXPECT_EQ(signIn(false).GetCode(), Code::AccountNotFound);
    EXPECT_FALSE(player->IsAuthenticated());
    EXPECT_EQ(signIn(true)->masterAccountData.displayName, "Cy");
    const std::string account = player->GetMasterAccountId();
    // Logging out first makes sure that the account id read below comes from the new sign-in. That
    // one may not register, so it succeeds only by finding the account made before.
    api.Logout();
    signIn(false);
    EXPECT_EQ(player->GetMasterAccountId(), account);
    EXPECT_EQ(api.GetCurrentAuthenticationType(), PellorAuthenticationType::GameCenter);
}

TEST_F(BackendCallTest, ApplesRefreshTokenRenewsASessionThatHasExpired) {
    using First = PellorSIWAIdentityTokenAuthentication;
    using Again = PellorSIWARefreshTokenAuthentication;
    const Player player = Connect();
    auto& api = player->GetAuthenticationAPI();
    Ask<UserAuthenticateResponse>(api.GetAuthenticator<First>(), &First::Authenticate, "token", "code", "A.7", true);
    ASSERT_TRUE(player->IsAuthenticated());
    // A copy, because the test needs the refresh token and the account id after the session has
    // run out and a renewal has failed.
    const PellorAuthenticationData first = *api.GetCurrentAuthenticationData();
    const auto renew = [&](const std::string& token) {
        return Ask<UserAuthenticateResponse>(api.GetAuthenticator<Again>(), &Again::Authenticate, token, "A.7");
    };

    // 31 days, or 2,678,400 seconds, pass in a single frame, which is longer than a session lasts.
    Pass(31 * 24 * 3600);
    // A wrong token is tried first: it must neither revive the session nor spoil the right token,
    // which is used next.
    EXPECT_EQ(renew("guessed").GetCode(), Code::InvalidCredential);
    EXPECT_FALSE(player->IsAuthenticated());
    renew(first.refreshToken);
    EXPECT_TRUE(player->IsAuthenticated());
    EXPECT_EQ(player->GetMasterAccountId(), first.masterAccountId);
}

TEST_F(BackendCallTest, ALinkCodeLeadsToItsAccountOnceAndForTenMinutes) {
    const std::string old = GetLinkCode(ada);
    // A code lives for ten minutes, 600 seconds. 601 puts the clock just past that, and a new code
    // is fetched afterwards.
    Pass(601);
    EXPECT_EQ(Link(bo, old).GetCode(), Code::LinkCodeInvalidOrExpired);
    const std::string code = GetLinkCode(ada);
    // Neither this refused attempt nor the question about the code below uses it up; Bo's link
    // afterwards still succeeds with the same code.
    EXPECT_EQ(Link(ada, code).GetCode(), Code::LinkingSameAccountBlocked);
    EXPECT_EQ(Ask<GetAccountLinkMetadataResponse>(bo->GetUsersAPI(), &PellorUsersAPI::GetAccountLinkMetadata, code)
                  ->accountLinkMetadata.displayName,
              "Ada");

    EXPECT_EQ(Link(bo, code).GetCode(), Code::OK);
    // Linking moves Bo's client over to Ada's account at once, without a new sign-in.
    EXPECT_EQ(bo->GetMasterAccountId(), adaId);
    // The code is still young enough, so it is refused because Bo has used it.
    EXPECT_EQ(Link(SignIn("Cy"), code).GetCode(), Code::LinkCodeInvalidOrExpired);
    Push(bo, "shared");
    // Bo pushed and Ada pulls, each with a session of their own: both now work on one save.
    EXPECT_EQ(UnpackBlob(Pull(ada)->cloudSaveData.gamePayloadBase64), "shared");
    // A fresh sign-in by Bo's name also ends in Ada's account, so the link is kept by the server
    // and not just by Bo's client.
    EXPECT_EQ(SignIn("Bo'); DROP TABLE x;--")->GetMasterAccountId(), adaId);
}

TEST_F(BackendCallTest, ADeletedAccountTakesItsSaveAndSessionsAlong) {
    Push(ada, "city");
    EXPECT_EQ(Ask(ada->GetUsersAPI(), &PellorUsersAPI::DeleteAccount).GetCode(), Code::OK);
    // The session from before the deletion is refused, although its time has not run out.
    EXPECT_EQ(Pull(ada).GetCode(), Code::Unauthorized);
    // SignIn registers the name anew, since the old account is gone. The new account must start
    // without the save.
    EXPECT_EQ(Pull(SignIn("Ada")).GetCode(), Code::CloudStorageNotFound);
}

TEST_F(BackendCallTest, WithoutTheKeyOrALivingSessionNothingIsDone) {
    // The key differs from the default that Connect passes on elsewhere, so even registering,
    // which needs no session, is refused.
    const Player stranger = Connect("6.3.1", "another game's");
    EXPECT_EQ(Ask<CreateAccountUsernamePasswordResponse>(
                  stranger->GetUsersAPI(), &PellorUsersAPI::RegisterAccountWithUsernamePassword, "Cy", Digest)
                  .GetCode(),
              Code::Unauthorized);
    Pass(31 * 24 * 3600);
    // Clears the record of the sign-ins and of the stranger's attempt, so that the last
    // expectation speaks of the deletion alone.
    server.TakeRequests("/");
    // Once the session has expired, the client answers by itself. The error arrives through the
    // callback as usual, but no request leaves for the server.
    EXPECT_EQ(Ask(ada->GetUsersAPI(), &PellorUsersAPI::DeleteAccount).error.errorMessage,
              "Client has determined you are not authorized to perform this action.");
    EXPECT_TRUE(server.TakeRequests("/backend").empty());
}

TEST_F(BackendCallTest, APlayerStandsAmongRivalsWhoseCitiesCanBeVisitedAndLiked) {
    const auto& boards = ada->GetSimpleLeaderboardsAPI();
    const auto own = Ask<PostLeaderboardScoreResponse>(boards, &PellorSimpleLeaderboardsAPI::PostLeaderboardScore, "",
                                                       20, 9, 40, 3000)
                         ->updatedEntry;
    // The total packs three scores into one number: the primary from bit 42 up, the secondary from
    // bit 21 and the tertiary below it. Here that is 39,582,418,599,936 + 83,886,080 + 3,000 =
    // 39,582,502,489,016. Ordering by the total thus orders by the primary score first, as long as
    // the lower two stay below 2,097,152.
    EXPECT_EQ(own.totalScore, (9LL << 42) + (40LL << 21) + 3000);
    EXPECT_EQ(own.secondaryScore, 40);
    const auto around =
        Ask<GetLeaderboardEntriesAroundResponse>(boards, &PellorSimpleLeaderboardsAPI::GetLeaderboardAround40, "",
                                                 own.totalScore, StringList())
            ->entries;
    // An assertion and not an expectation, because the next lines index into the list.
    ASSERT_EQ(around.size(), 40);
    // Of the 40 entries, 20 stand before the player's own, which is therefore at index 20.
    EXPECT_EQ(around[20].userId, adaId);
    EXPECT_EQ(around[20].rank, own.rank);

    const auto top = Ask<GetLeaderboardEntriesResponse>(boards, &PellorSimpleLeaderboardsAPI::GetLeaderboardTop, "",
                                                        250, StringList{"Visiting_DataVersion"})
                         ->entries;
    ASSERT_EQ(top.size(), 250);
    // The profile is optional. An empty one takes its place if it is missing, so the expectation
    // fails instead of reading an optional without a value. The key asked for above is the one
    // that tells of visiting data.
    EXPECT_TRUE(top[0].gameProfile.value_or(PellorGameProfile()).HasVisitingData());
    // Gives the rival a city by putting the packed text where the server looks for it, under the
    // rival's id.
    server.SetFile(fmt::format("cities/{}.txt", top[0].userId), PackBlob("metropolis"));
    const auto visit = Ask<PellorGetVisitingDataResponse>(ada->GetVisitingAPI(), &PellorVisitingAPI::GetVisitingData,
                                                          top[0].userId, 0, StringList());
    EXPECT_EQ(UnpackBlob(visit->visitingData.visitingDataPayloadBase64), "metropolis");
    // Likes twice and expects the same amount both times, one more than at the visit: with 5 likes
    // before, 6 and 6 again, not 7.
    for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(
            Ask<PellorVisitingGameProfileResponse>(ada->GetVisitingAPI(), &PellorVisitingAPI::AddLike, top[0].userId)
                ->gameProfile.GetVisitingLikeAmount(),
            visit->gameProfile.GetVisitingLikeAmount() + 1);
    }
}

TEST_F(BackendCallTest, PlayersPublishTheirCityButNotTheirOwnLikes) {
    // Takes the custom fields alone, as they are all that differs between the two attempts.
    const auto publish = [this](const StringDictionaryBuilder& custom) {
        return Ask(ada->GetVisitingAPI(), &PellorVisitingAPI::PushVisitingData, 0, "city", 9, "islands", custom)
            .GetCode();
    };
    // Asks as Bo for Ada's city, and names Flag among the keys wanted, as the last expectation
    // reads it from the profile.
    const auto visit = [this] {
        return Ask<PellorGetVisitingDataResponse>(bo->GetVisitingAPI(), &PellorVisitingAPI::GetVisitingData, adaId, 0,
                                                  StringList{"Flag"});
    };
    // A player may not set their own like amount. The whole publication is refused, so the visit
    // after it finds no city at all.
    EXPECT_EQ(publish({{"LikeAmount", 999}}), Code::Visiting_SetVisitingDataError);
    EXPECT_EQ(visit().GetCode(), Code::Visiting_GetVisitingDataError);
    EXPECT_EQ(publish({{"Flag", true}}), Code::OK);
    EXPECT_EQ(UnpackBlob(visit()->visitingData.visitingDataPayloadBase64), "islands");
    EXPECT_TRUE(visit()->gameProfile.Read().GetBool("Flag"));
}

TEST_F(BackendCallTest, RivalsJoinAnEventAndGainUntilItsEnd) {
    // The event starts at the clock's present time and runs for 432,000 seconds, which are five
    // days.
    server.SetFile("server/calendar.txt",
                   fmt::format("63 {:.0f} 432000 4838400 0 \n", app.clock.utcNow.GetUnixSeconds()));
    std::vector<std::vector<EventLeaderboardsEntry>> days;
    // Asks once a day, seven times. The clock moves on in the loop's step, after the entries are
    // stored, so days[0] is the state right after the start.
    for (int day = 0; day < 7; ++day, Pass(24 * 3600)) {
        days.push_back(Ask<GetEventLeaderboardEntriesResponse>(ada->GetEventLeaderboardsAPI(),
                                                               &PellorEventLeaderboardsAPI::GetTopX, 250, 1063)
                           ->entries);
        // Stops the test on a short list, as the lines below read the first entry of each day.
        ASSERT_GT(days.back().size(), 5);
    }
    EXPECT_LT(days[0][0].eventScore, 20);
    // The size may stay the same from one day to the next, but the best score has to rise, up to
    // and including day 5.
    for (std::size_t day = 1; day <= 5; ++day) {
        EXPECT_GE(days[day].size(), days[day - 1].size());
        EXPECT_GT(days[day][0].eventScore, days[day - 1][0].eventScore);
    }
    EXPECT_THAT(days[5][0].eventScore, testing::AllOf(testing::Gt(3000), testing::Lt(8100)));
    // days[5] is asked for when at least 5 × 86,400 = 432,000 seconds have passed, so the event is
    // over by then. A day later every entry must still be the same, which comparing the JSON
    // checks field by field.
    EXPECT_EQ(ToJson(days[6]), ToJson(days[5]));
}

TEST_F(BackendCallTest, AMonthlyScoreCountsInItsMonth) {
    using API = PellorMonthlyLeaderboardsAPI;
    const auto& boards = ada->GetMonthlyLeaderboardsAPI();
    const auto posted = Ask<PostMonthlyLeaderboardScoreResponse>(boards, &API::PostScore, "", 5, 70);
    const auto months = Ask<GetMonthlyLeaderboardsDataResponse>(boards, &API::GetCurrentAndPreviousLeaderboards);
    EXPECT_EQ(months->activeLeaderboardSetting.leaderboardId, posted->leaderboardId);
    // The months join without a gap: the previous one is archived at the very moment the current
    // one starts.
    EXPECT_EQ(months->previousLeaderboardSetting.archiveDateTimeUTC, posted->leaderboardStartDateTimeUTC);
    // Uses at(0), which throws on an empty list and so fails the test cleanly.
    EXPECT_EQ(Ask<GetMonthlyLeaderboardEntriesResponse>(boards, &API::GetAround40, 0, posted->leaderboardId)
                  ->entries.at(0)
                  .totalScore,
              70);
    // The score was posted to the current month only, so asking for the player's rank in the
    // previous one is an error and not a score of zero.
    EXPECT_EQ(Ask<GetMonthlyLeaderboardEntryResponse>(boards, &API::GetUserScoreAndRank,
                                                      months->previousLeaderboardSetting.leaderboardId)
                  .GetCode(),
              Code::MonthlyLeaderboardsError);
}

// The stand-in server has no friends, clubs and administrators: what counts is that it is asked for the right thing.
TEST_F(BackendCallTest, FriendsAreAskedForByTheirIdsAndGiftsByTheirs) {
    using API = PellorGameFriendsAPI;
    const API& api = ada->GetGameFriendsAPI();
    // Takes its arguments by value, so a text literal arrives as a plain pointer and each line can
    // pass just the method and what it asks.
    const auto ask = [&](auto... question) { return TakeQuestion(api, question...); };
    // The "&" has to come through as part of the value and must not split the field in two.
    EXPECT_EQ(ask(&API::SendFriendRequestToInviteCode, "A&B"),
              "POST gamefriends/v1/sendFriendRequestToInviteCode inviteCode=A&B");
    // The other player's id has a different field name from call to call: toUserId, targetUserId
    // or friendUserId. A mix-up would still compile, so each is spelled out.
    EXPECT_EQ(ask(&API::SendFriendRequestToUserId, "bo"), "POST gamefriends/v1/sendFriendRequestToUserId toUserId=bo");
    EXPECT_EQ(ask(&API::AcceptFriendRequest, "bo"), "POST gamefriends/v1/acceptFriendRequest targetUserId=bo");
    EXPECT_EQ(ask(&API::DeclineFriendRequest, "bo"), "POST gamefriends/v1/declineFriendRequest friendUserId=bo");
    EXPECT_EQ(ask(&API::CancelFriendRequest, "bo"), "POST gamefriends/v1/cancelFriendRequest friendUserId=bo");
    EXPECT_EQ(ask(&API::DeleteFriend, "bo"), "POST gamefriends/v1/deleteFriend friendUserId=bo");
    EXPECT_EQ(ask(&API::GetFriendsList), "POST gamefriends/v1/getFriendsList");
    EXPECT_EQ(ask(&API::GetFriendInviteCode), "POST gamefriends/v1/getInviteCode");
    EXPECT_EQ(ask(&API::GetFriendSuggestions, 3), "POST gamefriends/v1/getFriendSuggestions amount=3");
    // The method takes the minimum before the maximum; 10 and 12 show that they are not swapped on
    // the way.
    EXPECT_EQ(ask(&API::GetFriendSuggestionsWithLevelRange, 3, 10, 12),
              "POST gamefriends/v1/getFriendSuggestionsWithLevelRange amount=3 maxLevel=12 minLevel=10");
    EXPECT_EQ(ask(&API::SendGiftToUserId, "bo", "cash", 3600),
              "POST gamefriends/v1/sendGiftToUserId expireDurationSeconds=3600 giftType=cash toUserId=bo");
    EXPECT_EQ(ask(&API::RedeemGift, "g"), "POST gamefriends/v1/redeemGift giftId=g");
    // The list travels as JSON text in one field, unlike the club calls below that number their
    // keys.
    EXPECT_EQ(ask(&API::RedeemGifts, StringList{"g", "h"}), R"(POST gamefriends/v1/redeemGifts giftIdsJSON=["g","h"])");
}

TEST_F(BackendCallTest, AClubIsNamedInThePathAndWhatIsToChangeInTheFields) {
    using API = PellorClubsAPI;
    const API& api = ada->GetClubsAPI();
    const auto ask = [&](auto... question) { return TakeQuestion(api, question...); };
    const StringDictionaryBuilder motto{{"Motto", "Ding"}};
    EXPECT_EQ(
        ask(&API::CreateClub, "Tram & Co", false, 4, motto),
        R"(POST clubs/v1/createClub clubName=Tram & Co customClubData={"Motto":"Ding"} isPublic=false minLevel=4)");
    // A blank name is refused by an exception before anything is sent, which is why the callbacks
    // can be empty.
    EXPECT_THROW(api.CreateClub(" ", false, 4, motto, {}, {}), engine::Error);
    // The club's id has a space in it, which must reach the server as part of the path. Removed
    // and updated keys go into separate fields, each as JSON.
    EXPECT_EQ(ask(&API::EditClub, "c d", true, 0, motto, StringList{"Old"}),
              R"(PATCH clubs/v1/c d/editClub isPublic=true minLevel=0 removedCustomClubDataKeys=["Old"] )"
              R"(updatedCustomClubData={"Motto":"Ding"})");
    // In the fields of these GET requests a bool is written "True" or "False", while the POST and
    // PATCH requests here write it in lower case.
    EXPECT_EQ(ask(&API::GetClub, "c", true), "GET clubs/v1/c/getClubInfo includeClubScoreInfo=True");
    EXPECT_EQ(ask(&API::GetUserClub, "b&o", false), "GET clubs/v1/getUserClub includeClubScoreInfo=False userId=b&o");
    // Fields that are not set are left out, and so is a blank search term. isFull=false is sent,
    // as false is a wish of its own and differs from not asking.
    EXPECT_EQ(ask(&API::SearchClubs, ClubSearch{.resultAmount = 5, .searchTerm = " ", .isFull = false}),
              "POST clubs/v1/search isFull=false resultAmount=5");
    EXPECT_EQ(ask(&API::JoinClub, "c"), "POST clubs/v1/c/members/joinClub");
    EXPECT_EQ(ask(&API::RemoveUserFromClub, "c", "bo"), "DELETE clubs/v1/c/members/bo/removeMember");
    EXPECT_EQ(ask(&API::TransferLeadership, "c", "bo"), "POST clubs/v1/c/transferLeadership targetId=bo");
    EXPECT_EQ(ask(&API::InviteUser, "c", "bo"), "POST clubs/v1/c/invites/inviteUser targetUserId=bo");
    EXPECT_EQ(ask(&API::RemoveInvite, "c", "bo"), "DELETE clubs/v1/c/invites/bo/removeInvite");
    EXPECT_EQ(ask(&API::GetUserClubInvites), "GET clubs/v1/getInvitesForUser");
    EXPECT_EQ(ask(&API::GetClubInvites, "c"), "GET clubs/v1/c/invites/getInvitesForClub");
    // This list has a single key and goes as plain text, without JSON or an index.
    EXPECT_EQ(ask(&API::GetGlobalClubsLeaderboard, 2, 10, StringList{"a &b"}),
              "GET clubs/v1/getGlobalClubLeaderboard extraClubDataKeys=a &b page=2 pageSize=10");
    // Each key becomes a field of its own with its index in the name.
    EXPECT_EQ(
        ask(&API::GetClubScoreInfoWithBoxes, StringList{"A", "B"}),
        "POST clubs/v1/getClubScoreInfoWithBoxes extraMemberProfileDataKeys[0]=A extraMemberProfileDataKeys[1]=B");

    using Conquest = PellorClubConquestEventAPI;
    const Conquest& conquest = ada->GetClubConquestEventAPI();
    // The version is the last argument here but the first in GetScoreForClub below. Distinct
    // values for event, score and version show that each lands in its own field.
    EXPECT_EQ(TakeQuestion(conquest, &Conquest::UpdateScoreForUser, 7, 120, "6.3.1"),
              "POST clubs/cce/v1/updateScoreForUser GameVersion=6.3.1 LiveOpsEventId=7 NewTotalScore=120");
    EXPECT_EQ(TakeQuestion(conquest, &Conquest::GetScoreForClub, "6.3.1", 7, StringList{"A"}),
              "POST clubs/cce/v1/getScoreForClub GameVersion=6.3.1 LiveOpsEventId=7 "
              "OptionalMemberProfilesExtraKeys[0]=A");
}

TEST_F(BackendCallTest, AdministratorsAskForAccountsByIdUsernameOrDisplayName) {
    using API = PellorUserAdminAPI;
    // Uses the webservice of Ada's client, so these questions go out through the same connection
    // as her other calls.
    const PellorAdminAPI admin(ada->GetWebservice());
    const auto ask = [&](auto... question) { return TakeQuestion(admin.users, question...); };
    EXPECT_EQ(ask(&API::PostSetUserAdmin, "bo", "Bo"), "POST admin/users/setUserAdmin displayName=Bo userId=bo");
    EXPECT_EQ(ask(&API::PostRevokeUserAdmin, "bo", "Bo"), "POST admin/users/revokeUserAdmin displayName=Bo userId=bo");
    EXPECT_EQ(ask(&API::PostGetUserMetadataById, "bo"), "POST admin/users/getUserMetadataById userId=bo");
    EXPECT_EQ(ask(&API::PostGetUserMetadataByUsername, "b"), "POST admin/users/getUserMetadataByUsername username=b");
    EXPECT_EQ(ask(&API::PostGetUserMetadataByDisplayName, "Bo"),
              "POST admin/users/getUserMetadataByDisplayName displayName=Bo");
    EXPECT_EQ(ask(&API::PostGetAllMasterAccountMetadatasById, "bo"),
              "POST admin/users/getAllMasterAccountMetadatasById userId=bo");
    EXPECT_EQ(ask(&API::PostGetAllMasterAccountMetadatasByUsername, "b"),
              "POST admin/users/getAllMasterAccountMetadatasByUsername username=b");
    EXPECT_EQ(ask(&API::PostGetAllMasterAccountMetadatasByDisplayName, "Bo"),
              "POST admin/users/getAllMasterAccountMetadatasByDisplayName displayName=Bo");
}

} // namespace

} // namespace vtl

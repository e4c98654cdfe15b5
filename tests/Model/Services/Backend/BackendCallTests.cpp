#include "Model/Services/Backend/BackendTest.h"

#include "Foundation/Utilities/Guid.h"
#include "Model/Services/Backend/Client/PellorAdminAPI.h"
#include "Model/Services/Backend/Client/PellorUserAdminUtils.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "server/Backend/Database.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace vtl {

namespace {

using testing::HasSubstr;

class BackendCallTest : public BackendTest {
protected:
    auto Push(const Player& player, const std::string& text) {
        using Short =
            void (PellorCloudSavingAPI::*)(PellorCloudGameState, const std::string&, const std::string&,
                                           const OnPellorAnswer<PellorBaseAPIResponse>&, const OnPellorError&) const;
        return Ask(player->GetCloudSavingAPI(), Short(&PellorCloudSavingAPI::PushCloudStorage),
                   PellorCloudGameState{[text] { return text; }, "city", 12}, "state", "phone");
    }
    auto Pull(const Player& player) {
        return Ask<PellorGetCloudStorageResponse>(player->GetCloudSavingAPI(), &PellorCloudSavingAPI::GetCloudStorage);
    }
    std::string GetLinkCode(const Player& player) {
        return Ask<GetAccountLinkCodeResponse>(player->GetUsersAPI(), &PellorUsersAPI::GetAccountLinkCode)
            ->linkCode.code;
    }
    auto Link(const Player& player, const std::string& code) {
        return Ask<UserLinkAccountResponse>(player->GetUsersAPI(), &PellorUsersAPI::LinkAccount, code);
    }

    Player ada = SignIn("Ada");
    Player bo = SignIn("Bo'); DROP TABLE x;--");
    const std::string adaId = ada->GetMasterAccountId();
    const std::string boId = bo->GetMasterAccountId();
};

TEST_F(BackendCallTest, ALargeCityComesBackFromItsOwnAccountOnly) {
    std::string city = "Zürich";
    while (city.size() < 200'000) {
        city += CreateGuid();
    }
    EXPECT_EQ(Push(ada, city).GetCode(), Code::OK);
    const auto save = Pull(SignIn("Ada"))->cloudSaveData;
    EXPECT_TRUE(TryDecompressSaveData(save.gamePayloadBase64) == city);
    EXPECT_EQ(save.lastPushedDeviceId, "phone");
    EXPECT_EQ(save.playerLevel, 12);
    EXPECT_EQ(Pull(bo).GetCode(), Code::CloudStorageNotFound);

    const auto metadata =
        Ask<PellorGetCloudStorageResponse>(ada->GetCloudSavingAPI(), &PellorCloudSavingAPI::GetCloudStorageMetadata);
    EXPECT_EQ(metadata->cloudSaveData.saveGuid, "city");
    EXPECT_EQ(metadata->cloudSaveData.gamePayloadBase64, "");
    EXPECT_EQ(Push(SignIn("Ada", "6.2.9"), "older").GetCode(), Code::CloudStorageIncompatibleSystemVersion);
}

TEST_F(BackendCallTest, OlderVersionsOfTheCloudShareTheSaveAndRefuseWhatTheyLack) {
    const Player second = SignIn("Ada", "6.3.1", 2), third = SignIn("Ada", "6.3.1", 3);
    EXPECT_EQ(Push(second, "city").GetCode(), Code::OK);
    EXPECT_THAT(server.TakeRequests("/backend").back().path, testing::EndsWith("cloudsaving/v2/updateCloudSave"));
    EXPECT_EQ(UnpackBlob(Pull(third)->cloudSaveData.gamePayloadBase64), "city");
    EXPECT_THROW(Push(third, "city"), engine::Error);
    EXPECT_THROW(third->GetCloudSavingAPI().GetCloudStorageMetadata({}, {}), engine::Error);
    EXPECT_THROW(Connect("6.3.1", {}, 5), engine::Error);
}

TEST_F(BackendCallTest, GameCenterRegistersOnlyWhenAskedToAndLeadsBackToTheSameAccount) {
    using GameCenter = PellorGameCenterAuthentication;
    const Player player = Connect();
    auto& api = player->GetAuthenticationAPI();
    const auto signIn = [&](bool registers) {
        return Ask<UserAuthenticateResponse>(api.GetAuthenticator<GameCenter>(), &GameCenter::Authenticate,
                                             GameCenter::Proof{"Cy", "G:7", "key", "signature", "salt", 1}, registers);
    };
    EXPECT_EQ(signIn(false).GetCode(), Code::AccountNotFound);
    EXPECT_FALSE(player->IsAuthenticated());
    EXPECT_EQ(signIn(true)->masterAccountData.displayName, "Cy");
    const std::string account = player->GetMasterAccountId();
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
    const PellorAuthenticationData first = *api.GetCurrentAuthenticationData();
    const auto renew = [&](const std::string& token) {
        return Ask<UserAuthenticateResponse>(api.GetAuthenticator<Again>(), &Again::Authenticate, token, "A.7");
    };

    Pass(31 * 24 * 3600);
    EXPECT_EQ(renew("guessed").GetCode(), Code::InvalidCredential);
    EXPECT_FALSE(player->IsAuthenticated());
    renew(first.refreshToken);
    EXPECT_TRUE(player->IsAuthenticated());
    EXPECT_EQ(player->GetMasterAccountId(), first.masterAccountId);
}

TEST_F(BackendCallTest, ALinkCodeLeadsToItsAccountOnceAndForTenMinutes) {
    const std::string old = GetLinkCode(ada);
    Pass(601);
    EXPECT_EQ(Link(bo, old).GetCode(), Code::LinkCodeInvalidOrExpired);
    const std::string code = GetLinkCode(ada);
    EXPECT_EQ(Link(ada, code).GetCode(), Code::LinkingSameAccountBlocked);
    EXPECT_EQ(Ask<GetAccountLinkMetadataResponse>(bo->GetUsersAPI(), &PellorUsersAPI::GetAccountLinkMetadata, code)
                  ->accountLinkMetadata.displayName,
              "Ada");

    EXPECT_EQ(Link(bo, code).GetCode(), Code::OK);
    EXPECT_EQ(bo->GetMasterAccountId(), adaId);
    EXPECT_EQ(Link(SignIn("Cy"), code).GetCode(), Code::LinkCodeInvalidOrExpired);
    Push(bo, "shared");
    EXPECT_EQ(UnpackBlob(Pull(ada)->cloudSaveData.gamePayloadBase64), "shared");
    EXPECT_EQ(SignIn("Bo'); DROP TABLE x;--")->GetMasterAccountId(), adaId);
}

TEST_F(BackendCallTest, ADeletedAccountTakesItsSaveAndSessionsAlong) {
    Push(ada, "city");
    EXPECT_EQ(Ask(ada->GetUsersAPI(), &PellorUsersAPI::DeleteAccount).GetCode(), Code::OK);
    EXPECT_EQ(Pull(ada).GetCode(), Code::Unauthorized);
    EXPECT_EQ(Pull(SignIn("Ada")).GetCode(), Code::CloudStorageNotFound);
}

TEST_F(BackendCallTest, WithoutTheKeyOrALivingSessionNothingIsDone) {
    const Player stranger = Connect("6.3.1", "another game's");
    EXPECT_EQ(Ask<CreateAccountUsernamePasswordResponse>(
                  stranger->GetUsersAPI(), &PellorUsersAPI::RegisterAccountWithUsernamePassword, "Cy", Digest)
                  .GetCode(),
              Code::Unauthorized);
    Pass(31 * 24 * 3600);
    server.TakeRequests("/");
    EXPECT_EQ(Ask(ada->GetUsersAPI(), &PellorUsersAPI::DeleteAccount).error.errorMessage,
              "Client has determined you are not authorized to perform this action.");
    EXPECT_TRUE(server.TakeRequests("/backend").empty());
}

TEST_F(BackendCallTest, APlayerStandsAmongRivalsWhoseCitiesCanBeVisitedAndLiked) {
    const auto& boards = ada->GetSimpleLeaderboardsAPI();
    const auto own = Ask<PostLeaderboardScoreResponse>(boards, &PellorSimpleLeaderboardsAPI::PostLeaderboardScore, "",
                                                       20, 9, 40, 3000)
                         ->updatedEntry;
    EXPECT_EQ(own.totalScore, (9LL << 42) + (40LL << 21) + 3000);
    EXPECT_EQ(own.secondaryScore, 40);
    const auto around =
        Ask<GetLeaderboardEntriesAroundResponse>(boards, &PellorSimpleLeaderboardsAPI::GetLeaderboardAround40, "",
                                                 own.totalScore, StringList())
            ->entries;
    ASSERT_EQ(around.size(), 40);
    EXPECT_EQ(around[20].userId, adaId);
    EXPECT_EQ(around[20].rank, own.rank);

    const auto top = Ask<GetLeaderboardEntriesResponse>(boards, &PellorSimpleLeaderboardsAPI::GetLeaderboardTop, "",
                                                        250, StringList{"Visiting_DataVersion"})
                         ->entries;
    ASSERT_EQ(top.size(), 250);
    EXPECT_TRUE(top[0].gameProfile.value_or(PellorGameProfile()).HasVisitingData());
    server.SetFile(fmt::format("cities/{}.txt", top[0].userId), PackBlob("metropolis"));
    const auto visit = Ask<PellorGetVisitingDataResponse>(ada->GetVisitingAPI(), &PellorVisitingAPI::GetVisitingData,
                                                          top[0].userId, 0, StringList());
    EXPECT_EQ(UnpackBlob(visit->visitingData.visitingDataPayloadBase64), "metropolis");
    for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(
            Ask<PellorVisitingGameProfileResponse>(ada->GetVisitingAPI(), &PellorVisitingAPI::AddLike, top[0].userId)
                ->gameProfile.GetVisitingLikeAmount(),
            visit->gameProfile.GetVisitingLikeAmount() + 1);
    }
}

TEST_F(BackendCallTest, PlayersPublishTheirCityButNotTheirOwnLikes) {
    const auto publish = [this](const StringDictionaryBuilder& custom) {
        return Ask(ada->GetVisitingAPI(), &PellorVisitingAPI::PushVisitingData, 0, "city", 9, "islands", custom)
            .GetCode();
    };
    const auto visit = [this] {
        return Ask<PellorGetVisitingDataResponse>(bo->GetVisitingAPI(), &PellorVisitingAPI::GetVisitingData, adaId, 0,
                                                  StringList{"Flag"});
    };
    EXPECT_EQ(publish({{"LikeAmount", 999}}), Code::Visiting_SetVisitingDataError);
    EXPECT_EQ(visit().GetCode(), Code::Visiting_GetVisitingDataError);
    EXPECT_EQ(publish({{"Flag", true}}), Code::OK);
    EXPECT_EQ(UnpackBlob(visit()->visitingData.visitingDataPayloadBase64), "islands");
    EXPECT_TRUE(visit()->gameProfile.Read().GetBool("Flag"));
}

TEST_F(BackendCallTest, RivalsJoinAnEventAndGainUntilItsEnd) {
    server.SetFile("server/calendar.txt",
                   fmt::format("63 {:.0f} 432000 4838400 0 \n", app.clock.utcNow.GetUnixSeconds()));
    std::vector<std::vector<EventLeaderboardsEntry>> days;
    for (int day = 0; day < 7; ++day, Pass(24 * 3600)) {
        days.push_back(Ask<GetEventLeaderboardEntriesResponse>(ada->GetEventLeaderboardsAPI(),
                                                               &PellorEventLeaderboardsAPI::GetTopX, 250, 1063)
                           ->entries);
        ASSERT_GT(days.back().size(), 5);
    }
    EXPECT_LT(days[0][0].eventScore, 20);
    for (std::size_t day = 1; day <= 5; ++day) {
        EXPECT_GE(days[day].size(), days[day - 1].size());
        EXPECT_GT(days[day][0].eventScore, days[day - 1][0].eventScore);
    }
    EXPECT_THAT(days[5][0].eventScore, testing::AllOf(testing::Gt(3000), testing::Lt(8100)));
    EXPECT_EQ(ToJson(days[6]), ToJson(days[5]));
}

TEST_F(BackendCallTest, AMonthlyScoreCountsInItsMonth) {
    using API = PellorMonthlyLeaderboardsAPI;
    const auto& boards = ada->GetMonthlyLeaderboardsAPI();
    const auto posted = Ask<PostMonthlyLeaderboardScoreResponse>(boards, &API::PostScore, "", 5, 70);
    const auto months = Ask<GetMonthlyLeaderboardsDataResponse>(boards, &API::GetCurrentAndPreviousLeaderboards);
    EXPECT_EQ(months->activeLeaderboardSetting.leaderboardId, posted->leaderboardId);
    EXPECT_EQ(months->previousLeaderboardSetting.archiveDateTimeUTC, posted->leaderboardStartDateTimeUTC);
    EXPECT_EQ(Ask<GetMonthlyLeaderboardEntriesResponse>(boards, &API::GetAround40, 0, posted->leaderboardId)
                  ->entries.at(0)
                  .totalScore,
              70);
    EXPECT_EQ(Ask<GetMonthlyLeaderboardEntryResponse>(boards, &API::GetUserScoreAndRank,
                                                      months->previousLeaderboardSetting.leaderboardId)
                  .GetCode(),
              Code::MonthlyLeaderboardsError);
}

TEST_F(BackendCallTest, FriendsFindEachOtherAndAGiftIsItsReceiversOnce) {
    using API = PellorGameFriendsAPI;
    const API& adas = ada->GetGameFriendsAPI();
    const API& bos = bo->GetGameFriendsAPI();
    const auto send = [&] {
        return Ask<SendGiftToUserIdRequestResponse>(adas, &API::SendGiftToUserId, boId, "cash", 3600);
    };
    const auto code = Ask<GetGameFriendsInviteCodeResponse>(adas, &API::GetFriendInviteCode)->inviteCode;
    EXPECT_EQ(
        Ask<SendGameFriendRequestResponse>(bos, &API::SendFriendRequestToInviteCode, code)->gameFriend.friendStatus,
        EGameFriendStatus::OutgoingPending);
    EXPECT_EQ(send().GetCode(), Code::GameFriendsNoSuchFriendship);
    EXPECT_EQ(Ask<AcceptGameFriendRequestResponse>(bos, &API::AcceptFriendRequest, adaId).GetCode(),
              Code::GameFriendsNoSuchRequest);
    Ask<AcceptGameFriendRequestResponse>(adas, &API::AcceptFriendRequest, boId);

    const std::string gift = send()->gameFriend.gifts.at(0).giftId;
    EXPECT_EQ(Ask<RedeemGiftRequestResponse>(adas, &API::RedeemGift, gift).GetCode(), Code::GameFriendGiftNotForUserId);
    EXPECT_TRUE(Ask<RedeemGiftsRequestResponse>(bos, &API::RedeemGifts, StringList{gift})
                    ->gameFriends.at(0)
                    .gifts.at(0)
                    .redeemed);
    EXPECT_EQ(Ask<RedeemGiftRequestResponse>(bos, &API::RedeemGift, gift).GetCode(), Code::GameFriendGiftRedeemed);
    EXPECT_EQ(Ask<GetGameFriendsSuggestionResponse>(adas, &API::GetFriendSuggestionsWithLevelRange, 3, 10, 12)
                  ->suggestedFriends.size(),
              3);
    EXPECT_EQ(Ask<DeleteGameFriendResponse>(bos, &API::DeleteFriend, adaId)->deletedFriendUserId, adaId);
    EXPECT_TRUE(Ask<GetGameFriendsListResponse>(adas, &API::GetFriendsList)->friends.empty());
}

TEST_F(BackendCallTest, ARequestIsDeclinedByWhoWasAskedAndCancelledByWhoAsked) {
    using API = PellorGameFriendsAPI;
    const API& adas = ada->GetGameFriendsAPI();
    const API& bos = bo->GetGameFriendsAPI();
    const auto decline = [&](const API& api, const std::string& id) {
        return Ask<DeclineGameFriendRequestResponse>(api, &API::DeclineFriendRequest, id);
    };
    const auto cancel = [&](const API& api, const std::string& id) {
        return Ask<CancelGameFriendRequestResponse>(api, &API::CancelFriendRequest, id);
    };
    Ask<SendGameFriendRequestResponse>(adas, &API::SendFriendRequestToUserId, boId);
    EXPECT_EQ(decline(adas, boId).GetCode(), Code::GameFriendsNoSuchRequest);
    EXPECT_EQ(cancel(bos, adaId).GetCode(), Code::GameFriendsNoSuchRequest);
    EXPECT_EQ(decline(bos, adaId)->friendUserId, adaId);
    EXPECT_TRUE(Ask<GetGameFriendsListResponse>(adas, &API::GetFriendsList)->friends.empty());

    Ask<SendGameFriendRequestResponse>(adas, &API::SendFriendRequestToUserId, boId);
    EXPECT_EQ(cancel(adas, boId)->friendUserId, boId);
    EXPECT_EQ(Ask<AcceptGameFriendRequestResponse>(bos, &API::AcceptFriendRequest, adaId).GetCode(),
              Code::GameFriendsNoSuchRequest);
}

TEST_F(BackendCallTest, OnlyItsLeaderRunsAClub) {
    using API = PellorClubsAPI;
    const API& adas = ada->GetClubsAPI();
    const API& bos = bo->GetClubsAPI();
    const std::string club = Ask<CreateClubResponse>(adas, &API::CreateClub, "Tram & Co", false, 0,
                                                     StringDictionaryBuilder{{"Motto", "Ding"}})
                                 ->createdClub.id;
    const auto edit = [&](const API& api) {
        return Ask<EditClubResponse>(api, &API::EditClub, club, true, 0, StringDictionaryBuilder(), std::nullopt);
    };
    EXPECT_EQ(Ask<JoinClubResponse>(bos, &API::JoinClub, club).GetCode(), Code::Clubs_JoinClub_Error);
    EXPECT_EQ(Ask(bos, &API::InviteUser, club, boId).GetCode(), Code::Clubs_InviteUser_Error);
    Ask(adas, &API::InviteUser, club, boId);
    EXPECT_EQ(Ask<GetUserClubInvitesResponse>(bos, &API::GetUserClubInvites)->invites.at(0).name, "Tram & Co");
    EXPECT_EQ(Ask<JoinClubResponse>(bos, &API::JoinClub, club)->joinedClub.memberships.size(), 2);
    EXPECT_EQ(edit(bos).GetCode(), Code::Clubs_EditClub_Error);
    EXPECT_EQ(Ask(bos, &API::RemoveUserFromClub, club, adaId).GetCode(), Code::Clubs_RemoveMember_Error);

    Ask(bo->GetClubConquestEventAPI(), &PellorClubConquestEventAPI::UpdateScoreForUser, 7, 120, "6.3.1");
    EXPECT_EQ(Ask<GetClubCCELeaderboardResponse>(ada->GetClubConquestEventAPI(),
                                                 &PellorClubConquestEventAPI::GetScoreForClub, "6.3.1", 7,
                                                 StringList{"A"})
                  ->leaderboard.totalScore,
              120);
    EXPECT_EQ(Ask<GetClubScoreInfoWithBoxesResponse>(adas, &API::GetClubScoreInfoWithBoxes, StringList())
                  ->clubScoreInfoWithBoxes.totalClubScore,
              120);
    EXPECT_EQ(Ask<GetClubsLeaderboardResponse>(adas, &API::GetGlobalClubsLeaderboard, 0, 10, StringList{"a &b"})
                  ->leaderboard.at(0)
                  .score,
              120);
    EXPECT_TRUE(Ask<GetClubResponse>(adas, &API::GetClub, club, true)->club.IncludesScoreInfo());
    EXPECT_EQ(
        Ask<SearchClubResponse>(bos, &API::SearchClubs, ClubSearch{5, "tram"})->clubSearchResults.at(0).numMembers, 2);

    Ask(adas, &API::TransferLeadership, club, boId);
    EXPECT_EQ(edit(bos)->editedClub.customClubData.Get("Motto"), "Ding");
    Ask(bos, &API::RemoveUserFromClub, club, adaId);
    EXPECT_FALSE(Ask<GetUserClubResponse>(adas, &API::GetUserClub, adaId, false)->userClub);
    EXPECT_EQ(Ask<JoinClubResponse>(adas, &API::JoinClub, club).GetCode(), Code::Clubs_JoinClub_MemberKickedError);
}

TEST_F(BackendCallTest, OnlyAdministratorsSeeHowAccountsAreLinked) {
    const Player quoted = SignIn("Cy \"x\"");
    const std::string quotedId = quoted->GetMasterAccountId();
    Link(quoted, GetLinkCode(ada));
    const PellorAdminAPI admin(bo->GetWebservice());
    EXPECT_EQ(Ask(admin.users, &PellorUserAdminAPI::PostSetUserAdmin, adaId, "Ada").GetCode(), Code::Unauthorized);

    server::Database(server.GetDataFolder() + "/backend.sqlite")
        .Run("UPDATE accounts SET is_admin = 1 WHERE id = ?", boId);
    const auto found = Ask<GetMasterAccountsMetadataResponse>(
        admin.users, &PellorUserAdminAPI::PostGetAllMasterAccountMetadatasById, adaId);
    const std::string diagram =
        PellorUserAdminUtils::GetGraphVizText(found->requestedMasterAccountMetadata, found->relatedMasterAccounts);
    EXPECT_THAT(diagram, HasSubstr(R"(label="Cy \"x\"\n)" + quotedId + "\",fillcolor=cyan"));
    EXPECT_THAT(diagram, HasSubstr("\"auth-GPGS-" + adaId + "\" -> \"" + adaId));
    EXPECT_THAT(diagram, HasSubstr("vtl6\",fontcolor=blue,dir=both,arrowtail=\"inv\"]"));
}

} // namespace

} // namespace vtl

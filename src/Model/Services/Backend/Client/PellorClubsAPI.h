/*
 * Declares the calls by which the game creates, finds, joins and runs clubs, and those for the
 * scores of a club event. Both classes add no fields of their own and take their constructors from
 * PellorAPI. Each method is const and returns nothing: the outcome comes through onSuccess, with a
 * typed record, or through onError. A caller that needs one result for the next call must
 * therefore chain them inside the callbacks.
 */
#pragma once

#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/ClubRecords.h"

#include <optional>

namespace vtl {

// An unset optional is a different thing from false or 0: isFull left unset expresses no wish,
// while isFull = false asks for clubs with room. resultAmount starts at 0, so set it before
// searching.
struct ClubSearch {
    std::int32_t resultAmount = 0;
    std::string searchTerm;
    std::optional<bool> isPublic;
    std::optional<std::int32_t> minLevel;
    std::optional<bool> isFull;
    std::optional<StringList> customClubDataKeys;
};

class PellorClubsAPI : public PellorAPI {
public:
    using PellorAPI::PellorAPI;

    // A blank name is an error of the caller.
    void CreateClub(const std::string& name, bool isPublic, std::int32_t minLevel,
                    const StringDictionaryBuilder& customData, const OnPellorAnswer<CreateClubResponse>& onSuccess,
                    const OnPellorError& onError) const;
    // isPublic and minLevel are not optional, so an edit that changes only custom data must still
    // pass the club's present values. Keys to drop go in removedKeys, apart from the new values in
    // updatedData.
    void EditClub(const std::string& clubId, bool isPublic, std::int32_t minLevel,
                  const StringDictionaryBuilder& updatedData, const std::optional<StringList>& removedKeys,
                  const OnPellorAnswer<EditClubResponse>& onSuccess, const OnPellorError& onError) const;
    void GetClub(const std::string& clubId, bool includesScore, const OnPellorAnswer<GetClubResponse>& onSuccess,
                 const OnPellorError& onError) const;
    void GetUserClub(const std::string& userId, bool includesScore,
                     const OnPellorAnswer<GetUserClubResponse>& onSuccess, const OnPellorError& onError) const;
    void SearchClubs(const ClubSearch& search, const OnPellorAnswer<SearchClubResponse>& onSuccess,
                     const OnPellorError& onError) const;

    void JoinClub(const std::string& clubId, const OnPellorAnswer<JoinClubResponse>& onSuccess,
                  const OnPellorError& onError) const;
    // Here and in the calls below that take both ids, the club comes first; both are strings, so
    // swapped arguments still compile.
    void RemoveUserFromClub(const std::string& clubId, const std::string& userId,
                            const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    void TransferLeadership(const std::string& clubId, const std::string& userId,
                            const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;

    void InviteUser(const std::string& clubId, const std::string& userId,
                    const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    void RemoveInvite(const std::string& clubId, const std::string& userId,
                      const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    void GetUserClubInvites(const OnPellorAnswer<GetUserClubInvitesResponse>& onSuccess,
                            const OnPellorError& onError) const;
    void GetClubInvites(const std::string& clubId, const OnPellorAnswer<GetClubInvitesResponse>& onSuccess,
                        const OnPellorError& onError) const;

    // page and pageSize share a type and have no default, so a swap goes unnoticed by the
    // compiler.
    void GetGlobalClubsLeaderboard(std::int32_t page, std::int32_t pageSize, const StringList& clubDataKeys,
                                   const OnPellorAnswer<GetClubsLeaderboardResponse>& onSuccess,
                                   const OnPellorError& onError) const;
    void GetClubScoreInfoWithBoxes(const StringList& profileKeys,
                                   const OnPellorAnswer<GetClubScoreInfoWithBoxesResponse>& onSuccess,
                                   const OnPellorError& onError) const;
};

class PellorClubConquestEventAPI : public PellorAPI {
public:
    using PellorAPI::PellorAPI;

    // Unlike the leaderboard classes built on VersionedPellorAPI, this one has the caller pass
    // gameVersion on each call. eventId and newTotalScore share a type, so mind their order.
    void UpdateScoreForUser(std::int64_t eventId, std::int64_t newTotalScore, const std::string& gameVersion,
                            const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    void GetScoreForClub(const std::string& gameVersion, std::int64_t eventId, const StringList& profileKeys,
                         const OnPellorAnswer<GetClubCCELeaderboardResponse>& onSuccess,
                         const OnPellorError& onError) const;
};

} // namespace vtl

/*
 * Models player profiles and the copies of islands open to visitors, with the answers that bring
 * them. What a profile says about visits lies as texts in its custom data, and the getters of
 * PellorGameProfile parse it anew on each call through a StringDictionaryReader.
 */
#pragma once

#include "Model/Services/Backend/Records/PellorResponse.h"
#include "Model/Services/Backend/Records/StringDictionary.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

// What the backend itself keeps in a profile's custom data.
namespace VisitingGameProfileData {
// These keys must match the backend's letter for letter. A wrong one raises no error: the amounts
// would read as 0 and the version as -1.
inline constexpr char LikeAmountKey[] = "LikeAmount";
inline constexpr char UniqueVisitsAmountKey[] = "UniqueVisits";
inline constexpr char DataVersionKey[] = "Visiting_DataVersion";
} // namespace VisitingGameProfileData

struct PellorGameProfile {
    // The reader refers to customProfileData and holds no copy, so don't keep it longer than the
    // profile.
    StringDictionaryReader Read() const { return StringDictionaryReader(customProfileData); }
    std::int32_t GetVisitingLikeAmount() const { return Read().GetInt(VisitingGameProfileData::LikeAmountKey); }
    std::int32_t GetVisitingUniqueVisitsAmount() const {
        return Read().GetInt(VisitingGameProfileData::UniqueVisitsAmountKey);
    }
    // The default is -1 because 0 counts as a version. HasVisitingData() relies on this: "0" gives
    // true, a missing or unreadable text false.
    std::int32_t GetVisitingDataVersion() const { return Read().GetInt(VisitingGameProfileData::DataVersionKey, -1); }
    bool HasVisitingData() const { return GetVisitingDataVersion() >= 0; }

    std::string userId;
    std::string displayName;
    std::int32_t playerLevel = 0;
    StringDictionary customProfileData;
    JSON_FIELDS(userId, displayName, playerLevel, customProfileData)
};

// The copy of a player's islands that others may visit. The payload is a blob of SaveBlob.h.
struct PellorVisitingData {
    std::string ownerMasterAccountId;
    std::string gameVersion;
    // Starts at 0, not at -1 as in GetVisitingDataVersion(), so it can't show whether there is any
    // data.
    std::int32_t dataVersion = 0;
    std::string saveGuid;
    std::string visitingDataPayloadBase64;
    JSON_FIELDS(ownerMasterAccountId, gameVersion, dataVersion, saveGuid, visitingDataPayloadBase64)
};

struct PellorGetVisitingDataResponse : PellorBaseAPIResponse {
    PellorVisitingData visitingData;
    PellorGameProfile gameProfile;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, visitingData, gameProfile)
};

struct PellorVisitingGameProfileResponse : PellorBaseAPIResponse {
    PellorGameProfile gameProfile;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameProfile)
};

struct GetGameProfileDataResponse : PellorBaseAPIResponse {
    PellorGameProfile gameProfile;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameProfile)
};

struct GetGameProfileDataForUsersResponse : PellorBaseAPIResponse {
    // Match these to the players asked for by userId, as a list says nothing of who is missing.
    std::vector<PellorGameProfile> gameProfiles;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameProfiles)
};

} // namespace vtl

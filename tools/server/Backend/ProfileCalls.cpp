/*
 * Answers the calls on player profiles and on visits to other players' cities. Callers change
 * their own name, level, custom data and city, and read those of others by user id. Mark is the
 * one place where a call writes to somebody else's profile, to raise a counter. Custom data sent
 * by players passes through ChangeCustomData, while values the backend keeps are written directly
 * with SetProfileValue.
 */
#include "server/Backend/Profiles.h"
#include "server/Backend/Rivals.h"

#include <algorithm>

namespace vtl::server {

namespace {

using namespace VisitingGameProfileData;

// Visitors always get these, and no player can set them.
StringList GetVisitingKeys() {
    return {LikeAmountKey, UniqueVisitsAmountKey, DataVersionKey};
}

// Removal is guarded like setting, since deleting a counter would lose the likes or visits it
// holds. The code is a parameter because each calling family reports its own error.
void ChangeCustomData(const Call& call, const StringDictionary& values, const StringList& removedKeys, Code code) {
    const auto requireOwn = [code](const std::string& key) {
        Require(std::ranges::count(GetVisitingKeys(), key) == 0, code, "This value is the backend's to keep.");
    };
    for (const auto& [key, value] : values) {
        requireOwn(key);
        SetProfileValue(call.db, call.user, key, value);
    }
    for (const std::string& key : removedKeys) {
        requireOwn(key);
        call.db.Run("DELETE FROM profile_values WHERE account = ? AND key = ?", call.user, key);
    }
}

void UpdateProfile(const Call& call) {
    RequireGoodName(call.Text("displayName"));
    call.db.Run("UPDATE accounts SET name = ? WHERE id = ?", call.Text("displayName"), call.user);
    SetCallersLevel(call, call.Int("playerLevel"));
    ChangeCustomData(call, call.Map("customDataJSON"), call.List("removeKeysJSON"),
                     Code::GameProfile_UpdateProfileError);
}

GetGameProfileDataResponse FetchProfile(const Call& call) {
    return {.gameProfile = GetProfile(call, call.Text("userId"), call.List("customDataKeysJSON"))};
}

GetGameProfileDataForUsersResponse FetchProfiles(const Call& call) {
    GetGameProfileDataForUsersResponse response;
    // Ids without an account are dropped by the query; GetProfile would fail the whole call over a
    // single one.
    for (const Row& known : call.db.All("SELECT value FROM json_each(?) WHERE value IN (SELECT id FROM accounts)",
                                        ToJson(call.List("userIdsJSON")))) {
        response.gameProfiles.push_back(GetProfile(call, known.Text(0), call.List("customDataKeysJSON")));
    }
    return response;
}

void PublishCity(const Call& call) {
    call.db.Run("REPLACE INTO cities VALUES (?, ?, ?, ?, ?)", call.user, call.Text("gameVersion"),
                call.Int("dataVersion"), call.Text("saveGuid"), call.Text("visitingDataBlob"));
    SetCallersLevel(call, call.Int("playerLevel"));
    // Written directly, as ChangeCustomData refuses this key to players. It repeats the version
    // stored with the city, so that profiles can show it.
    SetProfileValue(call.db, call.user, DataVersionKey, std::to_string(call.Int("dataVersion")));
    ChangeCustomData(call, call.Map("optionalCustomProfileDataJson"), {}, Code::Visiting_SetVisitingDataError);
}

// Rivals get their city from FindRivalCity and not from the cities table. Other cities are found
// only if their data version is not above the caller's: one saved with version 7 stays hidden from
// a caller with version 6, just as if there were none.
std::optional<PellorVisitingData> FindCity(const Call& call, const PellorGameProfile& owner) {
    if (call.db.First("SELECT 1 FROM accounts WHERE id = ? AND is_rival", owner.userId)) {
        return FindRivalCity(call.server, owner.userId);
    }
    const auto row = call.db.First(
        "SELECT game_version, data_version, save_guid, blob FROM cities WHERE account = ? AND data_version <= ?",
        owner.userId, call.Int("dataVersion"));
    return row ? std::optional(PellorVisitingData{owner.userId, row->Text(0), row->Int(1), row->Text(2), row->Text(3)})
               : std::nullopt;
}

PellorGetVisitingDataResponse FetchCity(const Call& call) {
    StringList keys = call.List("optionalCustomProfileKeysJson");
    // The backend's own values are added to the keys asked for, so the profile in the answer
    // carries them in any case.
    std::ranges::copy(GetVisitingKeys(), std::back_inserter(keys));
    const auto owner = GetProfile(call, call.Text("userId"), keys, Code::Visiting_GetVisitingDataError);
    return {.visitingData =
                Require(FindCity(call, owner), Code::Visiting_GetVisitingDataError, "This player has no city to show."),
            .gameProfile = owner};
}

// Each guest counts once.
PellorVisitingGameProfileResponse Mark(const Call& call, const char* key, Code code) {
    const auto host = GetProfile(call, call.Text("userId"), {key}, code);
    Require(host.userId != call.user, code, "This is the player's own city.");
    // The row names the kind of mark, the guest and the host, so a like and a visit are counted
    // apart. A repeated mark is ignored, Run returns false and the counter stays: 4 likes become 5
    // with a new guest and remain 5 if that guest likes again.
    if (call.db.Run("INSERT OR IGNORE INTO marks VALUES (?, ?, ?)", key, call.user, host.userId)) {
        SetProfileValue(call.db, host.userId, key, std::to_string(host.Read().GetLong(key) + 1));
    }
    // Read again, because the host above was loaded before the counter changed and with one key
    // only.
    return {.gameProfile = GetProfile(call, host.userId, GetVisitingKeys())};
}

PellorVisitingGameProfileResponse AddLike(const Call& call) {
    return Mark(call, LikeAmountKey, Code::Visiting_AddLikeError);
}

PellorVisitingGameProfileResponse AddUniqueVisit(const Call& call) {
    return Mark(call, UniqueVisitsAmountKey, Code::Visiting_AddUniqueVisitError);
}

} // namespace

void AddProfileCalls(Backend& backend) {
    backend.On("POST gameprofile/v1/updateProfileData", UpdateProfile);
    backend.On("POST gameprofile/v1/getProfileData", FetchProfile);
    backend.On("POST gameprofile/v1/getProfileDataForUsers", FetchProfiles);
    backend.On("POST visiting/v1/updateVisitingData", PublishCity);
    backend.On("POST visiting/v1/getVisitingData", FetchCity);
    backend.On("POST visiting/v1/addLike", AddLike);
    backend.On("POST visiting/v1/addUniqueVisit", AddUniqueVisit);
}

} // namespace vtl::server

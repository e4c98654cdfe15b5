/*
 * Keeps one cloud save for an account and hands it out again, with or without its payload. The
 * three handlers share FindSave, which reads the save of the account that the caller acts for. An
 * upload is compared with the kept save first, so that an older release of the game can't
 * overwrite the save of a newer one.
 */
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Services/Backend/Records/CloudSaveRecords.h"
#include "server/Backend/Profiles.h"

#include <utility>

namespace vtl::server {

namespace {

// Without the payload the query still yields a blank column in its place, so the column numbers
// below hold in both cases.
std::optional<PellorCloudSaveData> FindSave(const Call& call, bool withPayload) {
    const auto row = call.db.First(
        "SELECT game_version, saves.level, name, save_guid, state_guid, pushed_millis, iif(?, blob, ''), device "
        "FROM saves JOIN accounts ON id = account WHERE account = ?",
        withPayload, call.user);
    if (!row) {
        return std::nullopt;
    }
    return PellorCloudSaveData{.gameId = "vtl6",
                               .gameVersion = row->Text(0),
                               .ownerMasterAccountId = call.user,
                               .playerLevel = row->Int(1),
                               .displayName = row->Text(2),
                               .saveGuid = row->Text(3),
                               .saveStateGuid = row->Text(4),
                               .pushedTimeStampMillis = row->Long(5),
                               .gamePayloadBase64 = row->Text(6),
                               .lastPushedDeviceId = row->Text(7),
                               .deviceLastPushedSaveStateGuid = row->Text(4)};
}

// To ask whether there is a save is no mistake; to fetch one that isn't there is.
PellorGetCloudStorageResponse DescribeSave(const Call& call) {
    // A missing save is told by the record's code, not by a Refusal, so the call itself still
    // succeeds.
    const auto save = FindSave(call, false);
    return {{save ? Code::OK : Code::CloudStorageNotFound}, save.value_or(PellorCloudSaveData())};
}

PellorGetCloudStorageResponse FetchSave(const Call& call) {
    return {.cloudSaveData = Require(FindSave(call, true), Code::CloudStorageNotFound, "The account has no save.")};
}

auto ReadRelease(const std::string& gameVersion) {
    const auto version = Require(VTLGameVersion::TryParse(gameVersion), Code::BadRequest, "The version can't be read.");
    return std::pair(version.major, version.minor);
}

void KeepSave(const Call& call) {
    const auto release = ReadRelease(call.Text("gameVersion"));
    const auto kept = FindSave(call, false);
    // With no kept save there is nothing to compare, and the first upload passes.
    Require(!kept || ReadRelease(kept->gameVersion) <= release, Code::CloudStorageIncompatibleSystemVersion,
            "The account's save is of a newer version of the game.");
    const std::string blob = call.Text("saveGameBlob");
    Require(!blob.empty(), Code::CloudStorageError, "The save is empty.");
    // No columns are named, so the values must stay in the order of the table's columns.
    call.db.Run("REPLACE INTO saves VALUES (?, ?, ?, ?, ?, ?, ?, ?)", call.user, call.Text("gameVersion"),
                call.Int("playerLevel"), call.Text("saveGuid"), call.Text("saveStateGuid"), call.Long("pushedMillis"),
                call.Text("deviceId"), blob);
    // Runs in the same transaction as the save, so if it throws, the save is taken back too.
    SetCallersLevel(call, call.Int("playerLevel"));
}

} // namespace

void AddCloudSaveCalls(Backend& backend) {
    backend.On("POST cloudsaving/v4/getCloudSaveMetadata", DescribeSave);
    backend.On("POST cloudsaving/*/getCloudSave", FetchSave);
    backend.On("POST cloudsaving/*/updateCloudSave", KeepSave);
}

} // namespace vtl::server

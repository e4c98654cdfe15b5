/*
 * Reads and pushes the cloud save of the signed-in account, in the version of the API chosen at
 * construction. Each call first passes MayCall, which checks the version and the session, and then
 * goes to an endpoint with the version in its path. A push is put together in CreatePush, with the
 * save as a blob and the details as plain fields. ParseRemoteGameVersion stands alone and reads
 * the version text of a save.
 */
#include "Model/Services/Backend/Client/PellorCloudSavingAPI.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>

namespace vtl {

// "1.20.3" gives 1, 20, 3. "1.20" has two parts and gives the empty version, while "1.x.3" gives
// 1, 0, 3, as only the unreadable part falls back to 0.
VTLGameVersion ParseRemoteGameVersion(std::string_view text) {
    const auto parts = engine::Split(text, '.');
    if (parts.size() != 3) {
        engine::Log::Error("Invalid version format! Should be x.y.z, is {}", Excerpt(text));
        return {};
    }
    const auto parse = [text](std::string_view part, const char* name) {
        const auto number = engine::ParseInt32(part);
        if (!number) {
            // Logs the whole text, not just the part, so the log shows what came in.
            engine::Log::Error("Invalid version format! {} version ({}) is not an integer!", name, Excerpt(text));
        }
        return number.value_or(0);
    };
    return {parse(parts[0], "Major"), parse(parts[1], "Minor"), parse(parts[2], "Revision")};
}

PellorCloudSavingAPI::PellorCloudSavingAPI(std::int32_t apiVersion, std::string gameVersion,
                                           PellorWebservice& webservice, const PellorCredentialManager& credentials)
    : VersionedPellorAPI(webservice, std::move(gameVersion)),
      _apiVersion(apiVersion),
      _credentials(credentials) {
    // Accepts 1 to 4. Version 1 gets through here, but it is in none of the lists below, so each
    // call throws for it.
    if (apiVersion < 1 || apiVersion > LatestVersion) {
        throw engine::Error(fmt::format("The apiVersion {} is out of range.", apiVersion));
    }
}

void PellorCloudSavingAPI::GetCloudStorageMetadata(const OnPellorAnswer<PellorGetCloudStorageResponse>& onSuccess,
                                                   const OnPellorError& onError) const {
    if (MayCall("GetCloudStorageMetadata", {4}, "in v4", onError)) {
        _web.Post(GetEndPoint("getCloudSaveMetadata"), {}, onSuccess, onError);
    }
}

void PellorCloudSavingAPI::GetCloudStorage(const OnPellorAnswer<PellorGetCloudStorageResponse>& onSuccess,
                                           const OnPellorError& onError) const {
    // Wider than the metadata call, which needs version 4, though both give the same type of
    // answer.
    if (MayCall("GetCloudStorage", {2, 3, 4}, "between v2 and v4", onError)) {
        _web.Post(GetEndPoint("getCloudSave"), {}, onSuccess, onError);
    }
}

void PellorCloudSavingAPI::PushCloudStorage(PellorCloudGameState state, const std::string& saveStateGuid,
                                            const std::string& deviceId,
                                            const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                            const OnPellorError& onError) const {
    // Version 3 is left out on purpose of the list: it has to use the overload with visiting data,
    // and this one throws for it.
    if (MayCall("PushCloudStorage (v2)", {2, 4}, "in v2, v4", onError)) {
        _web.MakeAuthenticatedAPICall(CreatePush(std::move(state), saveStateGuid, deviceId, nullptr), onSuccess,
                                      onError);
    }
}

void PellorCloudSavingAPI::PushCloudStorage(PellorCloudGameState state, const std::string& saveStateGuid,
                                            const std::string& deviceId, std::string visitingData,
                                            const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                            const OnPellorError& onError) const {
    if (MayCall("PushCloudStorage (v3)", {3}, "in v3", onError)) {
        _web.MakeAuthenticatedAPICall(CreatePush(std::move(state), saveStateGuid, deviceId, &visitingData), onSuccess,
                                      onError);
    }
}

// Tells two kinds of failure apart. A version that lacks the call throws, even while signed out,
// because the check comes first. A missing session is an ordinary event: it is logged and reported
// through onError before the method returns, and false tells the caller to send nothing.
bool PellorCloudSavingAPI::MayCall(std::string_view context, std::initializer_list<std::int32_t> versions,
                                   std::string_view versionsText, const OnPellorError& onError) const {
    if (std::ranges::count(versions, _apiVersion) == 0) {
        throw engine::Error(fmt::format("{} cannot be called when using API version {}, it is only supported {}",
                                        context, _apiVersion, versionsText));
    }
    // A session whose account id is empty or blank counts as signed out.
    if (_credentials.IsAuthenticated() && !engine::Trim(_credentials.GetMasterAccountId()).empty()) {
        return true;
    }
    engine::Log::Error("[PellorCloudSavingAPI]: Cannot call {} whilst not authenticated!", context);
    onError({PellorAPIResponseCode::InvalidCredential, "The user is not authenticated according to the client."});
    return false;
}

// With version 4, "getCloudSave" becomes "cloudsaving/v4/getCloudSave".
std::string PellorCloudSavingAPI::GetEndPoint(std::string_view name) const {
    return fmt::format("cloudsaving/v{}/{}", _apiVersion, name);
}

// A null visitingData means that no such blob is sent. Otherwise its text is moved out, so the
// caller must not use the string afterwards.
PellorCall PellorCloudSavingAPI::CreatePush(PellorCloudGameState state, const std::string& saveStateGuid,
                                            const std::string& deviceId, std::string* visitingData) const {
    PellorCall call{.endPoint = GetEndPoint("updateCloudSave")};
    // Moves only saveGame out of the state; saveGuid and playerLevel are still intact when they
    // are read below.
    call.AddBlob("saveGameBlob", std::move(state.saveGame));
    if (visitingData) {
        call.AddBlob("visitingDataBlob", std::move(*visitingData));
    }
    call.fields.Set("gameVersion", _gameVersion);
    // The time at which the push is put together, in UTC, not the time at which it is sent or
    // arrives.
    call.fields.Set("pushedMillis", AntiCheatDateTime::GetUtcNow().GetUnixMilliseconds());
    call.fields.Set("saveStateGuid", saveStateGuid);
    call.fields.Set("saveGuid", state.saveGuid);
    call.fields.Set("deviceId", deviceId);
    call.fields.Set("playerLevel", state.playerLevel);
    return call;
}

} // namespace vtl

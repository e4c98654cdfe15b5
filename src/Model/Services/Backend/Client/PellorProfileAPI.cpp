/*
 * Turns typed requests about profiles and visits into named form fields and hands them to the
 * shared webservice, which posts them with the session's token. The methods return nothing: an
 * answer or error arrives later through the callbacks, or the error at once when there is no valid
 * token. Endpoint paths and field names are the contract with the backend, so a changed spelling
 * breaks the call without a compile error.
 */
#include "Model/Services/Backend/Client/PellorProfileAPI.h"

namespace vtl {

// Names all four fields on every call without checking for empty data or keys, unlike the optional
// field in PushVisitingData.
void PellorGameProfileAPI::UpdateGameProfile(const std::string& displayName, std::int32_t playerLevel,
                                             const StringDictionaryBuilder& customData, const StringList& removedKeys,
                                             const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                             const OnPellorError& onError) const {
    _web.Post("gameprofile/v1/updateProfileData",
              {{"displayName", displayName},
               {"playerLevel", playerLevel},
               {"customDataJSON", customData.Build()},
               {"removeKeysJSON", removedKeys}},
              onSuccess, onError);
}

void PellorGameProfileAPI::GetProfileData(const std::string& userId, const StringList& keys,
                                          const OnPellorAnswer<GetGameProfileDataResponse>& onSuccess,
                                          const OnPellorError& onError) const {
    _web.Post("gameprofile/v1/getProfileData", {{"userId", userId}, {"customDataKeysJSON", keys}}, onSuccess, onError);
}

// One request covers the whole list of users, so a failure reaches onError once for all of them
// and not once per user.
void PellorGameProfileAPI::GetProfileDataForUsers(const StringList& userIds, const StringList& keys,
                                                  const OnPellorAnswer<GetGameProfileDataForUsersResponse>& onSuccess,
                                                  const OnPellorError& onError) const {
    _web.Post("gameprofile/v1/getProfileDataForUsers", {{"userIdsJSON", userIds}, {"customDataKeysJSON", keys}},
              onSuccess, onError);
}

void PellorVisitingAPI::AddLike(const std::string& userId,
                                const OnPellorAnswer<PellorVisitingGameProfileResponse>& onSuccess,
                                const OnPellorError& onError) const {
    _web.Post("visiting/v1/addLike", {{"userId", userId}}, onSuccess, onError);
}

// Each call posts a request. Nothing here remembers earlier visits, so calling twice for one user
// sends it twice.
void PellorVisitingAPI::AddUniqueVisit(const std::string& userId,
                                       const OnPellorAnswer<PellorVisitingGameProfileResponse>& onSuccess,
                                       const OnPellorError& onError) const {
    _web.Post("visiting/v1/addUniqueVisit", {{"userId", userId}}, onSuccess, onError);
}

void PellorVisitingAPI::PushVisitingData(std::int32_t dataVersion, const std::string& saveGuid,
                                         std::int32_t playerLevel, std::string visitingText,
                                         const StringDictionaryBuilder& customProfileData,
                                         const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                         const OnPellorError& onError) const {
    // Built by hand because Post takes only plain fields and has no parameter for blobs.
    PellorCall call{.endPoint = "visiting/v1/updateVisitingData",
                    .fields = {{"gameVersion", _gameVersion},
                               {"dataVersion", dataVersion},
                               {"saveGuid", saveGuid},
                               {"playerLevel", playerLevel}}};
    // Must come after the fields are set up: AddBlob enters an empty placeholder among them, and a
    // blob without such a field would not be sent.
    call.AddBlob("visitingDataBlob", std::move(visitingText));
    // An empty dictionary leaves the field out altogether.
    call.fields.SetUnlessEmpty("optionalCustomProfileDataJson", customProfileData.Build());
    _web.MakeAuthenticatedAPICall(std::move(call), onSuccess, onError);
}

void PellorVisitingAPI::GetVisitingData(const std::string& userId, std::int32_t dataVersion,
                                        const StringList& profileKeys,
                                        const OnPellorAnswer<PellorGetVisitingDataResponse>& onSuccess,
                                        const OnPellorError& onError) const {
    // The data version is sent here but not the game version, which goes only with
    // PushVisitingData.
    StringDictionaryBuilder fields{{"userId", userId}, {"dataVersion", dataVersion}};
    fields.SetUnlessEmpty("optionalCustomProfileKeysJson", profileKeys);
    _web.Post("visiting/v1/getVisitingData", fields, onSuccess, onError);
}

} // namespace vtl

/*
 * Turns each administrative request into a single POST: a fixed path, a small body of named
 * strings and the caller's two callbacks, handed on as they are. The methods return nothing, so a
 * caller learns the outcome only through those callbacks. They don't check their arguments either,
 * so an empty id or name is sent like any other.
 */
#include "Model/Services/Backend/Client/PellorAdminAPI.h"

namespace vtl {

void PellorUserAdminAPI::PostSetUserAdmin(const std::string& userId, const std::string& displayName,
                                          const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                          const OnPellorError& onError) const {
    // Granting and revoking send the same two fields, so the path alone decides which of them
    // happens.
    _web.Post("admin/users/setUserAdmin", {{"userId", userId}, {"displayName", displayName}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostRevokeUserAdmin(const std::string& userId, const std::string& displayName,
                                             const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                             const OnPellorError& onError) const {
    _web.Post("admin/users/revokeUserAdmin", {{"userId", userId}, {"displayName", displayName}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostGetUserMetadataById(const std::string& userId,
                                                 const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
                                                 const OnPellorError& onError) const {
    // The three single lookups differ in path and in the key of their one field, which has to
    // match the kind of value given.
    _web.Post("admin/users/getUserMetadataById", {{"userId", userId}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostGetUserMetadataByUsername(
    const std::string& username, const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
    const OnPellorError& onError) const {
    _web.Post("admin/users/getUserMetadataByUsername", {{"username", username}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostGetUserMetadataByDisplayName(
    const std::string& displayName, const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
    const OnPellorError& onError) const {
    _web.Post("admin/users/getUserMetadataByDisplayName", {{"displayName", displayName}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostGetAllMasterAccountMetadatasById(
    const std::string& userId, const OnPellorAnswer<GetMasterAccountsMetadataResponse>& onSuccess,
    const OnPellorError& onError) const {
    // The body is that of PostGetUserMetadataById, but the path differs and the success callback
    // takes another response type, so the callbacks can't be exchanged.
    _web.Post("admin/users/getAllMasterAccountMetadatasById", {{"userId", userId}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostGetAllMasterAccountMetadatasByUsername(
    const std::string& username, const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
    const OnPellorError& onError) const {
    _web.Post("admin/users/getAllMasterAccountMetadatasByUsername", {{"username", username}}, onSuccess, onError);
}

void PellorUserAdminAPI::PostGetAllMasterAccountMetadatasByDisplayName(
    const std::string& displayName, const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
    const OnPellorError& onError) const {
    // Only the path sets this apart from PostGetUserMetadataByDisplayName; body and callback types
    // are the same, so the compiler won't notice a mix-up.
    _web.Post("admin/users/getAllMasterAccountMetadatasByDisplayName", {{"displayName", displayName}}, onSuccess,
              onError);
}

} // namespace vtl

/*
 * Declares the account calls for administrators: granting and revoking administrator rights, and
 * looking up account metadata by id, username or display name. None of the calls returns a value;
 * the outcome reaches the caller through one of the two handlers, typed answer or error.
 * PellorAdminAPI puts them on top of a PellorWebservice that the caller already has.
 */
#pragma once

#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/AccountRecords.h"

namespace vtl {

// For the support's tools, whose account the backend must know as an administrator's.
class PellorUserAdminAPI : public PellorAPI {
public:
    using PellorAPI::PellorAPI;

    // Takes the display name beside the id, as the revoking call does, while the lookups below
    // take a single key.
    void PostSetUserAdmin(const std::string& userId, const std::string& displayName,
                          const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    void PostRevokeUserAdmin(const std::string& userId, const std::string& displayName,
                             const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                             const OnPellorError& onError) const;
    void PostGetUserMetadataById(const std::string& userId,
                                 const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
                                 const OnPellorError& onError) const;
    void PostGetUserMetadataByUsername(const std::string& username,
                                       const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
                                       const OnPellorError& onError) const;
    void PostGetUserMetadataByDisplayName(const std::string& displayName,
                                          const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
                                          const OnPellorError& onError) const;
    void PostGetAllMasterAccountMetadatasById(const std::string& userId,
                                              const OnPellorAnswer<GetMasterAccountsMetadataResponse>& onSuccess,
                                              const OnPellorError& onError) const;
    void PostGetAllMasterAccountMetadatasByUsername(const std::string& username,
                                                    const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
                                                    const OnPellorError& onError) const;
    void
    PostGetAllMasterAccountMetadatasByDisplayName(const std::string& displayName,
                                                  const OnPellorAnswer<GetMasterAccountMetadataResponse>& onSuccess,
                                                  const OnPellorError& onError) const;
};

// Stands apart from PellorBackendInstance, which has no member of this type, so a tool builds it
// itself from a webservice. That webservice has to outlive it, because the calls go through it.
struct PellorAdminAPI {
    explicit PellorAdminAPI(PellorWebservice& webservice) : users(webservice) {}

    // Gets the webservice through the constructor that PellorUserAdminAPI inherits from PellorAPI.
    PellorUserAdminAPI users;
};

} // namespace vtl

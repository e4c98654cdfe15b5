/*
 * Declares two families of authenticated calls, one for game profiles and one for visiting. Both
 * keep a reference to the webservice they are built with, so it must outlive them. The callbacks
 * are copied into the running call, so the caller's own callback objects may go once a method
 * returns, but whatever they refer to must live until the answer.
 */
#pragma once

#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/ProfileRecords.h"

namespace vtl {

// Profiles come with the custom data whose keys are asked for.
class PellorGameProfileAPI : public PellorAPI {
public:
    using PellorAPI::PellorAPI;

    void UpdateGameProfile(const std::string& displayName, std::int32_t playerLevel,
                           const StringDictionaryBuilder& customData, const StringList& removedKeys,
                           const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    // Reading the answer into its record happens before onSuccess; if that throws, onError is
    // called and onSuccess is not.
    void GetProfileData(const std::string& userId, const StringList& keys,
                        const OnPellorAnswer<GetGameProfileDataResponse>& onSuccess,
                        const OnPellorError& onError) const;
    void GetProfileDataForUsers(const StringList& userIds, const StringList& keys,
                                const OnPellorAnswer<GetGameProfileDataForUsersResponse>& onSuccess,
                                const OnPellorError& onError) const;
};

// Takes the game version in its inherited constructor, because PushVisitingData sends it along.
class PellorVisitingAPI : public VersionedPellorAPI {
public:
    using VersionedPellorAPI::VersionedPellorAPI;

    void AddLike(const std::string& userId, const OnPellorAnswer<PellorVisitingGameProfileResponse>& onSuccess,
                 const OnPellorError& onError) const;
    void AddUniqueVisit(const std::string& userId, const OnPellorAnswer<PellorVisitingGameProfileResponse>& onSuccess,
                        const OnPellorError& onError) const;
    // The text is packed on another thread.
    void PushVisitingData(std::int32_t dataVersion, const std::string& saveGuid, std::int32_t playerLevel,
                          std::string visitingText, const StringDictionaryBuilder& customProfileData,
                          const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    // With no profileKeys the request carries no key field at all.
    void GetVisitingData(const std::string& userId, std::int32_t dataVersion, const StringList& profileKeys,
                         const OnPellorAnswer<PellorGetVisitingDataResponse>& onSuccess,
                         const OnPellorError& onError) const;
};

} // namespace vtl

#pragma once

#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/CloudSaveRecords.h"

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

namespace vtl {

// A save that is to be pushed.
struct PellorCloudGameState {
    MakeText saveGame; // called on another thread
    std::string saveGuid;
    std::int32_t playerLevel = 0;
};

// The version that wrote a cloud save. What can't be read of "x.y.z" is logged and counts as 0.
VTLGameVersion ParseRemoteGameVersion(std::string_view text);

// The backend keeps one save for each account. To call what the version of the API lacks is an error of the caller.
class PellorCloudSavingAPI : public VersionedPellorAPI {
public:
    static constexpr std::int32_t LatestVersion = 4;

    PellorCloudSavingAPI(std::int32_t apiVersion, std::string gameVersion, PellorWebservice& webservice,
                         const PellorCredentialManager& credentials);

    void GetCloudStorageMetadata(const OnPellorAnswer<PellorGetCloudStorageResponse>& onSuccess,
                                 const OnPellorError& onError) const;
    void GetCloudStorage(const OnPellorAnswer<PellorGetCloudStorageResponse>& onSuccess,
                         const OnPellorError& onError) const;
    void PushCloudStorage(PellorCloudGameState state, const std::string& saveStateGuid, const std::string& deviceId,
                          const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    // Of version 3, which kept the visiting data with the save.
    void PushCloudStorage(PellorCloudGameState state, const std::string& saveStateGuid, const std::string& deviceId,
                          std::string visitingData, const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                          const OnPellorError& onError) const;

private:
    bool MayCall(std::string_view context, std::initializer_list<std::int32_t> versions, std::string_view versionsText,
                 const OnPellorError& onError) const;
    std::string GetEndPoint(std::string_view name) const;
    PellorCall CreatePush(PellorCloudGameState state, const std::string& saveStateGuid, const std::string& deviceId,
                          std::string* visitingData) const;

    std::int32_t _apiVersion;
    const PellorCredentialManager& _credentials;
};

} // namespace vtl

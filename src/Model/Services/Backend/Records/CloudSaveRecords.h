#pragma once

#include "Model/Services/Backend/Records/PellorResponse.h"

#include <cstdint>
#include <string>

namespace vtl {

// The payload is a blob of SaveBlob.h, and empty where only the metadata was asked for. The last two fields are of
// older versions.
struct PellorCloudSaveData {
    engine::DateTime GetPushedDateTime() const { return DateOfTimeStampMillis(pushedTimeStampMillis); }

    std::string gameId;
    std::string gameVersion;
    std::string ownerMasterAccountId;
    std::int32_t playerLevel = 0;
    std::string displayName;
    std::string saveGuid;
    std::string saveStateGuid;
    std::int64_t pushedTimeStampMillis = 0;
    std::string gamePayloadBase64;
    std::string lastPushedDeviceId;
    std::string visitingDataPayloadBase64;
    std::string deviceLastPushedSaveStateGuid;
    JSON_FIELDS(gameId, gameVersion, ownerMasterAccountId, playerLevel, displayName, saveGuid, saveStateGuid,
                pushedTimeStampMillis, gamePayloadBase64, lastPushedDeviceId, visitingDataPayloadBase64,
                deviceLastPushedSaveStateGuid)
};

struct PellorGetCloudStorageResponse : PellorBaseAPIResponse {
    PellorCloudSaveData cloudSaveData;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, cloudSaveData)
};

} // namespace vtl

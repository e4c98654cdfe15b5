#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Foundation/Utilities/VTLGameVersion.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

// What the backend tells of the city that it keeps.
struct CloudGameState {
    bool operator==(const CloudGameState&) const = default;

    std::string userId;
    std::string displayName;
    std::int32_t playerLevel = 0;
    VTLGameVersion gameVersion;
    std::string saveGuid;
    std::string lastPushedDeviceId;
    engine::DateTime pushedDateTime;
};

// The same of the city on this device.
struct LocalGameState {
    std::optional<std::string> signedUserId; // who was signed in last; none if nobody ever was
    std::string saveGuid;
    std::string deviceId;
    VTLGameVersion version;
    engine::DateTime utcSaveTime;
};

// Unknown: the same city, but another device had it last.
ENUM(ConflictSolution, None, AskPlayer, PickLocal, PickCloud, InvalidGameVersion, Unknown)
ENUM(CloudGameVersionState, Newer, Older, Equal)

// Only the city that this device itself put into the cloud may be replaced without a question.
namespace ConflictResolver {

ConflictSolution Resolve(const LocalGameState& local, const CloudGameState& cloud);
CloudGameVersionState ResolveVersion(const VTLGameVersion& local, const VTLGameVersion& cloud); // revisions don't count
ConflictSolution ResolveMetaData(const LocalGameState& local, const CloudGameState& cloud);

} // namespace ConflictResolver

} // namespace vtl

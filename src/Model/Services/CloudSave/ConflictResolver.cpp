/*
 * Decides from version, owner, city, time and device whether the local city may replace the
 * cloud's, with the version checked first because a newer city rules out the other answers.
 */
#include "Model/Services/CloudSave/ConflictResolver.h"

#include <tuple>

namespace vtl {

ConflictSolution ConflictResolver::Resolve(const LocalGameState& local, const CloudGameState& cloud) {
    return ResolveVersion(local.version, cloud.gameVersion) == CloudGameVersionState::Newer
               ? ConflictSolution::InvalidGameVersion
               : ResolveMetaData(local, cloud);
}

CloudGameVersionState ConflictResolver::ResolveVersion(const VTLGameVersion& local, const VTLGameVersion& cloud) {
    // Major decides before minor: against a local 3.9, a cloud 4.0 is newer and a 3.8 older.
    const auto order = std::tie(cloud.major, cloud.minor) <=> std::tie(local.major, local.minor);
    if (order == 0) {
        return CloudGameVersionState::Equal;
    }
    return order > 0 ? CloudGameVersionState::Newer : CloudGameVersionState::Older;
}

ConflictSolution ConflictResolver::ResolveMetaData(const LocalGameState& local, const CloudGameState& cloud) {
    if (local.signedUserId != cloud.userId || local.saveGuid != cloud.saveGuid ||
        cloud.pushedDateTime > local.utcSaveTime.AddMinutes(1)) {
        return ConflictSolution::AskPlayer;
    }
    return local.deviceId == cloud.lastPushedDeviceId ? ConflictSolution::PickLocal : ConflictSolution::Unknown;
}

} // namespace vtl

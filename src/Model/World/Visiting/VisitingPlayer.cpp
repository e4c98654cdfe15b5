/*
 * Makes a visited player out of fetched data, or null if the version or the payload does not allow
 * it.
 */
#include "Model/World/Visiting/VisitingPlayer.h"

#include "Storage/Migrations/Migrator.h"

namespace vtl {

std::shared_ptr<VisitingPlayer>
VisitingPlayer::CreateFromVisitingDataAndProfile(const PellorVisitingData& data,
                                                 std::shared_ptr<const GameProfileData> profile,
                                                 const VisitingGameDependencies& dependencies) {
    // With a current version of 5, data of version 6 is refused, while 5 and 4 go on.
    if (data.dataVersion > Migrator::GetCurrentVisitingMigratorVersion()) {
        return nullptr;
    }
    PellorVisitingData metadata = data;
    // Moves the payload out of the copy, so the player does not keep it beside the game made from
    // it.
    auto game = VisitingGame::CreateFromVisitingDataPayload(std::exchange(metadata.visitingDataPayloadBase64, {}),
                                                            dependencies);
    return game ? std::make_shared<VisitingPlayer>(std::move(metadata), std::move(profile), std::move(game)) : nullptr;
}

} // namespace vtl

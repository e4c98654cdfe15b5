#pragma once

#include "Model/Services/Backend/GameProfileCache.h"
#include "Model/Services/Backend/Records/ProfileRecords.h"
#include "Model/World/Visiting/VisitingGame.h"

#include <memory>

namespace vtl {

// The player who is being visited.
struct VisitingPlayer {
    // Null if the data is of a newer game, or can't be read.
    static std::shared_ptr<VisitingPlayer>
    CreateFromVisitingDataAndProfile(const PellorVisitingData& data, std::shared_ptr<const GameProfileData> profile,
                                     const VisitingGameDependencies& dependencies);

    PellorVisitingData visitingMetadata; // without the payload
    std::shared_ptr<const GameProfileData> profile;
    std::unique_ptr<VisitingGame> game;
};

} // namespace vtl

#pragma once

#include "Model/Core/Game/Game.h"
#include "Model/World/Visiting/VisitingManager.h"

#include <functional>

namespace vtl {

// For managers that are built before the one of visits; to be asked once the game runs.
inline std::function<bool()> IsOnAVisit(Game& game) {
    return [&game] { return game.Get<VisitingManager>().IsOnAVisit(); };
}

} // namespace vtl

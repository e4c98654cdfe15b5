/*
 * Gathers what gameplay event managers have in common, so that their rows fill it in alike. The
 * values go by position; the last is true unless IsReunion() holds.
 */
#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Services/LiveOps/LiveOps.h"

namespace vtl {

// For the rows of all kinds of gameplay events.
inline GameplayEventManager::Dependencies GetEventManagerDependencies(const Game& game) {
    return {game.Get<LiveOps>().GetLiveOpsEventQueryManager(), game.Get<Balance>(), game.Get<PopupManager>(),
            game.Get<RoutineRunner>(), !game.Get<GameStats>().IsReunion()};
}

} // namespace vtl

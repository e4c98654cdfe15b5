/*
 * Gathers the services that tile views share, as references taken once from the game. Nothing is
 * owned here, so the game must outlive this object, and this object must outlive the views that
 * keep a pointer to it.
 */
#include "Views/World/Tiles/GridTileViewDependencies.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Map/OverworldManager.h"

namespace vtl {

GridTileViewDependencies::GridTileViewDependencies(const Game& game)
    : timing(game.Get<Timing>()),
      routineRunner(game.Get<RoutineRunner>()),
      balance(game.Get<Balance>()),
      xpLevel(game.Get<XPLevel>()),
      liveOpsEventQueryManager(game.Get<LiveOps>().GetLiveOpsEventQueryManager()),
      overworldManager(game.Get<OverworldManager>()) {}

} // namespace vtl

#pragma once

#include <memory>

namespace vtl {

class Balance;
class Game;
class IsometricGridView;
class LiveOpsEventQueryManager;
class OverlayManager;
class OverworldManager;
class RoutineRunner;
class Timing;
class XPLevel;

// What the views of tiles need of the game.
struct GridTileViewDependencies {
    explicit GridTileViewDependencies(const Game& game);

    const Timing& timing;
    RoutineRunner& routineRunner;
    Balance& balance;
    XPLevel& xpLevel;
    LiveOpsEventQueryManager& liveOpsEventQueryManager;
    OverworldManager& overworldManager;
};

// And of their island's view.
struct GridTileViewIslandViewDependencies {
    IsometricGridView& isometricGridView;
    OverlayManager& overlayManager;
};

} // namespace vtl

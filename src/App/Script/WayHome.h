#pragma once

namespace vtl {

class Stage;

// Whether the player looks at an island, with nothing in front of it, and the island answers a touch.
bool IsIslandTakingInput(const Stage& stage);

// Does what a player does to get there from wherever the game is: waits, accepts, closes, goes back, and at last tries
// whatever can be tapped. An Error if the game is stuck.
void FindWayToIsland(Stage& stage);

} // namespace vtl

#pragma once

#include <cstddef>

namespace vtl {

class Stage;

// Whether the player looks at an island, with nothing in front of it, and the island answers a touch.
bool IsIslandTakingInput(const Stage& stage);

// Does what a player does to get there from wherever the game is: waits, accepts, closes, goes back, and at last tries
// whatever can be tapped. A tutorial that is shown counts as arriving. An Error if the game is stuck.
void FindWayToIsland(Stage& stage);

// One such try: by a button that leads on, or else, from the attempt 1 on, by anything.
void LeadOn(Stage& stage, std::size_t attempt);

} // namespace vtl

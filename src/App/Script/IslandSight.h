#pragma once

#include "App/Script/Sight.h"

#include <functional>
#include <vector>

namespace vtl {

class BaseIslandView;

// What a player sees of the island.
namespace IslandSight {

BaseIslandView* FindIslandView(); // null while none is shown, or one is loading

// The wanted ones among the views of all objects on the screen, those nearest to its middle first, each at the middle
// of its lot; and among the walkers and vehicles that take a tap.
std::vector<Sight::Thing> FindThings(const std::function<bool(const engine::SceneObject&)>& isWanted);

// Whether a tap there would get to the island's grid.
bool TakesTapAt(engine::Vector2 place);

// A place where a tap gets to that thing, which may be half covered by a balloon or by the HUD.
std::optional<engine::Vector2> FindPlaceToTap(const Sight::Thing& thing);

} // namespace IslandSight

} // namespace vtl

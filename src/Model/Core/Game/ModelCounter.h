#pragma once

#include "Foundation/Utilities/GameContext.h"

#include <map>
#include <string>
#include <string_view>

namespace vtl {

// Counts the parts of the model that are alive, so that one is noticed that outlives its time: see ModelHierarchy. Each
// registers in its constructor and leaves in its destructor.
namespace ModelCounter {

void RegisterInstance(std::string_view kind, GameContext context = GameContext::Default);
void UnregisterInstance(std::string_view kind, GameContext context = GameContext::Default);

// Begins with the part of the game, unless that is the city: "Island", "VisitingIsland".
std::string GetId(std::string_view kind, GameContext context);
std::map<std::string, int> GetCounts(); // by id

} // namespace ModelCounter
} // namespace vtl

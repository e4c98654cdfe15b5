#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

namespace vtl {

class Game;
class ICityStats;

// What to do about a figure that is too low. The type names the buildings that lack something: shops lack workers,
// homes people, and the community happiness.
namespace CityStatsResolver {

LocalizedString GetWarningDescription(Game& game, const ICityStats& stats, GameContext context, BuildingType type);
// Leads to a building that misses something, or else to the shop. Empty if there is nothing to do but wait.
AnimationBuilder TryResolveCityStatsWarning(Game& game, const ICityStats& stats, GameContext context,
                                            BuildingType type);

} // namespace CityStatsResolver

} // namespace vtl

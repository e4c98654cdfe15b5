#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

#include <optional>

namespace vtl {

class AnyBuilding;
class Game;

// Why a figure of a building is low, and the way to the remedy.
struct BuildingSuggestion {
    LocalizedString description;
    AnimationBuilder animation = {}; // none where the building only needs time
};

// None for a figure that is as it should be, and where nothing helps.
std::optional<BuildingSuggestion> TryGetBuildingPropertyWarningSuggestion(Game& game, AnyBuilding& building,
                                                                          BuildingProperty property);

LocalizedString GetRoadTypeRequiredWarningText(const AnyBuilding& building);

} // namespace vtl

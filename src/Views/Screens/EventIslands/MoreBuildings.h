#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

#include <optional>

namespace vtl {

class EventIslandEventBase;

// What is said where an event has nothing more to place, and where its "show me" leads.
struct MoreBuildings {
    static std::optional<MoreBuildings> Find(Game& game, const EventIslandEventBase& event, BuildingType types);
    // Whatever else there is to do: only where more can be found.
    static std::optional<MoreBuildings> FindOnLand(Game& game, const EventIslandEventBase& event, BuildingType types);

    LocalizedString text;
    AnimationBuilder way;
};

} // namespace vtl

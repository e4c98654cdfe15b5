#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/World/ShowMe/Advice.h"

#include <functional>
#include <optional>

namespace vtl {

class AnyBuilding;
class Game;

ENUM(CityRemedy, Time, Repair, Build)

// Why does nobody come? Bars, buildings, quests and advisors all have this answer, in the order in which a player can
// help: a road first, then staff or homes, then happiness.
//
// Buildings are named by what they do: Residential has homes, Commercial work, and Community happiness.
struct CityNeed {
    // Whether one of them misses a road, oxygen or power.
    using IsAnyBroken = std::function<bool(BuildingType)>;

    // What keeps homes from filling up, shops from finding staff, or people from being happy.
    static CityNeed Find(const ICityStats& city, BuildingType lacking, const IsAnyBroken& isAnyBroken);
    static CityNeed Find(Game& game, const ICityStats& city, GameContext context, BuildingType lacking);

    // None if there is nothing to do but wait, or if the player has built all there is.
    std::optional<Advice> FindRemedy(Game& game, GameContext context) const;

    BuildingType type = BuildingType::None;
    CityRemedy remedy = CityRemedy::Time;

    bool operator==(const CityNeed&) const = default;
};

bool IsInNeed(const AnyBuilding& building, BuildingType type);

} // namespace vtl

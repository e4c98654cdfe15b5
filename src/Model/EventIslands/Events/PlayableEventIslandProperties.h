#pragma once

#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"
#include "Model/Services/EventRewards/EventFinder.h"

namespace vtl {

struct IslandSetup;

// The lines of an event, held against the island that they name. What a mode's properties derive from: whatever a
// constructor throws refuses the whole event, with a line in the log.
struct PlayableEventIslandProperties : EventIslandEventBaseProperties {
    PlayableEventIslandProperties(const PropertyDictionary& root, const Properties& main, GameContext mode);

protected:
    const AnyBuildingProperties& ReadHelpPanelRewardBuilding(const PropertyDictionary& root,
                                                             const Properties& main) const;
    // For GetBuildingRewards: those of the city among them, each once.
    static void AddCityBuilding(BuildingKinds& kinds, const AnyBuildingProperties& building);
    static void AddCityBuildings(BuildingKinds& kinds, const Reward& reward);

    std::vector<const ExpansionChestProperties*> _islandChests; // block after block

private:
    void CheckPreBuiltBuildings(const IslandSetup& island) const;
};

} // namespace vtl

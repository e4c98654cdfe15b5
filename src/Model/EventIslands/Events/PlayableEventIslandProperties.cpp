/*
 * Holds the properties of an event against the setup of its island while they are constructed, and
 * throws at the first mismatch. The base class reads the lines first, since the island's id, the
 * chests and the pre-built buildings come from it. Then every pre-built building must find its
 * anchor, and every chest on the island its properties. The static helpers let a mode gather the
 * building kinds of its rewards without duplicates.
 */
#include "Model/EventIslands/Events/PlayableEventIslandProperties.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Definitions/Islands/IslandSetup.h"
#include "Definitions/Properties/Properties.h"
#include "Definitions/Rewards/Reward.h"
#include "Engine/Scene/Application.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {

PlayableEventIslandProperties::PlayableEventIslandProperties(const PropertyDictionary& root, const Properties& main,
                                                             GameContext mode)
    : EventIslandEventBaseProperties(root, main, GetEventIslandEventProps(mode)) {
    const IslandSetup island(engine::Application::Get().GetContent(), event.eventIslandId);
    CheckPreBuiltBuildings(island);
    for (const IslandSetupExpansion& block : island.expansions) {
        if (block.expansionChestType != ExpansionChestType::None) {
            const ExpansionChestProperties* chest = buildings.GetExpansionChestProperties(block.expansionChestType);
            if (!chest) {
                throw engine::Error(fmt::format("{} has a chest {}, which the event doesn't fill.",
                                                engine::ToText(island.islandId),
                                                engine::ToText(block.expansionChestType)));
            }
            // Blocks without a chest are skipped, so an index in this list isn't the index of a
            // block. Two blocks with the same type of chest add an entry each.
            _islandChests.push_back(chest);
        }
    }
}

// Only the existence of the anchor is checked, not whether two buildings share one.
void PlayableEventIslandProperties::CheckPreBuiltBuildings(const IslandSetup& island) const {
    for (const PreBuiltBuildingProperties& building : preBuiltBuildings) {
        if (!island.TryGetAnchor(building.anchor)) {
            throw engine::Error(fmt::format("{} has no anchor '{}' for {}.", engine::ToText(island.islandId),
                                            building.anchor, building.buildingProperties.baseKey));
        }
    }
}

const AnyBuildingProperties& PlayableEventIslandProperties::ReadHelpPanelRewardBuilding(const PropertyDictionary& root,
                                                                                        const Properties& main) const {
    // The key is read from the section of the mode, but the building is looked up in the list of
    // the main properties, not among the event's own buildings.
    return *PropertyDictionaryExtensions::GetBuildingProperties(
        root.GetNested(props.sectionKey), "helpPanelRewardBuilding", main.Get<BuildingPropertiesList>());
}

void PlayableEventIslandProperties::AddCityBuilding(BuildingKinds& kinds, const AnyBuildingProperties& building) {
    // The cast is the filter: a kind that isn't a BuildingProperties becomes null and is skipped
    // silently. Duplicates are recognised by address, and the order of first appearance is kept,
    // so A, B, A gives A, B.
    const auto* kind = dynamic_cast<const BuildingProperties*>(&building);
    if (kind && std::ranges::find(kinds, kind) == kinds.end()) {
        kinds.push_back(kind);
    }
}

void PlayableEventIslandProperties::AddCityBuildings(BuildingKinds& kinds, const Reward& reward) {
    for (const auto& building : reward.GetBuildings()) {
        AddCityBuilding(kinds, building->buildingProperties);
    }
}

} // namespace vtl

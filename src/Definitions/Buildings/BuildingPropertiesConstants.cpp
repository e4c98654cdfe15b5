/*
 * Translates between the balance's names for kinds of buildings and BuildingType, with one table
 * that both lookups scan from the top. A BuildingType alone doesn't identify a row: Residential,
 * Community, Commercial and Landmark each stand there twice, once for the player's islands and
 * once for event islands. The way back to a name therefore needs the island flag as well.
 */
#include "Definitions/Buildings/BuildingPropertiesConstants.h"

#include "Engine/Base/Text.h"

namespace vtl::BuildingPropertiesConstants {
namespace {

struct Kind {
    std::string_view propertyType;
    BuildingType type;
    bool isEventIsland;
};

constexpr Kind Kinds[] = {
    {"residential", BuildingType::Residential, false},
    {"community", BuildingType::Community, false},
    {"commercial", BuildingType::Commercial, false},
    {"decoration", BuildingType::Decoration, false},
    {"rareDecoration", BuildingType::RareDecoration, false},
    {"landmark", BuildingType::Landmark, false},
    {"trainStation", BuildingType::TrainStation, false},
    {"fence", BuildingType::Fence, false},
    {"eventResidential", BuildingType::Residential, true},
    {"eventCommunity", BuildingType::Community, true},
    {"eventCommercial", BuildingType::Commercial, true},
    {"eventLandmark", BuildingType::Landmark, true},
    {"eventOxygenGenerator", BuildingType::OxygenGenerator, true},
    {"eventPowerGenerator", BuildingType::PowerGenerator, true},
    {"eventRefinery", BuildingType::Refinery, true},
};

} // namespace

// The island flag of the row is dropped, so "residential" and "eventResidential" both give
// Residential.
std::optional<BuildingType> TryGetBuildingType(std::string_view propertyType) {
    for (const auto& kind : Kinds) {
        if (engine::EqualsIgnoringCaseAscii(kind.propertyType, propertyType)) {
            return kind.type;
        }
    }
    return std::nullopt;
}

// The view points at a string literal of the table and stays valid. A pair without a row, such as
// Fence on an event island, gives an empty view.
std::string_view TryGetPropertyType(BuildingType type, bool isEventIsland) {
    for (const auto& kind : Kinds) {
        if (kind.type == type && kind.isEventIsland == isEventIsland) {
            return kind.propertyType;
        }
    }
    return {};
}

} // namespace vtl::BuildingPropertiesConstants

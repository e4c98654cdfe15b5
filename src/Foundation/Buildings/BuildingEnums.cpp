/*
 * Ranks building types for sorting and tells decorations apart by their flags.
 */
#include "Foundation/Buildings/BuildingEnums.h"

namespace vtl {

int ToSortingIndex(BuildingType type) {
    switch (type) {
    case BuildingType::Community:
        return 1;
    case BuildingType::Residential:
        return 2;
    case BuildingType::Commercial:
    case BuildingType::TrainStation:
        return 3;
    case BuildingType::Landmark:
        return 4;
    case BuildingType::OxygenGenerator:
        return 5;
    case BuildingType::PowerGenerator:
        return 6;
    case BuildingType::Refinery:
        return 7;
    default:
        return 0;
    }
}

bool IsDecoration(BuildingType type) {
    // True if no bit is left once those of the decorations are taken away. None would pass that
    // test too, so it is ruled out first.
    return type != BuildingType::None && (type & ~BuildingType::AllDecorations) == BuildingType::None;
}

} // namespace vtl

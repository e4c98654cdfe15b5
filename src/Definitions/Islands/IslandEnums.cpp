/*
 * Cuts the lists of islands out of the enum's values: without None 20 remain, the first 14
 * regular, the last 6 events.
 */
#include "Definitions/Islands/IslandEnums.h"

namespace vtl::IslandEnumExtensions {

std::span<const IslandId> AllIslandIds() {
    return engine::EnumValues<IslandId>().subspan(1);
}

std::span<const IslandId> AllRegularIslandIds() {
    return AllIslandIds().first(RegularIslandCount);
}

std::span<const IslandId> AllEventIslandIds() {
    return AllIslandIds().subspan(RegularIslandCount);
}

} // namespace vtl::IslandEnumExtensions

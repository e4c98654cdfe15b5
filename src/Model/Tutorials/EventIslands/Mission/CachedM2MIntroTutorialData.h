#pragma once

#include "Engine/Base/Ref.h"
#include "Foundation/Grid/GridArea.h"

#include <optional>
#include <vector>

namespace vtl {

class AnyBuilding;
class EventIslandEventBase;
struct EventIslandPowerGeneratorBuildingProperties;

// The abandoned base of a mission's island, and the two tunnels that bring it to life.
struct CachedM2MIntroTutorialData {
    using Tunnel = std::vector<GridIndex>; // in the order in which it is laid

    // Nothing without an oxygen generator, two buildings that need it, and a power generator or a place for one.
    static std::optional<CachedM2MIntroTutorialData> TryCacheTutorialData(const EventIslandEventBase& event);

    // There it powers the whole base, and leaves room for the tunnels.
    bool CanPlacePowerGenerator(const GridArea& lot) const;

    const EventIslandPowerGeneratorBuildingProperties* powerGeneratorBuildingProperties = nullptr;
    engine::Ref<AnyBuilding> powerGeneratorBuilding; // if the player has one already
    GridIndex powerGeneratorPlace;                   // otherwise a good one

    std::vector<GridArea> lotsRequiringPower;
    GridArea abandonedBuildingsArea; // around them
    engine::Ref<AnyBuilding> oxygenGeneratorBuilding, oxygenPassthroughBuilding, otherBuilding;
    Tunnel oxygenGeneratorTunnelIndices, otherBuildingTunnelIndices; // from each of those to the next
};

} // namespace vtl

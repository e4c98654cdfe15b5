/*
 * Works out, from the buildings that stand on the island, which ones the mission's first lesson
 * connects, where its two tunnels run and where a power generator fits. The order matters: the
 * lots come first, then the chain from the oxygen generator through the nearest building to the
 * next, then the tunnels between them, and last the generator's place, which must keep clear of
 * those tunnels. If a needed part is lacking, there is no result at all. What is returned is a
 * snapshot that doesn't follow later changes on the island.
 */
#include "Model/Tutorials/EventIslands/Mission/CachedM2MIntroTutorialData.h"

#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"

#include <algorithm>
#include <limits>

namespace vtl {
namespace {

using BaseData = CachedM2MIntroTutorialData;

// Stands for no connection yet, so that the first real distance is smaller.
constexpr float FarAway = std::numeric_limits<float>::max();

bool NeedsOxygen(const AnyBuilding& building) {
    return building.GetRequirements() && building.GetRequirements()->GetOxygen();
}

// An area's index is its highest corner, and its size reaches down from there. Lots at (10, 10)
// sized 2 by 3 and at (15, 8) sized 3 by 3 have their front at (15, 10) and their back at (8, 5),
// which gives an area at (15, 10) sized 7 by 5. The list must not be empty.
GridArea GetAreaAround(const std::vector<GridArea>& lots) {
    GridIndex front = lots.front().index, back = front;
    for (const auto& [index, size] : lots) {
        front = {std::max(front.u, index.u), std::max(front.v, index.v)};
        back = {std::min(back.u, index.u - size.u), std::min(back.v, index.v - size.v)};
    }
    return {front, {front.u - back.u, front.v - back.v}};
}

float DetermineShortestDistanceByTunnelConnection(const AnyBuilding& from, const AnyBuilding& to) {
    float shortest = FarAway;
    for (const auto& exit : from.GetRoadConnections(RoadType::Tunnel)) {
        for (const auto& door : to.GetRoadConnections(RoadType::Tunnel)) {
            shortest = std::min(shortest, GridPoint(exit.first).DistanceTo(door.first));
        }
    }
    // Still FarAway if either building has no tunnel connection; such a building is then taken
    // only when no nearer one is left.
    return shortest;
}

// The list must not be empty. The building found is also removed from it, so that a second call
// can't choose it again.
AnyBuilding* TakeClosest(std::vector<AnyBuilding*>& buildings, const AnyBuilding& from) {
    AnyBuilding* closest = std::ranges::min(
        buildings, {}, [&](const AnyBuilding* to) { return DetermineShortestDistanceByTunnelConnection(from, *to); });
    std::erase(buildings, closest);
    return closest;
}

// Between the two doors that open nearest to each other.
BaseData::Tunnel GetTunnelIndices(const AnyBuilding& from, const AnyBuilding& to) {
    float shortest = FarAway;
    GridIndex tile, end;
    for (const auto& [exit, outwards] : from.GetRoadConnections(RoadType::Tunnel)) {
        for (const auto& [door, inFront] : to.GetRoadConnections(RoadType::Tunnel)) {
            // Measured between the tiles in front of the doors, since the tunnel starts outside
            // the first building. Among equal distances the first pair stays.
            const float distance = GridPoint(exit.GetNeighbour(outwards)).DistanceTo(door.GetNeighbour(inFront));
            if (distance < shortest) {
                shortest = distance;
                tile = exit.GetNeighbour(outwards);
                end = door;
            }
        }
    }
    BaseData::Tunnel tunnel;
    // The door's own tile is left out: a straight way from (5, 5) to a door at (5, 8) gives (5,
    // 5), (5, 6) and (5, 7).
    for (; tile != end; tile = tile.GetNeighbour(tile.GetSingleMoveDirection(end))) {
        tunnel.push_back(tile);
    }
    return tunnel;
}

// As near to the middle as can be.
std::optional<GridIndex> FindPlaceForPower(const BaseData& base, const EventIsland& island) {
    const auto& kind = *base.powerGeneratorBuildingProperties;
    const GridArea& area = base.abandonedBuildingsArea;
    std::vector<GridArea> lots;
    // A generator farther away couldn't reach the base. The margin includes its size because a lot
    // is named by its front corner: a range of 4 and a size of 3 widen the search by 7.
    for (const GridIndex tile : area.ExpandFromCenter(kind.powerRangePerLevel.at(0) + kind.size.u).GetIndices()) {
        const GridArea lot{tile, kind.size};
        if (base.CanPlacePowerGenerator(lot) && island.CanPlaceGridObject(lot, SurfaceType::AnyTypeOfLand, false)) {
            lots.push_back(lot);
        }
    }
    const auto getDistance = [&](const GridArea& lot) { return lot.GetCenter().DistanceTo(area.GetCenter()); };
    // The empty case is split off first, as the minimum of an empty list is undefined.
    return lots.empty() ? std::nullopt : std::optional(std::ranges::min(lots, {}, getDistance).index);
}

} // namespace

std::optional<BaseData> CachedM2MIntroTutorialData::TryCacheTutorialData(const EventIslandEventBase& event) {
    BaseData base;
    for (const auto* kind : event.GetProperties().buildings.GetAllBuildingProperties()) {
        if (!base.powerGeneratorBuildingProperties) {
            base.powerGeneratorBuildingProperties =
                dynamic_cast<const EventIslandPowerGeneratorBuildingProperties*>(kind);
        }
    }
    const auto& standing = event.GetEventIsland().GetGridObjectCollection();
    const auto isNormal = [](const AnyBuilding& building) { return building.GetState() == BuildingState::Normal; };
    AnyBuilding* oxygen = standing.FindBuilding<EventIslandOxygenGeneratorBuilding>(isNormal);
    std::vector<AnyBuilding*> breathing;
    for (AnyBuilding* building : standing.FindBuildings(isNormal)) {
        if (NeedsOxygen(*building) && building != oxygen) {
            breathing.push_back(building);
        }
        // Oxygen generators need power too, so their lots count although they aren't among the
        // buildings to connect. One generator and three breathing buildings give four lots, yet
        // only two of the three get a tunnel.
        if (NeedsOxygen(*building) || dynamic_cast<EventIslandOxygenGeneratorBuilding*>(building)) {
            base.lotsRequiringPower.push_back(building->GetArea());
        }
    }
    if (!base.powerGeneratorBuildingProperties || !oxygen || breathing.size() < 2) {
        return std::nullopt;
    }

    base.abandonedBuildingsArea = GetAreaAround(base.lotsRequiringPower);
    base.oxygenGeneratorBuilding = oxygen;
    base.oxygenPassthroughBuilding = TakeClosest(breathing, *oxygen);
    // Closest to the building just taken, not to the generator, because the second tunnel starts
    // there.
    base.otherBuilding = TakeClosest(breathing, *base.oxygenPassthroughBuilding);
    base.oxygenGeneratorTunnelIndices = GetTunnelIndices(*oxygen, *base.oxygenPassthroughBuilding);
    base.otherBuildingTunnelIndices = GetTunnelIndices(*base.oxygenPassthroughBuilding, *base.otherBuilding);
    // Its construction state isn't tested, so one still being built counts as well.
    base.powerGeneratorBuilding = standing.FindBuilding<EventIslandPowerGeneratorBuilding>(
        [](const AnyBuilding& building) { return !building.IsExpansionLocked(); });

    const auto place = FindPlaceForPower(base, event.GetEventIsland());
    base.powerGeneratorPlace = place.value_or(GridIndex::Invalid);
    // A generator that stands already makes up for a missing place, which is then invalid.
    return place || base.powerGeneratorBuilding ? std::optional(base) : std::nullopt;
}

bool CachedM2MIntroTutorialData::CanPlacePowerGenerator(const GridArea& lot) const {
    const GridArea powered = lot.ExpandFromCenter(powerGeneratorBuildingProperties->powerRangePerLevel.at(0));
    // The first level's range has to touch each lot, not cover it whole. Tunnels may lie within
    // that range but not under the generator itself.
    const auto isCovered = [&](GridIndex tile) { return lot.IsOverlapping(tile); };
    return std::ranges::all_of(lotsRequiringPower,
                               [&](const GridArea& other) { return powered.IsOverlapping(other); }) &&
           std::ranges::none_of(oxygenGeneratorTunnelIndices, isCovered) &&
           std::ranges::none_of(otherBuildingTunnelIndices, isCovered);
}

} // namespace vtl

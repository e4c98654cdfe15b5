/*
 * Builds a whole town on the mayor's island from one seeded random source. BuildTown sets the
 * order: land first, since IsFree accepts only tiles that can be built on, then the railway, which
 * needs free tiles for its round, then the streets, which may cross the rails, and the quarters
 * last. Buildings go through TryBuild, and PickKinds chooses the candidates. A GridArea is named
 * by its corner with the highest coordinates and reaches back from there, so offsets lead from the
 * last tile to the first or the other way round.
 */
#include "Support/TownPlanner.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Support/Islands.h"

namespace tests {
namespace {

constexpr vtl::GridSize QuarterSize{11, 6}; // with a street along two of its sides

bool IsOnStreet(int coordinate, int quarterLength) {
    return coordinate % quarterLength == 0;
}

} // namespace

using vtl::BuildingType;
using vtl::GridArea;
using vtl::GridIndex;

void TownPlanner::BuildTown(int blocksToBuy, int buildings) {
    BuyLand(blocksToBuy);
    BuildRailway();
    DrawStreets();
    const GridArea island = GetWholeArea(_mayor.GetIsland());
    std::vector<GridArea> quarters;
    for (const GridIndex tile : island.GetIndices()) {
        // Each crossing of two street lines is the first corner of a quarter: the one at 11, 6
        // covers u 11 to 21 and v 6 to 11, with its streets on u 11 and v 6.
        if (IsOnStreet(tile.u, QuarterSize.u) && IsOnStreet(tile.v, QuarterSize.v)) {
            quarters.push_back({tile.WithOffset(QuarterSize.u - 1, QuarterSize.v - 1), QuarterSize});
        }
    }
    // Distance is added up along both axes, and quarters equally far away keep the grid's order,
    // so that a seed repeats its town.
    std::ranges::stable_sort(quarters, {}, [centre = island.GetCenter()](const GridArea& quarter) {
        const vtl::GridPoint place = quarter.GetCenter();
        return std::abs(place.u - centre.u) + std::abs(place.v - centre.v);
    });
    for (const GridArea& quarter : quarters) {
        const auto& built = _mayor.GetIsland().GetGridObjectCollection().GetBuildings();
        const auto isNoDecoration = [](const vtl::AnyBuilding* building) {
            return !vtl::IsDecoration(building->GetBuildingProperties().buildingType);
        };
        // Counted anew before each quarter but not within it, so the last quarter can exceed the
        // number wanted.
        if (std::ranges::count_if(built, isNoDecoration) < buildings) {
            BuildQuarter(quarter);
        }
    }
}

void TownPlanner::BuyLand(int blocks) const {
    auto& land = _mayor.GetIsland().GetExpansionManager();
    const vtl::GridPoint centre = GetWholeArea(_mayor.GetIsland()).GetCenter();
    for (; blocks > 0 && land.HasUnlockableExpansions(); --blocks) {
        land.FindClosestUnlockableExpansionBlock(centre)->TryPurchase({});
    }
    ThrowChestsAway(_mayor.GetIsland());
}

bool TownPlanner::IsFree(GridIndex tile) const {
    return _mayor.GetIsland().CanPlaceGridObject({tile, vtl::GridSize::One}, vtl::SurfaceType::AnyTypeOfLand, false);
}

// The longest round that has room.
void TownPlanner::BuildRailway() {
    for (const auto* station : PickKinds(BuildingType::TrainStation, 1)) {
        // The round shrinks from 24 by 18 to 8 by 7, and the first fit found anywhere on the
        // island ends the search.
        for (int length = 24; length >= 8; length -= 2) {
            for (const GridIndex corner : GetWholeArea(_mayor.GetIsland()).GetIndices()) {
                if (TryBuildRailway(*station, {corner, {length, length * 2 / 3 + 2}})) {
                    return;
                }
            }
        }
    }
}

// The station stands outside the round, between two streets, with its track in line with the rails.
bool TownPlanner::TryBuildRailway(const vtl::BuildingProperties& station, const GridArea& round) {
    const GridIndex last = round.index, first = last.WithOffset(1 - round.size.u, 1 - round.size.v);
    // The station ends one tile before the last street line below last.v: with last.v at 20 that
    // street is v 18 and the station's last tile is v 17.
    const GridIndex place{first.u, (last.v - 1) / QuarterSize.v * QuarterSize.v - 1};
    const bool runsAlongStreet = IsOnStreet(first.u, QuarterSize.u) || IsOnStreet(last.u, QuarterSize.u) ||
                                 IsOnStreet(first.v, QuarterSize.v) || IsOnStreet(last.v, QuarterSize.v);
    // Rails may cross a street but not lie along one. TryBuild comes last because it places the
    // station, which must not happen for a round that fails another check.
    if (runsAlongStreet || place.v - station.size.v <= first.v || !IsFree(last) || !IsFree(first) ||
        !std::ranges::all_of(round.GetEdgeIndices(), [this](GridIndex tile) { return IsFree(tile); }) ||
        !TryBuild(station, place, true)) {
        return false;
    }
    // The rails start at the tile before the station, pass all four corners and end at the tile
    // after it, which leaves out the station's own tiles.
    _mayor.DrawRoad({place.WithOffset(0, -station.size.v),
                     first,
                     {last.u, first.v},
                     last,
                     {first.u, last.v},
                     place.WithOffset(0, 1)},
                    station.GetFirstRequiredRoadType());
    return true;
}

void TownPlanner::DrawStreets() const {
    const vtl::GridSize size = _mayor.GetIsland().GetIsometricGrid().GetSize();
    for (int v = 0; v < size.v; v += QuarterSize.v) {
        DrawStreet({0, v}, GridIndex{0, 0}.GetSingleMoveDirection({1, 0}));
    }
    for (int u = 0; u < size.u; u += QuarterSize.u) {
        DrawStreet({u, 0}, GridIndex{0, 0}.GetSingleMoveDirection({0, 1}));
    }
}

// Right across the island and over other roads, in as many pieces as the land allows.
void TownPlanner::DrawStreet(GridIndex from, vtl::Direction direction) const {
    constexpr std::size_t ShortestStreet = 4;
    const vtl::IsometricGrid& grid = _mayor.GetIsland().GetIsometricGrid();
    std::vector<GridIndex> piece;
    // An open piece carries the walk past the edge of the grid, so that the first tile outside
    // ends the piece and has it drawn.
    for (GridIndex tile = from; grid.IsWithinBounds(tile) || !piece.empty(); tile = tile.GetNeighbour(direction)) {
        if (IsFree(tile) || grid.GetGridObject<vtl::Road>(tile)) {
            piece.push_back(tile);
        } else if (const auto street = std::exchange(piece, {}); street.size() >= ShortestStreet) {
            _mayor.DrawRoad({street.front(), street.back()});
        }
    }
}

void TownPlanner::BuildQuarter(const GridArea& quarter) {
    const auto fill = [&](const Kinds& kinds, unsigned percent) {
        for (const GridIndex tile : quarter.GetIndices()) {
            if (!kinds.empty() && IsFree(tile) && _random() % 100 < percent) {
                const auto& kind = *kinds[_random() % kinds.size()];
                TryBuild(kind, tile.WithOffset(kind.size.u - 1, kind.size.v - 1));
            }
        }
    };
    const BuildingType needed = ChooseWhatIsNeeded();
    if (needed == BuildingType::Community) {
        // Of a quarter's 66 tiles 16 lie on its street lines, so 4 percent of the other 50 means
        // about two tries. Landmarks go first, while there is still room.
        fill(PickKinds(BuildingType::Landmark, 1), 4);
    }
    fill(PickKinds(needed, needed == BuildingType::Residential ? 2 : 6), needed == BuildingType::Community ? 25 : 70);
    // The need is asked again, because what the first fill built may have changed the city's
    // figures.
    fill(PickKinds(ChooseWhatIsNeeded(), 3), 40);
    fill(PickKinds(BuildingType::Decoration, 4), 55);
}

BuildingType TownPlanner::ChooseWhatIsNeeded() const {
    const auto& city = _game.Get<vtl::GameState>();
    // With housing at 100, happiness of 109 calls for Community; at 110, 74 jobs call for
    // Commercial and 75 for Residential. A city with zeros throughout gets homes first.
    if (city.GetHappiness() < city.GetHousing() * 11 / 10) {
        return BuildingType::Community;
    }
    return city.GetJobs() < city.GetHousing() * 3 / 4 ? BuildingType::Commercial : BuildingType::Residential;
}

// Of those that the player has reached and that suit the island.
TownPlanner::Kinds TownPlanner::PickKinds(BuildingType types, std::size_t count) {
    const int level = _game.Get<vtl::XPLevel>().GetLevel();
    Kinds kinds = vtl::GetSection<vtl::BuildingPropertiesList>(_game).GetBuildings(
        vtl::BuildingAvailability::All, types, [&](const vtl::BuildingProperties& kind) {
            return kind.IsUnlocked(level) && (!_wishes.isWanted || _wishes.isWanted(kind)) &&
                   _mayor.GetIsland().HasUnlockedSurfaceType(kind.surfaceType & vtl::SurfaceType::AnyTypeOfLand);
        });
    std::ranges::shuffle(kinds, _random);
    // Resizing beyond the list would pad it with null pointers.
    kinds.resize(std::min(count, kinds.size()));
    return kinds;
}

bool TownPlanner::TryBuild(const vtl::BuildingProperties& kind, GridIndex place, bool isFlipped) {
    vtl::Island& island = _mayor.GetIsland();
    const GridArea area{place, kind.size};
    // The station is exempt because it is built before there are streets.
    const bool needsStreet = kind.checkForRoad && kind.buildingType != BuildingType::TrainStation;
    if (!island.CanPlaceBuilding(kind, area, kind.surfaceType) ||
        (needsStreet && !island.GetRoadsGrid().HasDirectRoadNeighbour(area, kind.requiredRoadTypes))) {
        return false;
    }
    island.BuyBuilding(
        kind, area,
        {.cost = vtl::Currency::CashCurrency(0),
         .instant = true,
         .level = _wishes.chooseLevel ? _wishes.chooseLevel(kind) : int(_random() % unsigned(kind.maximumLevel + 1)),
         .isFlipped = isFlipped,
         .buildingObtainSource = vtl::BuildingObtainSource::Gift},
        [](vtl::AnyBuilding* building) { building->FinishConstruction(false); });
    return true;
}

} // namespace tests

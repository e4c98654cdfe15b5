/*
 * Plays the open island through the game's model instead of its views. Buy and Move open a process
 * in the island's building builder and finish it in Confirm, while Build and FillIsland go through
 * TryBuild, which buys from the island directly for nothing. Roads are placed tile by tile in a
 * road process and take effect when it is applied. The object holds nothing but the game, so
 * MoveTo changes which island the later calls work on.
 */
#include "Support/Mayor.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadConnections.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Support/Islands.h"

#include <deque>
#include <fmt/format.h>
#include <unordered_map>

namespace tests {
namespace {

// Its popup closes with it.
void ApplyRoads(const vtl::Game& game, vtl::RoadBuilderProcess& process) {
    process.ApplyRoads();
    game.Get<vtl::PopupManager>().RemovePopupRequestsOfType<vtl::RoadSelectionPopupRequest>(true);
}

} // namespace

using vtl::AnyBuilding;
using vtl::GridIndex;

// Looked up anew on each call, so a Mayor follows when another island is opened. A reference kept
// from before that still means the old island.
vtl::Island& Mayor::GetIsland() const {
    const auto& islands = _game.Get<vtl::IslandsManager>();
    return *islands.GetIsland(islands.GetLastOpenedIsland());
}

const vtl::BuildingProperties& Mayor::GetKind(std::string_view baseKey) const {
    const auto* kind = vtl::GetSection<vtl::BuildingPropertiesList>(_game).GetBuildingProperties(baseKey);
    return kind ? *kind : throw engine::Error(fmt::format("There is no building '{}'.", baseKey));
}

void Mayor::Earn(const vtl::Currencies& currencies) const {
    _game.Get<vtl::Balance>().EarnCurrencies(currencies, vtl::CurrenciesEarnedReason::UnitTest,
                                             vtl::GameContext::Default);
}

// FindOpenIndex only proposes a place, so the area is checked again: the building must fit there,
// and a road must be there for it if it needs one.
bool Mayor::HasRoomFor(const vtl::AnyBuildingProperties& kind) const {
    vtl::Island& island = GetIsland();
    const vtl::GridArea area{island.GetBuildingBuilder().FindOpenIndex(GridIndex::Invalid, kind), kind.size};
    return island.CanPlaceBuilding(kind, area, kind.surfaceType) && island.HasRoadFor(kind, area);
}

AnyBuilding* Mayor::Buy(std::string_view baseKey, std::optional<GridIndex> place) const {
    const auto& kind = GetKind(baseKey);
    const auto price = _game.Get<vtl::BuildingsManager>().GetConstructionCost(kind);
    auto& builder = GetIsland().GetBuildingBuilder();
    // Whatever the builder still had open is dropped first. Without a place, Invalid leaves the
    // choice to the builder, and Confirm then leaves the preview where it is.
    builder.CancelProcess(false);
    builder.StartBuilding(std::make_shared<vtl::ShopBuildingBuilderRequest>(kind, vtl::BuildingImageData(), price,
                                                                            kind.constructionDurationSeconds, false),
                          place.value_or(GridIndex::Invalid), false);
    return Confirm(place);
}

bool Mayor::Move(AnyBuilding& building, GridIndex place, bool flip) const {
    auto& builder = GetIsland().GetBuildingBuilder();
    builder.CancelProcess(false);
    builder.StartMoving(std::make_shared<vtl::MoveBuildingBuilderRequest>(building), false);
    // The flip has to come before Confirm, which passes the preview's current flip state on when
    // it moves the preview to the place.
    if (flip) {
        builder.FlipPreviewBuilding();
    }
    const bool isMoved = Confirm(place) != nullptr;
    // Closes the builder if the move could not be finished, so that the next process doesn't meet
    // this one.
    builder.CancelProcess(false);
    return isMoved;
}

AnyBuilding* Mayor::Confirm(std::optional<GridIndex> place) const {
    auto& builder = GetIsland().GetBuildingBuilder();
    if (const auto& preview = builder.GetBuildingPreview(); place) {
        preview->MoveTo(*place, preview->IsFlipped());
    }
    // The slot starts as null and is shared with the callback. If the callback runs before
    // FinishProcess returns, the building is returned, otherwise null; a later call still writes
    // to memory that exists, which a reference to a local would not give.
    const auto placed = std::make_shared<AnyBuilding*>(); // the answer may come much later
    builder.FinishProcess([placed](AnyBuilding* building) { *placed = building; });
    return *placed;
}

AnyBuilding& Mayor::Build(std::string_view baseKey, std::optional<GridIndex> place) const {
    const auto& kind = GetKind(baseKey);
    AnyBuilding* building =
        TryBuild(kind, place ? *place : GetIsland().GetBuildingBuilder().FindOpenIndex(GridIndex::Invalid, kind));
    return building ? *building : throw engine::Error(fmt::format("There is no room for '{}'.", baseKey));
}

// Null, with nothing changed, if the kind doesn't fit at the place. Otherwise the building is a
// free gift. Unlike in Confirm, the callback writes to a local variable, so this counts on
// BuyBuilding calling it before it returns.
AnyBuilding* Mayor::TryBuild(const vtl::BuildingProperties& kind, GridIndex place) const {
    const vtl::GridArea area{place, kind.size};
    if (!GetIsland().CanPlaceBuilding(kind, area, kind.surfaceType)) {
        return nullptr;
    }
    AnyBuilding* built = nullptr;
    GetIsland().BuyBuilding(kind, area,
                            {.cost = vtl::Currency::CashCurrency(0),
                             .instant = true,
                             .buildingObtainSource = vtl::BuildingObtainSource::Gift},
                            [&](AnyBuilding* building) { built = building; });
    built->FinishConstruction(false);
    return built;
}

// A building that waits to be opened is only pressed in this pass. Its profit, if it has any, is
// left for the next call.
void Mayor::CollectAll() const {
    for (AnyBuilding* building : GetIsland().GetGridObjectCollection().FindBuildings()) {
        if (building->GetState() == vtl::BuildingState::WaitingForConstructionFinish) {
            building->OnPressed();
        } else if (const auto* till = dynamic_cast<vtl::IProfitBuilding*>(building)) {
            till->GetProfitCollectionHandler().CollectAll();
        }
    }
}

// Needs at least one corner. The first tile is placed before the loop, as the first corner equals
// it and adds no step. From {21, 29} to {21, 30} that makes two tiles: the start, and one step to
// the second corner. Corners that are already neighbours are followed exactly, which TryDrawRoadTo
// relies on when it passes every tile of its way.
void Mayor::DrawRoad(const std::vector<GridIndex>& corners, vtl::RoadType type) const {
    const auto process = GetIsland().GetRoadBuilder().StartProcess(type);
    process->SetRoadType(type);
    process->StartDragging();
    GridIndex tile = corners.front();
    process->PlaceRoad(tile, false, type == vtl::RoadType::None);
    for (const GridIndex corner : corners) {
        while (tile != corner) {
            tile = tile.GetNeighbour(tile.GetSingleMoveDirection(corner));
            process->PlaceRoad(tile, false, type == vtl::RoadType::None);
        }
    }
    process->StopDragging();
    ApplyRoads(_game, *process);
}

// Searches breadth-first from the building outwards, so the first tile found beside a road ends a
// shortest way. Each reached tile remembers the one it was reached from, which is one step nearer
// to the building.
bool Mayor::TryDrawRoadTo(const AnyBuilding& building) const {
    const vtl::Island& island = GetIsland();
    std::unordered_map<GridIndex, GridIndex> nextOnTheWay; // to the building
    std::deque<GridIndex> ends;
    const auto reach = [&](GridIndex tile, GridIndex from) {
        // try_emplace fails for a tile that is known already, so each tile is queued once and
        // keeps its shortest way.
        if (CanTakeRoad(tile) && nextOnTheWay.try_emplace(tile, from).second) {
            ends.push_back(tile);
        }
    };
    for (const GridIndex side : building.GetArea().GetDirectNeighbourIndices()) {
        // Tiles beside the building point to themselves, which marks the end of the way when it is
        // read back.
        reach(side, side);
    }
    const bool isFirst = island.GetGridObjectCollection().GetRoads().empty();
    for (; !ends.empty(); ends.pop_front()) {
        // Without any road on the island the first free side is accepted at once, and the way is
        // that one tile.
        if (isFirst || island.GetRoadsGrid().IsIndexAdjacentToRoadType(ends.front(), vtl::RoadType::Any)) {
            std::vector<GridIndex> way{ends.front()};
            // Follows the links back to the building. If C was reached from B, and B from the side
            // tile A, the way is C, B, A.
            while (nextOnTheWay.at(way.back()) != way.back()) {
                way.push_back(nextOnTheWay.at(way.back()));
            }
            DrawRoad(way, building.GetBuildingProperties().GetFirstRequiredRoadType());
            return true;
        }
        for (const vtl::Direction side : vtl::GetOrdinalDirections()) {
            reach(ends.front().GetNeighbour(side), ends.front());
        }
    }
    return false;
}

// Asks for a single free tile on any kind of land. DrawRoad doesn't ask this itself, so the
// searches here do it beforehand.
bool Mayor::CanTakeRoad(GridIndex tile) const {
    return GetIsland().CanPlaceGridObject({tile, vtl::GridSize::One}, vtl::SurfaceType::AnyTypeOfLand, false);
}

void Mayor::DrawStreets() const {
    const auto process = GetIsland().GetRoadBuilder().StartProcess(vtl::RoadType::Road);
    for (const GridIndex tile : GetWholeArea(GetIsland()).GetIndices()) {
        // Streets lie at v = 3, 8, 13 and so on and at u = 1, 16, 31 and so on, which leaves lots
        // of 4 by 14 tiles between them.
        if ((tile.v % 5 == 3 || tile.u % 15 == 1) && CanTakeRoad(tile)) {
            process->PlaceRoad(tile, false, false);
        }
    }
    ApplyRoads(_game, *process);
}

void Mayor::UnlockAllLand() const {
    auto& land = GetIsland().GetExpansionManager();
    // A purchase can bring further blocks within reach, so the search starts again after each one.
    // It ends when no block can be unlocked, and therefore counts on every purchase at the empty
    // price succeeding.
    while (vtl::ExpansionBlock* block = land.FindClosestUnlockableExpansionBlock({})) {
        block->TryPurchase({});
    }
    ThrowChestsAway(GetIsland());
}

void Mayor::MoveTo(vtl::IslandId id) const {
    auto& islands = _game.Get<vtl::IslandsManager>();
    // An island that is unlocked already is just opened, and its land stays as it is.
    if (!islands.IsUnlocked(id)) {
        islands.GetIsland(id)->FinishUnlocking();
        std::ranges::for_each(islands.GetIsland(id)->GetExpansionManager().GetAllExpansionBlocks(),
                              &vtl::ExpansionBlock::TryPortalUnlock);
    }
    islands.OpenIsland(id);
}

void Mayor::FillIsland() const {
    // Land comes first, as streets are drawn only where a tile can be built on, and streets come
    // before buildings, which would otherwise take their tiles.
    UnlockAllLand();
    DrawStreets();
    const auto& all = vtl::GetSection<vtl::BuildingPropertiesList>(_game);
    // Held until the function returns, so it spans both passes.
    const auto batch = GetIsland().BatchBuild();
    using enum vtl::BuildingType;
    // The larger buildings go first, and decorations of any size then fill the gaps that are left.
    for (const auto types : {Residential | Commercial | Community | Landmark, AllDecorations}) {
        const auto kinds = all.GetBuildings(vtl::BuildingAvailability::All, types, [&](const auto& kind) {
            return (types == AllDecorations || kind.size.GetMagnitude() > 1) &&
                   kind.availability != vtl::BuildingAvailability::BuildingPack; // nobody has all themes side by side
        });
        // Runs on from tile to tile, so that the kinds take turns. With three kinds, if the first
        // tile takes kind 0, the next free one starts with kind 1. Each tile tries every kind at
        // most once and stops as soon as it is occupied. With no kinds the loop isn't entered, so
        // the remainder is never taken by zero.
        std::size_t next = 0;
        for (const GridIndex tile : GetWholeArea(GetIsland()).GetIndices()) {
            for (std::size_t tried = 0; tried < kinds.size() && !GetIsland().GetIsometricGrid().IsOccupied(tile);
                 ++tried) {
                const auto& kind = *kinds[next++ % kinds.size()];
                // The index of an area is its highest corner, so the offset puts the lowest corner
                // on the tile. A building of 2 by 3 at tile {4, 5} gets the index {5, 7} and
                // covers u 4 to 5 and v 5 to 7.
                TryBuild(kind, tile.WithOffset(kind.size.u - 1, kind.size.v - 1));
            }
        }
    }
}

void Mayor::FillAllIslands() const {
    for (const vtl::IslandId id : vtl::IslandEnumExtensions::AllRegularIslandIds()) {
        // Has to come before FillIsland, which works on the island that is open.
        MoveTo(id);
        FillIsland();
    }
    MoveTo(vtl::IslandId::IslandA);
}

} // namespace tests

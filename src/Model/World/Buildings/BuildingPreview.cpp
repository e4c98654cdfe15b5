/*
 * Holds a tentative place and orientation for a building and judges on request whether it could
 * stand there. Moving and flipping change this object alone and raise events; the island is only
 * queried. No verdict is cached, so each call answers for the present area and the present state
 * of the island.
 */
#include "Model/World/Buildings/BuildingPreview.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Engine/Base/Error.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <algorithm>
#include <utility>

namespace vtl {

BuildingPreview::BuildingPreview(const AnyBuildingProperties& properties, std::shared_ptr<AnyBuilding> original,
                                 const GridArea& area, bool isFlipped, BuildableIsland& island, BuildingSource source,
                                 const BuildingImageData& imageData)
    : _properties(properties),
      _original(std::move(original)),
      _area(area),
      _isFlipped(isFlipped),
      _island(island),
      _source(source),
      _imageData(imageData) {}

StorageDictionary BuildingPreview::Serialize() {
    throw engine::Error("A BuildingPreview should not be serialized!");
}

GameContext BuildingPreview::GetGameContext() const {
    return _island.GetGameContext();
}

BaseIsland* BuildingPreview::GetBaseIsland() const {
    return &_island;
}

const GridTileProperties& BuildingPreview::GetProperties() const {
    return _properties;
}

const std::string& BuildingPreview::GetUniqueIdentifier() const {
    static const std::string identifier = "Preview";
    // Static because a reference is returned. All previews share this text, so it can't tell two
    // of them apart.
    return identifier;
}

int BuildingPreview::GetBoostTiles() const {
    // For a new building the original is null, the cast gives null as well, and the values of the
    // kind decide.
    if (const auto* landmark = dynamic_cast<const ILandmarkBuilding*>(_original.get())) {
        return landmark->GetBoostTiles();
    }
    const auto* values = dynamic_cast<const LandmarkValues*>(&_properties);
    return values ? QuorLinq::GetElementClamped(values->boostTilesPerLevel, _imageData.level) : 0;
}

PlacementObstacle BuildingPreview::GetObstacle() const {
    if (_island.CanPlaceBuilding(_properties, _area, _properties.surfaceType, _original.get())) {
        // The tutorial is asked last, so its refusal means that the island itself would allow the
        // spot.
        return !_condition || _condition(*this) ? PlacementObstacle::None : PlacementObstacle::Tutorial;
    }
    const auto hasGround = [this](GridIndex tile) {
        return _island.GetIsometricGrid().IsSurfaceType(tile, _properties.surfaceType);
    };
    // From here on only the reason for the refusal is sought. One tile of the wrong surface
    // settles it, even if the land is locked too.
    if (!std::ranges::all_of(_area.GetIndices(), hasGround)) {
        return PlacementObstacle::WrongGround;
    }
    // Some tiles at the shore belong to no land that is ever sold.
    const auto canBeHad = [&land = _island.GetExpansionManager()](GridIndex tile) {
        const ExpansionBlock* block = land.GetBlock(tile);
        return block && block->GetIslandSetupExpansion().unlockable;
    };
    // Locked land is named only if each tile lies in a block that can be unlocked. One tile
    // without such a block makes the answer Occupied, which also covers whatever the checks above
    // didn't explain.
    return !_island.GetExpansionManager().IsAreaUnlocked(_area) && std::ranges::all_of(_area.GetIndices(), canBeHad)
               ? PlacementObstacle::LockedLand
               : PlacementObstacle::Occupied;
}

bool BuildingPreview::HasRoad() const {
    return _island.HasRoadFor(_properties, _area);
}

bool BuildingPreview::HasPower() const {
    return _island.HasPowerFor(_properties, _area);
}

bool BuildingPreview::HasTunnel() const {
    return _island.HasTunnelFor(_properties, _area);
}

void BuildingPreview::SetTutorialPlacementCondition(PlacementCondition condition) {
    _condition = std::move(condition);
    TutorialPlacementConditionDelegateChangedEvent.Raise();
}

void BuildingPreview::MoveTo(GridIndex index, bool flipped) {
    if (index != _area.index) {
        const GridArea from = std::exchange(_area, {index, _area.size});
        // Before the move is announced, so that its listeners find the new orientation. A listener
        // to the flip already sees the new area.
        Flip(flipped);
        MovedEvent.Raise(*this, from, _area);
    }
}

void BuildingPreview::Flip(bool flipped) {
    // The order matters: for a kind that can't be mirrored the exchange never runs and the
    // orientation stays as constructed. Otherwise the event is raised only on a real change, so
    // flipping to true twice raises it once.
    if (_properties.canMirror && std::exchange(_isFlipped, flipped) != flipped) {
        FlippedEvent.Raise(*this);
    }
}

} // namespace vtl

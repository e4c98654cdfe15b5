/*
 * Colours the tiles of a grid overlay and decides when it shows. Events from expansions, the grid
 * view and the builders lead to UpdateArea, which asks the derived class's GetColor for each
 * buildable tile. The mode flags and IsForEditing settle visibility, while _buildableSurfaceType
 * narrows which tiles count as available. The three overlays at the end differ mainly in GetColor.
 */
#include "Views/World/Grid/GridColorManager.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Engine/Base/Log.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"

namespace vtl {

namespace {

// Works on its own copy and scales only the alpha: 0.5 with a multiplier of 0.4 becomes 0.2.
engine::Color Weaken(engine::Color color, float alphaMultiplier) {
    color.a *= alphaMultiplier;
    return color;
}

} // namespace

SurfaceTypeColor SurfaceTypeColors::GetColor(SurfaceType type) {
    // A missing entry is logged and gives a default colour, so one gap in the assets doesn't stop
    // the colouring.
    if (!ContainsAsset(type)) {
        engine::Log::Error("Missing color for {}", engine::ToText(type));
        return {};
    }
    return *GetAsset(type);
}

void GridColorManager::Initialize(IsometricGridView& gridView) {
    _gridView = &gridView;
    const BaseIsland& island = gridView.GetIsland();

    // Ignores whatever else the events pass along, so it serves both of them. Only the tiles of
    // the changed block are coloured again.
    const auto updateBlock = [this](ExpansionBlock& block, const auto&...) { UpdateArea(block.GetGridArea()); };
    island.GetExpansionManager().ExpansionUnlockedEvent.Subscribe(this, updateBlock);
    island.GetExpansionManager().ExpansionCanUnlockChangedEvent.Subscribe(this, updateBlock);
    gridView.AreaChangedEvent.Subscribe(this, &GridColorManager::UpdateArea);
    IsometricGridView::TilesHiddenChangedEvent().Subscribe(
        this, [this](bool hidden) { SetMode(OverlayMode::MagnifyingGlass, hidden); });
    // Other islands have no builders to follow, so the editing modes are never set for them.
    if (const auto* buildable = dynamic_cast<const BuildableIsland*>(&island)) {
        FollowBuilders(*buildable);
    }

    // The overlay gets its size before any tile is coloured, and is shown only once all colours
    // are in place.
    _gridOverlay->Initialize(island.GetIsometricGrid().GetSize());
    ResetAllColors();
    _gridOverlay->Toggle(ShouldBeVisible(), true);
}

void GridColorManager::FollowBuilders(const BuildableIsland& island) {
    island.GetBuildingBuilder().StartBuildingEvent.Subscribe(this, [this](const auto& preview, bool) {
        // Only tiles with the surface that this building needs will count as available. The stop
        // event below widens this to all surfaces again.
        SetEditing(OverlayMode::BuildingEdit, true, preview->GetProperties().surfaceType);
    });
    island.GetBuildingBuilder().StopBuildingEvent.Subscribe(
        this, [this](const auto&, bool) { SetEditing(OverlayMode::BuildingEdit, false, SurfaceType::All); });
    island.GetRoadBuilder().ProcessStartedEvent.Subscribe(
        this, [this](const auto& process) { SetEditing(OverlayMode::RoadsEdit, true, process->GetRoadSurfaceType()); });
    island.GetRoadBuilder().ProcessEndedEvent.Subscribe(
        this, [this] { SetEditing(OverlayMode::RoadsEdit, false, SurfaceType::All); });
}

void GridColorManager::SetEditing(OverlayMode mode, bool isOn, SurfaceType surfaces) {
    // All tiles are coloured again only if the surface changed, and before the mode is switched,
    // so the overlay doesn't appear with old colours.
    if (std::exchange(_buildableSurfaceType, surfaces) != surfaces) {
        ResetAllColors();
    }
    SetMode(mode, isOn);
}

void GridColorManager::SetMode(OverlayMode mode, bool isOn) {
    // Modes are independent bits: ending RoadsEdit leaves BuildingEdit or MagnifyingGlass as it
    // was.
    _currentMode = isOn ? _currentMode | mode : _currentMode & ~mode;
    _gridOverlay->Toggle(ShouldBeVisible());
}

bool GridColorManager::ShouldBeVisible() const {
    const bool isEditing = (_currentMode & (OverlayMode::BuildingEdit | OverlayMode::RoadsEdit)) != OverlayMode::None;
    // An overlay for editing shows only while something is edited, and the others only while
    // nothing is. MagnifyingGlass alone doesn't count as editing.
    return isEditing == IsForEditing();
}

void GridColorManager::ResetAllColors() {
    const GridSize size = _gridView->GetIsometricGrid().GetSize();
    // The area is given by its highest tile and its size: a grid of 40 by 30 is {39, 29} with {40,
    // 30}.
    UpdateArea({{size.u - 1, size.v - 1}, size});
}

void GridColorManager::UpdateArea(GridArea area) {
    const BaseIsland& island = _gridView->GetIsland();
    for (const GridIndex tile : area.GetIndices()) {
        const ExpansionBlock* block = island.GetExpansionManager().GetBlock(tile);
        const bool isBuildable = block && island.GetIsometricGrid().IsBuildable(tile);
        // Tiles without a block and tiles that can't be built on are cleared here, so GetColor
        // always gets a valid block.
        _gridOverlay->SetColor(tile, isBuildable ? GetColor(tile, *block) : engine::Color::Clear);
    }
}

SurfaceType GridColorManager::GetSurfaceType(GridIndex tile) const {
    return _gridView->GetIsometricGrid().GetSurfaceType(tile);
}

bool GridColorManager::IsAvailable(GridIndex tile, const ExpansionBlock& block) const {
    const IsometricGrid& grid = _gridView->GetIsometricGrid();
    const GridObjectView* view = _gridView->GetGridObjectView(grid.GetGridObject(tile));
    // A tile is taken only while its object's view is active. One whose view is switched off
    // leaves the tile available.
    return block.IsUnlocked() && !(view && view->GetObject().IsActive()) &&
           grid.IsSurfaceType(tile, _buildableSurfaceType);
}

engine::Color AvailableTilesGridOverlay::GetColor(GridIndex tile, const ExpansionBlock& block) const {
    constexpr engine::Color OddColor{1, 1, 1, 0.15f}, EvenColor{1, 1, 1, 0.2f};
    if (!IsAvailable(tile, block)) {
        return engine::Color::Clear;
    }
    // Makes a chequered pattern: tile (2, 4) has the even sum 6 and gets 0.2, while (3, 4) gets
    // 0.15. Water has the weaker colour throughout.
    const bool isEven =
        (tile.u + tile.v) % 2 == 0 && GetSurfaceType(tile) != SurfaceType::Water; // the sea has no tiles
    return isEven ? EvenColor : OddColor;
}

engine::Color BuildableTilesGridOverlay::GetColor(GridIndex tile, const ExpansionBlock& block) const {
    return IsAvailable(tile, block)
               ? Weaken(SurfaceTypeColors::GetColor(GetSurfaceType(tile)).buildable, _alphaMultiplier)
               : engine::Color::Clear;
}

void ExpansionsGridOverlay::SetOffered(const ExpansionBlock* block) {
    // The new offer is stored before any colouring, because GetColor compares against it. The old
    // block thus falls back to its sale colour and the new one gets the highlight. Null just ends
    // the offer.
    const engine::Ref<const ExpansionBlock> before = std::exchange(_offered, engine::Ref<const ExpansionBlock>(block));
    for (const auto& changed : {before, _offered}) {
        if (changed) {
            UpdateArea(changed->GetGridArea());
        }
    }
}

engine::Color ExpansionsGridOverlay::GetColor(GridIndex tile, const ExpansionBlock& block) const {
    if (!block.IsPlayerUnlockable()) {
        return engine::Color::Clear;
    }
    const SurfaceTypeColor color = SurfaceTypeColors::GetColor(GetSurfaceType(tile));
    // Compares addresses, so only this very block is highlighted, and the pattern below doesn't
    // apply to it.
    if (_offered == &block) {
        return Weaken(color.buildable, _offeredAlphaMultiplier);
    }
    const auto [u, v] = block.GetExpansionIndex();
    // Alternates by whole blocks rather than tiles, so neighbours can be told apart: block (2, 3)
    // has the odd sum 5, and (2, 4) an even one.
    return Weaken(color.forSale, (u + v) % 2 == 1 ? _oddAlphaMultiplier : _evenAlphaMultiplier);
}

} // namespace vtl

#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Enum.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Views/World/Grid/GridOverlay.h"
#include "Views/World/Grid/IsometricGridView.h"

namespace vtl {

class BuildableIsland;
class ExpansionBlock;

// What the player is doing.
ENUM(OverlayMode, None = 0, MagnifyingGlass = 1, BuildingEdit = 2, RoadsEdit = 4)
ENUM_FLAGS(OverlayMode)

struct SurfaceTypeColor {
    engine::Color buildable{1, 0, 1, 1}, forSale{1, 0, 1, 1};
    RECORD_FIELDS(buildable, forSale)
};

struct SurfaceTypeColors : AssetCollection<SurfaceTypeColors, SurfaceType, SurfaceTypeColor> {
    static constexpr auto File = "world/surface-colors";

    static SurfaceTypeColor GetColor(SurfaceType type); // logged and magenta if it has none
};

// Keeps the colours of an overlay up to date, and shows it while it is of use.
class GridColorManager : public engine::Component {
public:
    FIELDS(engine::Component, _gridOverlay)

    void Initialize(IsometricGridView& gridView);

    GridOverlay& GetGridOverlay() const { return *_gridOverlay; }

protected:
    virtual engine::Color GetColor(GridIndex tile, const ExpansionBlock& block) const = 0; // of a buildable tile
    virtual bool IsForEditing() const { return false; } // it shows exactly while buildings or roads are placed

    void UpdateArea(GridArea area);
    SurfaceType GetSurfaceType(GridIndex tile) const;
    // Unlocked, with nothing to be seen on it, and of a ground that suits what is being placed.
    bool IsAvailable(GridIndex tile, const ExpansionBlock& block) const;

private:
    void FollowBuilders(const BuildableIsland& island);
    void SetEditing(OverlayMode mode, bool isOn, SurfaceType surfaces);
    void SetMode(OverlayMode mode, bool isOn);
    bool ShouldBeVisible() const;
    void ResetAllColors();

    engine::Ref<GridOverlay> _gridOverlay;
    engine::Ref<IsometricGridView> _gridView;
    OverlayMode _currentMode = OverlayMode::None;
    SurfaceType _buildableSurfaceType = SurfaceType::All;
};

// A light chequerboard on the free land.
class AvailableTilesGridOverlay : public GridColorManager {
protected:
    engine::Color GetColor(GridIndex tile, const ExpansionBlock& block) const override;
};

// Where the building or road that is being placed can go.
class BuildableTilesGridOverlay : public GridColorManager {
public:
    FIELDS(GridColorManager, _alphaMultiplier)

protected:
    engine::Color GetColor(GridIndex tile, const ExpansionBlock& block) const override;
    bool IsForEditing() const override { return true; }

private:
    float _alphaMultiplier = 0.4f;
};

// The land that is for sale, block by block. It is hardly seen until the player looks at its price.
class ExpansionsGridOverlay : public GridColorManager {
public:
    FIELDS(GridColorManager, _evenAlphaMultiplier, _oddAlphaMultiplier, _offeredAlphaMultiplier)

    void SetOffered(const ExpansionBlock* block); // null: none

protected:
    engine::Color GetColor(GridIndex tile, const ExpansionBlock& block) const override;

private:
    float _evenAlphaMultiplier = 0.25f, _oddAlphaMultiplier = 0.4f, _offeredAlphaMultiplier = 0.6f;
    engine::Ref<const ExpansionBlock> _offered;
};

} // namespace vtl

#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/World/Tiles/IslandSetupTile.h"

namespace vtl {

class PopupManager;
struct BuildingDependencies;
struct PortalBuildingProperties;

// A port, an airport or the like: leads to another island.
class PortalBuilding : public IslandSetupTile {
public:
    PortalBuilding(StorageDictionary storage, const PortalBuildingProperties& properties, GridIndex index,
                   const BuildingDependencies& dependencies);

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::CanHide; }
    const PortalBuildingProperties& GetPortalBuildingProperties() const { return _kind; }
    IslandId GetUnlocksIslandId() const;
    bool IsMainBuilding() const;

    void OnPressed() override;
    // For nothing: the block below it and all that hang together with that, as far as portals may unlock them.
    void UnlockSurroundingExpansions();

private:
    const PortalBuildingProperties& _kind;
    PopupManager& _popups;
};

// Tells of an island, and offers to unlock it or to go there.
class IslandPopupRequest : public PopupRequest {
public:
    explicit IslandPopupRequest(IslandId island) : _island(island) {}
    explicit IslandPopupRequest(PortalBuilding& portal)
        : PopupRequest({.context = portal.GetGameContext()}),
          _island(portal.GetUnlocksIslandId()),
          _portal(Share(portal)) {}

    IslandId GetIslandId() const { return _island; }
    const std::shared_ptr<PortalBuilding>& GetPortalBuilding() const { return _portal; } // null from the world map

private:
    IslandId _island;
    std::shared_ptr<PortalBuilding> _portal;
};

} // namespace vtl

#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Views/World/Fixtures/PortalBuildingVehicleView.h"
#include "Views/World/Overlays/GridTileIcon.h"
#include "Views/World/Tiles/GridTileView.h"

namespace vtl {

class BaseIslandsManager;
class Island;
class PortalBuilding;

// Veiled on land that isn't bought, and closed until the island that it leads to is unlocked. The main portal to an
// island has balloons that lead through these steps.
class PortalBuildingView : public GridTileView {
public:
    FIELDS(GridTileView, _lockedRoot, _unlockedRoot, _vehicleView)

    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

protected:
    void OnHiddenChanged(bool hidden) override;

private:
    PortalBuilding& GetPortal() const;
    const BaseIslandsManager& GetIslands() const;
    IslandLockState GetLockState() const; // of the island that it leads to
    bool CanMove() const;
    void UpdateState();
    void UpdateUnlockOverlay();

    engine::Ref<engine::SceneObject> _lockedRoot, _unlockedRoot;
    engine::OptionalRef<PortalBuildingVehicleView> _vehicleView;

    engine::Ref<Island> _linkedIsland; // empty if it is none that the player can unlock
};

} // namespace vtl

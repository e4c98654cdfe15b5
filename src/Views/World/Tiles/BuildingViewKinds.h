#pragma once

#include "Views/World/Tiles/BuildingView.h"

namespace vtl {

// Its train can be seen only while it can.
class TrainStationBuildingView : public BuildingView {
public:
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

protected:
    void OnHiddenChanged(bool hidden) override;

private:
    void OnGridObjectToggled(IGridObject& object, bool hidden);
    void UpdateTrain();
};

class FenceBuildingView : public BuildingView {
public:
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

private:
    void UpdateConnections();
};

} // namespace vtl

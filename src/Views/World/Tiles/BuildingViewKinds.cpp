#include "Views/World/Tiles/BuildingViewKinds.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Buildings/FenceBuilding.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Trains/TrainAgent.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Renderers/AutoConnectingRenderer.h"

namespace vtl {

void TrainStationBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                          const GridTileViewIslandViewDependencies& islandDependencies) {
    BuildingView::Initialize(tile, dependencies, islandDependencies);
    GetIsometricGridView().GridObjectToggledEvent.Subscribe(this, &TrainStationBuildingView::OnGridObjectToggled);
}

void TrainStationBuildingView::OnHiddenChanged(bool hidden) {
    BuildingView::OnHiddenChanged(hidden);
    UpdateTrain();
}

void TrainStationBuildingView::OnGridObjectToggled(IGridObject& object, bool) {
    if (&object == &GetGridObject()) {
        UpdateTrain();
    }
}

void TrainStationBuildingView::UpdateTrain() {
    if (const auto& train = dynamic_cast<const ITrainStationBuilding&>(GetBuilding()).GetTrainRegistration()) {
        const bool canBeShown = !IsInState(BuildingState::Constructing) && GetSpriteRenderer().IsActiveAndEnabled();
        for (const auto& section : train->GetSections()) {
            section->SetHidden(!canBeShown);
        }
    }
}

void FenceBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                   const GridTileViewIslandViewDependencies& islandDependencies) {
    BuildingView::Initialize(tile, dependencies, islandDependencies);
    dynamic_cast<FenceBuilding&>(tile).ConnectionsChangedEvent.Subscribe(this, &FenceBuildingView::UpdateConnections);
    UpdateConnections();
}

void FenceBuildingView::UpdateConnections() {
    GetPart<AutoConnectingRenderer>().Initialize(
        static_cast<const FenceBuilding&>(GetBuilding()).GetConnectedDirections());
}

} // namespace vtl

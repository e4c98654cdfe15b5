/*
 * Adds what homes, shops, train stations and fences need to the common building view. Homes and
 * shops share one flow: the derived class supplies the test for vacancies and the event for its
 * count, and the base class shows the warning and the plings. A station hides and shows its train
 * along with itself, and a fence passes its connections to a renderer that draws them. Each
 * Initialize calls its base first, because the role casts need the building that is set there.
 */
#include "Views/World/Tiles/BuildingViewKinds.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Buildings/IFenceBuilding.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Trains/TrainAgent.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Plings/Pling.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Renderers/AutoConnectingRenderer.h"

namespace vtl {

void OccupiedBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                      const GridTileViewIslandViewDependencies& islandDependencies) {
    BuildingView::Initialize(tile, dependencies, islandDependencies);
    // GetCountChangedEvent reads the building, which is null until the base is initialized. The
    // first warning needs no call here: the base has already run OnStateChanged.
    GetCountChangedEvent().Subscribe(this, &OccupiedBuildingView::OnCountChanged);
}

void OccupiedBuildingView::OnStateChanged(AnyBuilding& building, BuildingState state) {
    BuildingView::OnStateChanged(building, state);
    UpdateWarning();
}

void OccupiedBuildingView::OnStatsChanged(BuildingProperty property) {
    // Changes of the count itself arrive through OnCountChanged. The base handler is empty, so it
    // isn't called.
    if (property == _occupants) {
        UpdateWarning();
    }
}

void OccupiedBuildingView::OnCountChanged(int, int difference) {
    // The balloon must be right even when nobody can see the building; only the pling may be left
    // out.
    UpdateWarning();
    if (GetPlingManager().CanBeSeen(GetPlingParent()) && HasRoomForPlings()) {
        GetPlingManager()
            .ShowPling<BuildingPropertyPling>(PlingType::BuildingProperty, GetPlingParent())
            ->Initialize(_occupants, GetBuilding().GetGameContext(), difference);
    }
}

// Balloons can't be read through them.
bool OccupiedBuildingView::HasRoomForPlings() const {
    const engine::Vector3 start = GetPlingManager().GetPlingPosition();
    // The area is centred on the pling across and reaches from 20 below its y to 90 above it. For
    // a pling at 100, 200 it runs from 60 to 140 and from 180 to 290.
    return GetGridTileIconManager().IsFreeOfIcons({start.x - 40, start.y - 20, 80, 110});
}

void OccupiedBuildingView::UpdateWarning() {
    const bool warns = IsInState(BuildingState::Normal) && HasVacancies() && CanShowWarningIcons();
    if (auto* balloon = GetGridTileIconManager().ToggleIcon<BuildingPropertyBalloon>(_warning, warns)) {
        balloon->Initialize(GetBuilding().GetGameContext(), GetPressCallback());
    }
}

bool ResidentialBuildingView::HasVacancies() const {
    // The cast throws for a building without this role, so the view must be paired with a
    // residential one.
    const auto& home = dynamic_cast<const IResidentialBuilding&>(GetBuilding());
    // Three people in housing for four leave a vacancy; four or more don't.
    return home.GetPeople() < home.GetHousing();
}

engine::Event<int, int>& ResidentialBuildingView::GetCountChangedEvent() const {
    return dynamic_cast<IResidentialBuilding&>(GetBuilding()).CitizenCountChangedEvent;
}

bool CommercialBuildingView::HasVacancies() const {
    const auto& shop = dynamic_cast<const ICommercialBuilding&>(GetBuilding());
    // Being overstaffed, such as five employees for four jobs, is no vacancy either.
    return shop.GetEmployees() < shop.GetJobs();
}

engine::Event<int, int>& CommercialBuildingView::GetCountChangedEvent() const {
    return dynamic_cast<ICommercialBuilding&>(GetBuilding()).EmployeeCountChangedEvent;
}

void TrainStationBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                          const GridTileViewIslandViewDependencies& islandDependencies) {
    CommercialBuildingView::Initialize(tile, dependencies, islandDependencies);
    GetIsometricGridView().GridObjectToggledEvent.Subscribe(this, &TrainStationBuildingView::OnGridObjectToggled);
}

void TrainStationBuildingView::OnHiddenChanged(bool hidden) {
    // The base goes first, so that UpdateTrain finds the sprite renderer in its new state. Changes
    // of state that make or remove a yard also arrive here, because ToggleConstructionYard ends in
    // this method.
    CommercialBuildingView::OnHiddenChanged(hidden);
    UpdateTrain();
}

void TrainStationBuildingView::OnGridObjectToggled(IGridObject& object, bool) {
    // The event belongs to the whole grid and reports other objects too, so they are told apart by
    // address.
    if (&object == &GetGridObject()) {
        UpdateTrain();
    }
}

void TrainStationBuildingView::UpdateTrain() {
    // A station without a registered train has nothing to hide.
    if (const auto& train = dynamic_cast<const ITrainStationBuilding&>(GetBuilding()).GetTrainRegistration()) {
        // The train follows the station's own renderer, but stays hidden during construction
        // whatever that renderer does.
        const bool canBeShown = !IsInState(BuildingState::Constructing) && GetSpriteRenderer().IsActiveAndEnabled();
        for (const auto& section : train->GetSections()) {
            section->SetHidden(!canBeShown);
        }
    }
}

void FenceBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                   const GridTileViewIslandViewDependencies& islandDependencies) {
    BuildingView::Initialize(tile, dependencies, islandDependencies);
    dynamic_cast<IFenceBuilding&>(tile).ConnectionsChangedEvent.Subscribe(this, &FenceBuildingView::UpdateConnections);
    // The event reports only later changes, so the connections present now are applied here.
    UpdateConnections();
}

void FenceBuildingView::OnFlipped(IGridObject& object) {
    BuildingView::OnFlipped(object);
    UpdateConnections();
}

void FenceBuildingView::UpdateConnections() {
    const Direction joined = dynamic_cast<const IFenceBuilding&>(GetBuilding()).GetConnectedDirections();
    // The connections are given in grid directions. A flipped fence is drawn mirrored, so they are
    // mirrored beforehand and the drawn ends still meet the real neighbours; that is why OnFlipped
    // has to come back here.
    GetPart<AutoConnectingRenderer>().Initialize(GetBuilding().IsFlipped() ? Flip(joined) : joined);
}

} // namespace vtl

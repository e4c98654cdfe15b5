/*
 * Runs a landmark's glow and the display of its reach. Changes of hiding, state, stats, road or
 * upgrade all end in UpdateBoost, which works out the underlay and both particle effects anew, so
 * the order of these events doesn't matter. Apart from that, each play of the landmark particles
 * pulses the building itself and, after a short wait, perhaps the buildings it boosts. The time of
 * the last such pulse is kept in an application service that the landmark views share.
 */
#include "Views/World/Tiles/LandmarkBuildingView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Views/World/BuildingImages/BuildingParticles.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Tiles/BuildingUnderlay.h"

#include <cmath>

namespace vtl {

namespace {

constexpr double SecondsBetweenPulses = 9;

struct LastLandmarkPulse {
    // Starts one interval in the past, so that a pulse at game time 0 is let through: 0 - (-9) =
    // 9.
    double gameTime = -SecondsBetweenPulses;
};

} // namespace

void LandmarkBuildingView::VisitFields(engine::FieldBinder& binder) {
    BuildingView::VisitFields(binder);
    BIND_FIELDS(binder, _boostUnderlay, _landmarkParticlesView, _prizeParticlesView);
}

void LandmarkBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                      const GridTileViewIslandViewDependencies& islandDependencies) {
    // Fetched before the base's Initialize, as are the particles, because the hooks end in
    // UpdateBoost, which uses both. A tile that is no landmark makes this cast throw.
    _landmark = &dynamic_cast<const ILandmarkBuilding&>(tile);
    for (const auto& particles : {_landmarkParticlesView, _prizeParticlesView}) {
        particles->Initialize(GetRendererGroup(), tile.GetArea().size);
    }
    BuildingView::Initialize(tile, dependencies, islandDependencies);
    _landmarkParticlesView->PlayedEvent.Subscribe(this, &LandmarkBuildingView::OnParticlesPlayed);
}

void LandmarkBuildingView::OnHiddenChanged(bool hidden) {
    BuildingView::OnHiddenChanged(hidden);
    UpdateBoost();
}

void LandmarkBuildingView::OnStateChanged(AnyBuilding& building, BuildingState state) {
    BuildingView::OnStateChanged(building, state);
    UpdateBoost();
}

void LandmarkBuildingView::OnUpgradeFinished(bool instant) {
    BuildingView::OnUpgradeFinished(instant);
    UpdateBoost();
}

void LandmarkBuildingView::OnHasRoadChanged(bool hasRoad) {
    BuildingView::OnHasRoadChanged(hasRoad);
    UpdateBoost();
}

void LandmarkBuildingView::UpdateBoost() {
    using enum UnderlayAnimationState;
    const bool isSupplied = GetBuilding().HasRoad() && GetBuilding().AreAllRequirementsMet();
    _boostUnderlay->SetSize(GetBuilding().GetArea().size, _landmark->GetBoostTiles());
    _boostUnderlay->GetObject().SetActive(IsHidden());
    // The underlay is seen only while the building is hidden. It then moves if the landmark is
    // supplied and not locked; with no road, for example, it is shown but paused.
    _boostUnderlay->SetAnimationState(!IsHidden()                                       ? Stopped
                                      : isSupplied && !IsInState(BuildingState::Locked) ? Playing
                                                                                        : Paused);
    _prizeParticlesView->Toggle(!IsHidden() && IsLocked());
    _landmarkParticlesView->Toggle(!IsHidden() && IsInState(BuildingState::Normal) && isSupplied);
}

void LandmarkBuildingView::OnParticlesPlayed() {
    // The landmark's own pulse is immediate and isn't held back by the shared interval.
    PulseColor(ToColor, PulseDuration);
    StartRoutine(PulseSurroundings());
}

// Landmarks take turns, so that the town rests in between.
engine::Routine LandmarkBuildingView::PulseSurroundings() {
    co_yield engine::Seconds(BuildingParticlesDelay);
    // Read after the wait, so that the interval is measured between the pulses themselves.
    const double now = GetDependencies().timing.GetGameTime();
    // A reference, so the assignment below changes the shared time for the other landmarks too.
    double& last = engine::Application::Get().GetOrAddService<LastLandmarkPulse>().gameTime;
    // After a pulse at 100, one at 105 is dropped without moving the time, and one at 109 passes.
    // The absolute value lets pulses go on if the clock is set back: at 50 the distance is 50, not
    // -50.
    if (std::abs(now - last) >= SecondsBetweenPulses) {
        last = now;
        PulseBoostedBuildingsInArea(GetIsometricGridView(), _landmark->GetBoostedArea(), PulseDuration);
    }
}

void LandmarkBuildingView::PulseBoostedBuildingsInArea(const IsometricGridView& gridView, const GridArea& area,
                                                       float duration) {
    for (const IGridObject* object : gridView.GetIsometricGrid().GetGridObjects(area)) {
        // The cast gives null for an object without a view or with one that isn't a building's,
        // and such objects are passed over.
        auto* view = dynamic_cast<BuildingView*>(gridView.GetGridObjectView(object));
        if (view && view->GetBuilding().GetState() != BuildingState::Locked) {
            view->PulseColor(ToColor, duration);
        }
    }
}

} // namespace vtl

#pragma once

#include "Views/World/Tiles/BuildingView.h"

namespace vtl {

class AnimatedBuildingUnderlay;
class ILandmarkBuilding;

// Now and then a landmark glows, and so does all that it boosts. Under the magnifying glass it shows how far it
// reaches. One that has yet to be won shows its colours behind mist.
class LandmarkBuildingView : public BuildingView {
public:
    static constexpr engine::Color ToColor{0.306f, 0.024f, 0.451f, 0};
    static constexpr float PulseDuration = 2, BuildingParticlesDelay = 0.5f; // in seconds

    void VisitFields(engine::FieldBinder& binder) override;
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

    static void PulseBoostedBuildingsInArea(const IsometricGridView& gridView, const GridArea& area, float duration);

protected:
    void OnHiddenChanged(bool hidden) override;
    void OnStateChanged(AnyBuilding& building, BuildingState state) override;
    void OnStatsChanged(BuildingProperty) override { UpdateBoost(); }
    void OnUpgradeFinished(bool instant) override;
    void OnHasRoadChanged(bool hasRoad) override;
    bool IsVeiledWhileLocked() const override { return false; }

private:
    void UpdateBoost();
    void OnParticlesPlayed();
    engine::Routine PulseSurroundings();

    engine::Ref<AnimatedBuildingUnderlay> _boostUnderlay;
    engine::Ref<BuildingParticlesView> _landmarkParticlesView, _prizeParticlesView;
    const ILandmarkBuilding* _landmark = nullptr;
};

} // namespace vtl

/*
 * Declares the island view that adds builders and an opening cinematic to BaseIslandView. It hooks
 * into the base at three points: binding of fields, Initialize, and OnLoaded at the end of
 * loading.
 */
#pragma once

#include "Views/World/Islands/BaseIslandView.h"

namespace vtl {

class BuildableIsland;
class BuildingBuilderView;
class ExpansionManagerView;
class IslandCinematicView;
class LandBorder;
class RoadBuilderView;
class RoadConnectionGridView;

// The view of an island on which the player builds. See world/island.
class IslandView : public BaseIslandView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // An error unless it is a BuildableIsland.
    void Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) override;

    // Both getters dereference a bound reference, so they may be used only after the fields have
    // been bound.
    BuildingBuilderView& GetBuildingBuilderView() const { return *_buildingBuilderView; }
    IslandCinematicView& GetIslandCinematicView() const { return *_islandCinematicView; }

protected:
    void OnLoaded() override;

private:
    // Called by Initialize between the base's setup and the cinematic's.
    void InitializeBuilders(BuildableIsland& island, const IslandViewDependencies& dependencies);

    // Filled through VisitFields, not by Initialize, which already uses them.
    engine::Ref<BuildingBuilderView> _buildingBuilderView;
    engine::Ref<RoadBuilderView> _roadBuilderView;
    engine::Ref<RoadConnectionGridView> _roadConnectionGridView;
    engine::Ref<ExpansionManagerView> _expansionManagerView;
    engine::Ref<LandBorder> _landBorder;
    engine::Ref<IslandCinematicView> _islandCinematicView;
};

} // namespace vtl

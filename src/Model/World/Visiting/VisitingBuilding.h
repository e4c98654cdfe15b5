#pragma once

#include "Model/World/Buildings/AnyBuilding.h"

namespace vtl {

// A building in another player's city. It stands there finished, with the figures that it had when its owner published
// it; a tap tells of it, and every attempt to change it is an error.
//
// Each kind writes the record that it is read from, and reads no other keys: a stranger may have written them.
class VisitingBuilding : public AnyBuilding {
public:
    VisitingBuilding(const StorageDictionary& record, const AnyBuildingProperties& properties, GridIndex index,
                     const BuildingDependencies& dependencies);

    static StorageDictionary CreateRecord(const AnyBuilding& building); // what all kinds have

    StorageDictionary Serialize() override; // an error

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::None; }
    RoadAgentReservations GetReservations() const override { return _walkers; }
    bool CanUpgrade() const override { return false; }
    bool IsMovable() const override { return false; }
    bool CanMoveToWarehouse() const override { return false; }
    bool IsDestructible() const override { return false; }

    void OnPressed() override;
    void UpdateWithNeighbours() override {}
    void UpdateWithGrid() override {}

protected:
    void UpdateStats() override {}
    void UpdateBuildingBehaviour() override {}
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override;

private:
    RoadAgentReservations _walkers;
};

} // namespace vtl

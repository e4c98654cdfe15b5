#pragma once

#include "Foundation/Grid/Direction.h"
#include "Model/World/Buildings/HappinessBuilding.h"

namespace vtl {

// A piece of fence. It joins the pieces of its own kind beside it.
class FenceBuilding : public HappinessBuilding {
public:
    using HappinessBuilding::HappinessBuilding;

    engine::Event<> ConnectionsChangedEvent;

    Direction GetConnectedDirections() const { return _connectedDirections; }
    bool AffectsNeighbours() const override { return true; }
    void UpdateWithNeighbours() override;

private:
    bool Joins(Direction direction) const;

    Direction _connectedDirections = Direction::None;
};

} // namespace vtl

/*
 * Joins a happiness building with the fence role: a neighbour update runs the happiness part
 * first, then works out the fence's connections again.
 */
#pragma once

#include "Model/World/Buildings/HappinessBuilding.h"
#include "Model/World/Buildings/IFenceBuilding.h"

namespace vtl {

class FenceBuilding : public HappinessBuilding, public IFenceBuilding {
public:
    using HappinessBuilding::HappinessBuilding;

    bool AffectsNeighbours() const override { return true; }
    void UpdateWithNeighbours() override {
        HappinessBuilding::UpdateWithNeighbours();
        UpdateConnections(*this);
    }
};

} // namespace vtl

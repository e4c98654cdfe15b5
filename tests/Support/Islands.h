#pragma once

#include "Engine/Base/Error.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Tiles/ExpansionChest.h"

// What the players of the tests do on islands of any kind.
namespace tests {

inline vtl::GridArea GetWholeArea(const vtl::BaseIsland& island) {
    const vtl::GridSize size = island.GetIsometricGrid().GetSize();
    return {{size.u - 1, size.v - 1}, size};
}

// An error unless there is one.
template <class T>
T& GetObjectAt(const vtl::BaseIsland& island, vtl::GridIndex tile) {
    T* object = island.GetIsometricGrid().GetGridObject<T>(tile);
    return object ? *object : throw engine::Error("There is no such thing on " + ToText(tile));
}

inline void ThrowChestsAway(const vtl::BaseIsland& island) {
    for (vtl::ExpansionBlock* block : island.GetExpansionManager().GetAllExpansionBlocks()) {
        if (vtl::ExpansionChest* chest = block->GetChest()) {
            chest->CollectReward();
        }
    }
}

} // namespace tests

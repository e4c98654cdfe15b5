#pragma once

#include "Views/World/Islands/BaseIslandView.h"

namespace vtl {

// The view of another player's island: no builders and no land for sale. See world/visited-island.
class VisitingIslandView : public BaseIslandView {
public:
    // An error unless it is a VisitingIsland.
    void Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) override;
};

} // namespace vtl

#pragma once

#include "Views/World/Islands/BaseIslandView.h"

namespace vtl {

class IslandCinematicView;

// The view of an island on which the player builds. See world/island.
class IslandView : public BaseIslandView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // An error unless it is a BuildableIsland.
    void Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) override;

    IslandCinematicView& GetIslandCinematicView() const { return *_islandCinematicView; }

protected:
    void OnLoaded() override;

private:
    engine::Ref<IslandCinematicView> _islandCinematicView;
};

} // namespace vtl

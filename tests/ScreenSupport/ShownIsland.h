#pragma once

#include "Model/World/Buildings/AnyBuilding.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/Mayor.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/IslandView.h"
#include "Views/World/Islands/IslandsManagerView.h"

namespace engine {
class Graphics;
}

namespace tests {

// The real program on its first island, for a rich player without tutorials. A street runs from (16,23) to (31,23)
// through the free meadow, which has the tiles 16 to 31 both ways.
class ShownIsland : public ScriptedGame {
public:
    // The second is on the small phone, and reads each screen in all languages.
    enum class Texts { Unread, Proofread };

    explicit ShownIsland(Texts texts = Texts::Unread);

    Mayor GetMayor() { return Mayor(GetStage().GetGame()); }

    vtl::IslandsManagerView& GetIslands() const;
    vtl::IslandView& GetIslandView() const;
    vtl::IsometricGridView& GetGridView() const { return GetIslandView().GetIsometricGridView(); }
    vtl::IslandCameraOperatorView& GetCamera() const { return GetIslandView().GetIslandCameraOperatorView(); }
    template <class View>
    View& ViewOf(const vtl::IGridObject& object) const {
        return *engine::Ref<View>(dynamic_cast<View*>(GetGridView().GetGridObjectView(&object)));
    }

    // Where a place of the world is on the screen, as the Hand wants it.
    engine::Vector2 ToScreen(engine::Vector3 world) const;
    engine::Vector2 ToScreen(const vtl::GridArea& lot) const; // its middle

    // From now on every frame is prepared for drawing, but no pixel is painted. Not after a `shot`.
    engine::Graphics& DrawBlindly();

    void TravelTo(vtl::IslandId island); // unlocks it, and waits until it is shown
    void TravelToFullIsland();           // the largest one, with a building on every spot
    void LetPeopleMoveIn();              // and work until all tills are full
};

} // namespace tests

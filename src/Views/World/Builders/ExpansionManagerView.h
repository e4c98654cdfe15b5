#pragma once

#include "Views/World/Input/IslandInput.h"

namespace vtl {

class ExpansionManager;
class ExpansionsGridOverlay;
class IsometricGridView;
class Popup;
class PopupManagerView;

// Offers the land that the player taps, if it is for sale, and marks it meanwhile. Chests, and roofs that reach over
// it, answer themselves.
class ExpansionManagerView : public engine::Component, public IIslandPointerHandler {
public:
    FIELDS(engine::Component, _overlay)

    void Initialize(ExpansionManager& expansionManager, IsometricGridView& gridView, IslandInput& islandInput,
                    PopupManagerView& popups);

    IslandPointerHandlerPriority GetPriority() const override { return IslandPointerHandlerPriority::ExpansionManager; }
    bool AllowWhileBlocked() const override { return false; }
    bool HandlePointerClick(engine::PointerEvent& event) override;
    bool HandlePointerDown(engine::PointerEvent&) override { return false; }
    bool HandlePointerUp(engine::PointerEvent&) override { return false; }
    bool HandleDrag(engine::PointerEvent&) override { return false; }

private:
    void ShowOffered(const Popup& popup, bool isOpen);

    engine::Ref<ExpansionsGridOverlay> _overlay;

    engine::Ref<ExpansionManager> _expansionManager;
    engine::Ref<IsometricGridView> _gridView;
};

} // namespace vtl

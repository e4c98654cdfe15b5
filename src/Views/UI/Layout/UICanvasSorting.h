#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Scene/Component.h"

namespace engine {
class Canvas;
}

namespace vtl {

// The layers of the interface, from back to front.
ENUM(SortOrder, WorldMap = 0, HUD = 10, CinematicHUD = 20, Popup = 30, Tutorial = 40, HUDTop = 199,
     FlyingCurrencies = 200, LoadingScreen = 300, NativeSharing = 400)

// Puts the canvas of its object on one of these layers.
class UICanvasSorting : public engine::Component {
public:
    FIELDS(engine::Component, _sortOrder, _offset)

    static void ApplySortOrder(engine::Canvas& canvas, SortOrder sortOrder, int offset = 0);
    void OverrideSortOrder(SortOrder sortOrder, int offset = 0);
    void ClearOverride() { OverrideSortOrder(_sortOrder, _offset); }

protected:
    void OnCreated() override { ClearOverride(); }

private:
    SortOrder _sortOrder = SortOrder::HUD;
    int _offset = 0;
};

} // namespace vtl

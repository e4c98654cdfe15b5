#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Overlays/GridTileIcon.h"
#include "Views/World/Overlays/IconCrowd.h"

#include <string_view>
#include <vector>

namespace vtl {

class OverlayLink;

// While its kind of input is disabled, the raycaster beside it is, and nothing on the layer can be tapped.
class OverlayInputHandler : public engine::Component, public IInputHandler {
public:
    FIELDS(engine::Component, _flags)

    InputHandlerFlags GetFlags() const override { return _flags; }
    void EnableInput() override { SetTappable(true); }
    void DisableInput() override { SetTappable(false); }

private:
    void SetTappable(bool tappable);

    InputHandlerFlags _flags = InputHandlerFlags::IslandOverlayInteraction;
};

// While its kind of input is disabled, no icon shows.
class OverlayVisibilityHandler : public engine::Component, public IInputHandler {
public:
    FIELDS(engine::Component, _flags)

    engine::Event<bool> VisibilityChangedEvent;
    bool IsVisible() const { return _isVisible; }

    InputHandlerFlags GetFlags() const override { return _flags; }
    void EnableInput() override { SetVisible(true); }
    void DisableInput() override { SetVisible(false); }

private:
    void SetVisible(bool visible);

    InputHandlerFlags _flags = InputHandlerFlags::IslandOverlayVisibility;
    bool _isVisible = true;
};

// The layer of icons and plings over an island or the world map: a canvas in the units of the world. See
// overlays/layer.
class OverlayManager : public engine::Component {
public:
    FIELDS(engine::Component, _inputHandler, _visibilityHandler, _plings)

    void Initialize(InputDisableRequestHandler& inputDisableRequestHandler);
    OverlayVisibilityHandler& GetVisibilityHandler() const { return *_visibilityHandler; }
    engine::SceneObject& GetPlingParent() const { return *_plings; }

    GridTileIcon& CreateIcon(OverlayLink& link, GridTileIconType type);
    IconCrowd& GetIconCrowd() { return _iconCrowd; }

    // Its icons follow before the frame is drawn.
    void OnLinkMoved(OverlayLink& link);

protected:
    void OnLateUpdate() override;

private:
    engine::Ref<OverlayInputHandler> _inputHandler;
    engine::Ref<OverlayVisibilityHandler> _visibilityHandler;
    engine::Ref<engine::SceneObject> _plings;

    IconCrowd _iconCrowd;
    std::vector<engine::Ref<OverlayLink>> _movedLinks;
};

} // namespace vtl

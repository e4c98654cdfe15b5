#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Transform.h"

namespace engine {
class RectTransform;
}

namespace vtl {

class OverlayManager;

// On something in the world that has icons. Keeps their parent, a rectangle on the overlay layer, over its box: the
// `bounds` around its place, or else what its `outline` covers. Costs nothing before the first icon, or at rest.
class OverlayLink : public engine::Component, private engine::PlaceWatcher {
public:
    FIELDS(engine::Component, _bounds, _outline)

    // The parent goes with the link.
    void Initialize(OverlayManager& manager, engine::RectTransform& overlayParent);

    engine::RectTransform* GetOverlayParent() const { return _overlayParent.Get(); } // null before the first icon
    engine::Rect GetBounds() const;                                                  // in the world
    void UpdateOverlayPosition();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    void OnMoved() override;

    engine::Rect _bounds;
    engine::OptionalRef<engine::Collider> _outline;

    engine::Ref<OverlayManager> _manager;
    engine::Ref<engine::RectTransform> _overlayParent;
    bool _isWatching = false;
};

} // namespace vtl

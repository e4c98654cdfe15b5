/*
 * Ties an overlay parent to its object's place and active state. Moves are passed to the manager,
 * which calls UpdateOverlayPosition later, while enabling places the parent at once.
 */
#include "Views/World/Overlays/OverlayLink.h"

#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/World/Overlays/OverlayManager.h"

#include <utility>

namespace vtl {

void OverlayLink::Initialize(OverlayManager& manager, engine::RectTransform& overlayParent) {
    _manager = &manager;
    _overlayParent = &overlayParent;
    // The link may have been enabled before it had a parent, when OnEnabled returned early, so the
    // current state is applied now.
    IsActiveAndEnabled() ? OnEnabled() : OnDisabled();
}

engine::Rect OverlayLink::GetBounds() const {
    const engine::Vector3 position = GetTransform().GetPosition();
    // The outline counts only while the bounds are all zero. Otherwise a position of (10, 4) with
    // bounds {-1, 0, 2, 3} gives {9, 4, 2, 3}.
    if (_outline && _bounds == engine::Rect()) {
        return _outline->GetBounds();
    }
    return {position.x + _bounds.x, position.y + _bounds.y, _bounds.width, _bounds.height};
}

void OverlayLink::UpdateOverlayPosition() {
    if (_overlayParent) {
        const engine::Rect bounds = GetBounds();
        _overlayParent->SetSize(bounds.GetSize());
        _overlayParent->GetTransform().SetPosition({bounds.GetCenter(), GetTransform().GetPosition().z});
    }
}

void OverlayLink::OnEnabled() {
    if (!_overlayParent) {
        return;
    }
    // Initialize can call this again, and the flag keeps the link from being added as a watcher
    // twice.
    if (!std::exchange(_isWatching, true)) {
        GetTransform().AddWatcher(*this);
    }
    // Moves made while disabled weren't watched, so the parent catches up before it is seen.
    UpdateOverlayPosition();
    _overlayParent->GetObject().SetActive(true);
}

void OverlayLink::OnDisabled() {
    if (std::exchange(_isWatching, false)) {
        GetTransform().RemoveWatcher(*this);
    }
    if (_overlayParent) {
        _overlayParent->GetObject().SetActive(false);
    }
}

void OverlayLink::OnDestroyed() {
    if (_overlayParent) {
        _overlayParent->GetObject().Destroy();
    }
    if (_manager) {
        _manager->GetIconCrowd().OnLinkGone();
    }
}

void OverlayLink::OnMoved() {
    if (_manager) {
        _manager->OnLinkMoved(*this);
    }
}

} // namespace vtl

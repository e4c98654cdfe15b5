/*
 * Keeps the icons of one scene object and decides which of them may show. Icons are made on first
 * request, sorted by priority and hidden until UpdateVisibility lets them into the crowd shared
 * through the OverlayManager. That decision is taken again when icons come or go and when overlays
 * or tiles are switched.
 */
#include "Views/World/Overlays/GridTileIconManager.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Overlays/OverlayLink.h"
#include "Views/World/Overlays/OverlayManager.h"

#include <algorithm>
#include <functional>

namespace vtl {

void GridTileIconManager::Initialize(OverlayManager& overlayManager) {
    _overlayManager = &overlayManager;
}

GridTileIcon& GridTileIconManager::GetOrAddIcon(GridTileIconType type, bool withPriority) {
    // An icon that exists keeps its first setting, and withPriority is then ignored.
    if (GridTileIcon* existing = FindIcon(type)) {
        return *existing;
    }

    // Most buildings never get an icon, and need not listen.
    OverlayLink& link = *engine::Ref<OverlayLink>(GetObject().GetComponent<OverlayLink>());
    // No overlay parent yet means no icon was made before, so the events are subscribed once.
    if (!link.GetOverlayParent()) {
        _overlayManager->GetVisibilityHandler().VisibilityChangedEvent.Subscribe(this,
                                                                                 &GridTileIconManager::OnSwitched);
        IsometricGridView::TilesHiddenChangedEvent().Subscribe(this, &GridTileIconManager::OnSwitched);
    }

    GridTileIcon& icon = _overlayManager->CreateIcon(link, type);
    icon.HideInstant();
    link.UpdateOverlayPosition(); // the building may have grown
    _icons.push_back({type, &icon, withPriority});
    // UpdateVisibility relies on the largest priority coming first; equal ones keep the order in
    // which they were added.
    std::ranges::stable_sort(_icons, std::greater(), [](const Entry& entry) { return entry.icon->GetPriority(); });
    UpdateVisibility();
    return icon;
}

void GridTileIconManager::ToggleButtonIcon(GridTileIconType type, bool isWanted, engine::Callback<> onClicked) {
    if (auto* icon = ToggleIcon<ButtonGridTileIcon>(type, isWanted)) {
        icon->Initialize(std::move(onClicked));
    }
}

void GridTileIconManager::RemoveIcon(GridTileIconType type) {
    if (GridTileIcon* icon = FindIcon(type)) {
        std::erase_if(_icons, [type](const Entry& entry) { return entry.type == type; });
        // Leaves the crowd first, since Remove may destroy the icon at once.
        _overlayManager->GetIconCrowd().Leave(*icon);
        icon->Remove();
        // The place it held may now go to the next icon.
        UpdateVisibility();
    }
}

void GridTileIconManager::UpdateVisibility() {
    if (_icons.empty()) {
        return;
    }
    const OverlayLink& link = *GetObject().GetComponent<OverlayLink>();
    IconCrowd& crowd = _overlayManager->GetIconCrowd();
    bool isPlaceTaken = false;
    for (const Entry& entry : _icons) {
        // Icons with hasPriority share one place: of two with priorities 5 and 3, the 5 shows and
        // the 3 hides, unless the 5 can't show. Those without it show regardless and take no
        // place.
        const bool shows = CanShowIcon(*entry.icon) && !(entry.hasPriority && isPlaceTaken);
        isPlaceTaken |= shows && entry.hasPriority;
        if (shows) {
            crowd.Enter(*entry.icon, entry.type, link);
        } else {
            crowd.Leave(*entry.icon);
            entry.icon->Hide();
        }
    }
}

bool GridTileIconManager::CanShowIcon(const GridTileIcon& icon) const {
    return _overlayManager->GetVisibilityHandler().IsVisible() &&
           (icon.ShowWhileTilesHidden() || !IsometricGridView::AreTilesHidden());
}

bool GridTileIconManager::IsFreeOfIcons(const engine::Rect& area) const {
    return _overlayManager->GetIconCrowd().IsFree(area);
}

} // namespace vtl

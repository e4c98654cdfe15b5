/*
 * Joins the regions named by all open hide requests and passes the result to the registered
 * groups, which tell their regions whether to show and whether they are covered. Requests are held
 * by address, and one that ends comes back through RequestShow by its EndedEvent. A group looks
 * for its regions at an update and keeps them until one is placed.
 */
#include "Views/UI/HUD/HUDRegionUpdater.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/HUD/HUDRegion.h"

namespace vtl {

void HUDRegionGroup::UpdateVisibility(HUDRegionFlags hidden, bool instant) {
    if (_regions.empty()) {
        std::vector<HUDRegion*> found;
        GetObject().CollectComponents(found);
        _regions.assign(found.begin(), found.end());
    }
    // Goes over a copy, since toggling raises events, and a listener that places a region would
    // clear _regions during the loop.
    for (const auto& region : std::vector(_regions)) {
        if (region) {
            // One hidden region is enough to cover the others: if only A is named, A gets false
            // and true, B gets true and true.
            region->ToggleRegion(!hidden.Contains(region->GetHudRegionType()), !hidden.IsEmpty(), instant);
        }
    }
}

void HUDRegionUpdater::RequestHide(const HUDRegionHideRequest& request, bool hideInstant) {
    // Subscribes only when the request is new, so that asking twice doesn't subscribe twice.
    if (_requests.insert(&request).second) {
        request.EndedEvent.Subscribe(this, &HUDRegionUpdater::OnRequestEnded);
    }
    UpdateVisibility(hideInstant);
}

void HUDRegionUpdater::RequestShow(const HUDRegionHideRequest& request, bool showInstant) {
    // Must go before the update, since GetHiddenRegions reads every request in the set and this
    // one may be ending.
    _requests.erase(&request);
    request.EndedEvent.Unsubscribe(this, &HUDRegionUpdater::OnRequestEnded);
    UpdateVisibility(showInstant);
}

void HUDRegionUpdater::RegisterGroup(HUDRegionGroup& group) {
    _registeredGroups.emplace_back(&group);
    // A group that comes late takes over the requests already open, without an animation.
    group.UpdateVisibility(GetHiddenRegions(), true);
}

void HUDRegionUpdater::DeregisterGroup(HUDRegionGroup& group) {
    std::erase(_registeredGroups, &group);
}

void HUDRegionUpdater::UpdateVisibility(bool instant) {
    for (const auto& group : std::vector(_registeredGroups)) {
        if (group) {
            group->UpdateVisibility(GetHiddenRegions(), instant);
        }
    }
}

HUDRegionFlags HUDRegionUpdater::GetHiddenRegions() const {
    HUDRegionFlags hidden;
    for (const HUDRegionHideRequest* request : _requests) {
        hidden = hidden | request->GetRegions();
    }
    return hidden;
}

} // namespace vtl

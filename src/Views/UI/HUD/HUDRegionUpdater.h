#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/HUD/HUDRegions.h"

#include <set>
#include <vector>

namespace vtl {

class HUDRegion;

// All regions of one HUD: those below its object.
class HUDRegionGroup : public engine::Component {
public:
    void UpdateVisibility(HUDRegionFlags hidden, bool instant);
    void OnRegionPlaced() { _regions.clear(); }

private:
    std::vector<engine::Ref<HUDRegion>> _regions; // looked for when they are needed
};

// Hides the regions of the HUD that any open request names. A request that is destroyed is withdrawn.
class HUDRegionUpdater : public engine::Component {
public:
    void RequestHide(const HUDRegionHideRequest& request, bool hideInstant);
    void RequestShow(const HUDRegionHideRequest& request, bool showInstant);

    void RegisterGroup(HUDRegionGroup& group);
    void DeregisterGroup(HUDRegionGroup& group); // its regions stay as they are
    void UpdateVisibility(bool instant);

    HUDRegionFlags GetHiddenRegions() const;

private:
    void OnRequestEnded(const HUDRegionHideRequest& request) { RequestShow(request, false); }

    std::set<const HUDRegionHideRequest*> _requests;
    std::vector<engine::Ref<HUDRegionGroup>> _registeredGroups;
};

} // namespace vtl

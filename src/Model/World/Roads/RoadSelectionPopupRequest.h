#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/World/Roads/RoadBuilderProcess.h"

#include <memory>

namespace vtl {

// The bar with the kinds of road, shown while the player draws.
class RoadSelectionPopupRequest : public PopupRequest {
public:
    // The process begins with another kind if the wanted one is still locked.
    RoadSelectionPopupRequest(std::shared_ptr<RoadBuilderProcess> process, RoadType wanted)
        : PopupRequest({.context = process->GetGameContext(),
                        .dismissable = PopupDismissableType::BackButton,
                        .showModalBackground = false,
                        .fastDisappear = true,
                        .hiddenHudRegions = HUDRegionFlags::All - HUDRegionType::MagnifyingGlassButton}),
          _process(std::move(process)),
          _wantedRoadType(wanted) {}

    const std::shared_ptr<RoadBuilderProcess>& GetRoadBuilderProcess() const { return _process; }
    RoadType GetWantedRoadType() const { return _wantedRoadType; }
    bool IsValid() const override { return !_process->IsFinished(); }

private:
    std::shared_ptr<RoadBuilderProcess> _process;
    RoadType _wantedRoadType;
};

} // namespace vtl

#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/World/Roads/RoadBuilderProcess.h"

#include <memory>

namespace vtl {

// The bar with the kinds of road, shown while the player draws.
class RoadSelectionPopupRequest : public PopupRequest {
public:
    explicit RoadSelectionPopupRequest(std::shared_ptr<RoadBuilderProcess> process)
        : PopupRequest({.context = process->GetGameContext(),
                        .dismissable = PopupDismissableType::BackButton,
                        .showModalBackground = false,
                        .fastDisappear = true,
                        .hiddenHudRegions = HUDRegionFlags::All - HUDRegionType::MagnifyingGlassButton}),
          _process(std::move(process)) {}

    const std::shared_ptr<RoadBuilderProcess>& GetRoadBuilderProcess() const { return _process; }
    bool IsValid() const override { return !_process->IsFinished(); }

private:
    std::shared_ptr<RoadBuilderProcess> _process;
};

} // namespace vtl

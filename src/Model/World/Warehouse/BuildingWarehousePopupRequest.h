#pragma once

#include "Model/Core/Popups/PopupRequest.h"

#include <memory>
#include <utility>

namespace vtl {

class StoredBuilding;

// Shows the warehouse of the player's own islands, perhaps at one of its buildings.
class BuildingWarehousePopupRequest : public PopupRequest {
public:
    explicit BuildingWarehousePopupRequest(std::shared_ptr<StoredBuilding> building = {})
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _building(std::move(building)) {}

    const std::shared_ptr<StoredBuilding>& GetStoredBuilding() const { return _building; } // may be null

private:
    std::shared_ptr<StoredBuilding> _building;
};

} // namespace vtl

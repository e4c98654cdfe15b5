#pragma once

#include "Model/Core/Popups/PopupRequest.h"

#include <memory>
#include <utility>

namespace vtl {

class StoredBuilding;

// Shows the warehouse of the player's own islands, perhaps at one of its buildings or at the slots for more.
class BuildingWarehousePopupRequest : public PopupRequest {
public:
    explicit BuildingWarehousePopupRequest(std::shared_ptr<StoredBuilding> building = {})
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _building(std::move(building)) {}
    static std::shared_ptr<BuildingWarehousePopupRequest> AtSlots() {
        auto request = std::make_shared<BuildingWarehousePopupRequest>();
        request->_isAtSlots = true;
        return request;
    }

    const std::shared_ptr<StoredBuilding>& GetStoredBuilding() const { return _building; } // may be null
    bool IsAtSlots() const { return _isAtSlots; }

private:
    std::shared_ptr<StoredBuilding> _building;
    bool _isAtSlots = false;
};

} // namespace vtl

/*
 * Counts towards the number of stored buildings minus those still flying in: 12 stored with 3
 * under way gives 9. Each building added or removed starts a new count, and a count of zero or
 * less hides the badge.
 */
#include "Views/Screens/Common/Warehouse/WarehouseCountBadge.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"
#include "Views/UI/Flights/Flights.h"

namespace vtl {

void WarehouseCountBadge::Initialize(BuildingWarehouse& warehouse) {
    _warehouse = &warehouse;
    const auto count = [this](auto&&...) { CountToEndValue(); };
    warehouse.WarehouseBuildingAddedEvent.Subscribe(this, count);
    warehouse.WarehouseBuildingRemovedEvent.Subscribe(this, count);
    StartCounting();
}

void WarehouseCountBadge::SetFirstTimeBadgeShown(bool isShown) {
    // Must come before ShowValue, which reads this object's active state.
    _firstTimeBadgeRoot->SetActive(isShown);
    ShowValue(GetShownValue());
}

std::int64_t WarehouseCountBadge::GetEndValue() const {
    return _warehouse->GetAllBuildingsCount() - Flights::Get().GetAmountUnderWay(_warehouse->GetBuildingSource());
}

void WarehouseCountBadge::ShowValue(std::int64_t count) {
    _badgeView->SetAmount(count > 0 && !_firstTimeBadgeRoot->IsActive(), int(count));
}

} // namespace vtl

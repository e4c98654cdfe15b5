/*
 * Registers the scene components of the shared warehouse view with the component registry, each
 * under a string identical to its class name. They cover the tabbed shelves with their cards and
 * slots, the filter controls and the count badge.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseItemView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehousePopupFilterView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseShelves.h"
#include "Views/Screens/Common/Warehouse/WarehouseCountBadge.h"

namespace vtl {

// The names are plain strings, so renaming a class leaves its string behind unless both are
// changed together.
void AddCommonWarehouseComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingTypeBuildingFilterToggleView>("BuildingTypeBuildingFilterToggleView");
    registry.Add<BuildingWarehouseItemSlotView>("BuildingWarehouseItemSlotView");
    registry.Add<BuildingWarehouseItemView>("BuildingWarehouseItemView");
    registry.Add<BuildingWarehousePopupFilterView>("BuildingWarehousePopupFilterView");
    registry.Add<BuildingWarehousePopupRecyclerLayout>("BuildingWarehousePopupRecyclerLayout");
    registry.Add<BuildingWarehouseShelves>("BuildingWarehouseShelves");
    registry.Add<WarehouseCountBadge>("WarehouseCountBadge");
    registry.Add<SortByBuildingFilterView>("SortByBuildingFilterView");
    registry.Add<SurfaceTypeBuildingFilterToggleView>("SurfaceTypeBuildingFilterToggleView");
}

} // namespace vtl

/*
 * Registers the warehouse popup with its template, "warehouse/popup".
 */
#include "Views/Screens/Warehouse/BuildingWarehousePopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddWarehouseComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingWarehousePopup>(registry, "warehouse/popup");
}

} // namespace vtl

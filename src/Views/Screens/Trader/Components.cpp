/*
 * Registers the currency trader's popup with the engine under "trader/popup".
 */
#include "Views/Screens/Trader/CurrenciesTraderPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddTraderComponents(engine::ComponentRegistry& registry) {
    AddPopup<CurrenciesTraderPopup>(registry, "trader/popup");
}

} // namespace vtl

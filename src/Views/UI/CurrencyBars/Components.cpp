/*
 * Registers the two currency bar components with the engine, each under its class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"

namespace vtl {

void AddCurrencyBarsComponents(engine::ComponentRegistry& registry) {
    registry.Add<CurrencyBarView>("CurrencyBarView");
    registry.Add<HUDCurrencyBar>("HUDCurrencyBar");
}

} // namespace vtl

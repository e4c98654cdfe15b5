/*
 * Registers the spawner and its flying icon under the names by which the component registry knows
 * them.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Flights/CurrencyAnimationSpawner.h"
#include "Views/World/Flights/FlyingCurrency.h"

namespace vtl {

void AddFlyingIconsComponents(engine::ComponentRegistry& registry) {
    registry.Add<CurrencyAnimationSpawner>("CurrencyAnimationSpawner");
    registry.Add<FlyingCurrency>("FlyingCurrency");
}

} // namespace vtl

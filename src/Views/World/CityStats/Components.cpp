/*
 * Registers the bar, its group and its tooltip, each under a string that matches its class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/CityStats/CityStatsBar.h"

namespace vtl {

void AddCityStatsComponents(engine::ComponentRegistry& registry) {
    registry.Add<CityStatsBar>("CityStatsBar");
    registry.Add<CityStatsBarsGroup>("CityStatsBarsGroup");
    registry.Add<CityStatsBarTooltip>("CityStatsBarTooltip");
}

} // namespace vtl

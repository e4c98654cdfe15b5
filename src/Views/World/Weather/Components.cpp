/*
 * Enters the weather components in the registry, each under a string of its own, which does not
 * follow when a class is renamed.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Weather/WeatherManagerView.h"
#include "Views/World/Weather/WeatherStateView.h"

namespace vtl {

void AddWeatherComponents(engine::ComponentRegistry& registry) {
    registry.Add<WeatherManagerView>("WeatherManagerView");
    registry.Add<WeatherScreen>("WeatherScreen");
    registry.Add<WeatherStateComponentView>("WeatherStateComponentView");
    registry.Add<WeatherStateView>("WeatherStateView");
}

} // namespace vtl

/*
 * Registers the video button by name, so that templates can create it.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Ads/WatchVideoButton.h"

namespace vtl {

void AddAdsComponents(engine::ComponentRegistry& registry) {
    registry.Add<WatchVideoButton>("WatchVideoButton");
}

} // namespace vtl

/*
 * Registers the HUD's video button with its template, "ads/hud-video-button".
 */
#include "Views/Screens/VideoButton/HUDVideoButtonView.h"

namespace vtl {

void AddVideoButtonComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<HUDVideoButtonView>(registry, "ads/hud-video-button");
}

} // namespace vtl

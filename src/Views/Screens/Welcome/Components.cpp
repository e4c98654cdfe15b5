/*
 * Registers the component types of the welcome scene with the engine's registry, so that scenes
 * and templates can contain them.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Welcome/BackButtonHandlerViewWelcome.h"
#include "Views/Screens/Welcome/WelcomeScenePopupManagerView.h"
#include "Views/Screens/Welcome/WelcomeView.h"

namespace vtl {

void AddWelcomeComponents(engine::ComponentRegistry& registry) {
    registry.Add<BackButtonHandlerViewWelcome, WelcomeScenePopupManagerView, WelcomeView>();
}

} // namespace vtl

/*
 * Registers the start screen's component with the engine under the name "StartScreen".
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Start/StartScreen.h"

namespace vtl {

void AddStartComponents(engine::ComponentRegistry& registry) {
    registry.Add<StartScreen>("StartScreen");
}

} // namespace vtl

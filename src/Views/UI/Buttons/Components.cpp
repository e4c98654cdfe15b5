/*
 * Enters the button components in a registry, each under a string equal to its class name.
 * VTLButtonComponent isn't among them because it is abstract: it leaves OnInteractableChanged pure
 * virtual.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"

namespace vtl {

void AddButtonsComponents(engine::ComponentRegistry& registry) {
    registry.Add<NotifyToggle>("NotifyToggle");
    registry.Add<SpinnerButton>("SpinnerButton");
    registry.Add<ToggleSpriteSwapper>("ToggleSpriteSwapper");
    registry.Add<VTLButton>("VTLButton");
    registry.Add<VTLButtonColor>("VTLButtonColor");
    registry.Add<VTLButtonImage>("VTLButtonImage");
    registry.Add<VTLButtonObject>("VTLButtonObject");
    registry.Add<VTLButtonToggle>("VTLButtonToggle");
}

} // namespace vtl

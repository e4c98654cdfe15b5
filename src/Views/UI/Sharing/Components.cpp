/*
 * Makes the sharing components known to a component registry, each under its class name as text.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Sharing/NativeSharingView.h"

namespace vtl {

void AddSharingComponents(engine::ComponentRegistry& registry) {
    registry.Add<NativeSharingButton>("NativeSharingButton");
    registry.Add<NativeSharingScreenshotToggle>("NativeSharingScreenshotToggle");
    registry.Add<NativeSharingView>("NativeSharingView");
}

} // namespace vtl

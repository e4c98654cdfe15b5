/*
 * Registers the event views under their class names, which templates must spell the same way to
 * get them.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"

namespace vtl {

void AddLiveOpsComponents(engine::ComponentRegistry& registry) {
    registry.Add<LiveOpsEventTimerView>("LiveOpsEventTimerView");
    registry.Add<LiveOpsEventUIElement>("LiveOpsEventUIElement");
    registry.Add<LiveOpsEventUIElementWithTimer>("LiveOpsEventUIElementWithTimer");
}

} // namespace vtl

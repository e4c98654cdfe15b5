/*
 * Registers the two progress bars and the timer with the registry, each under its own class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Bars/TimerView.h"

namespace vtl {

void AddBarsComponents(engine::ComponentRegistry& registry) {
    registry.Add<ProgressBar>("ProgressBar");
    registry.Add<ProgressBarWithText>("ProgressBarWithText");
    registry.Add<TimerView>("TimerView");
}

} // namespace vtl

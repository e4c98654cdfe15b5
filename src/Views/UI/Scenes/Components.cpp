/*
 * Registers components under names written out as text, so renaming a class doesn't change the
 * name it is registered by. Loader isn't in the list because it is abstract: only classes that
 * supply its intro and outro can be created.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Time/TimingView.h"
#include "Views/UI/Scenes/BottomScreen.h"
#include "Views/UI/Scenes/PerformanceViews.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SessionRestarter.h"
#include "Views/UI/Scenes/SplashScreenLoader.h"
#include "Views/UI/Scenes/SplashScreenTriggerView.h"
#include "Views/UI/Scenes/VTLLoader.h"

namespace vtl {

void AddScenesComponents(engine::ComponentRegistry& registry) {
    registry.Add<AntiAliasingPerformanceView>("AntiAliasingPerformanceView");
    registry.Add<BottomScreen>("BottomScreen");
    registry.Add<PerformanceMonitorView>("PerformanceMonitorView");
    registry.Add<SceneLoader>("SceneLoader");
    registry.Add<SessionRestarter>("SessionRestarter");
    registry.Add<SplashScreenAnimationView>("SplashScreenAnimationView");
    registry.Add<SplashScreenLoader>("SplashScreenLoader");
    registry.Add<SplashScreenTriggerView>("SplashScreenTriggerView");
    // Its header lies in Model/Core/Time, unlike those of the others, which come from this folder.
    registry.Add<TimingView>("TimingView");
    registry.Add<VTLLoader>("VTLLoader");
}

} // namespace vtl

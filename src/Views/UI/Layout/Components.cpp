/*
 * Registers the layout components, each under a string equal to its class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Layout/CultureHorizontalLayoutGroup.h"
#include "Views/UI/Layout/RootCanvas.h"
#include "Views/UI/Layout/SafeAreaListeners.h"
#include "Views/UI/Layout/TabUINavigation.h"
#include "Views/UI/Layout/TouchSizes.h"
#include "Views/UI/Layout/UICanvasSorting.h"
#include "Views/UI/Layout/VTLCanvasScaler.h"

namespace vtl {

// RootCanvasListener and SafeAreaListener are missing here because they are abstract bases that
// can't be created themselves. LayoutRebuilder and SafeAreaManager are no components: a view
// enables the one, and the application holds the other as a service. A new concrete component of
// this folder needs its own line.
void AddLayoutComponents(engine::ComponentRegistry& registry) {
    registry.Add<CultureCanvas>("CultureCanvas");
    registry.Add<CultureHorizontalLayoutGroup>("CultureHorizontalLayoutGroup");
    registry.Add<DPTarget>("DPTarget");
    registry.Add<DynamicDragThresholdEventSystem>("DynamicDragThresholdEventSystem");
    registry.Add<RecyclerScrollRectSafeAreaHandler>("RecyclerScrollRectSafeAreaHandler");
    registry.Add<RootCanvas>("RootCanvas");
    registry.Add<SafeAreaOffset>("SafeAreaOffset");
    registry.Add<SafeAreaRect>("SafeAreaRect");
    registry.Add<SafeAreaSpacing>("SafeAreaSpacing");
    registry.Add<TabUINavigation>("TabUINavigation");
    registry.Add<UICanvasSorting>("UICanvasSorting");
    registry.Add<VTLCanvasScaler>("VTLCanvasScaler");
}

} // namespace vtl

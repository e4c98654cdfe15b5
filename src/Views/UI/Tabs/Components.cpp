/*
 * Registers the tab components under the names by which templates refer to them.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Tabs/TabController.h"

namespace vtl {

void AddTabsComponents(engine::ComponentRegistry& registry) {
    registry.Add<TabController>("TabController");
    registry.Add<TabView>("TabView");
}

} // namespace vtl

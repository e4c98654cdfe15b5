/*
 * Keeps one id selected among the tabs it has gathered. Clicks and calls from code both end in
 * Select, which passes the id to each tab, lets the tab decide whether it is meant, and then calls
 * back if asked to. Initialize gathers the tabs and so comes before the rest.
 */
#include "Views/UI/Tabs/TabController.h"

#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace vtl {

void TabController::Initialize(const engine::EnumTable& ids, engine::Callback<int> onTabChanged) {
    _onTabChanged = std::move(onTabChanged);
    std::vector<TabView*> tabs;
    GetObject().CollectComponents(tabs);
    _tabs.assign(tabs.begin(), tabs.end());
    for (TabView* tab : tabs) {
        tab->Initialize(ids, {this, &TabController::OnTabClicked});
    }
    Show();
}

void TabController::ShowInternal() {
    for (const auto& tab : _tabs) {
        tab->Show();
    }
}

void TabController::HideInternal() {
    for (const auto& tab : _tabs) {
        if (tab) {
            tab->Hide();
        }
    }
}

void TabController::Select(int tabId, bool force, bool notifies) {
    if (!force && _selectedTabId == tabId) {
        return;
    }
    // Set before the callback, which thus reads the new id and can select it again, unforced,
    // without going round in circles.
    _selectedTabId = tabId;
    for (const auto& tab : _tabs) {
        tab->ToggleSelection(tabId);
    }
    if (notifies) {
        _onTabChanged(tabId);
    }
}

void TabController::SetVisible(int tabId, bool visible) {
    for (const auto& tab : _tabs) {
        tab->TryToggleVisibility(tabId, visible);
    }
}

TabView* TabController::FindTab(int tabId) const {
    // Compares whole ids: a tab that merely has the flags of tabId is not found.
    const auto found = std::ranges::find(_tabs, tabId, [](const auto& tab) { return tab->GetTabId(); });
    return found == _tabs.end() ? nullptr : found->Get();
}

} // namespace vtl

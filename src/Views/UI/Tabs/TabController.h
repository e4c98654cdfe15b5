#pragma once

#include "Views/UI/Tabs/TabView.h"

#include <optional>
#include <vector>

namespace vtl {

// The tabs below its object, of which one is selected. Their ids are the members of an enumeration:
//
//     <use template="ui/tabs">
//         <use template="ui/tab" name="homes"><TabView tabId="Homes"/><VTLButton key="homes"/></use>
//
//     _tabs->Initialize(engine::Callback(this, &ShopPopup::OnTabChanged));
//     _tabs->SelectTab(ShopTabs::Homes);
class TabController : public ActivatableBehaviour {
public:
    template <engine::NamedEnum TId>
    void Initialize(engine::Callback<TId> onTabChanged) {
        Initialize(engine::EnumTableOf<TId>(), [onTabChanged](int id) { onTabChanged(TId(id)); });
    }

    // Unless it is forced, nothing happens to the one that is selected already.
    void SelectTab(engine::NamedEnum auto tabId, bool force = false) { Select(int(tabId), force, true); }
    void SelectTabWithoutNotify(engine::NamedEnum auto tabId, bool force = false) { Select(int(tabId), force, false); }
    void ToggleVisibility(engine::NamedEnum auto tabId, bool visible) { SetVisible(int(tabId), visible); }

    TabView* GetTab(engine::NamedEnum auto tabId) const { return FindTab(int(tabId)); } // null if there is none
    template <engine::NamedEnum TId>
    std::optional<TId> GetSelectedTabId() const {
        return _selectedTabId ? std::optional(TId(*_selectedTabId)) : std::nullopt;
    }

protected:
    void ShowInternal() override;
    void HideInternal() override;

private:
    void Initialize(const engine::EnumTable& ids, engine::Callback<int> onTabChanged);
    void Select(int tabId, bool force, bool notifies);
    void OnTabClicked(int tabId) { Select(tabId, false, true); }
    void SetVisible(int tabId, bool visible);
    TabView* FindTab(int tabId) const;

    std::vector<engine::Ref<TabView>> _tabs;
    std::optional<int> _selectedTabId;
    engine::Callback<int> _onTabChanged;
};

} // namespace vtl

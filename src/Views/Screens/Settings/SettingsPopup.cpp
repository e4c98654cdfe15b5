/*
 * Shows one tab of the settings at a time. Initialization gathers the content components and sets
 * each up before the tab controller gets its callback; from then on, a change of tab reaches
 * ShowContent through OnTabChanged. Closing the popup calls ShowContent with None, so the content
 * of a real tab goes inactive.
 */
#include "Views/Screens/Settings/SettingsPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tabs/TabController.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void SettingsPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _headerText, _tabController);
}

void SettingsPopup::OnInitialized() {
    GetObject().CollectComponents(_content);
    for (SettingsPopupContentBase* content : _content) {
        content->Initialize(GetGame(), GetViews());
    }
    _tabController->Initialize(engine::Callback(this, &SettingsPopup::OnTabChanged));
}

void SettingsPopup::OnPopupOpen(SettingsPopupRequest& request) {
    const auto lastTab = _tabController->GetSelectedTabId<SettingsTabs>().value_or(SettingsTabs::Settings);
    // A tab the popup lacks is replaced by the last selected one, or by Settings if there was none
    // yet.
    _tabController->SelectTab(_tabController->GetTab(request.GetTab()) ? request.GetTab() : lastTab, true);
}

void SettingsPopup::OnTabChanged(SettingsTabs tab) {
    // ShowContent sets _activeTab, which GetAnalyticsScreenName reads, so it comes before the
    // screen view.
    ShowContent(tab);
    PushScreenView();
}

void SettingsPopup::ShowContent(SettingsTabs tab) {
    _activeTab = tab;
    for (const SettingsPopupContentBase* content : _content) {
        content->GetObject().SetActive(content->GetTab() == tab);
        if (content->GetTab() == tab) {
            _headerText->SetLocalizedString(content->GetLocalizedTitle());
        }
    }
}

} // namespace vtl

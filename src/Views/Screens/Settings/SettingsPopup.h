#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Popups/Popup.h"

#include <vector>

namespace vtl {

class TabController;
class VTLText;

// What one tab of the settings shows. Its object is active while the tab is selected.
class SettingsPopupContentBase : public engine::Component {
public:
    virtual SettingsTabs GetTab() const = 0;
    virtual LocalizedString GetLocalizedTitle() const = 0;
    virtual void Initialize(Game& game, const PopupViewModel& views) = 0;
};

// The player's control panel. Asked for without a tab, it opens with the one that was selected last.
class SettingsPopup : public PopupFor<SettingsPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    std::string GetAnalyticsScreenName() const override { return "settings_" + engine::ToText(_activeTab); }

protected:
    void OnInitialized() override;
    void OnPopupOpen(SettingsPopupRequest& request) override;
    void OnPopupClosed() override { ShowContent(SettingsTabs::None); }

private:
    void OnTabChanged(SettingsTabs tab);
    void ShowContent(SettingsTabs tab);

    engine::Ref<VTLText> _headerText;
    engine::Ref<TabController> _tabController;
    std::vector<SettingsPopupContentBase*> _content; // all below it
    SettingsTabs _activeTab = SettingsTabs::None;
};

} // namespace vtl

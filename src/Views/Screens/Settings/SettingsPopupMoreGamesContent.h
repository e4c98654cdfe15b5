#pragma once

#include "Views/Screens/Settings/SettingsPopup.h"

namespace vtl {

class CrossPromo;
class RecyclerScrollRect;

// Banners of the maker's other games. Their pictures are loaded for as long as the tab is shown.
class SettingsPopupMoreGamesContent : public SettingsPopupContentBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    SettingsTabs GetTab() const override { return SettingsTabs::MoreGames; }
    LocalizedString GetLocalizedTitle() const override;
    void Initialize(Game& game, const PopupViewModel& views) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override; // counts the views

private:
    engine::Ref<RecyclerScrollRect> _list;
    engine::Ref<engine::SceneObject> _emptyText;
    CrossPromo* _crossPromo = nullptr;
};

} // namespace vtl

#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"
#include "Views/UI/Tabs/TabView.h"

#include <memory>

namespace vtl {

class LiveOpsEvent;
class LiveOpsEventQuery;
class UnlockableFeatureXPLevelRequirement;

// A tab of the building shop, with a sticker while its buildings are on sale.
class BuildingShopPopupTabView : public TabView {
public:
    FIELDS(TabView, _saleBadge, _levelIcon, _news)

    void FollowSales(LiveOpsEventQuery& sales);
    void ShowSaleBadge(bool isShown) { _saleBadge->SetActive(isShown); }

    // Until then it can't be selected, and is only there while it is the next thing that the player unlocks.
    void OpenAt(UnlockableFeatureXPLevelRequirement& requirement, LocalizedString title, LocalizedString description);
    bool IsSelectable() const override;
    void ShowRequirement(); // while it can't be selected, also if that is far off

    engine::RectTransform& GetTutorialMaskTarget() const { return engine::RectTransform::GetOrAdd(GetObject()); }

protected:
    void ShowInternal() override;
    void HideInternal() override;

private:
    void OnSaleChanged(const std::shared_ptr<LiveOpsEvent>& sale) { _saleBadge->SetActive(sale != nullptr); }
    void UpdateVisibility();

    engine::Ref<engine::SceneObject> _saleBadge, _news;
    engine::Ref<LevelIconViewWithTooltip> _levelIcon;

    engine::Ref<LiveOpsEventQuery> _sales;
    engine::Ref<UnlockableFeatureXPLevelRequirement> _requirement;
};

} // namespace vtl

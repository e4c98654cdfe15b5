/*
 * Decides how a shop tab looks and whether it can be selected, from two independent sources: a
 * sale query for the badge and a level requirement for the lock. Either may be absent.
 */
#include "Views/Screens/BuildingShop/BuildingShopPopupTabView.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

namespace vtl {

// Hiding first unsubscribes from the former query while _sales still points to it; showing then
// subscribes to the new one.
void BuildingShopPopupTabView::FollowSales(LiveOpsEventQuery& sales) {
    Hide();
    _sales = &sales;
    Show();
}

void BuildingShopPopupTabView::ShowInternal() {
    if (_sales) {
        _sales->ActiveEventChangedEvent.Subscribe(this, &BuildingShopPopupTabView::OnSaleChanged);
        // The event reports changes only, so a sale that is already running has to be applied by
        // hand.
        OnSaleChanged(_sales->GetActiveEvent());
    }
}

void BuildingShopPopupTabView::HideInternal() {
    if (_sales) {
        _sales->ActiveEventChangedEvent.Unsubscribe(this, &BuildingShopPopupTabView::OnSaleChanged);
    }
}

// If the level is already reached, _requirement stays null, which IsSelectable reads as open.
void BuildingShopPopupTabView::OpenAt(UnlockableFeatureXPLevelRequirement& requirement, LocalizedString title,
                                      LocalizedString description) {
    if (requirement.IsUnlocked()) {
        return;
    }
    _requirement = &requirement;
    _levelIcon->Initialize(requirement, std::move(title), std::move(description));
    requirement.UnlockedEvent.Subscribe(this, &BuildingShopPopupTabView::UpdateVisibility);
    requirement.NextUnlockableFeatureChangedEvent.Subscribe(this, &BuildingShopPopupTabView::UpdateVisibility);
    UpdateVisibility();
}

bool BuildingShopPopupTabView::IsSelectable() const {
    return !_requirement || _requirement->IsUnlocked();
}

// Overrides the hiding of a distant tab until UpdateVisibility runs again.
void BuildingShopPopupTabView::ShowRequirement() {
    GetObject().SetActive(true);
    _levelIcon->ShowTooltip();
}

void BuildingShopPopupTabView::UpdateVisibility() {
    const bool isMet = IsSelectable();
    GetButton().SetUninteractableStyle(isMet ? ButtonStyleType::Round_Selected : ButtonStyleType::Round_Empty_Blue);
    GetButton().SetUninteractableStyle(isMet ? MaterialType::UI_Transparent : MaterialType::UI_TransparentGreyscale);
    GetButton().SetInteractable(isMet && !IsSelected());
    _news->SetActive(isMet);
    _levelIcon->UpdateVisibility();
    // Without a requirement isMet is true, so the right side is not evaluated and the null is
    // never followed.
    GetObject().SetActive(isMet || _requirement->IsNextUnlockableFeature());
}

} // namespace vtl

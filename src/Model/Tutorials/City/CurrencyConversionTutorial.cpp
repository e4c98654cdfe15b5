/*
 * Leads the player to a shop's popup and finishes when that popup closes. Dismissed texts move the
 * state on except in OpenBuilding, where the player has to open a shop.
 */
#include "Model/Tutorials/City/CurrencyConversionTutorial.h"

#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"

namespace vtl {

namespace {

bool IsPopupOfShop(const PopupRequest& request) {
    // Both casts give null on a mismatch, so another kind of popup, or one for a building that is
    // no shop, yields false.
    const auto* built = dynamic_cast<const BuiltBuildingPopupRequest*>(&request);
    return built && dynamic_cast<const CommercialBuilding*>(built->GetBuilding().get());
}

} // namespace

bool CurrencyConversionTutorial::HasMetSoftStartRequirements() const {
    const CurrencyConversionManager& conversions = GetDependencies().conversions;
    return Tutorial::HasMetSoftStartRequirements() && conversions.IsFeatureEnabled() &&
           !conversions.GetAffordableConversions().empty();
}

bool CurrencyConversionTutorial::BuildingPredicate(const AnyBuilding& building) const {
    const auto* shop = dynamic_cast<const CommercialBuilding*>(&building);
    return shop && shop->IsAvailableForInteraction() && !shop->GetCurrencyConverter().IsConverting() && shop->HasRoad();
}

void CurrencyConversionTutorial::TextDismissed() {
    if (!IsIn(TutorialState::OpenBuilding)) {
        AdvanceOrFinishAfter(TutorialState::ShowButtons);
    }
}

void CurrencyConversionTutorial::OnPopupOpened(const PopupRequest& request) {
    // Any shop will do, not just the chosen one, and from any state: a popup opened during
    // IntroText skips straight to ShowButtons.
    if (IsPopupOfShop(request)) {
        SetCurrentState(TutorialState::ShowButtons);
    }
}

void CurrencyConversionTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsPopupOfShop(request) && IsIn(TutorialState::ShowButtons)) {
        Finish();
    }
}

} // namespace vtl

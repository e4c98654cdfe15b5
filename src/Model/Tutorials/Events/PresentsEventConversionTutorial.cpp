/*
 * Picks a recipe the player can afford and a shop that can start a conversion, then leads to that
 * shop. The start check stores both choices, and the later steps rely on them. Opening the shop's
 * popup highlights the button; a change of the converter's state or closing the popup leads to the
 * outro. The tutorial stops if the shop is removed or the island closes.
 */
#include "Model/Tutorials/Events/PresentsEventConversionTutorial.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Presents/PresentsEvent.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"

#include <algorithm>

namespace vtl {

bool PresentsEventConversionTutorial::HasMetHardStartRequirements() {
    // The searches come last because they write to _conversion and _building; no shop is looked
    // for without an affordable recipe.
    return GetDependencies().popups.GetGreeting().IsCalm() && EventTutorial::HasMetHardStartRequirements() &&
           FindConversion() && FindShop();
}

bool PresentsEventConversionTutorial::FindConversion() {
    const auto& recipes =
        static_cast<PresentsEvent&>(*GetCurrentEvent()).GetProperties().allCurrencyConversionProperties;
    const auto affordable = GetDependencies().conversions.GetAffordableConversions();
    // The order of the event's recipes decides, not that of the affordable ones: with recipes A,
    // B, C and affordable C, B it finds B. Without a match _conversion keeps its old value.
    const auto found = std::ranges::find_first_of(recipes, affordable);
    if (found != recipes.end()) {
        _conversion = *found;
    }
    return found != recipes.end();
}

bool PresentsEventConversionTutorial::FindShop() {
    // The shop must be able to convert at once: in its normal state, on a road, not upgrading, and
    // with a converter that is ready to start. The cast leaves out all other kinds of buildings.
    _building = GetCurrentIsland()->GetGridObjectCollection().FindBuilding([](AnyBuilding& building) {
        const auto* shop = dynamic_cast<const CommercialBuilding*>(&building);
        return shop && shop->GetState() == BuildingState::Normal && shop->HasRoad() && !shop->IsUpgrading() &&
               shop->GetCurrencyConverter().CanStartConversion();
    });
    return bool(_building);
}

CommercialBuilding& PresentsEventConversionTutorial::GetBuilding() const {
    // A cast to a reference throws std::bad_cast on a wrong type. It holds here because FindShop
    // accepts only a CommercialBuilding.
    return dynamic_cast<CommercialBuilding&>(*_building);
}

bool PresentsEventConversionTutorial::CanInteractWithBuilding(IGridObject& object) const {
    // Only the chosen shop reacts, and only while the player is asked to open it.
    return IsIn(TutorialState::OpenBuilding) && &object == _building.Get();
}

void PresentsEventConversionTutorial::OnIslandOpened(BuildableIsland& island) {
    _whileOnIsland.Add(island.BuildingRemovedEvent, [this](AnyBuilding& building, IslandId) {
        if (&building == _building.Get()) {
            Stop();
        }
    });
    // GetBuilding dereferences _building, so the start check must have found a shop before this
    // runs.
    _whileOnIsland.AddPlain(GetBuilding().GetCurrencyConverter().StateChangedEvent,
                            [this] { SetCurrentState(TutorialState::OutroText); });
}

bool PresentsEventConversionTutorial::IsPopupOfShop(const PopupRequest& request) const {
    const auto* built = dynamic_cast<const BuiltBuildingPopupRequest*>(&request);
    return built && built->GetBuilding().get() == _building.Get();
}

void PresentsEventConversionTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsPopupOfShop(request)) {
        SetCurrentState(TutorialState::HighlightButton);
    }
}

void PresentsEventConversionTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsPopupOfShop(request)) {
        // Closing after the button was shown counts as seen, even if no conversion was started. If
        // the popup closes during the intro, the player is asked to open the shop.
        const bool hasSeenIt = IsBetween(TutorialState::HighlightButton, TutorialState::OutroText);
        SetCurrentState(hasSeenIt ? TutorialState::OutroText : TutorialState::OpenBuilding);
    }
}

void PresentsEventConversionTutorial::TextDismissed() {
    // Here the opened popup leads on, not a dismissed text.
    if (!IsIn(TutorialState::OpenBuilding)) {
        AdvanceOrFinishAfter(TutorialState::OutroText);
    }
}

} // namespace vtl

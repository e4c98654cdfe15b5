/*
 * Shows what an expansion chest may hold, one card for each reward. On opening, the popup turns
 * the chest's properties into a list of elements, currencies first and then buildings, and the
 * scroll list pairs each element with a card. A card shows either a currency or a building, and
 * for a building it keeps a callback that asks for the building's info popup.
 */
#include "Views/Screens/Land/ExpansionChestPreviewPopup.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Rewards/RewardExtensions.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

#include <algorithm>

namespace vtl {

void ExpansionChestPreviewFrameView::Initialize(const RewardElement& element, GameContext context,
                                                PopupManager& popupManager) {
    // Cards are reused, so both kinds of view are switched every time. Otherwise a card that last
    // showed a building would keep its image beside a currency.
    _currencyView->GetObject().SetActive(!element.building);
    _buildingImage->GetObject().SetActive(element.building != nullptr);
    _infoButton->SetActive(element.building != nullptr);
    if (element.building) {
        ShowBuilding(*element.building, context, popupManager);
    } else {
        // The currency view gets the upper end of the range; the range itself goes into the text
        // below.
        ShowCurrency({element.currency, element.amount.maximum});
    }

    const auto [minimum, maximum] = element.amount;
    // Equal ends are written as one count, different ends as a span: {3, 3} gives 3 in the TimesX
    // format, {5, 10} gives "5 - 10".
    _rangeText->SetLocalizedString(
        minimum == maximum ? Localization::Integer(minimum, NumberFormatting::TimesX)
                           : Localization::Join(Localization::Literal(" - "),
                                                {Localization::Integer(minimum), Localization::Integer(maximum)}));
}

void ExpansionChestPreviewFrameView::ShowBuilding(const AnyBuildingProperties& kind, GameContext context,
                                                  PopupManager& popupManager) {
    const BuildingImageData look{.accessoryIndex = AccessoryUtilities::GetDefaultAccessoryIndex(kind)};
    _frameView->ApplyStyle(kind, false, true);
    _buildingImage->Initialize(&kind, look);
    _title->SetLocalizedString(kind.localizedName);
    // The callback holds the popup manager and kind by reference, so both must live as long as the
    // card can be tapped. look and context are copied into it.
    _showInfo = {&popupManager, [&popupManager, &kind, look, context] {
                     popupManager.RequestInActiveSequence(std::make_shared<InfoBuildingPopupRequest>(
                         kind, look, BuildingObtainSource::ExpansionChest, context));
                 }};
}

void ExpansionChestPreviewFrameView::ShowCurrency(const Currency& currency) {
    _frameView->ApplyStyle(currency);
    _currencyView->Initialize(currency);
    _title->SetLocalizedString(CurrencySpriteAssetCollection::GetLocalization(currency));
}

void ExpansionChestPreviewPopup::OnPopupOpen(ExpansionChestPreviewPopupRequest& request) {
    _cards->Initialize<ExpansionChestPreviewFrameView>(
        GenerateElements(request.GetExpansionChestProperties()),
        [this, context = request.GetContext()](ExpansionChestPreviewFrameView& card, const RewardElement& element) {
            card.Initialize(element, context, GetPopupManager());
        });
}

void ExpansionChestPreviewPopup::OnPopupClosed() {
    _cards->Deinitialize();
}

auto ExpansionChestPreviewPopup::GenerateElements(const ExpansionChestProperties& chest) const
    -> std::vector<RewardElement> {
    std::vector<RewardElement> elements;
    for (const auto& [currency, range] : chest.currencyRewards) {
        // A currency that the balance doesn't offer is left out, so there can be fewer cards than
        // rewards in the chest.
        if (GetGame().Get<Balance>().IsCurrencyAvailable(currency)) {
            elements.push_back({.currency = currency, .amount = range});
        }
    }
    for (const AnyBuildingProperties* kind : RewardExtensions::SortBuildings(chest.buildingRewards)) {
        // A building listed several times gets a single card with its number of copies: for A, B,
        // A the card of A says 2 and that of B says 1. Buildings are compared by pointer, and
        // currency elements hold null there, so they don't count as a match.
        if (std::ranges::count(elements, kind, &RewardElement::building) == 0) {
            const auto copies = std::int32_t(std::ranges::count(chest.buildingRewards, kind));
            elements.push_back({.building = kind, .amount = {copies, copies}});
        }
    }
    return elements;
}

} // namespace vtl

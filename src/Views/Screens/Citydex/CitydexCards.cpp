/*
 * Fills and empties the cards of the catalogue, and the row of dots that stands for a building's
 * variations. Both kinds of card go through CitydexCard::Show, which keeps the building,
 * subscribes to its warehouse changes and sets up the picture; each subclass then adds its own
 * texts and dots. A card has to be deinitialized before it is shown with another building, since
 * Show overwrites the pointer that Deinitialize needs to unsubscribe.
 */
#include "Views/Screens/Citydex/CitydexCards.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/World/BuildingImages/BuildingImageComponent.h"

#include <utility>

namespace vtl {

// Dots are added but not destroyed here, so a smaller count hides the rest: with five dots and a
// count of 3, the dots at 3 and 4 are switched off. isLit is not asked about those, so callers may
// index their variations without a check.
void CitydexVariationsView::Show(std::size_t count, const std::function<bool(std::size_t)>& isLit) {
    while (_dots.size() < count) {
        _dots.emplace_back(&Instantiate(*_dotTemplate, GetObject()));
    }
    for (std::size_t index = 0; index < _dots.size(); ++index) {
        _dots[index]->GetObject().SetActive(index < count);
        _dots[index]->SetActive(index < count && isLit(index));
    }
}

void CitydexCard::Show(CitydexBuilding& building, const CitydexBuildingVariation& look, bool isBuilt, bool isNew,
                       PopupManager& popups) {
    _building = &building;
    _popups = &popups;
    building.GetOwnershipStats().WarehouseChangedEvent.Subscribe(this, &CitydexCard::UpdateWarehouseIcon);

    const BuildingProperties& kind = building.GetBuildingProperties();
    _buildingImage->Initialize(&kind, look.GetBuildingImageData(),
                               isBuilt ? MaterialType::UI_Clip : MaterialType::UI_ClipGreyscale);
    _buildingImage->ToggleComponents<BuildingImageBuildingTypeComponent>(isBuilt &&
                                                                         kind.rarity == BuildingRarity::Legendary);
    _nameText->ApplyStyle(isBuilt ? TextStyleType::Citydex_Text : TextStyleType::Citydex_TextLocked);
    _frame->SetActive(isBuilt);
    _newBanner->SetActive(isNew);
    // Needs _building, or the _variation of the other subclass, to be set already, because
    // IsInWarehouse reads it.
    UpdateWarehouseIcon();
    look.ViewedBuilding();
}

void CitydexCard::Deinitialize() {
    _buildingImage->Deinitialize();
    // Leaves null behind, so that a second call does not unsubscribe again.
    if (CitydexBuilding* building = std::exchange(_building, nullptr)) {
        building->GetOwnershipStats().WarehouseChangedEvent.Unsubscribe(this, &CitydexCard::UpdateWarehouseIcon);
    }
}

void CitydexCard::OpenBuildingPopup(const CitydexBuildingVariation& variation) const {
    _popups->RequestInActiveSequence(std::make_shared<CitydexBuildingPopupRequest>(*_building, variation));
}

void CitydexPopupBuildingView::Initialize(CitydexBuilding& building, PopupManager& popups, bool showsVariations) {
    const auto& variations = building.GetVariations();
    // Needs at least one variation: the first lends its look, while built and new are asked of the
    // whole kind.
    Show(building, variations.front(), building.IsBuilt(), building.IsNew(), popups);
    _nameText->SetLocalizedString(building.GetBuildingProperties().localizedName);
    _levelStar->SetActive(!building.IsUnlocked());
    _levelText->SetLocalizedString(Localization::Integer(building.GetBuildingProperties().GetFirstUnlockLevel()));
    _eventBadge->SetActive(building.IsAvailableAsEventReward());
    _notifyToggle->GetObject().SetActive(building.AllowsEventNotifications());
    building.NotificationToggleChangedEvent.Subscribe(this, &CitydexPopupBuildingView::UpdateNotificationToggle);
    // The event tells of later changes, so the first state is set by hand.
    UpdateNotificationToggle();
    _showsVariations = showsVariations && variations.size() > 1;
    _variations->Show(_showsVariations ? variations.size() : 0,
                      [&](std::size_t index) { return variations[index].IsBuilt(); });
}

void CitydexPopupBuildingView::Deinitialize() {
    if (_building) {
        _building->NotificationToggleChangedEvent.Unsubscribe(this,
                                                              &CitydexPopupBuildingView::UpdateNotificationToggle);
    }
    // Comes last, because it clears the _building that is needed above.
    CitydexCard::Deinitialize();
}

void CitydexPopupBuildingView::OnClicked() {
    if (_showsVariations) {
        _popups->RequestInActiveSequence(std::make_shared<CitydexVariationsPopupRequest>(*_building));
    } else {
        OpenBuildingPopup(_building->GetSuggestedVariation());
    }
}

void CitydexVariationsPopupBuildingView::Initialize(CitydexBuilding& building,
                                                    const CitydexBuildingVariation& variation, PopupManager& popups) {
    using namespace Localization;
    // Set before Show, which gets to IsInWarehouse and reads it there.
    _variation = &variation;
    Show(building, variation, variation.IsBuilt(), variation.IsNew(), popups);
    _buildingImage->ApplyMaterialToAccessories(MaterialType::UI_Clip);
    // Index 0 reads as variation 1.
    _nameText->SetLocalizedString(Format(Key("variation_x"), {Integer(variation.GetIndex() + 1)}));
    _variations->Show(building.GetVariations().size(),
                      [&](std::size_t index) { return int(index) == variation.GetIndex(); });
}

} // namespace vtl

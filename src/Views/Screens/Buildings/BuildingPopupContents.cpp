/*
 * Fills two parts of a building's popup from the state of the building: the row of actions and the
 * warning with its remedy. Both hide their whole object when they have nothing to offer, and both
 * accept a missing building. The warning keeps the building it was given, because a later click on
 * its button has to start from it.
 */
#include "Views/Screens/Buildings/BuildingPopupContents.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Views/Screens/Buildings/BuildingSuggestions.h"
#include "Views/UI/Frames/KindStyles.h"

namespace vtl {

void BuildingPopupButtonsContent::Show(const AnyBuilding* building) {
    const bool canMove = building && building->IsMovable();
    const bool canStore = building && building->IsMoveToWarehouseEnabled() && building->CanMoveToWarehouse();
    const bool canDemolish = building && building->IsDemolishEnabled() && building->IsDestructible();
    // The row goes when none of the three can be done now, even if a button would be visible by
    // the lines below. If demolishing is possible but storing is only enabled in principle, the
    // row shows with the warehouse button grey. The move button has no visibility of its own and
    // just turns grey.
    GetObject().SetActive(canMove || canStore || canDemolish);
    _moveButton->SetInteractable(canMove);
    _warehouseButton->SetInteractable(canStore);
    _demolishButton->SetInteractable(canDemolish);
    _warehouseButton->GetObject().SetActive(building && building->IsMoveToWarehouseEnabled());
    _demolishButton->GetObject().SetActive(building && building->IsDemolishEnabled());
}

bool BuildingPopupWarningContent::TryShow(std::shared_ptr<AnyBuilding> building) {
    _building = std::move(building);
    const bool isLocked = _building && _building->IsExpansionLocked();
    const bool needsRoad =
        _building && !_building->IsReadOnly() && _building->IsAvailableForInteraction() && !_building->HasRoad();
    GetObject().SetActive(isLocked || needsRoad);
    // The lock goes first: a building with both troubles shows the lock, and OnShowMeClicked picks
    // in the same order.
    if (isLocked) {
        _icon->SetSprite(_lockSprite);
        _text->SetLocalizedString(Localization::Key("building_land_locked"));
    } else if (needsRoad) {
        const RoadType road = _building->GetBuildingProperties().GetFirstRequiredRoadType();
        _icon->SetSprite(RoadSettingsAssetCollection::GetAsset(road)->iconSprite);
        _text->SetLocalizedString(GetRoadTypeRequiredWarningText(*_building));
    }
    return isLocked || needsRoad;
}

void BuildingPopupWarningContent::OnShowMeClicked() {
    // Asks the building again instead of remembering what TryShow found, so land unlocked in
    // between leads to the road builder. It needs the building from TryShow, which hides the
    // warning when there is none.
    AnimationBuilder way = _building->IsExpansionLocked()
                               ? GameAnimationFactory::TryShowNearestUnlockableExpansionForGridObject(*_building)
                               : GameAnimationFactory::TryStartRoadBuilderForBuilding(*_building);
    // The factory may have no way to show; then the click does nothing.
    if (way) {
        _animations->PlayAnimation(std::move(way));
    }
}

} // namespace vtl

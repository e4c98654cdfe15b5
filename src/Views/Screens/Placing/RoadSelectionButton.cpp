/*
 * Binds a button to one road type and keeps its look in step with the road builder process.
 * Initialize sets what stays fixed, applies the current selection once by hand, and then lets the
 * events of the process and the roads manager drive the updates.
 */
#include "Views/Screens/Placing/RoadSelectionButton.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Images/Materials.h"

#include <utility>

namespace vtl {

void RoadSelectionButton::Initialize(const RoadUnlockStatus& status, RoadsManager& roads,
                                     std::shared_ptr<RoadBuilderProcess> process) {
    _roadType = status.roadType;
    _roads = &roads;
    _process = std::move(process);
    // Read once, so a type that is unlocked later stays locked here until Initialize runs again.
    _isUnlocked = roads.IsRoadTypeUnlocked(_roadType);
    GetObject().SetName(ToContentName(_roadType) + "Button");

    const auto settings = RoadSettingsAssetCollection::GetAsset(_roadType);
    _icon->SetSprite(settings->iconSprite);
    _button->SetUninteractableStyle(_isUnlocked ? MaterialType::UI_Transparent : MaterialType::UI_TransparentGreyscale);
    _tooltip->Initialize({settings->GetLocalizedName(), Localization::Key("roads_tooltip_description")});
    if (_isUnlocked) {
        _levelIcon->GetObject().SetActive(false);
    } else {
        _levelIcon->Initialize(status.levelRequirement);
    }
    // Has to come before the selection is applied below, which may start this tween; a reset after
    // it would undo that.
    _selectionTweener->StopAndReset();

    UpdateNewBadge();
    roads.NewRoadTypesChangedEvent.Subscribe(this, &RoadSelectionButton::UpdateNewBadge);
    OnSelectedRoadTypeChanged(_process->GetCurrentRoadType());
    _process->SelectedRoadTypeChangedEvent.Subscribe(this, &RoadSelectionButton::OnSelectedRoadTypeChanged);
}

void RoadSelectionButton::OnSelectedRoadTypeChanged(RoadType selected) {
    const bool isSelected = selected == _roadType;
    // Set before the early return, because the first call for an unselected type changes nothing
    // in _wasSelected and would otherwise leave the button's state unset.
    _button->SetInteractable(_isUnlocked && !isSelected);
    // The exchange stores the new state and yields the old one. When the choice moves from A to B,
    // A plays backwards, B plays forwards, and a third button goes from false to false and stops
    // here.
    if (std::exchange(_wasSelected, isSelected) == isSelected) {
        return;
    }
    if (isSelected) {
        _roads->RoadTypeSeen(_roadType);
        _selectionTweener->PlayFromStart();
    } else {
        _selectionTweener->PlayReverseFromEnd();
    }
}

} // namespace vtl

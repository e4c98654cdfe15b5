/*
 * Declares the button for one road type. A click only writes the type into the shared process; the
 * highlight and the interactable state follow when the process reports the change, so a selection
 * made elsewhere looks the same as a click.
 */
#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"
#include "Views/UI/Tweens/Tweener.h"

#include <memory>

namespace vtl {

// One kind of road to draw with, or the eraser.
class RoadSelectionButton : public engine::Component {
public:
    FIELDS(engine::Component, _button, _icon, _selectionTweener, _newBadge, _levelIcon, _tooltip, _tutorialMask)
    METHODS(engine::Component, OnClicked, ShowTooltip)

    void Initialize(const RoadUnlockStatus& status, RoadsManager& roads, std::shared_ptr<RoadBuilderProcess> process);
    // Needs Initialize first, since _process is null until then.
    void OnClicked() { _process->SetRoadType(_roadType); }
    void ShowTooltip() { GetTooltipDisplayHandler().Show(); }

    RoadType GetRoadType() const { return _roadType; }
    bool IsUnlocked() const { return _isUnlocked; }
    engine::RectTransform& GetTutorialMask() const { return *_tutorialMask; }
    TooltipDisplayHandler& GetTooltipDisplayHandler() const { return _tooltip->GetTooltipDisplayHandler(); }

private:
    // Serves both as the first update and as the event handler. It reads _roads and _roadType, so
    // both must be set before it runs.
    void UpdateNewBadge() { _newBadge->SetActive(_roads->IsNewRoadType(_roadType)); }
    void OnSelectedRoadTypeChanged(RoadType selected);

    engine::Ref<VTLButton> _button;
    engine::Ref<engine::UIImage> _icon;
    engine::Ref<Tweener> _selectionTweener;
    engine::Ref<engine::SceneObject> _newBadge;
    engine::Ref<LevelIconView> _levelIcon; // a tap on it opens the tooltip
    engine::Ref<TooltipTitleDescription> _tooltip;
    engine::Ref<engine::RectTransform> _tutorialMask;

    RoadType _roadType = RoadType::None;
    engine::Ref<RoadsManager> _roads;
    // Shared with the popup's request, so the process stays alive as long as this button holds it.
    std::shared_ptr<RoadBuilderProcess> _process;
    bool _isUnlocked = false;
    // Starts as false, so a button whose type is already current when it is initialized still
    // plays its tween and marks the type as seen.
    bool _wasSelected = false;
};

} // namespace vtl

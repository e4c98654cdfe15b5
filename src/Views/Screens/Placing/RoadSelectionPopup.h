/*
 * Declares the road drawing popup, which keeps no drawing state of its own: the selected type and
 * the changes live in the process of its request. The buttons write to that process, and its
 * events come back to set the hint and to close the popup.
 */
#pragma once

#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Views/Screens/Placing/RoadSelectionButton.h"
#include "Views/UI/Popups/Popup.h"

#include <string>
#include <vector>

namespace vtl {

// The bar while the player draws roads: the kinds to choose from, and the buttons that build or drop what was drawn.
class RoadSelectionPopup : public PopupFor<RoadSelectionPopupRequest> {
public:
    FIELDS(PopupFor, _tooltipGroup, _roadButtonTemplate, _roadButtons, _applyButton, _hint)
    METHODS(PopupFor, OnConfirmRoadBuildClicked)

    void OnConfirmRoadBuildClicked();
    bool CanApplyChanges() const;
    bool CanCancelChanges() const;

    // For tutorials.
    RoadSelectionButton* TryGetButton(RoadType roadType) const; // null if there is none
    engine::RectTransform& GetApplyButtonTutorialMask() const { return *_applyButton; }
    engine::RectTransform& GetTypesTutorialMask() const { return engine::RectTransform::GetOrAdd(*_roadButtons); }

    std::string GetAnalyticsScreenName() const override { return "road_building"; }
    bool LetsCameraMove() const override { return true; }

protected:
    void OnPopupOpen(RoadSelectionPopupRequest& request) override;
    void OnPopupClosed() override;
    void OnHandleCloseClicked() override;

private:
    // Dereferences the request and its process without a check, so it may be used only while the
    // popup has a request.
    RoadBuilderProcess& GetProcess() const { return *GetRequest().GetRoadBuilderProcess(); }
    // The result is ignored: the popup closes in the same way for every outcome.
    void OnFinished(const RoadBuilderResult&) { ClosePopup(); }
    void OnTypeSelected(RoadType type) { _hint->SetActive(type != RoadType::None); }
    void AskBeforeUndoing();

    engine::Ref<TooltipDisplayGroup> _tooltipGroup;
    engine::Ref<engine::SceneObject> _roadButtonTemplate, _roadButtons, _hint;
    engine::Ref<engine::RectTransform> _applyButton;

    // Filled on opening and emptied on closing, together with the children of _roadButtons.
    std::vector<engine::Ref<RoadSelectionButton>> _buttons;
};

} // namespace vtl

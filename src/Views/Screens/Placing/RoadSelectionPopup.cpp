/*
 * Runs the road bar around the builder process that the request carries. Opening creates one
 * button for each road status and subscribes to the process; confirming applies the roads, while
 * closing cancels them, after a question if something was drawn. Neither click closes the popup
 * directly: that happens when the process reports that it has finished.
 */
#include "Views/Screens/Placing/RoadSelectionPopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Roads/IRoadBuilderInputFilter.h"

#include <algorithm>
#include <functional>

namespace vtl {

void RoadSelectionPopup::OnPopupOpen(RoadSelectionPopupRequest& request) {
    auto& roads = GetGame().Get<RoadsManager>();
    for (const RoadUnlockStatus* status : roads.GetSortedRoads(GetProcess().GetGameContext())) {
        auto& button = *Instantiate(*_roadButtonTemplate, *_roadButtons).GetComponent<RoadSelectionButton>();
        button.Initialize(*status, roads, request.GetRoadBuilderProcess());
        _tooltipGroup->RegisterTooltip(button.GetTooltipDisplayHandler());
        _buttons.emplace_back(&button);
    }
    GetProcess().FinishedEvent.Subscribe(this, &RoadSelectionPopup::OnFinished);
    GetProcess().SelectedRoadTypeChangedEvent.Subscribe(this, &RoadSelectionPopup::OnTypeSelected);
    // Called by hand because the subscription reports only later changes, and the hint must also
    // fit the type that is already selected.
    OnTypeSelected(GetProcess().GetCurrentRoadType());
    // The lookup gives null when no button has the wanted type, and then no tooltip is shown.
    if (auto* wanted = TryGetButton(request.GetWantedRoadType()); wanted && !wanted->IsUnlocked()) {
        wanted->ShowTooltip(); // which level brings it
    }
}

void RoadSelectionPopup::OnPopupClosed() {
    // Unsubscribing comes before the Cancel at the end, so a finish reported by that call can't
    // ask this popup to close a second time.
    GetProcess().FinishedEvent.Unsubscribe(this, &RoadSelectionPopup::OnFinished);
    GetProcess().SelectedRoadTypeChangedEvent.Unsubscribe(this, &RoadSelectionPopup::OnTypeSelected);
    // The group lets go of the tooltips before the buttons that own them are destroyed.
    _tooltipGroup->Clear();
    _roadButtons->DestroyChildren();
    _buttons.clear();
    // Runs however the popup was closed, including when the finished process closed it.
    GetProcess().Cancel();
}

RoadSelectionButton* RoadSelectionPopup::TryGetButton(RoadType roadType) const {
    // The projection compares each button's road type with the wanted one. The list is empty while
    // the popup is closed, so the result is then null.
    const auto found = std::ranges::find(_buttons, roadType, [](const auto& button) { return button->GetRoadType(); });
    return found == _buttons.end() ? nullptr : found->Get();
}

bool RoadSelectionPopup::CanApplyChanges() const {
    return GetGame().Get<InputFilters>().IsInteractionAllowed<IRoadBuilderInputFilter>(
        std::mem_fn(&IRoadBuilderInputFilter::CanApplyChanges));
}

bool RoadSelectionPopup::CanCancelChanges() const {
    return GetGame().Get<InputFilters>().IsInteractionAllowed<IRoadBuilderInputFilter>(
        std::mem_fn(&IRoadBuilderInputFilter::CanCancelChanges));
}

void RoadSelectionPopup::OnConfirmRoadBuildClicked() {
    if (CanCloseManually() && CanApplyChanges()) {
        GetProcess().ApplyRoads();
    }
}

void RoadSelectionPopup::OnHandleCloseClicked() {
    if (CanCancelChanges()) {
        // Without changes there is nothing to lose, so the process is cancelled at once.
        GetProcess().HasChanges() ? AskBeforeUndoing() : GetProcess().Cancel();
    }
}

void RoadSelectionPopup::AskBeforeUndoing() {
    // Captures the shared pointer and not the popup, so the answer still reaches a living process
    // if the popup is gone by then.
    const auto undo = [process = GetRequest().GetRoadBuilderProcess()] { process->Cancel(); };
    auto question = std::make_shared<GenericPopupRequest>("road_building_confirm", GetProcess().GetGameContext());
    // Only the left button carries an action; the right one gets just a text, so choosing it
    // doesn't cancel the process.
    question->SetTexts(Localization::Key("conflict_title"), Localization::Key("confirm_undo"))
        .SetLeftButton({.text = Localization::Key("timewarp_confirm"), .action = undo})
        .SetRightButton(Localization::Key("timewarp_cancel"));
    GetPopupManager().RequestInActiveSequence(std::move(question));
}

} // namespace vtl

/*
 * Follows the dialog manager and plays whichever dialog is active. A change of dialog arrives in
 * OnDialogChanged, which hides the old visuals and switches the HUD, the input lock and the object
 * itself; a change of line arrives in OnDialogUpdated, which lets ShowLine pick the view. On a
 * first line with a banner, that view waits for the banner's event before it is shown. Initialize
 * has to run first, as the other methods use the references it stores.
 */
#include "Views/Screens/Common/Dialogs/DialogManagerView.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"

#include <algorithm>

namespace vtl {

void DialogManagerView::Initialize(DialogManager& dialogs, PopupManager& popups, InputDisableRequestHandler& input,
                                   HUDRegionUpdater& hudRegions) {
    _dialogs = &dialogs;
    _popups = &popups;
    _input = &input;
    _hudRegions = &hudRegions;
    HideVisuals(true);
    Deactivate();
    _banner->BannerTweenFinishedPlayingEvent.Subscribe(this, &DialogManagerView::DisplayCharacters);
    dialogs.DialogChangedEvent.Subscribe(this, &DialogManagerView::OnDialogChanged);
    OnDialogChanged();
}

void DialogManagerView::OnDialogChanged() {
    const auto dialog = _dialogs->GetActiveDialog();
    // Initialize calls this by hand besides the event, so the same dialog can arrive twice.
    // Without the check it would be subscribed to again and shown anew.
    if (std::exchange(_currentDialog, dialog) == dialog) {
        return;
    }
    const engine::Callback<> deactivate(this, &DialogManagerView::Deactivate);
    HideVisuals(false);
    if (!dialog) {
        _hudRegions->RequestShow(_hudRegionHideRequest, false);
        _inputLock = nullptr;
        // The object stays on for a while so that the hiding can be seen. A dialog that starts
        // within that time has to cancel this call, or it would be switched off while it plays.
        ActionInvoker::Invoke(*this, deactivate, _disableViewTime);
        return;
    }
    ActionInvoker::CancelInvoke(*this, deactivate);
    GetObject().SetActive(true);
    _hudRegions->RequestHide(_hudRegionHideRequest, false);
    _inputLock = _input->Lock({InputDisableRequestSource::Dialog, InputHandlerFlags::IslandAndWorldMap});
    dialog->DialogUpdatedEvent.Subscribe(this, &DialogManagerView::OnDialogUpdated);
    OnDialogUpdated(*dialog);
}

// A line that can't be shown has no button either, and would lock the game.
void DialogManagerView::OnDialogUpdated(Dialog& dialog) {
    if (!engine::Guard("DialogManagerView", [&] { ShowLine(dialog); })) {
        dialog.SkipDialog();
    }
}

void DialogManagerView::ShowLine(Dialog& dialog) {
    const DialogLineSettingsAsset& line = *dialog.GetCurrentDialogLine();
    const auto found =
        std::ranges::find(_visualisations, line.visualisationType, &DialogVisualisationTypeSettings::type);
    if (found == _visualisations.end()) {
        throw engine::Error(fmt::format("There are no suitable {} for {}=>{}", "DialogVisualisationTypeSettings",
                                        "DialogVisualisationType", engine::ToText(line.visualisationType)));
    }
    // A view is hidden only when the new line needs another one. Two lines of the same type in a
    // row keep their view, so its portraits can stay in place.
    if (const auto previous = std::exchange(_currentView, found->view); previous && previous != _currentView) {
        previous->Hide(false);
    }
    _currentView->Initialize(dialog, line);
    if (dialog.IsAtFirstLine() && dialog.GetBannerLocalization()) {
        _banner->ShowBanner(dialog);
    } else {
        DisplayCharacters();
    }
}

void DialogManagerView::DisplayCharacters() {
    // The banner may finish after HideVisuals has cleared the view, and then there is nothing to
    // show.
    if (_currentView) {
        _currentView->Show();
    }
}

void DialogManagerView::HideVisuals(bool instant) {
    _currentView = nullptr;
    _banner->Toggle(false, instant);
    for (const auto& visualisation : _visualisations) {
        visualisation.view->Hide(instant);
    }
}

void DialogManagerView::OnSkipDialogClicked() {
    if (_currentDialog && _currentDialog->CanSkipDialog()) {
        _currentDialog->SkipDialog();
    }
}

void DialogManagerView::OnQuitDialogClicked() {
    if (!_currentDialog || !_currentDialog->CanQuitDialog()) {
        return;
    }
    using Localization::Key;
    // The action holds the dialog that was current at the click, so a yes quits that one even if
    // another has become active meanwhile.
    const auto request = std::make_shared<GenericPopupRequest>("dialog_skip");
    request->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("quit_event?"), Key("leave_popup_confirm"))
        .SetLeftButton({.text = Key("timewarp_confirm"), .action = [dialog = _currentDialog] { dialog->QuitDialog(); }})
        .SetRightButton(Key("timewarp_cancel"));
    _popups->RequestInActiveSequence(request);
}

} // namespace vtl

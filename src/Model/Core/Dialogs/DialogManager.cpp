/*
 * Queues dialogs and makes the first one active when no other dialog, popup or tutorial is in the
 * way. A start is tried whenever something that could hold it back goes away: a popup closes, a
 * tutorial stops or the active dialog finishes.
 */
#include "Model/Core/Dialogs/DialogManager.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"

namespace vtl {

DialogManager::DialogManager(PopupManager& popups, TutorialIntermediary& tutorials)
    : _popups(popups),
      _tutorials(tutorials) {
    popups.PopupClosedEvent.Subscribe(this, &DialogManager::OnPopupClosed);
    tutorials.TutorialStoppedEvent.Subscribe(this, &DialogManager::OnTutorialStopped);
}

void DialogManager::StartDialog(DialogType type, Dialog::Options options) {
    if (!DialogSettingsAssetCollection::ContainsAsset(type)) {
        return;
    }
    if (auto settings = DialogSettingsAssetCollection::GetAsset(type); settings->IsValid()) {
        _dialogQueue.push_back(std::make_shared<Dialog>(type, std::move(settings), std::move(options)));
        TryStartDialog();
    }
}

bool DialogManager::CanStartDialog() const {
    return !_dialogQueue.empty() && IsScreenFree();
}

// The queue has to be empty as well, because a dialog that already waits would go first.
bool DialogManager::WouldStartAtOnce(DialogType type) const {
    return _dialogQueue.empty() && IsScreenFree() && DialogSettingsAssetCollection::ContainsAsset(type) &&
           DialogSettingsAssetCollection::GetAsset(type)->IsValid();
}

bool DialogManager::IsScreenFree() const {
    return !_activeDialog && !_popups.IsShowingPopup() && !_tutorials.HasActiveTutorial();
}

bool DialogManager::TryStartDialog() {
    if (!CanStartDialog()) {
        return false;
    }
    _activeDialog = std::move(_dialogQueue.front());
    _dialogQueue.pop_front();
    // Subscribed before the change is announced, so that a listener which ends the dialog at once
    // is still noticed here.
    _activeDialog->DialogFinishedEvent.Subscribe(this, &DialogManager::OnDialogFinished);
    DialogChangedEvent.Raise();
    return true;
}

// The active dialog must be cleared first, or the screen would not count as free for the next one.
// A dialog that starts raises the change itself, so it is raised here only if none follows.
void DialogManager::OnDialogFinished(Dialog&) {
    _activeDialog = nullptr;
    if (!TryStartDialog()) {
        DialogChangedEvent.Raise();
    }
}

} // namespace vtl

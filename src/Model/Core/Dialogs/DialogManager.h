#pragma once

#include "Definitions/Tutorials/TutorialType.h"
#include "Model/Core/Dialogs/Dialog.h"

#include <deque>
#include <memory>

namespace vtl {

class PopupManager;
class PopupRequest;
class TutorialIntermediary;

// Lets characters talk, one dialog after the other. None begins over a popup or during a tutorial; none is saved.
class DialogManager : public engine::Subscriber {
public:
    DialogManager(PopupManager& popups, TutorialIntermediary& tutorials);

    engine::Event<> DialogChangedEvent;

    // Nothing happens for a type that has no lines.
    void StartDialog(DialogType type, Dialog::Options options);

    const std::shared_ptr<Dialog>& GetActiveDialog() const { return _activeDialog; }
    bool HasActiveDialog() const { return _activeDialog != nullptr; }
    bool CanStartDialog() const;
    bool WouldStartAtOnce(DialogType type) const; // it has lines, and nothing holds it back

private:
    bool IsScreenFree() const;
    bool TryStartDialog();
    void OnDialogFinished(Dialog& dialog);
    void OnPopupClosed(const std::shared_ptr<PopupRequest>&, bool) { TryStartDialog(); }
    void OnTutorialStopped(TutorialType) { TryStartDialog(); }

    PopupManager& _popups;
    TutorialIntermediary& _tutorials;
    std::deque<std::shared_ptr<Dialog>> _dialogQueue; // those that wait
    std::shared_ptr<Dialog> _activeDialog;
};

} // namespace vtl

/*
 * Checks once per late update whether the active tutorial is still the one last handled, swaps the
 * view if not, and then updates the view there is. Initialize has to run first: it sets the
 * manager, without which OnLateUpdate does nothing, and the dependencies from which views are
 * made.
 */
#include "Views/Screens/Tutorials/TutorialManagerView.h"

#include "Engine/Base/Log.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Views/Screens/Tutorials/TutorialMask.h"
#include "Views/Screens/Tutorials/TutorialPointers.h"
#include "Views/Screens/Tutorials/TutorialQuitButtons.h"

namespace vtl {

void TutorialManagerView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _mask, _pointer, _swipingPointer, _dialog, _quitButtons);
}

void TutorialManagerView::Initialize(TutorialManager& tutorials, GameQuitter& gameQuitter, PopupManagerView& popups,
                                     HUDBase& hud) {
    _tutorials = &tutorials;
    _quitButtons->Initialize(tutorials, popups.GetPopupManager(), gameQuitter);
    _dependencies.emplace(
        TutorialViewDependencies{*_mask, *_pointer, *_swipingPointer, *_dialog, *_quitButtons, popups, hud});
}

void TutorialManagerView::OnLateUpdate() {
    if (!_tutorials) {
        return;
    }
    if (_tutorials->GetActiveTutorial() != _shownTutorial) {
        ReplaceView();
    }
    if (_view) {
        _view->Update();
    }
}

void TutorialManagerView::ReplaceView() {
    // Deinitialize hides the widgets that all views share, so the old view goes before a new one
    // is made.
    if (const auto old = std::move(_view)) {
        old->Deinitialize();
    }
    Tutorial* tutorial = _tutorials->GetActiveTutorial();
    // Kept even if no view is found, so that the error below is logged once and not in every
    // frame.
    _shownTutorial = tutorial;
    _view = tutorial ? CreateTutorialView(*tutorial, *_dependencies) : nullptr;
    if (tutorial && !_view) {
        engine::Log::Error("There is no view to initialize for {}", engine::ToText(tutorial->GetTutorialType()));
    }
}

} // namespace vtl

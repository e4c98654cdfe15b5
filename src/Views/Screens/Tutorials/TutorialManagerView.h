#pragma once

#include "Views/Screens/Tutorials/TutorialView.h"

#include <memory>
#include <optional>

namespace vtl {

class GameQuitter;
class TutorialManager;

// Gives the running tutorial its view. It acts at the end of the frame, when the model has come to rest. Template:
// tutorials/layer.
class TutorialManagerView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(TutorialManager& tutorials, GameQuitter& gameQuitter, PopupManagerView& popups, HUDBase& hud);
    bool IsShowingTutorial() const { return _view && _view->IsShowing(); }

protected:
    void OnLateUpdate() override;
    void OnDestroyed() override { _view = nullptr; }

private:
    void ReplaceView();

    engine::Ref<TutorialMask> _mask;
    engine::Ref<TutorialPointer> _pointer;
    engine::Ref<TutorialSwipingPointer> _swipingPointer;
    engine::Ref<TutorialDialog> _dialog;
    engine::Ref<TutorialQuitButtons> _quitButtons;

    engine::Ref<TutorialManager> _tutorials;
    std::optional<TutorialViewDependencies> _dependencies;
    const Tutorial* _shownTutorial = nullptr;
    std::unique_ptr<TutorialView> _view;
};

// Null for a tutorial that has none. The table stands in Components.cpp.
std::unique_ptr<TutorialView> CreateTutorialView(Tutorial& tutorial, const TutorialViewDependencies& dependencies);

} // namespace vtl

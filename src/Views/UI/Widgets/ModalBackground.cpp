/*
 * Plays one tweener forwards to show the object and backwards to hide it, and switches the object
 * off once the backward run has ended.
 */
#include "Views/UI/Widgets/ModalBackground.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tweens/Tweener.h"

#include <utility>

namespace vtl {

void ModalBackground::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _showTweener);
}

void ModalBackground::OnCreated() {
    _showTweener->FinishedPlayingEvent.Subscribe(this, &ModalBackground::OnFinishedPlaying);
    GetObject().SetActive(_isWanted);
}

void ModalBackground::Show() {
    // The wish is recorded in any case, but the tween restarts only if it is new or the object
    // isn't active in the scene; a repeated call leaves a running one alone.
    if (!std::exchange(_isWanted, true) || !GetObject().IsActiveInHierarchy()) {
        GetObject().SetActive(true);
        _showTweener->PlayFromStart();
    }
}

void ModalBackground::Hide() {
    _isWanted = false;
    if (GetObject().IsActiveInHierarchy()) {
        _showTweener->PlayReverseFromEnd();
    } else {
        GetObject().SetActive(false);
    }
}

void ModalBackground::OnFinishedPlaying(Tweener& tweener) {
    if (tweener.IsPlaybackReversed()) {
        GetObject().SetActive(false);
    }
}

} // namespace vtl

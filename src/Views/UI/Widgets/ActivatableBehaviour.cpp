/*
 * Keeps the wish to be shown apart from being enabled: Show and Hide change the wish, while
 * OnEnabled and OnDisabled act on it and leave it as it is.
 */
#include "Views/UI/Widgets/ActivatableBehaviour.h"

#include "Engine/Scene/SceneObject.h"

#include <utility>

namespace vtl {

void ActivatableBehaviour::Show() {
    // The wish is noted before the other checks, so a disabled component is shown later by
    // OnEnabled. A second Show does nothing.
    if (!std::exchange(_isShowing, true) && IsActiveAndEnabled() && CanShow()) {
        ShowInternal();
    }
}

void ActivatableBehaviour::Hide() {
    if (std::exchange(_isShowing, false)) {
        HideInternal();
    }
}

void ActivatableBehaviour::OnEnabled() {
    if (_isShowing) {
        ShowInternal();
    }
}

void ActivatableBehaviour::OnDisabled() {
    if (_isShowing) {
        HideInternal();
    }
}

} // namespace vtl

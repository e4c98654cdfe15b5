/*
 * Show and Hide keep a list of popups, and Update derives from it whether the background is on.
 * The calls must come in pairs: after two Shows, one Hide still leaves it on.
 */
#include "Views/UI/Popups/PopupModalBackground.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Newcomers.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Widgets/ModalBackground.h"

#include <algorithm>

namespace vtl {

void PopupModalBackground::Show(BasePopup& popup) {
    _requests.insert(_requests.begin(), &popup);
    Update();
}

void PopupModalBackground::Hide(BasePopup& popup) {
    // Takes out only the latest entry of this popup, so one that was shown twice has to be hidden
    // twice.
    const auto found = std::ranges::find(_requests, &popup, &engine::Ref<BasePopup>::Get);
    if (found != _requests.end()) {
        _requests.erase(found);
        Update();
    }
}

void PopupModalBackground::Update() {
    engine::Newcomers::Get().Add(GetObject());
    engine::Ref<ModalBackground>(GetObject().GetComponent<ModalBackground>())->Toggle(!_requests.empty());
}

void PopupModalBackground::OnBackgroundClicked() {
    if (!_requests.empty() && engine::CanvasGroup::AllowsInteraction(*this)) {
        _requests.front()->OnModalBackgroundClicked();
    }
}

} // namespace vtl

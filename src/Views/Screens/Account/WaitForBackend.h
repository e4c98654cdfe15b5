#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Popups/BasePopup.h"

namespace vtl {

// The popup takes no more input. Returns what to call after a failure: it tells the player, and lets them try again.
inline engine::Callback<const LocalizedString&> WaitForBackend(BasePopup& popup, PopupManager& popups) {
    popup.SetInteractable(false);
    return {&popup, [&popup, &popups](const LocalizedString& text) {
                popups.RequestInActiveSequence(GenericPopupRequest::PellorErrorPopup(text));
                popup.SetInteractable(true);
            }};
}

} // namespace vtl

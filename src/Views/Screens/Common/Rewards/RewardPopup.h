/*
 * Ties the collecting of a reward to the close button, so that derived popups only have to present
 * it.
 */
#pragma once

#include "Model/Core/Game/Game.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Popups/Popup.h"

namespace vtl {

// A popup that pays when the player closes it.
template <std::derived_from<RewardPopupRequest> T>
class RewardPopup : public PopupFor<T> {
protected:
    // Final, so no derived popup can replace this handler and thereby skip the payment.
    void OnHandleCloseClicked() final {
        const auto request = std::static_pointer_cast<T>(this->GetPopupRequest());
        AudioManager::PlayClip(Clip::PopupClose);
        this->CloseAfter([&] { request->Collect(this->GetGame().template Get<RewardDistributor>()); });
    }
};

} // namespace vtl

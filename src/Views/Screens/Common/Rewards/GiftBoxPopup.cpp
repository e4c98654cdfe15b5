/*
 * Shows a gift box that drops in, opens on a click and then lets the rewards be collected. Opening
 * the popup prepares the reward images out of sight, the click starts an animation and a timed
 * routine, and closing returns the images to their pool.
 */
#include "Views/Screens/Common/Rewards/GiftBoxPopup.h"

#include "Engine/Scene/Waits.h"
#include "Views/World/Plings/SpawnedParticles.h"

namespace vtl {

void GiftBoxPopup::OnPopupOpen(GiftBoxPopupRequest& request) {
    // Set at each opening, since a run before leaves the rewards clickable and the buttons
    // swapped.
    _rewards->SetAlpha(0);
    _rewards->SetBlocksRaycasts(false);
    _openButton->SetActive(true);
    _collectButtons->SetActive(false);
    for (const RewardImageData& data :
         RewardImageData::CreateAllFromReward(request.GetReward(), request.GetParameters().buildingObtainSource,
                                              request.GetContext(), BuildingGroupingType::BaseKeyAndAccessory)) {
        _rewardImages->Pop(_rewards->GetObject()).Initialize(data, GetPopupManager());
    }
    _openingAnimator->Play("Drop");
}

void GiftBoxPopup::OnOpenClicked() {
    // Hidden at once, so that a second click does not start Celebrate again.
    _openButton->SetActive(false);
    _openingAnimator->Play("Open");
    StartRoutine(Celebrate());
}

engine::Routine GiftBoxPopup::Celebrate() {
    // Confetti comes 0.25 seconds after the click, the collect buttons 0.75 seconds after it.
    co_yield engine::Seconds(0.25);
    SpawnParticles(ParticleType::Confetti, *_confettiParent).Play(true);
    co_yield engine::Seconds(0.5);
    _rewards->SetBlocksRaycasts(true);
    _collectButtons->SetActive(true);
}

void GiftBoxPopup::OnPopupClosed() {
    _rewardImages->PushAll();
}

} // namespace vtl

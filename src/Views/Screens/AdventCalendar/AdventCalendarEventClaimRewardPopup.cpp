/*
 * Runs the opening of one present. OnPopupOpen() prepares the closed box with the reward hidden,
 * OnOpenClicked() starts the Reveal() routine, and that lets the player collect. The reward is
 * claimed through Collect(), either by the button or when the popup closes after the reveal.
 * Doubling the reward with a video leads back to ShowReward().
 */
#include "Views/Screens/AdventCalendar/AdventCalendarEventClaimRewardPopup.h"

#include "Engine/Scene/Waits.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Plings/SpawnedParticles.h"

namespace vtl {

void AdventCalendarEventClaimRewardPopup::OnPopupOpen(Request& request) {
    constexpr int LastUsualIndex = 24;
    AdventCalendarReward& reward = request.reward;
    const auto& present = request.GetGameplayEvent().GetPresentSpriteForItemIndex(request.itemIndex);
    _boxTopImage->SetSprite(present.top);
    _boxBottomImage->SetSprite(present.bottom);
    // Indices start at 0, so the first 25 presents (0 to 24) have no surprise text, and index 25
    // is the first that does.
    _surpriseText->SetActive(request.itemIndex > LastUsualIndex);
    _surpriseBodyText->SetActive(request.itemIndex > LastUsualIndex);
    // Invisible and deaf to taps until the box is open, so that nothing gives the reward away or
    // is pressed too early.
    _rewards->SetAlpha(0);
    _rewards->SetBlocksRaycasts(false);
    _openButton->SetActive(true);
    _collectButtons->SetActive(false);
    _watchVideoButton->Initialize(reward.GetRewardedAdsManager(),
                                  [&reward] { return reward.MultiplyRewardsWithVideo(); });
    reward.RewardsDoubledEvent.Subscribe(this, &AdventCalendarEventClaimRewardPopup::ShowReward);
    ShowReward();
    _rewardSource->Initialize(*this);
    AudioManager::PlayClip(Clip::TreasureChestItemDrop);
    _openingAnimator->Play("Drop");
}

void AdventCalendarEventClaimRewardPopup::OnOpenClicked() {
    _openButton->SetActive(false);
    AudioManager::PlayClip(Clip::TreasureChestClose);
    _openingAnimator->Play("Open");
    // Kept in a field so that OnPopupClosed() can stop it halfway.
    _reveal = Reveal();
    StartRoutine(_reveal);
}

engine::Routine AdventCalendarEventClaimRewardPopup::Reveal() {
    co_yield engine::Seconds(0.25);
    SpawnParticles(ParticleType::Confetti, *_confettiParent).Play(true);
    _surpriseBodyText->SetActive(false);
    co_yield engine::Seconds(0.5);
    // Reached 0.25 + 0.5 = 0.75 seconds after the tap. From here on closing the popup claims the
    // reward; before it, closing leaves the reward unclaimed.
    GetRequest().reward.SetRewardRevealed();
    _rewards->SetBlocksRaycasts(true);
    _collectButtons->SetActive(true);
    _watchVideoButton->Show();
}

// Runs at opening and again after doubling, so it sets both states of the badge, the video button
// and the collect button's colour.
void AdventCalendarEventClaimRewardPopup::ShowReward() {
    const AdventCalendarReward& reward = GetRequest().reward;
    _rewardImage->Initialize(RewardImageData::CreateFromReward(reward.GetReward(),
                                                               BuildingObtainSource::AdventCalendarEvent,
                                                               GameContext::Default, BuildingGroupingType::BaseKey),
                             GetPopupManager());
    const bool canDouble = reward.CanMultiplyWithVideo();
    _watchVideoButton->GetObject().SetActive(canDouble);
    _collectButton->SetStyle(canDouble ? ButtonStyleType::RectangleLarge_Blue : ButtonStyleType::RectangleLarge_Green);
    if (reward.IsDoubled()) {
        _multiplierBadge->ShowMultiplier(AdventCalendarReward::Multiplier, true);
    } else {
        _multiplierBadge->Hide();
    }
}

void AdventCalendarEventClaimRewardPopup::OnCollectClicked() {
    if (const auto request = GetPopupRequest()) {
        AudioManager::PlayClip(Clip::RewardPling);
        Collect(GetRequest());
        ClosePopup();
    }
}

// One present can come here twice, from OnCollectClicked() and then from OnPopupClosed(). The
// callback therefore depends on ClaimReward() reporting success.
void AdventCalendarEventClaimRewardPopup::Collect(Request& request) {
    if (request.GetGameplayEvent().ClaimReward(request.itemIndex, request.reward, this)) {
        request.onClaimedCallback();
    }
}

void AdventCalendarEventClaimRewardPopup::OnPopupClosed() {
    // Stopped before anything is taken down, so the routine can't go on with a closed popup.
    StopRoutine(_reveal);
    AdventCalendarReward& reward = GetRequest().reward;
    if (reward.HasBeenRevealed()) {
        Collect(GetRequest());
    }
    reward.RewardsDoubledEvent.Unsubscribe(this, &AdventCalendarEventClaimRewardPopup::ShowReward);
    _watchVideoButton->Deinitialize();
    _rewardImage->Deinitialize();
}

} // namespace vtl

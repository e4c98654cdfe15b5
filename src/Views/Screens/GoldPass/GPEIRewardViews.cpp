/*
 * Fills reward cards and keeps their lock, collect button and collected mark in step with the
 * event. GPEIRewardFrameView draws the picture and picks its colours, while GPEIRewardView adds
 * the state of one reward on one milestone. Initialize must come first, since it stores the
 * milestone and reward that UpdateContents reads. UnlockGoldPass then opens the lock and refreshes
 * the rest.
 */
#include "Views/Screens/GoldPass/GPEIRewardViews.h"

#include "Views/UI/Audio/AudioManager.h"

#include <utility>

namespace vtl {

std::vector<RewardImageData> GetGPEIRewardImages(const Reward& reward) {
    return RewardImageData::CreateAllFromReward(reward, BuildingObtainSource::GoldPassEventIslandEvent,
                                                GameContext::GoldPassEventIslandEvent, BuildingGroupingType::BaseKey);
}

RewardImageData GetGPEIRewardImage(const Reward& reward) {
    // Throws on a reward without images, which is why GPEIRewardView::Initialize turns empty
    // rewards away first.
    return GetGPEIRewardImages(reward).at(0);
}

void GPEIRewardFrameView::Initialize(const RewardImageData& reward, const GoldPassEventIslandEventAssets& assets,
                                     bool isGoldPassFrame, PopupManager& popups) {
    _backgroundImage->SetSprite(isGoldPassFrame ? _goldPassFrameSprite : assets.freePassRewardBackgroundImage);
    _shineRoot->SetActive(isGoldPassFrame);
    _rewardImage->Initialize(reward, popups);
    const bool isDark = !isGoldPassFrame && assets.isDarkFreePassRewardBackgroundImage;
    for (const auto& text : _texts) {
        text->ApplyStyle(isDark ? _lightTextStyle : _darkTextStyle);
    }
}

void GPEIRewardView::Initialize(GoldPassEventIslandEvent& event, GPEIMilestone& milestone, GPEIMilestoneReward& reward,
                                PopupManager& popups) {
    _milestone = &milestone;
    _reward = &reward;
    if (reward.GetReward().IsEmpty()) {
        return GetObject().SetActive(false);
    }
    _frameView->Initialize(GetGPEIRewardImage(reward.GetReward()), *event.GetAssets(), reward.NeedsGoldPass(), popups);
    _rewardSource->Initialize(reward);
    _collectedTweener->Reset(reward.IsCollected());
    // Owning the pass isn't enough to open the lock: it stays until the track has shown the
    // unlocking. A collected reward is never locked.
    _isLocked = reward.NeedsGoldPass() && !reward.IsCollected() && !milestone.GetTrack().HasShownGoldPassUnlock();
    _lockIconView->Show(_isLocked ? LockState::Locked : LockState::Unlocked);
}

void GPEIRewardView::UpdateContents() {
    if (!GetObject().IsActive()) {
        return;
    }
    // With a milestone at 50 and progress last shown at 30, there is nothing to collect yet, even
    // if the model would allow it.
    const bool isShown = _milestone->GetTrack().GetLastShownProgressAmount() >= _milestone->GetMilestoneAmount();
    _collectRoot->SetActive(_reward->CanCollect() && isShown && !_isLocked);
    _collectedTweener->GetObject().SetActive(_reward->IsCollected());
    if (_reward->IsCollected() && !_collectedTweener->IsAtEnd()) {
        _collectedTweener->PlayIfStopped();
    }
}

void GPEIRewardView::UnlockGoldPass() {
    // Clears the lock and tests its old value in one step, so a second call plays neither sound
    // nor animation.
    if (std::exchange(_isLocked, false)) {
        AudioManager::PlayClip(Clip::GPEI_Lock_Open);
        _lockIconView->Show(LockState::UnlockedAnimation);
        UpdateContents();
    }
}

void GPEIRewardView::OnCollectClicked() {
    AudioManager::PlayClip(Clip::QuestComplete);
    _reward->TryCollect();
}

} // namespace vtl

/*
 * Takes one chest from its request to the collecting of its rewards. The renderer supplies a live
 * chest and a picture of it, clicks go back to that chest as places in its world, and its events
 * move the popup on from the opening to the landmarks, if there are some, and to the overview.
 * _rewards marks a chest still owed to the player: set on opening, emptied by collecting, and
 * requested again if the popup closes while it is set.
 */
#include "Views/Screens/Chests/TreasureChestPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Overworld/OverworldManagerView.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/RewardImages/RewardDistributorView.h"

#include <utility>

namespace vtl {

void TreasureChestPopup::OnInitialized() {
    _contentOverview->Initialize(GetGame().Get<TreasureChestManager>().GetRewardedAdsManager(), GetPopupManager(),
                                 GetViews().Get<RewardDistributorView>());
}

void TreasureChestPopup::OnPopupOpen(TreasureChestPopupRequest& request) {
    const auto& rewards = request.GetRewards();
    _backgroundGradient->ApplyStyle(GetLooks(rewards->GetTreasureChestType())->backgroundGradient);
    // The view serves one chest after another, and OnChestClosed may have left this on.
    _landmarkBackground->GetObject().SetActive(false);

    TreasureChestRenderer& renderer = GetRenderer();
    // Show() raises this event with the first picture, so subscribing after it would leave the
    // image without one.
    renderer.RenderTextureChangedEvent.Subscribe(this, &TreasureChestPopup::OnRenderTextureChanged);
    _treasureChestView = &renderer.Show(*rewards, GetViews().Get<RewardDistributorView>());
    // Keeps the chest and its surroundings hidden until OnPopupOpened.
    ToggleContent(Content::None);
    _treasureChestView->TreasureChestClosedEvent.Subscribe(this, &TreasureChestPopup::OnChestClosed);
    _treasureChestView->TreasureChestLeftEvent.Subscribe(this, &TreasureChestPopup::ShowRewards);
    _treasureChestView->TreasureChestLandmarkOpenedEvent.Subscribe(this, &TreasureChestPopup::OnLandmarksOpened);
    _openingView->Initialize(*_treasureChestView, rewards->GetTreasureChestType());
    _rewards = rewards; // last: a chest that can't be shown mustn't come again
}

// From now on it covers the whole screen, so the world behind it needn't be drawn.
void TreasureChestPopup::OnPopupOpened() {
    _hiddenCamera = &GetViews().Get<OverworldManagerView>().GetCamera();
    _hiddenCamera->SetEnabled(false);
    ToggleContent(Content::Opening);
}

void TreasureChestPopup::OnPopupClose(bool) {
    // Null if the popup closes before OnPopupOpened has run, and then there is no camera to give
    // back.
    if (const auto camera = std::exchange(_hiddenCamera, nullptr)) {
        camera->SetEnabled(true);
    }
}

void TreasureChestPopup::OnPopupFocusChanged() {
    // While it is out of focus, the chest ignores taps and its animation sounds are off.
    if (_treasureChestView) {
        _treasureChestView->SetActive(IsInFocus());
    }
}

void TreasureChestPopup::OnRenderTextureChanged(const TreasureChestRenderer::Picture& picture) {
    _treasureChestImage->SetTexture(picture);
}

void TreasureChestPopup::OnPointerClick(engine::PointerEvent& event) {
    if (_treasureChestView) {
        _treasureChestView->Tap(GetRenderer().GetPlaceAt(event.position));
    }
}

void TreasureChestPopup::OnPopupClosed() {
    RemoveChest();
    _openingView->Deinitialize();
    _landmarkImage->Deinitialize();
    _contentOverview->Deinitialize();
    // Taken out before the new request, so that whatever a reopening stores in _rewards isn't
    // wiped afterwards.
    const auto rewards = std::exchange(_rewards, nullptr);
    // The end of an event closed it, say. One that only another chest covers comes back by itself.
    if (rewards && !GetPopupManager().IsPopupRequested(GetPopupRequest())) {
        GetPopupManager().RequestSinglePopup(std::make_shared<TreasureChestPopupRequest>(rewards));
    }
}

// Runs when the chest gives way to landmarks or overview and once more on closing, so it has to
// work without a chest too.
void TreasureChestPopup::RemoveChest() {
    TreasureChestRenderer& renderer = GetRenderer();
    renderer.RenderTextureChangedEvent.Unsubscribe(this, &TreasureChestPopup::OnRenderTextureChanged);
    renderer.Remove();
    // Remove() clears the camera's target without raising the event, so the image would hold on to
    // the last picture.
    _treasureChestImage->SetTexture(nullptr);
}

void TreasureChestPopup::ToggleContent(Content content) {
    if (content == Content::Landmark || content == Content::Overview) {
        RemoveChest();
    }
    if (_treasureChestView) {
        _treasureChestView->GetObject().SetActive(content == Content::Opening);
    }
    _treasureChestImage->GetObject().SetActive(content == Content::Opening);
    _openingView->GetObject().SetActive(content == Content::Opening);
    _landmarkView->GetObject().SetActive(content == Content::Landmark);
    _contentOverview->GetObject().SetActive(content == Content::Overview);
}

void TreasureChestPopup::OnChestClosed(bool hasLandmark) {
    if (hasLandmark) {
        _landmarkBackground->GetObject().SetActive(true);
        _landmarkBackground->PlayFromStart();
    }
}

// Takes the list by value: the caller's reference points into the chest, which the first step
// removes, while the routine goes on for seconds.
engine::Routine TreasureChestPopup::ShowLandmarks(BuildingRewards landmarks) {
    constexpr float DropSoundDelay = 0.3f;
    ToggleContent(Content::Landmark);
    _landmarkButton->SetActive(false);
    for (const auto& landmark : landmarks) {
        // No wait before the first. Three landmarks appear at 0, 3 and 6 seconds, and the button
        // comes back together with the third.
        if (landmark != landmarks.front()) {
            co_yield engine::Seconds(SecondsPerLandmark);
        }
        ShowChestBuilding(*_landmarkImage, landmark, GetPopupManager());
        _landmarkView->PlayFromStart();
        SpawnParticles(ParticleType::Confetti, _landmarkView->GetObject()).Play(true);
        AudioManager::PlayClip(Clip::TreasureChestItemDrop, false, 1, DropSoundDelay);
    }
    _landmarkButton->SetActive(true);
}

void TreasureChestPopup::ShowRewards() {
    ToggleContent(Content::Overview);
    // Hands over a share and keeps its own, which collecting or an early close still needs.
    _contentOverview->Show(_rewards);
    AudioManager::PlayClip(Clip::ShowReward);
}

void TreasureChestPopup::OnCollectClicked() {
    // Emptying _rewards makes a second click do nothing and keeps OnPopupClosed from requesting
    // the chest again.
    if (const auto rewards = std::exchange(_rewards, nullptr)) {
        // A chest among them would take this very view.
        const auto request = GetPopupRequest();
        AudioManager::PlayClip(Clip::QuestComplete);
        GetGame().Get<TreasureChestManager>().ConsumeRewards(rewards);
        // If another request has moved in meanwhile, closing now would close that one instead.
        if (GetPopupRequest() == request) {
            ClosePopup();
        }
    }
}

} // namespace vtl

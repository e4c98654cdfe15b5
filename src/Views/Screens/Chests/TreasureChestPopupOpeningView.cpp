/*
 * Shows the title, hints, progress dots and current reward around a chest, driven by the chest's
 * events. Until the lid opens, the dots count taps; after that they count rewards. Each reward
 * gets its own item, which is sent away by the next tap that counts. The end comes through a final
 * tap or the continue button, and both tell the chest to leave.
 */
#include "Views/Screens/Chests/TreasureChestPopupOpeningView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Views/UI/Audio/AudioManager.h"

#include <utility>

namespace vtl {

void TreasureChestSingleRewardItem::Initialize(const RewardItemData& data) {
    constexpr float DropSoundDelay = 0.3f;
    const auto& building = data.buildingReward;
    _buildingImage->GetObject().SetActive(bool(building));
    _image->GetObject().SetActive(!building);
    // A building brings its own picture and name; anything else uses the sprite and text of its
    // data.
    if (building) {
        _buildingImage->Initialize(*building, MaterialType::UI_Transparent, data.maxImageWidth);
    } else {
        _image->SetSprite(data.GetSprite());
    }
    _text->SetLocalizedString(building ? building->buildingProperties.localizedName : data.text);
    _buildingPrice->GetObject().SetActive(data.buildingPrice.IsValid());
    if (data.buildingPrice.IsValid()) {
        _buildingPrice->Initialize(data.buildingPrice);
    }

    _appearTweener->PlayFromStart();
    AudioManager::PlayClip(Clip::TreasureChestItemDrop, false, 1, DropSoundDelay);
    // The item removes itself at the end of this tween, so whoever calls Vanish() needn't keep
    // track of it.
    _vanishTweener->FinishedPlayingEvent.Subscribe(this, &TreasureChestSingleRewardItem::OnVanished);
}

void TreasureChestSingleRewardItem::Vanish() {
    _vanishTweener->PlayFromStart();
    AudioManager::PlayClip(Clip::Woosh);
}

void TreasureChestSingleRewardItem::OnVanished(Tweener&) {
    GetObject().Destroy();
}

void TreasureChestPopupOpeningView::Initialize(TreasureChestView& chest, TreasureChestType type) {
    using Self = TreasureChestPopupOpeningView;
    _treasureChestView = &chest;
    _popupHeader->ApplyStyle(GetLooks(type)->headerStyle);
    _popupHeader->SetTitle(TreasureChest::GetName(type));
    // The view outlives the chest, so the last one's count and visible parts have to be set back.
    _openingTaps = 0;
    ShowDots(TreasureChestView::TapsToOpen, 0);
    _continueButton->SetActive(false);
    _tapToOpen->GetObject().SetActive(true);
    chest.TreasureChestTappedEvent.Subscribe(this, &Self::OnTapped);
    chest.LidLiftedEvent.Subscribe(this, &Self::OnLidLifted);
    chest.TreasureChestOpenedEvent.Subscribe(this, &Self::OnOpened);
    chest.TreasureChestRewardFlyStartEvent.Subscribe(this, &Self::OnRewardFlyStart);
    chest.TreasureChestClosedEvent.Subscribe(this, &Self::OnClosed);
}

void TreasureChestPopupOpeningView::Deinitialize() {
    // Covers an item still on show as well as one that is just vanishing.
    _singleItemContainer->DestroyChildren();
}

void TreasureChestPopupOpeningView::OnTapped(bool isAfterCooldown, bool isFinalTap) {
    if (isAfterCooldown) {
        // The chest raises this event before it gives the next reward, so it is the old item that
        // goes.
        VanishItem();
    }
    _tapToOpen->PlayFromStart();
    // With nothing more to come, a tap anywhere does the same as the continue button.
    if (isFinalTap) {
        OnContinueClicked();
    }
}

void TreasureChestPopupOpeningView::OnRewardFlyStart(const RewardItemData& data) {
    _singleItem = &Instantiate(*_singleRewardItemTemplate, *_singleItemContainer);
    _singleItem->Initialize(data);
    // The first reward replaces the dots for taps with one for each reward.
    ShowDots(_treasureChestView->GetRewardCount(), _treasureChestView->GetGivenCount());
}

void TreasureChestPopupOpeningView::OnOpened() {
    _tapToOpen->GetObject().SetActive(false);
}

void TreasureChestPopupOpeningView::OnClosed(bool hasLandmark) {
    // Clears the surroundings away for the landmark, which goes on without a button press here.
    if (hasLandmark) {
        _showTweener->PlayReverseFromEnd();
    }
    _continueButton->SetActive(!hasLandmark);
}

void TreasureChestPopupOpeningView::OnContinueClicked() {
    // Does nothing if OnTapped has already sent the item away.
    VanishItem();
    _treasureChestView->Leave();
    _continueButton->SetActive(false);
}

// Builds the row anew each time. With count 5 and done 2, the first two dots are faint and the
// other three white.
void TreasureChestPopupOpeningView::ShowDots(int count, int done) {
    constexpr engine::Color Done{1, 1, 1, 0.35f};
    _dots->DestroyChildren();
    for (int i = 0; i < count; ++i) {
        Instantiate(*_dotTemplate, *_dots).SetColor(i < done ? Done : engine::Color::White);
    }
}

void TreasureChestPopupOpeningView::VanishItem() {
    // Letting go of the item first means that a further tap can't start its vanishing again.
    if (const auto item = std::exchange(_singleItem, nullptr)) {
        item->Vanish();
    }
}

} // namespace vtl

/*
 * Declares the view around an opening chest and the item that presents one reward. The view makes
 * an item when a reward flies out and keeps a reference until it vanishes; from then on the item
 * looks after its own end. Initialize() has to come before the chest's first event, since the
 * handlers use the chest it stores.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Views/Screens/Chests/TreasureChestView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

// What has just come out of a chest. It flies up as it appears, and destroys itself when it has vanished.
class TreasureChestSingleRewardItem : public engine::Component {
public:
    FIELDS(engine::Component, _buildingImage, _image, _text, _buildingPrice, _appearTweener, _vanishTweener)

    void Initialize(const RewardItemData& data);
    // Starts the way out; the object is destroyed when the tween has finished.
    void Vanish();

private:
    void OnVanished(Tweener&);

    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<engine::UIImage> _image;
    engine::Ref<VTLText> _text;
    engine::Ref<CurrencyView> _buildingPrice;
    engine::Ref<Tweener> _appearTweener, _vanishTweener;
};

// All that surrounds a chest while it is being opened.
class TreasureChestPopupOpeningView : public engine::Component {
public:
    FIELDS(engine::Component, _showTweener, _popupHeader, _singleRewardItemTemplate, _singleItemContainer,
           _continueButton, _tapToOpen, _dots, _dotTemplate)
    METHODS(engine::Component, OnContinueClicked)

    void Initialize(TreasureChestView& chest, TreasureChestType type);
    void Deinitialize();

protected:
    // Plays whenever the popup switches to the opening, which also undoes the reversed end left by
    // a landmark.
    void OnEnabled() override { _showTweener->PlayFromStart(); }

private:
    void OnTapped(bool isAfterCooldown, bool isFinalTap);
    // Counts first, then draws: the first lift shows one dot as done.
    void OnLidLifted() { ShowDots(TreasureChestView::TapsToOpen, ++_openingTaps); }
    void OnRewardFlyStart(const RewardItemData& data);
    void OnOpened();
    void OnClosed(bool hasLandmark);
    void OnContinueClicked();
    void VanishItem();
    void ShowDots(int count, int done); // one for each tap that counts

    engine::Ref<Tweener> _showTweener, _tapToOpen;
    engine::Ref<PopupHeader> _popupHeader;
    // _singleItem is the reward now on show, null before the first and after it was told to
    // vanish.
    engine::Ref<TreasureChestSingleRewardItem> _singleRewardItemTemplate, _singleItem;
    engine::Ref<engine::SceneObject> _singleItemContainer, _continueButton, _dots;
    engine::Ref<engine::UIImage> _dotTemplate;
    engine::Ref<TreasureChestView> _treasureChestView;
    int _openingTaps = 0;
};

} // namespace vtl

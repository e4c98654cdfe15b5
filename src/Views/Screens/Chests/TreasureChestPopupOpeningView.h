#pragma once

#include "Views/Screens/Chests/TreasureChestView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

// What has just come out of a chest. It flies up as it appears, and destroys itself when it has vanished.
class TreasureChestSingleRewardItem : public engine::Component {
public:
    FIELDS(engine::Component, _buildingImage, _image, _text, _buildingPrice, _appearTweener, _vanishTweener)

    void Initialize(const RewardItemData& data);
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
    FIELDS(engine::Component, _showTweener, _title, _singleRewardItemTemplate, _singleItemContainer, _continueButton,
           _tapToOpen)
    METHODS(engine::Component, OnContinueClicked)

    void Initialize(TreasureChestView& chest, TreasureChestType type);
    void Deinitialize();

protected:
    void OnEnabled() override { _showTweener->PlayFromStart(); }

private:
    void OnTapped(bool isAfterCooldown, bool isFinalTap);
    void OnRewardFlyStart(const RewardItemData& data);
    void OnOpened();
    void OnClosed(bool hasLandmark);
    void OnContinueClicked();
    void VanishItem();

    engine::Ref<Tweener> _showTweener, _tapToOpen;
    engine::Ref<VTLText> _title;
    engine::Ref<TreasureChestSingleRewardItem> _singleRewardItemTemplate, _singleItem;
    engine::Ref<engine::SceneObject> _singleItemContainer, _continueButton;
    engine::Ref<TreasureChestView> _treasureChestView;
};

} // namespace vtl

/*
 * Declares one shop chest with the views that show it and the model objects it follows. The kind
 * is set before Initialize, which derives the chest, its looks and its buttons from it.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Economy/Chests/TreasureChestBuildings.h"
#include "Views/Screens/Chests/TreasureChestButtons.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/SwappingContent.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

// The header needs the game only as a reference, so the declaration is enough.
class Game;

// A chest in the shop. A tap beside its buttons tells what it may hold.
class IAPShopTreasureChestFrame : public engine::Component {
public:
    FIELDS(engine::Component, _chestType, _frameView, _nameText, _rays, _swappingContent, _chestImage, _buildingImage,
           _openableAnimation, _headerBanner, _edgeBanner, _eventTimer, _eventCurrency, _buttons)
    METHODS(engine::Component, OnInfoClicked)

    void Initialize(const Game& game, PurchaseHandler& purchases);
    void Deinitialize();

    TreasureChestType GetChestType() const { return _chestType; }
    // Call it after Initialize, because the buttons ask their chest whether keys or a video open
    // it.
    engine::RectTransform& GetOpenButtonTutorialMask() const { return _buttons->GetOpenButtonTutorialMask(); }

private:
    // Sets both banners. For an unpaid chest UpdateVisuals then replaces the header one.
    void ShowSale();
    void UpdateVisuals();
    void ShowBuilding(const BuildingProperties* building); // or else the chest
    void SwapPicture();
    // Serves the events of both the chest and the manager, and ignores other kinds.
    void OnChestOpenableChanged(TreasureChestType type);
    void OnInfoClicked();

    TreasureChestType _chestType = TreasureChestType::Wooden;
    engine::Ref<SpriteFrameView> _frameView;
    engine::Ref<VTLText> _nameText;
    engine::Ref<engine::SceneObject> _rays;
    engine::Ref<SwappingContent> _swappingContent;
    engine::Ref<engine::UIImage> _chestImage;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<Tweener> _openableAnimation;
    engine::Ref<HeaderBannerView> _headerBanner;
    engine::Ref<EdgeBannerView> _edgeBanner;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    engine::Ref<TreasureChestEventCurrencyView> _eventCurrency;
    engine::Ref<TreasureChestButtons> _buttons;

    // Empty before Initialize and after Deinitialize, which tells by it whether there are
    // subscriptions to drop.
    engine::Ref<TreasureChestManager> _manager;
    engine::Ref<TreasureChest> _chest;
    ChestBuildings _landmarks; // with which the diamond chest takes turns
};

} // namespace vtl

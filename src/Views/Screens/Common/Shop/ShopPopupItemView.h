#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Services/Sales/SalePrice.h"
#include "Model/World/Ownership/IBuildingsManager.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Text/NumberViews.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <memory>
#include <optional>
#include <span>

namespace vtl {

class PopupManager;
class PopupViewModel;
class RecyclerScrollRect;
struct BuildingPropertyLine;
struct FeatureFlagProperties;

// What a card of a shop offers.
struct ShopItem {
    const AnyBuildingProperties* building = nullptr;
    BuildingImageData imageData;
    BuildingUnlockStatus unlockStatus;
    SalePrice price; // none if it is sold for money
    bool isNew = false;
    int count = 0;
    int nextLevel = 0; // that brings one more; 0 if none does
};

// One figure on a card.
class ShopPopupItemBuildingPropertyBadge : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _icon, _text)

    void Initialize(const BuildingPropertyLine& line);
    void Deinitialize() override {}

private:
    engine::Ref<engine::UIImage> _icon;
    engine::Ref<VTLText> _text;
};

// Says on a card at which level the building comes.
class ShopPopupItemLevelLockedView : public engine::Component {
public:
    FIELDS(engine::Component, _levelText)

    void Show(int unlockLevel);
    void Hide();

private:
    engine::Ref<VTLText> _levelText;
};

// Says on a card how far the player is from unlocking a rare decoration.
class ShopPopupItemCurrencyLockedView : public engine::Component {
public:
    FIELDS(engine::Component, _unlockButton, _unlockableAnimation, _progressRoot, _progressBar, _currencyIcon,
           _unlockPreviousText)
    METHODS(engine::Component, OnEarnMoreClicked)

    void Initialize(const BuildingUnlockStatus& status, Balance& balance, PopupManager& popups);
    void Deinitialize();

private:
    void OnBalanceChanged(const Currencies& before, const Currencies& now, const FlyingCurrenciesData& flying);
    void ShowProgress();
    void OnEarnMoreClicked();

    engine::Ref<engine::SceneObject> _unlockButton, _progressRoot, _unlockPreviousText;
    engine::Ref<Tweener> _unlockableAnimation;
    engine::Ref<ProgressBarWithText> _progressBar;
    engine::Ref<CurrencyIconView> _currencyIcon;

    engine::Ref<Balance> _balance;
    engine::Ref<PopupManager> _popups;
    Currency _unlockCurrency; // invalid unless it is this one's turn
};

// The card of a building in the city's shop or that of an event; see shop/item. A tap opens the building's popup.
class ShopPopupItemView : public engine::Component, public IObjectPoolElement {
public:
    struct Dependencies {
        Balance& balance;
        PopupManager& popups;
        IBuildingsManager& buildings;
        const FeatureFlagProperties& flags;
        const PopupViewModel& views; // has the PurchaseHandler, if anything is sold for money
    };

    FIELDS(engine::Component, _frameView, _frameButton, _veil, _buildingImage, _amountText, _nextText, _buyButton,
           _iapButton, _rays, _saleBadge, _oldPriceRoom, _badges, _badgeTemplate, _levelLocked, _currencyLocked,
           _newBanner)
    METHODS(engine::Component, OnItemClicked)

    void Initialize(const ShopItem& item, std::span<const BuildingProperty> badges, const Dependencies& dependencies);
    void Deinitialize() override;

    engine::RectTransform& GetFrameTutorialMask() const { return engine::RectTransform::GetOrAdd(GetObject()); }
    engine::RectTransform& GetPropertiesTutorialMask() const { return *_badges; }

    void OnItemClicked();

private:
    bool IsUnlocked() const { return _item.unlockStatus.unlockStatusType == BuildingUnlockStatusType::Unlocked; }
    void ShowFrame();
    void ShowPrice();
    void ShowBadges(std::span<const BuildingProperty> properties);
    void TryUnlock();

    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<VTLButton> _frameButton;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<MaterialSetter> _veil;
    engine::Ref<BuildingAmountText> _amountText;
    engine::Ref<VTLText> _nextText;
    engine::Ref<CurrencySaleButton> _buyButton;
    engine::Ref<IAPButton> _iapButton;
    engine::Ref<engine::SceneObject> _rays, _newBanner, _oldPriceRoom;
    engine::Ref<TextBadge> _saleBadge;
    engine::Ref<engine::RectTransform> _badges;
    engine::Ref<ShopPopupItemBuildingPropertyBadge> _badgeTemplate;
    engine::Ref<ShopPopupItemLevelLockedView> _levelLocked;
    engine::Ref<ShopPopupItemCurrencyLockedView> _currencyLocked;

    ShopItem _item;
    std::optional<Dependencies> _dependencies;
    std::optional<SceneObjectPool<ShopPopupItemBuildingPropertyBadge>> _badgePool;
};

// In a list that shows these items. Null if the building is not among them.
ShopPopupItemView* ScrollToCard(RecyclerScrollRect& list, std::span<const ShopItem> items,
                                const AnyBuildingProperties& building);

} // namespace vtl

/*
 * Fills a shop card for one building from a ShopItem and reacts to taps on it. Initialize stores
 * the item first, since the methods it calls read _item, and redraws picture and badges only where
 * they differ from what the card showed before. The unlock status then decides the material, the
 * lock views, the buy button and what a tap does. The currency lock listens to the balance
 * meanwhile, so Deinitialize has to end that.
 */
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Views/Screens/Common/Shop/BuildingPropertyLines.h"
#include "Views/UI/CurrencyBars/GetMoreCurrency.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <limits>
#include <utility>

namespace vtl {

void ShopPopupItemBuildingPropertyBadge::Initialize(const BuildingPropertyLine& line) {
    _icon->SetSprite(line.icon);
    _text->SetLocalizedString(line.amountText);
}

void ShopPopupItemLevelLockedView::Show(int unlockLevel) {
    GetObject().SetActive(true);
    // The largest int stands for no level at all, so the text then says that all are built; 12
    // would give level_x with 12.
    const bool comesAgain = unlockLevel != std::numeric_limits<int>::max();
    _levelText->SetLocalizedString(
        comesAgain ? Localization::Format(Localization::Key("level_x"), {Localization::Integer(unlockLevel)})
                   : Localization::Key("shop_all_built"));
}

void ShopPopupItemLevelLockedView::Hide() {
    GetObject().SetActive(false);
}

void ShopPopupItemCurrencyLockedView::Initialize(const BuildingUnlockStatus& status, Balance& balance,
                                                 PopupManager& popups) {
    // Cards are reused, so the subscription made for the former status has to end while _balance
    // and _unlockCurrency still hold the values it was made with.
    Deinitialize();
    _balance = &balance;
    _popups = &popups;
    const bool isNext = status.unlockStatusType == BuildingUnlockStatusType::CurrencyLocked;
    const bool isLater = status.unlockStatusType == BuildingUnlockStatusType::PreviousLocked;
    GetObject().SetActive(isNext || isLater);
    _unlockPreviousText->SetActive(isLater);
    // Doubles as the mark that a subscription exists: Deinitialize unsubscribes only if this is
    // valid.
    _unlockCurrency = isNext ? status.unlockCurrency : Currency();
    ShowProgress();
    if (isNext) {
        balance.BalanceChangedEvent.Subscribe(this, &ShopPopupItemCurrencyLockedView::OnBalanceChanged);
    }
}

void ShopPopupItemCurrencyLockedView::Deinitialize() {
    if (_balance && _unlockCurrency.IsValid()) {
        _balance->BalanceChangedEvent.Unsubscribe(this, &ShopPopupItemCurrencyLockedView::OnBalanceChanged);
    }
    _balance = nullptr;
}

void ShopPopupItemCurrencyLockedView::OnBalanceChanged(const Currencies& before, const Currencies& now,
                                                       const FlyingCurrenciesData&) {
    if (_balance && before.GetValue(_unlockCurrency.GetName()) != now.GetValue(_unlockCurrency.GetName())) {
        ShowProgress();
    }
}

// Shows one of three states: neither bar nor button if it is not this one's turn, the bar while
// the balance falls short, else the button with its animation. A balance of 30 for a price of 50
// gives the bar.
void ShopPopupItemCurrencyLockedView::ShowProgress() {
    const bool isNext = _unlockCurrency.IsValid();
    const bool canUnlock = isNext && _balance->CanAfford(_unlockCurrency);
    _progressRoot->SetActive(isNext && !canUnlock);
    _unlockButton->SetActive(canUnlock);
    _unlockableAnimation->PlayOrStop(canUnlock);
    if (isNext) {
        _currencyIcon->Initialize(_unlockCurrency.ToCurrencyType());
        _progressBar->SetProgress(_balance->GetValue(_unlockCurrency.GetName()), _unlockCurrency.GetValue());
    }
}

void ShopPopupItemCurrencyLockedView::OnEarnMoreClicked() {
    OpenEarnMoreCurrencyPopupBehaviour (*_popups)(_unlockCurrency.ToCurrencyType());
}

void ShopPopupItemView::Initialize(const ShopItem& item, std::span<const BuildingProperty> badges,
                                   const Dependencies& dependencies) {
    const ShopItem before = std::exchange(_item, item);
    const bool isSame =
        item.building == before.building && item.unlockStatus.unlockStatusType == before.unlockStatus.unlockStatusType;
    // Dependencies holds references and can't be assigned, so it is built anew. ShowBadges and
    // ShowPrice below read it.
    _dependencies.emplace(dependencies);
    if (!isSame || item.imageData != before.imageData) {
        _buildingImage->Initialize(item.building, item.imageData,
                                   IsUnlocked() ? MaterialType::UI_Clip : MaterialType::UI_ClipGreyscale);
    }
    if (!isSame) {
        // An empty span still runs ShowBadges, which takes away the badges of the building shown
        // before.
        ShowBadges(IsUnlocked() && dependencies.flags.buildingPropertyPreviewInShop ? badges : badges.first(0));
    }
    _amountText->TryShow(item.count);
    ShowFrame();

    const BuildingUnlockStatus& status = item.unlockStatus;
    status.unlockStatusType == BuildingUnlockStatusType::LevelLocked ? _levelLocked->Show(status.unlockLevel)
                                                                     : _levelLocked->Hide();
    _currencyLocked->Initialize(status, dependencies.balance, dependencies.popups);
    ShowPrice();
    if (IsUnlocked()) {
        dependencies.buildings.AddViewedShopBuilding(*item.building);
    }
}

// Picture and badges stay: when the shop opens again, the card mostly gets the same building.
void ShopPopupItemView::Deinitialize() {
    // _item stays as well, because the next Initialize compares with it to learn what the card
    // still displays.
    _currencyLocked->Deinitialize();
}

void ShopPopupItemView::ShowFrame() {
    _frameView->ApplyStyle(*_item.building, false, true);
    _veil->SetMaterial(IsUnlocked() ? MaterialType::UI_Clip : MaterialType::UI_ClipGreyscale);
    _frameButton->SetInteractable(IsUnlocked());
    _newBanner->SetActive(IsUnlocked() && _item.isNew);
    // A sale pushes out this hint: nextLevel 14 shows it without a sale and hides it with one,
    // while 0 hides it either way.
    _nextText->GetObject().SetActive(_item.nextLevel > 0 && !_item.price.sale);
    _nextText->SetLocalizedString(
        Localization::Format(Localization::Key("shop_next_at_level_x"), {Localization::Integer(_item.nextLevel)}));
}

void ShopPopupItemView::ShowPrice() {
    const auto& sale = _item.price.sale;
    _rays->SetActive(sale != nullptr);
    _oldPriceRoom->SetActive(sale != nullptr);
    sale ? _saleBadge->ShowSalePercentage(*sale, false) : _saleBadge->Hide();

    const StoreProduct* product = _item.unlockStatus.storeProduct;
    // At most one of the two buttons is active. A product alone decides for the first; the other
    // also needs the building to be unlocked, so a locked card without a product has neither.
    _iapButton->GetObject().SetActive(product != nullptr);
    _buyButton->GetObject().SetActive(!product && IsUnlocked());
    if (product) {
        _iapButton->Initialize(_dependencies->views.Get<PurchaseHandler>(), product, IapSource::ShopPopup);
    } else if (IsUnlocked()) {
        _buyButton->Initialize(_item.price.now, _item.price.full);
    }
}

void ShopPopupItemView::ShowBadges(std::span<const BuildingProperty> properties) {
    if (!_badgePool) {
        _badgePool.emplace(*_badgeTemplate, GetObject());
    }
    _badgePool->PushAll();
    const BuildingPropertyLines lines(nullptr, *_item.building, _item.building->GetShopObtainSource());
    const bool hidesExperience = _dependencies->balance.GetRewardWorth().IsWorthless(CurrencyType::XP);
    for (const BuildingProperty property : properties) {
        const auto line = lines.TryGetPropertyLine(property);
        // A property gets no badge if the building has no line for it, if the line has no amount,
        // or if it is experience while XP is worth nothing to the player.
        if (line && line->amountText && !(line->isExperience && hidesExperience)) {
            _badgePool->Pop(_badges->GetObject()).Initialize(*line);
        }
    }
}

void ShopPopupItemView::OnItemClicked() {
    const AnyBuildingProperties& kind = *_item.building;
    // The product is tested first, since an unlocked building sold for money would otherwise get
    // the ordinary purchase request. With LevelLocked or PreviousLocked no branch applies and the
    // tap does nothing.
    if (const StoreProduct* product = _item.unlockStatus.storeProduct; product && IsUnlocked()) {
        _dependencies->popups.RequestInActiveSequence(std::make_shared<IAPBuildingPopupRequest>(
            kind, _item.imageData, kind.GetShopObtainSource(), kind.context, *product, IapSource::ShopPopup));
    } else if (IsUnlocked()) {
        _dependencies->popups.RequestInActiveSequence(std::make_shared<PurchaseBuildingPopupRequest>(
            kind, _item.imageData, kind.GetShopObtainSource(), kind.context));
    } else if (_item.unlockStatus.unlockStatusType == BuildingUnlockStatusType::CurrencyLocked) {
        TryUnlock();
    }
}

void ShopPopupItemView::TryUnlock() {
    auto* city = dynamic_cast<BuildingsManager*>(&_dependencies->buildings);
    const auto* decoration = dynamic_cast<const RareDecorationBuildingProperties*>(_item.building);
    const Currency price = _item.unlockStatus.unlockCurrency; // the card shows another building afterwards
    // A failed cast gives null, so with another kind of buildings manager or building the tap has
    // no effect. The balance is asked here again instead of relying on which button is shown.
    if (city && decoration && _dependencies->balance.CanAfford(price)) {
        city->SpendCurrencyToUnlockRareDecoration(*decoration, price);
    }
}

ShopPopupItemView* ScrollToCard(RecyclerScrollRect& list, std::span<const ShopItem> items,
                                const AnyBuildingProperties& building) {
    // Compares addresses, not contents, so building has to be the very object that the item points
    // to.
    const auto found = std::ranges::find(items, &building, &ShopItem::building);
    if (found == items.end()) {
        return nullptr;
    }
    // The place in items serves as index in the list, so both have to be in the same order: the
    // third item is index 2.
    const int index = int(found - items.begin());
    list.ScrollToElement(index, {.withPadding = true});
    return list.TryGetElementView<ShopPopupItemView>(index);
}

} // namespace vtl

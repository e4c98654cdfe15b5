/*
 * Offers the ways to open a chest and keeps them in step with its state. Initialize wires either
 * the video button or the keys and money buttons, depending on whether the chest is paid. After
 * that, unlocking switches the roots through UpdateLock, and the manager's event switches the free
 * chest between waiting and due.
 */
#include "Views/Screens/Chests/TreasureChestButtons.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Economy/Chests/TreasureChestManager.h"

#include <utility>

namespace vtl {

void TreasureChestButtons::Initialize(TreasureChest& chest, TreasureChestManager& manager, PurchaseHandler& purchases,
                                      IapSource source, std::optional<bool> isOnSaleOverride) {
    // Drops the subscriptions to the former chest before the pointers to it are replaced.
    Deinitialize();
    _chest = &chest;
    _manager = &manager;
    // The presence of the override counts, not its value: false still means an offer.
    _isInOffer = isOnSaleOverride.has_value();
    _levelIcon->Initialize(chest.GetLevelRequirement(), chest.GetName(),
                           Localization::Key("treasure_chest_tooltip_description"));
    chest.UnlockedEvent.Subscribe(this, &TreasureChestButtons::OnChestUnlocked);
    UpdateLock();
    if (!chest.IsPaid()) {
        _watchVideoButton->Initialize(manager.GetRewardedAdsManager(),
                                      [this] { return _manager->TryOpenWoodenChest(); });
        _watchVideoButton->Show();
        manager.ChestOpenableChangedEvent.Subscribe(this, &TreasureChestButtons::OnChestOpenableChanged);
        // Sets the first state by hand, as no event may come for a while. The return skips the
        // keys and money buttons, which only a paid chest uses.
        return OnChestOpenableChanged(chest.GetType());
    }
    _keysButton->Initialize(chest.GetProperties().cost);
    const auto& bundle = chest.GetShopProductBundle();
    _moneyButton->GetObject().SetActive(bundle.has_value());
    if (bundle) {
        _moneyButton->Initialize(purchases, &bundle->GetNormalStoreProduct(), bundle->GetSaleStoreProduct(),
                                 isOnSaleOverride.value_or(bundle->IsOnSale()), source);
    }
}

void TreasureChestButtons::UpdateLock() {
    const bool isUnlocked = _chest->GetLevelRequirement().IsUnlocked();
    // Below the level a normal chest shows just the lock. In an offer all three roots are off
    // then.
    _lockRoot->SetActive(!isUnlocked && !_isInOffer);
    _keysRoot->SetActive(isUnlocked && _chest->IsPaid());
    _videoRoot->SetActive(isUnlocked && !_chest->IsPaid());
}

void TreasureChestButtons::Deinitialize() {
    if (const auto manager = std::exchange(_manager, nullptr)) {
        _chest->UnlockedEvent.Unsubscribe(this, &TreasureChestButtons::OnChestUnlocked);
        _levelIcon->Deinitialize();
        manager->ChestOpenableChangedEvent.Unsubscribe(this, &TreasureChestButtons::OnChestOpenableChanged);
    }
    _watchVideoButton->Deinitialize();
    _timer->StopTimer();
}

engine::RectTransform& TreasureChestButtons::GetOpenButtonTutorialMask() const {
    return engine::RectTransform::GetOrAdd(_chest->IsPaid() ? _keysButton->GetObject()
                                                            : _watchVideoButton->GetObject());
}

void TreasureChestButtons::OnKeysClicked() {
    _manager->BuyChestWithKeysWithConfirmation(*_chest);
}

void TreasureChestButtons::OnChestOpenableChanged(TreasureChestType type) {
    if (type != _chest->GetType()) {
        return;
    }
    const bool isDue = _manager->IsWoodenChestTimeExpired();
    _watchVideoButton->SetInteractable(isDue);
    _freeText->SetActive(isDue);
    _timer->GetObject().SetActive(!isDue);
    // The countdown runs only until the chest is due. Then the free text takes its place.
    isDue ? _timer->StopTimer() : _timer->StartTimer(_manager->GetWoodenChestRefreshTime());
}

void TreasureChestEventCurrencyView::Initialize(const TreasureChest& chest) {
    const Currency currency = chest.GetGuaranteedEventCurrency();
    GetObject().SetActive(currency.IsValid());
    if (currency.IsValid()) {
        _currencyView->Initialize(currency);
    }
}

} // namespace vtl

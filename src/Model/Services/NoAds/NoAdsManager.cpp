/*
 * Keeps whether the player owns the pass, finds the products that sell it and asks before a video
 * ad. A purchase seen by the listener ends in EnableNoAdsPass, which raises the events on the
 * first time only. Changes of the store, the sale or the sale's assets all lead to
 * AvailabilityChangedEvent. The pass and the date of the last confirmation are stored.
 */
#include "Model/Services/NoAds/NoAdsManager.h"

#include "Definitions/Ads/AdsProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/LiveOps/FollowAssets.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"
#include "Model/Services/Store/IAPStore.h"

#include <utility>

namespace vtl {
namespace {

constexpr auto LastConfirmationKey = "LastConfirmationShownDate";

// Goes by category, not by name. The product list and the purchase listener both use it, so they
// agree on what counts as the pass.
bool IsNoAdsPass(const StoreProduct& product) {
    return product.GetIdentity().category == StoreProductCategory::BigVideoBenefits;
}

} // namespace

NoAdsIAPManager::NoAdsIAPManager(const NoAdsManagerProperties& properties, IAPStore& store,
                                 const LiveOpsEventQuery& sales)
    : IAPManager(store),
      _properties(properties),
      _sales(sales) {
    // Called here and not left to the base constructor, from which the virtual IAPPredicate would
    // not yet reach this class.
    EvaluateIAPs();
}

bool NoAdsIAPManager::IAPPredicate(const StoreProduct& product) const {
    return IsNoAdsPass(product);
}

const StoreProduct* NoAdsIAPManager::GetDefaultProduct() const {
    return GetProduct(_properties.defaultIapGameProductName);
}

const StoreProduct* NoAdsIAPManager::GetSaleProduct() const {
    const auto sale = _sales.GetActiveEvent<NoAdsSaleLiveOpsEvent>();
    // A running sale without its assets counts as no sale, so the result is null until they are
    // there.
    return sale && sale->GetAssets() ? GetProduct(sale->GetProperties()->saleIAPGameProductName) : nullptr;
}

bool NoAdsIAPManager::IsOnSale() const {
    const StoreProduct *normal = GetDefaultProduct(), *sale = GetSaleProduct();
    // Strictly lower: a sale at the same price is none, and neither is one where either product is
    // missing.
    return normal && sale && sale->GetPrice().dollarPrice < normal->GetPrice().dollarPrice;
}

NoAdsManager::NoAdsManager(StorageDictionary storage, const NoAdsManagerProperties& properties, PopupManager& popups,
                           IAPStore& store, LiveOpsEventQueryManager& queries)
    : _storage(std::move(storage)),
      _properties(properties),
      _popups(popups),
      _sales(queries.GetQuery(LiveOpsEventType::NoAdsSale)),
      _products(properties, store, _sales),
      _purchases(store, IsNoAdsPass, {this, &NoAdsManager::OnIAPPurchased}),
      _hasNoAdsPass(_storage.Get("HasNoAdsPass", false)),
      _lastConfirmationShownDate(Moment::Find(_storage, LastConfirmationKey)) {
    store.InitializedEvent.Subscribe(this, &NoAdsManager::OnAvailabilityChanged);
    _sales.ActiveEventChangedEvent.Subscribe(this, &NoAdsManager::OnActiveEventChanged);
    // The subscription tells only of later changes, so a sale that already runs is taken up by
    // hand.
    OnActiveEventChanged(_sales.GetActiveEvent());
    // Stays in the body: OnIAPPurchased reads _hasNoAdsPass, which is initialized after
    // _purchases.
    _purchases.EvaluatePurchases();
}

StorageDictionary NoAdsManager::Serialize() {
    _storage.Set("HasNoAdsPass", _hasNoAdsPass);
    if (_lastConfirmationShownDate) {
        _lastConfirmationShownDate->Write(_storage, LastConfirmationKey);
    }
    return _storage;
}

void NoAdsManager::Release() {
    EndLife();
    _purchases.Release();
    _products.Release();
}

void NoAdsManager::EnableNoAdsPass() {
    // The flag is set before the events, so listeners already see the pass. Further calls raise
    // nothing.
    if (!std::exchange(_hasNoAdsPass, true)) {
        NoAdsEnabledChangedEvent.Raise();
        AvailabilityChangedEvent.Raise();
    }
}

void NoAdsManager::OnIAPPurchased() {
    // If the pass is already there, bought or given, a purchase reported again shows no second
    // popup.
    if (_hasNoAdsPass) {
        return;
    }
    EnableNoAdsPass();
    _popups.RequestInActiveSequence(std::make_shared<ReceiveRewardPopupRequest>(
        Reward(Currency(CurrencyType::BigVideoBenefits, 1)),
        RewardEarnParameters{.currenciesEarnedReason = CurrenciesEarnedReason::IAP,
                             .flyingCurrenciesData = FlyingCurrenciesData::None()},
        nullptr, GameContext::Default));
}

std::shared_ptr<NoAdsSaleLiveOpsEvent> NoAdsManager::GetNoAdsSaleLiveOpsEvent() const {
    return _sales.GetActiveEvent<NoAdsSaleLiveOpsEvent>();
}

void NoAdsManager::OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event) {
    // Assets may arrive after the sale has begun, so their change is followed too. The event is
    // also raised at once, because the sale itself has changed.
    FollowAssets(_followedSale, event, {this, &NoAdsManager::OnAvailabilityChanged});
    OnAvailabilityChanged();
}

engine::DateTime NoAdsManager::GetNextConfirmationDate() const {
    // With a cooldown of 3600 seconds, a yes at 12:00 gives 13:00. Without an earlier yes it is
    // the present moment.
    return _lastConfirmationShownDate
               ? _lastConfirmationShownDate->Get().AddSeconds(_properties.showConfirmAdPopupCooldownSeconds)
               : AntiCheatDateTime::GetUtcNow();
}

bool NoAdsManager::TryShowWatchAdConfirmation(const engine::Callback<>& onConfirmed,
                                              const std::function<bool()>& isStillWanted,
                                              std::shared_ptr<IIconSettings> icon) {
    if (!_properties.iapEnabled || AntiCheatDateTime::GetUtcNow() < GetNextConfirmationDate()) {
        // On false no popup is requested and onConfirmed is not called, so the caller has to go on
        // by itself.
        return false;
    }
    const engine::Callback<> confirm(this, [this, onConfirmed] {
        // Only a yes starts the cooldown; after a no the date stays as it was. It is set before
        // onConfirmed, so code run from there already sees the new date.
        _lastConfirmationShownDate = AntiCheatDateTime::GetUtcNow();
        onConfirmed();
    });
    _popups.RequestInActiveSequence(
        std::make_shared<ConfirmWatchAdPopupRequest>(confirm, isStillWanted, std::move(icon)));
    return true;
}

} // namespace vtl

/*
 * Counts how often the player cancels a crane hire and, after enough cancellations, starts the
 * next offer of a configured list. An offer is either for money, where the store delivers the
 * cranes, or for a currency, where this class takes the price and adds the cranes itself. Buying
 * and running out both end in OnOfferExpired, which moves on to the next offer and starts the
 * cooldown. The position in the list, the cancellation count, the cooldown and a running offer are
 * saved, so a restart resumes them.
 */
#include "Model/Features/Offers/CraneOfferManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Store/IAPStore.h"
#include "Model/World/Cranes/CraneIAPManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"

#include <algorithm>

namespace vtl {

// The properties are not stored here: the manager saves their base key beside this dictionary and
// looks them up again when it loads.
StorageDictionary CraneOffer::Serialize() const {
    StorageDictionary storage;
    endDateTime.Write(storage, "EndDateTime");
    storage.Set("HasStarted", true);
    return storage;
}

// The index is kept at zero or above because FindNextOffer turns it into an unsigned number, where
// -1 would become a huge position. A saved offer is resumed only if its properties still exist
// under the saved key. If its end has passed meanwhile, it isn't announced, and the expiry routine
// that StartOffer launches ends it in the usual way.
CraneOfferManager::CraneOfferManager(StorageDictionary storage, const Dependencies& dependencies,
                                     const OfferDependencies& common)
    : TimedOfferManager(common),
      _storage(std::move(storage)),
      _own(dependencies),
      _hireCraneCloseCount(_storage.Get("HireCraneCloseCount", 0)),
      _currentOfferIndex(std::max(_storage.Get("CurrentOfferIndex", 0), 0)),
      _cooldownTime(Moment::Find(_storage, "CooldownTime")) {
    _own.cranes.CraneHireCanceledEvent.Subscribe(this, &CraneOfferManager::OnCraneHireCanceled);
    common.store.PurchaseConsumedEvent.Subscribe(this, &CraneOfferManager::OnPurchaseConsumed);
    LimitCooldown();
    const auto* properties = _own.properties.TryGetCraneOfferProperties(_storage.Get("ActiveCraneOfferBaseKey", ""));
    if (const auto stored = _storage.TryGetStorageDict("ActiveCraneOffer"); stored && properties) {
        _offer.emplace(CraneOffer{*properties, Moment(*stored, "EndDateTime")});
        StartOffer();
    }
}

StorageDictionary CraneOfferManager::Serialize() {
    _storage.Set("HireCraneCloseCount", _hireCraneCloseCount);
    _storage.Set("CurrentOfferIndex", _currentOfferIndex);
    if (_cooldownTime) {
        _cooldownTime->Write(_storage, "CooldownTime");
    }
    _storage.SetOrRemove("ActiveCraneOfferBaseKey", _offer ? std::optional(_offer->properties.baseKey) : std::nullopt);
    _storage.SetOrRemove("ActiveCraneOffer", _offer);
    return _storage;
}

// The balance may have shortened it since.
void CraneOfferManager::LimitCooldown() {
    double longest = 0;
    for (const auto& offer : _own.properties.offerOrder) {
        longest = std::max(longest, offer.cooldownMinutes);
    }
    if (_cooldownTime) {
        // A saved end that is 600 minutes away becomes 120 minutes away if no offer now has a
        // longer cooldown than 120. With an empty list the longest is 0, so the cooldown ends now.
        _cooldownTime = std::min(_cooldownTime->Get(), AntiCheatDateTime::GetUtcNow().AddMinutes(longest));
    }
}

// An offer for money stays hidden while its product can't be found, though it is still held and
// its time runs on. GetProduct reads _offer, so the check for it has to come first.
bool CraneOfferManager::HasOffer() const {
    return _offer && AntiCheatDateTime::GetUtcNow() < _offer->endDateTime && (!_offer->properties.iap || GetProduct());
}

// For an offer with a product the number of cranes comes from the product's content, so that what
// is shown matches what the store delivers. The number in the properties counts only where there
// is no product.
Currency CraneOfferManager::GetCraneCurrency() const {
    const StoreProduct* product = GetProduct();
    return product ? product->GetContent().currencies.GetCurrency(CurrencyType::Crane)
                   : Currency(CurrencyType::Crane, _offer->properties.cranes);
}

const StoreProduct* CraneOfferManager::GetProduct() const {
    return _offer->properties.iap ? _own.products.GetProduct(*_offer->properties.iap) : nullptr;
}

const StoreProduct* CraneOfferManager::GetLowestValueProduct() const {
    return _own.products.GetLowestValueProduct(GetProduct());
}

void CraneOfferManager::ReportViewed() const {
    Analytics::LogEvent("present_offer", {{"id", _offer->properties.iap ? "crane_offer_iap" : "crane_offer_currency"}});
}

std::shared_ptr<PopupRequest> CraneOfferManager::CreatePopupRequest() {
    return std::make_shared<CraneHireBuyPopupRequest>();
}

// With three offers and an index of 4, looping gives 4 % 3 = 1, the second offer; without looping
// there is none left and the result is null. The index itself keeps growing and is only wrapped
// here. The check for an empty list prevents a division by zero.
const CraneOfferProperties* CraneOfferManager::FindNextOffer() const {
    const auto& order = _own.properties.offerOrder;
    auto index = std::size_t(_currentOfferIndex);
    if (_own.properties.loopOffersEnabled.GetValue() && !order.empty()) {
        index %= order.size();
    }
    return index < order.size() ? &order[index] : nullptr;
}

void CraneOfferManager::OnCraneHireCanceled() {
    // Cancellations also count during an offer or a cooldown, and the count goes back to zero only
    // when an offer starts. So with 3 required and 5 collected during a cooldown, the first
    // cancellation after it starts the next offer.
    ++_hireCraneCloseCount;
    const auto now = AntiCheatDateTime::GetUtcNow();
    const CraneOfferProperties* next = FindNextOffer();
    if (!_own.properties.enabled.GetValue() || _offer || now < _cooldownTime.value_or(now) ||
        _hireCraneCloseCount < _own.properties.requiredCloseHireCraneCount || !next) {
        return;
    }
    _hireCraneCloseCount = 0;
    // The offer must be in place before StartOffer, which asks HasOffer at once and lets the
    // expiry routine read the end time.
    _offer.emplace(CraneOffer{*next, now.AddSeconds(next->durationSeconds)});
    Analytics::LogEvent("crane_offer_started");
    StartOffer();
}

// Also called by AwardOffer, so a bought offer advances the list and starts a cooldown just as a
// missed one does. The cooldown is read from the offer before it is dropped, and StopOffer comes
// last so that listeners of AvailabilityChangedEvent find no offer any more.
void CraneOfferManager::OnOfferExpired() {
    ++_currentOfferIndex;
    _cooldownTime = AntiCheatDateTime::GetUtcNow().AddMinutes(_offer->properties.cooldownMinutes);
    _offer.reset();
    StopOffer();
}

void CraneOfferManager::AwardOffer() {
    OfferAwardedEvent.Raise();
    // The offer may have run out while the payment was under way. Then index and cooldown have
    // already moved on and must not do so twice.
    if (_offer) {
        OnOfferExpired();
    }
}

// The cranes have come with the product.
void CraneOfferManager::OnPurchaseConsumed(const Purchase& purchase) {
    if (_offer && purchase.product == GetProduct()) {
        Analytics::LogEvent("crane_offer_iap_purchased");
        AwardOffer();
    }
}

void CraneOfferManager::PurchaseOfferWithConfirmation() {
    using Localization::Key;
    if (!_offer || _offer->properties.iap) {
        return;
    }
    auto request = std::make_shared<GenericPopupRequest>("crane_offer_purchase_confirm");
    request
        ->SetTexts(Key("limited_time_offer"), Localization::Format(Key("buy_crane_confirm"), {Key("currency_crane")}))
        .SetIcon(IIconSettings::Currency(CurrencyType::Crane))
        .SetLeftButton(_offer->properties.price, {this, [this] { PurchaseOffer(true); }})
        .SetRightCancelButton();
    // The offer can end while this popup waits. PurchaseOffer checks again for the same reason
    // when the button is pressed.
    request->SetStillWanted([this] { return HasOffer(); });
    GetDependencies().popups.RequestInActiveSequence(request);
}

void CraneOfferManager::PurchaseOffer(bool tellsThePlayer) {
    if (!_offer || _offer->properties.iap) {
        return;
    }
    // What is paid is delivered, also if the offer runs out while the player fetches the gold.
    const auto deliver = [=, this, &offer = _offer->properties](bool isPaid) {
        // The captured reference leads to the properties themselves and not into _offer, so it
        // stays usable after _offer is reset. The cranes are added before AwardOffer, since
        // OfferAwardedEvent tells its listeners that the player has them.
        if (isPaid) {
            _own.cranes.AddCranes(int(offer.cranes));
            AwardOffer();
        }
        if (isPaid && tellsThePlayer) {
            auto message = std::make_shared<GenericPopupRequest>("crane_offer_purchased");
            message->SetTexts(Localization::Key("reward_congratulations"), Localization::Key("daily_reward_received"))
                .SetIcon(IIconSettings::Currency(CurrencyType::Crane))
                .SetLeftOkButton();
            GetDependencies().popups.RequestInActiveSequence(std::move(message));
        }
    };
    _own.balance.SpendCurrencies(_offer->properties.price, CurrenciesSpentReason::CraneOffer, GameContext::Default,
                                 {this, deliver});
}

} // namespace vtl

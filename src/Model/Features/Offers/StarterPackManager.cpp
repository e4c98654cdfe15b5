/*
 * Offers starter packs one after another, each for a limited time and with a cooldown in between.
 * Evaluate picks the first pack in the list that is enabled, unlocked by level and not used
 * before; Finish drops it and starts the cooldown, after which CoolDown evaluates again. The
 * running pack, the used ids and the start of the cooldown are saved, and the constructor uses
 * them to decide whether to resume a pack, wait or look for a new one.
 */
#include "Model/Features/Offers/StarterPackManager.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Store/IAPStore.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// Older saves have no index: it is the number that ends the id.
int GetIndexFromId(const std::string& id) {
    // "pack_12" has 7 characters and its last non-digit at position 4, so 7 - 5 = 2 digits remain
    // and the index is 12. An id without digits at its end gives 1. At most three digits are
    // taken, so that stoi can't overflow: "pack_20231" gives 231.
    const std::size_t digits = std::min<std::size_t>(id.size() - (id.find_last_not_of("0123456789") + 1), 3);
    return digits == 0 ? 1 : std::stoi(id.substr(id.size() - digits));
}

} // namespace

// Id, product name and price name are copied and the end is fixed now, so a running pack keeps
// them even if the properties change before the next start.
StarterPack::StarterPack(const StarterPackProperties& properties, const IAPStore& store)
    : _store(store),
      _id(properties.id),
      _index(properties.index),
      _iap(properties.iap),
      _iapFullPrice(properties.iapFullPrice),
      _endTime(AntiCheatDateTime::GetUtcNow().AddHours(properties.durationHours)) {}

StarterPack::StarterPack(const StorageDictionary& storage, const IAPStore& store)
    : _store(store),
      _id(storage.Get("Id", "unknown")),
      _index(storage.Get("Index", GetIndexFromId(_id))),
      _iap(storage.Get("IAP", "unknown")),
      _iapFullPrice(storage.Get("IAPFullPrice", "")),
      _endTime(storage, "EndTime") {}

StorageDictionary StarterPack::Serialize() {
    StorageDictionary storage;
    storage.Set("Id", _id);
    storage.Set("Index", _index);
    storage.Set("IAP", _iap);
    storage.Set("IAPFullPrice", _iapFullPrice);
    _endTime.Write(storage, "EndTime");
    return storage;
}

bool StarterPack::IsActive() const {
    return AntiCheatDateTime::GetUtcNow() < _endTime;
}

const StoreProduct* StarterPack::FindProduct(const std::string& name) const {
    return name.empty() ? nullptr : _store.FindProduct(ProductsNamed(StoreProductCategory::StarterPack, name));
}

// For index 3 and "started" the event is named starter_pack_3_started. A product that the store
// doesn't know is reported as "unknown" or "none" instead of by its name.
void StarterPack::Report(std::string_view what) const {
    Analytics::LogEvent(fmt::format("starter_pack_{}_{}", _index, what),
                        {{"id", _id},
                         {"iap", GetStoreProduct() ? _iap : "unknown"},
                         {"iap_full_price", GetStoreProductFullPrice() ? _iapFullPrice : "none"}});
}

StarterPackManager::StarterPackManager(StorageDictionary storage, const StarterPackManagerProperties& properties,
                                       XPLevel& xpLevel, const OfferDependencies& dependencies)
    : TimedOfferManager(dependencies),
      _storage(std::move(storage)),
      _properties(properties),
      _xpLevel(xpLevel),
      _usedIds(_storage.GetList<std::string>("UserStarterPackIds")),
      _cooldownStartTime(_storage, "CooldownStartTime"),
      _cooldown(dependencies.runner, [this] { return CoolDown(); }) {
    // A saved pack goes before the cooldown, and its time has run on while the game was closed.
    if (const auto stored = _storage.TryGetStorageDict("ActiveStarterPack")) {
        _pack = std::make_shared<StarterPack>(*stored, dependencies.store);
        StartOffer();
    } else if (IsOnCooldown()) {
        _cooldown.StartRoutine(true);
    } else {
        Evaluate();
    }
    xpLevel.LevelUpEvent.Subscribe(this, &StarterPackManager::OnLevelUp);
    dependencies.store.PurchaseConsumedEvent.Subscribe(this, &StarterPackManager::OnPurchaseConsumed);
}

StorageDictionary StarterPackManager::Serialize() {
    _storage.Set("UserStarterPackIds", _usedIds);
    _storage.SetOrRemove("ActiveStarterPack", _pack);
    _cooldownStartTime.Write(_storage, "CooldownStartTime");
    return _storage;
}

engine::DateTime StarterPackManager::GetCooldownTime() const {
    // Without an earlier pack there is no start to add the seconds to, so the value is passed on
    // as it is.
    const engine::DateTime start = _cooldownStartTime;
    return start.IsNever() ? start : start.AddSeconds(_properties.cooldownBetweenPacksSeconds);
}

bool StarterPackManager::IsOnCooldown() const {
    return GetCooldownTime() > AntiCheatDateTime::GetUtcNow();
}

std::shared_ptr<PopupRequest> StarterPackManager::CreatePopupRequest() {
    return std::make_shared<StarterPackPopupRequest>(_pack, PopupDismissableType::BackButton);
}

// Does nothing while a pack runs, during the cooldown or when no pack fits, so it may be called at
// any time. The order of the list decides which pack comes first.
void StarterPackManager::Evaluate() {
    const auto next = std::ranges::find_if(_properties.packs, [&](const StarterPackProperties& pack) {
        return pack.enabled && !QuorLinq::Contains(_usedIds, pack.id) &&
               pack.unlockLevel <= _xpLevel.GetLastRewardedLevel();
    });
    if (_pack || IsOnCooldown() || next == _properties.packs.end()) {
        return;
    }
    _pack = std::make_shared<StarterPack>(*next, GetDependencies().store);
    _pack->Report("started");
    // The id is used up when the pack starts, not when it is bought, so a pack that runs out isn't
    // offered again.
    _usedIds.push_back(next->id);
    StartOffer();
}

void StarterPackManager::OnPurchaseConsumed(const Purchase& purchase) {
    if (_pack && purchase.product == _pack->GetStoreProduct()) {
        Finish("purchased");
    }
}

// Needs a running pack. _pack is already null when StopOffer raises AvailabilityChangedEvent,
// while the old pack lives just long enough to report. The start of the cooldown is set before the
// routine, which depends on it.
void StarterPackManager::Finish(std::string_view how) {
    std::exchange(_pack, nullptr)->Report(how);
    _cooldownStartTime = AntiCheatDateTime::GetUtcNow();
    _cooldown.StartRoutine(true);
    StopOffer();
}

engine::Routine StarterPackManager::CoolDown() {
    do {
        // At least one frame passes even with a cooldown of zero seconds, so the next pack never
        // starts inside Finish, before StopOffer has ended the old one.
        co_yield engine::NextFrame();
    } while (IsOnCooldown());
    Evaluate();
}

} // namespace vtl

/*
 * Holds the player's currencies, the sums earned and spent so far, and the event currencies that
 * are registered at the moment. Earning filters and caps the amounts, changes the balance and then
 * tells the stats and the listeners. Spending checks the whole price first and either takes it at
 * once or opens a popup that can start the same purchase again. Event sources bring currencies
 * that exist only while a source registers them; they have to be registered before PostInitialize,
 * which drops saved entries without one.
 */
#include "Model/Core/Balance/Balance.h"

#include "Definitions/Levels/XPLevelsProperties.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <array>
#include <limits>
#include <memory>

namespace vtl {
namespace {

using engine::ToText;
using engine::Log::Error;

// These are registered and available at all times and have no end date. Any other type needs an
// event source, or it can be neither earned nor spent.
constexpr std::array DefaultCurrencyTypes = {
    CurrencyType::Cash,
    CurrencyType::Gold,
    CurrencyType::XP,
    CurrencyType::LevelUp,
    CurrencyType::LevelPercentage,
    CurrencyType::SilverKey,
    CurrencyType::GoldKey,
    CurrencyType::DiamondKey,
    CurrencyType::WoodenTreasureChest,
    CurrencyType::SilverTreasureChest,
    CurrencyType::GoldTreasureChest,
    CurrencyType::DiamondTreasureChest,
    CurrencyType::Token,
    CurrencyType::Shovel,
    CurrencyType::Crane,
    CurrencyType::Crane12h,
    CurrencyType::Crane18h,
    CurrencyType::Crane24h,
    CurrencyType::Crane48h,
    CurrencyType::Crane72h,
    CurrencyType::Crane168h,
    CurrencyType::BigVideoBenefits,
    CurrencyType::GoldPassEventIsland_GoldPass,
};

// The no-ads pass can only be bought or given by the makers.
bool IsEarnAllowed(const Currency& currency, CurrenciesEarnedReason reason) {
    return !currency.IsMatchingName(CurrencyType::BigVideoBenefits) || reason == CurrenciesEarnedReason::CheatMenu ||
           reason == CurrenciesEarnedReason::ServerGift || reason == CurrenciesEarnedReason::IAP;
}

bool IsCashOrGold(const Currency& currency) {
    return currency.IsMatchingName(CurrencyType::Cash) || currency.IsMatchingName(CurrencyType::Gold);
}

} // namespace

RegisteredCurrency::RegisteredCurrency(const StorageDictionary& storage)
    : _type(storage.GetEnum("Currency", CurrencyType::Unknown)),
      _source(storage.Get("Source", "unknown")),
      _isAvailable(storage.Get("IsAvailable", false)) {}

// Writes the same keys that the constructor reads. A key renamed on one side only would turn saved
// entries into the defaults given there.
StorageDictionary RegisteredCurrency::Serialize() const {
    StorageDictionary storage;
    storage.SetEnum("Currency", _type);
    storage.Set("Source", _source);
    storage.Set("IsAvailable", _isAvailable);
    return storage;
}

// The parameter is moved into _storage first, so everything after it reads the member. Members are
// initialized in the order of their declaration, so _storage must be declared before those that
// read from it.
Balance::Balance(StorageDictionary storage, const XPLevelsProperties& levels, const Currency& rewardAtLastLevel,
                 PopupManager& popups, GameStats& stats)
    : _storage(std::move(storage)),
      _levels(levels),
      _stats(stats),
      _popups(popups),
      _balance(GetCurrencies(_storage, "Balance")),
      _earned(GetCurrencies(_storage, "Earned")),
      _spent(GetCurrencies(_storage, "Spent")),
      _registered(_storage.GetModels("RegisteredCurrencies",
                                     [](const StorageDictionary& stored) { return RegisteredCurrency(stored); })),
      _rewardWorth(*this, levels, rewardAtLastLevel) {
    _balance.RemoveAll([](const Currency& held) { return held.GetValue() < 0; }); // debts of a damaged save
}

// Writes the current values into the storage that was loaded and returns a copy of it, so other
// entries in it are kept.
StorageDictionary Balance::Serialize() {
    SetCurrencies(_storage, "Balance", _balance);
    SetCurrencies(_storage, "Earned", _earned);
    SetCurrencies(_storage, "Spent", _spent);
    _storage.Set("RegisteredCurrencies", _registered);
    return _storage;
}

// Removes the registration alone; an amount still held of that currency isn't touched here.
void Balance::PostInitialize() {
    std::erase_if(_registered, [this](const RegisteredCurrency& currency) {
        const bool isOrphan =
            std::ranges::find(_sources, currency.GetSource(), &IEventCurrenciesSource::GetIdentifier) == _sources.end();
        if (isOrphan) {
            Error("The registered currency {} from {} has no registered source after deserializing!",
                  ToText(currency.GetCurrencyType()), currency.GetSource());
        }
        return isOrphan;
    });
}

void Balance::EarnCurrencies(const Currency& currency, CurrenciesEarnedReason reason, GameContext context,
                             const FlyingCurrenciesData& flying) {
    // Stops before the list version is reached, so neither stats nor listeners hear of it. In a
    // list, by contrast, only the invalid entry is taken out of what is credited.
    if (!currency.IsValid()) {
        Error("Earned an invalid currency ({}) from {}.", ToText(currency), ToText(reason));
        return;
    }
    EarnCurrencies(Currencies(currency), reason, context, flying);
}

void Balance::EarnCurrencies(const Currencies& currencies, CurrenciesEarnedReason reason, GameContext context,
                             const FlyingCurrenciesData& flying) {
    const Currencies requested = currencies; // may be a part of what changes now
    const Currencies accepted = AcceptEarned(requested, reason);
    // Only what was accepted counts as earned and changes the balance. If nothing is left, no
    // BalanceChangedEvent is raised.
    if (!accepted.IsEmpty()) {
        _earned += accepted;
        ChangeBalance(_balance + accepted, flying);
    }
    // Stats and listeners get the amounts as requested, not as accepted. The stats come after the
    // change, so the balance passed to them already contains the gain.
    _stats.CurrenciesEarned(requested, reason, context, _balance);
    CurrenciesEarnedEvent.Raise(requested, reason, flying);
}

// Works on a copy in two steps: it throws out invalid and disallowed currencies, then limits the
// rest to the room that is left for each. It changes nothing in the balance itself.
Currencies Balance::AcceptEarned(const Currencies& currencies, CurrenciesEarnedReason reason) const {
    Currencies accepted = currencies;
    accepted.RemoveAll([&](const Currency& currency) {
        if (!IsValid(currency)) {
            Error("Earned an invalid currency from {}. It will be removed: {}", ToText(reason), ToText(currency));
            return true;
        }
        if (!IsEarnAllowed(currency, reason)) {
            Error("Earned a disallowed currency from {}. It will be removed: {}", ToText(reason), ToText(currency));
            return true;
        }
        return false;
    });
    Currencies room;
    for (const auto& [name, amount] : accepted) {
        const bool isXP = CurrencyName(name) == CurrencyType::XP;
        // XP ends at the maximum of the level table, other currencies at the largest 64-bit
        // number, so that the later addition can't overflow. With a maximum of 1000 XP and 950
        // held, the room is 50.
        const std::int64_t most = isXP ? _levels.GetMaxXP() : std::numeric_limits<std::int64_t>::max();
        // The inner limit treats a negative holding as 0, since subtracting it from the largest
        // number would overflow. The outer one gives a room of 0 instead of a negative one when
        // more than the maximum is already held.
        room.SetValue(name, std::max<std::int64_t>(most - std::max<std::int64_t>(GetValue(name), 0), 0));
    }
    // Entries of zero are taken out, so that the caller can tell by an empty list that the balance
    // stays as it is.
    return room.Cap(accepted, true).WithoutEmpty();
}

void Balance::SpendCurrencies(const Currencies& price, CurrenciesSpentReason reason, GameContext context,
                              const PurchaseCallback& onPurchased, std::int64_t maxGoldCost) {
    // The single price becomes a list of one. The item lives on this stack frame only, which is
    // why a later attempt needs its own copy.
    const Item item{price, reason};
    SpendMultipleCurrencies({&item, 1}, context, onPurchased, maxGoldCost);
}

void Balance::SpendMultipleCurrencies(std::span<const Item> items, GameContext context,
                                      const PurchaseCallback& onPurchased, std::int64_t maxGoldCost,
                                      const std::function<bool()>& isStillWanted) {
    // Captures copies, because the popup may ask again long after this call has returned.
    const auto isWanted = [=] { return !onPurchased.IsOver() && (!isStillWanted || isStillWanted()); };
    // A purchase that is no longer wanted ends silently: onPurchased isn't called, not even with
    // false.
    if (!isWanted()) {
        return;
    }
    // The items are bought together or not at all. With 100 gold held, two items of 60 and 50 gold
    // add up to 110, so neither is bought, although each alone could be paid.
    Currencies price;
    for (const auto& [currencies, reason] : items) {
        price += currencies;
    }
    const Currency invalid = price.FindCurrency([this](const Currency& currency) { return !IsValid(currency); });
    // An empty price skips this check and goes straight on to CanAfford.
    if (price.GetKeyCount() > 0 && (invalid.IsValid() || price.ContainsInvalid())) {
        Error("Cannot spend currencies, because it contains an invalid currency: {}", ToText(invalid));
        onPurchased(false);
        return;
    }
    if (!CanAfford(price)) {
        // The span may point to memory that is gone when the popup calls back, so the items are
        // copied into a vector. The new attempt runs through all checks again, and if another
        // currency is still missing, it leads to the next offer.
        const auto tryAgain = [=, this, items = std::vector(items.begin(), items.end())] {
            SpendMultipleCurrencies(items, context, onPurchased, maxGoldCost, isStillWanted);
        };
        return OfferMissing(price, {this, tryAgain}, maxGoldCost, isWanted);
    }
    // The sums and the balance are final before anyone is told, so a handler that spends again
    // already finds the reduced balance.
    _spent += price;
    const Currencies before = std::exchange(_balance, _balance - price);
    const Currencies now = _balance;
    CurrenciesSpentEvent.Raise(price, items);
    BalanceChangedEvent.Raise(before, now, {});
    onPurchased(true);
    // The stats are told item by item, as each has a reason of its own that the summed price no
    // longer shows.
    for (const auto& [currencies, reason] : items) {
        _stats.CurrenciesSpent(currencies, reason, context);
    }
}

// Cash and gold can be had for each other, so anything else that is missing comes first.
void Balance::OfferMissing(const Currencies& price, const engine::Callback<>& tryAgain, std::int64_t maxGoldCost,
                           std::function<bool()> isStillWanted) {
    const Currencies missing = MissingCurrencies(price);
    const Currency other = missing.FindCurrency([](const Currency& currency) { return !IsCashOrGold(currency); });
    // Offers one currency at a time. If cash and shovels are missing, the shovels come first, and
    // the cash comes up in the next attempt. The list of missing currencies must not be empty
    // here; the only caller makes sure of that with CanAfford.
    const Currency& offered = other.IsValid() ? other : missing.GetCurrencyAt(0);
    // Passes the full price in the offered currency, not the missing part: for a price of 5
    // shovels with 2 held, the request gets 5. The gold part of the price goes along separately.
    auto request = std::make_shared<NotEnoughCurrencyPopupRequest>(price.GetCurrency(offered.GetName()), maxGoldCost,
                                                                   tryAgain, price.GetValue(CurrencyType::Gold));
    request->SetStillWanted(std::move(isStillWanted));
    _popups.RequestInActiveSequence(std::move(request));
}

// Used for earning and forgetting. Spending makes the same exchange itself, because its
// CurrenciesSpentEvent has to come before the BalanceChangedEvent.
void Balance::ChangeBalance(Currencies balance, const FlyingCurrenciesData& flying) {
    const Currencies before = std::exchange(_balance, std::move(balance));
    const Currencies now = _balance; // handlers may earn or spend
    BalanceChangedEvent.Raise(before, now, flying);
}

// An amount of zero is valid; a negative one or a currency that nobody has registered isn't.
bool Balance::IsValid(const Currency& currency) const {
    return !currency.IsMatchingName(Currency::InvalidCurrency) && currency.GetValue() >= 0 &&
           IsCurrencyRegistered(currency.ToCurrencyType());
}

bool Balance::IsDefaultCurrency(CurrencyType type) {
    return std::ranges::find(DefaultCurrencyTypes, type) != DefaultCurrencyTypes.end();
}

bool Balance::IsCurrencyRegistered(CurrencyType type) const {
    return IsDefaultCurrency(type) ||
           std::ranges::find(_registered, type, &RegisteredCurrency::GetCurrencyType) != _registered.end();
}

// A type may be registered by several sources, and one available source is enough. Being
// registered alone isn't: the currency can then be held and spent, but doesn't count as available.
bool Balance::IsCurrencyAvailable(CurrencyType type) const {
    return IsDefaultCurrency(type) || std::ranges::any_of(_registered, [type](const RegisteredCurrency& currency) {
               return currency.GetCurrencyType() == type && currency.IsAvailable();
           });
}

bool Balance::AreCurrenciesRegistered(const Currencies& currencies) const {
    // True for an empty list, as in AreCurrenciesAvailable.
    return std::ranges::all_of(
        currencies, [this](const auto& entry) { return IsCurrencyRegistered(ToCurrencyType(entry.GetKey())); });
}

bool Balance::AreCurrenciesAvailable(const Currencies& currencies) const {
    return std::ranges::all_of(
        currencies, [this](const auto& entry) { return IsCurrencyAvailable(ToCurrencyType(entry.GetKey())); });
}

engine::DateTime Balance::GetEndOfAvailability(CurrencyType type) const {
    if (IsDefaultCurrency(type)) {
        return engine::DateTime(engine::DateTime::MaxTicks);
    }
    // Takes the latest end among the sources that list this type, whether they are available now
    // or not. Without such a source, the default date is returned.
    engine::DateTime end;
    for (const IEventCurrenciesSource* source : _sources) {
        if (std::ranges::count(source->GetCurrencyTypes(), type) > 0) {
            end = std::max(end, source->GetEndTime());
        }
    }
    return end;
}

Currencies Balance::RemoveAllUnavailable(Currencies currencies) const {
    currencies.RemoveAll([this](const Currency& currency) { return !IsCurrencyAvailable(currency.ToCurrencyType()); });
    return currencies;
}

void Balance::RegisterEventCurrenciesSource(IEventCurrenciesSource& source) {
    // A second registration of the same source would otherwise subscribe to its event twice.
    if (std::ranges::find(_sources, &source) != _sources.end()) {
        return;
    }
    _sources.push_back(&source);
    for (const CurrencyType type : source.GetCurrencyTypes()) {
        // Entries loaded from a save are found by type and source and reused, so that only their
        // availability is brought up to date.
        auto found = std::ranges::find_if(_registered, [&](const RegisteredCurrency& currency) {
            return currency.GetCurrencyType() == type && currency.GetSource() == source.GetIdentifier();
        });
        if (found == _registered.end()) {
            // Adding may move the whole vector, so the iterator has to be taken from emplace.
            found = _registered.emplace(found, type, source.GetIdentifier());
        }
        found->SetAvailable(source.IsAvailable());
    }
    source.CurrencyAvailabilityEvent.Subscribe(this, &Balance::OnCurrencyAvailabilityChanged);
}

void Balance::DeregisterEventCurrenciesSource(IEventCurrenciesSource& source) {
    std::erase(_sources, &source);
    // The entries go first, so that the checks below see only what other sources still provide.
    std::erase_if(_registered,
                  [&](const RegisteredCurrency& currency) { return currency.GetSource() == source.GetIdentifier(); });
    source.CurrencyAvailabilityEvent.Unsubscribe(this, &Balance::OnCurrencyAvailabilityChanged);

    bool hasChanged = false;
    for (const CurrencyType type : source.GetCurrencyTypes()) {
        // Asks only for the state after the removal: a type that another available source offers
        // too doesn't count as a change.
        hasChanged |= !IsCurrencyAvailable(type);
        // The amounts are deleted only when the last source of the type is gone.
        if (!IsCurrencyRegistered(type)) {
            ForgetCurrency(type);
        }
    }
    if (hasChanged) {
        CurrencyAvailabilityChangedEvent.Raise();
    }
}

// Clears the type from the earned and spent sums too, so a later event with the same currency
// starts from nothing. BalanceChangedEvent is raised even if none was held.
void Balance::ForgetCurrency(CurrencyType type) {
    _earned.Remove(type);
    _spent.Remove(type);
    Currencies left = _balance;
    left.Remove(type);
    ChangeBalance(std::move(left), FlyingCurrenciesData::None());
}

void Balance::OnCurrencyAvailabilityChanged(IEventCurrenciesSource& source) {
    const bool isAvailable = source.IsAvailable();
    bool hasChanged = false;
    for (RegisteredCurrency& currency : _registered) {
        // Touches only entries of this source whose state differs, so a repeated message raises no
        // event, and a change in several currencies raises just one.
        if (currency.GetSource() == source.GetIdentifier() && currency.IsAvailable() != isAvailable) {
            currency.SetAvailable(isAvailable);
            hasChanged = true;
        }
    }
    if (hasChanged) {
        CurrencyAvailabilityChangedEvent.Raise();
    }
}

} // namespace vtl

#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"
#include "Model/Core/Balance/RegisteredCurrency.h"
#include "Model/Core/Balance/RewardWorth.h"

#include <cstdint>
#include <functional>
#include <span>
#include <utility>
#include <vector>

namespace vtl {

class GameStats;
class PopupManager;
class XPLevelsProperties;

// The player's wallet. Everything that is earned or paid goes through it, with a reason; whatever happens is told by
// its events. Beside the currencies of the game itself it takes those of live events while these run.
class Balance : public engine::Subscriber, public IStorable {
public:
    using PurchaseCallback = engine::Callback<bool>;
    using Item = std::pair<Currencies, CurrenciesSpentReason>;

    Balance(StorageDictionary storage, const XPLevelsProperties& levels, const Currency& rewardAtLastLevel,
            PopupManager& popups, GameStats& stats);
    StorageDictionary Serialize() override;
    // Forgets event currencies whose event is over. Called once all events are there.
    void PostInitialize();

    engine::Event<const Currencies&, const Currencies&, const FlyingCurrenciesData&> BalanceChangedEvent; // old, new
    // With all that was to be earned, even if the wallet refused some of it.
    engine::Event<const Currencies&, CurrenciesEarnedReason, const FlyingCurrenciesData&> CurrenciesEarnedEvent;
    engine::Event<const Currencies&, std::span<const Item>> CurrenciesSpentEvent; // all together, and each by itself
    engine::Event<> CurrencyAvailabilityChangedEvent;

    void EarnCurrencies(const Currency& currency, CurrenciesEarnedReason reason, GameContext context,
                        const FlyingCurrenciesData& flying = {});
    void EarnCurrencies(const Currencies& currencies, CurrenciesEarnedReason reason, GameContext context,
                        const FlyingCurrenciesData& flying = {});

    // Pays and calls back with true. If something is missing, the player is offered to get it: then the callback comes
    // later, after another try, or never.
    void SpendCurrencies(const Currencies& price, CurrenciesSpentReason reason, GameContext context,
                         const PurchaseCallback& onPurchased = {}, std::int64_t maxGoldCost = 0);
    // Several things that are paid together or not at all. They may go, or come by themselves, while the player gets
    // the money: once they aren't wanted any more, nothing is offered and nothing is paid.
    void SpendMultipleCurrencies(std::span<const Item> items, GameContext context,
                                 const PurchaseCallback& onPurchased = {}, std::int64_t maxGoldCost = 0,
                                 const std::function<bool()>& isStillWanted = {});

    std::int64_t GetValue(const CurrencyName& name) const { return _balance.GetValue(name); }
    Currency GetCurrency(const CurrencyName& name) const { return _balance.GetCurrency(name); }
    std::int64_t GetTotalSpent(const CurrencyName& name) const { return _spent.GetValue(name); }
    const Currencies& GetCurrentBalance() const { return _balance; }
    Currency MissingCurrency(const Currency& price) const { return _balance.MissingCurrency(price); }
    Currencies MissingCurrencies(const Currencies& price) const { return _balance.MissingCurrencies(price); }
    bool CanAfford(const Currencies& price) const { return MissingCurrencies(price).GetKeyCount() == 0; }

    RewardWorth& GetRewardWorth() { return _rewardWorth; }
    const RewardWorth& GetRewardWorth() const { return _rewardWorth; }

    static bool IsDefaultCurrency(CurrencyType type);
    bool IsCurrencyRegistered(CurrencyType type) const;
    bool IsCurrencyAvailable(CurrencyType type) const;
    bool AreCurrenciesRegistered(const Currencies& currencies) const;
    bool AreCurrenciesAvailable(const Currencies& currencies) const;
    // When its event ends, whether that can be played at the moment or not; the latest date there is for one that
    // stays.
    engine::DateTime GetEndOfAvailability(CurrencyType type) const;

    Currencies RemoveAllUnavailable(Currencies currencies) const;
    void RegisterEventCurrenciesSource(IEventCurrenciesSource& source);
    // Takes the amounts of currencies with it that nobody else registers.
    void DeregisterEventCurrenciesSource(IEventCurrenciesSource& source);

private:
    bool IsValid(const Currency& currency) const;
    Currencies AcceptEarned(const Currencies& currencies, CurrenciesEarnedReason reason) const;
    void OfferMissing(const Currencies& price, const engine::Callback<>& tryAgain, std::int64_t maxGoldCost,
                      std::function<bool()> isStillWanted);
    void ChangeBalance(Currencies balance, const FlyingCurrenciesData& flying);
    void ForgetCurrency(CurrencyType type);
    void OnCurrencyAvailabilityChanged(IEventCurrenciesSource& source);

    StorageDictionary _storage;
    const XPLevelsProperties& _levels;
    GameStats& _stats;
    PopupManager& _popups;
    Currencies _balance;
    Currencies _earned;
    Currencies _spent;
    std::vector<IEventCurrenciesSource*> _sources;
    std::vector<RegisteredCurrency> _registered;
    RewardWorth _rewardWorth;
};

} // namespace vtl

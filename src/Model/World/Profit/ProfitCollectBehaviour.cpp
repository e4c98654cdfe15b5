/*
 * Holds the payout rules for profit waiting in a building and how it is written to storage and
 * read back. FromStorage picks the class by the stored type, and each class reads its own progress
 * on top of the total and reason that the base reads. Collect only changes this state and returns
 * the amount taken, so crediting it is up to the caller.
 */
#include "Model/World/Profit/ProfitCollectBehaviour.h"

#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <utility>

namespace vtl {

std::shared_ptr<ProfitCollectBehaviour> ProfitCollectBehaviour::FromStorage(StorageDictionary storage) {
    switch (storage.GetEnum("ProfitCollectBehaviourType", ProfitCollectBehaviourType::Unknown)) {
    case ProfitCollectBehaviourType::Full:
        return std::make_shared<FullProfitCollectBehaviour>(storage);
    case ProfitCollectBehaviourType::MultiTap:
        return std::make_shared<MultiTapProfitCollectBehaviour>(storage);
    default:
        return nullptr;
    }
}

ProfitCollectBehaviour::ProfitCollectBehaviour(StorageDictionary& storage)
    : _profit(GetCurrencies(storage, "TotalProfit")),
      _reason(storage.GetEnum("CurrencyEarnedReason", CurrenciesEarnedReason::Unknown)) {}

StorageDictionary ProfitCollectBehaviour::Serialize() {
    StorageDictionary storage;
    storage.SetEnum("ProfitCollectBehaviourType", GetProfitCollectBehaviourType());
    storage.Set("TotalProfit", _profit);
    storage.SetEnum("CurrencyEarnedReason", _reason);
    return storage;
}

FullProfitCollectBehaviour::FullProfitCollectBehaviour(StorageDictionary storage)
    : ProfitCollectBehaviour(storage),
      _isMaxed(storage.Get("Maxed", false)),
      _isCollected(storage.Get("IsCollected", false)) {}

StorageDictionary FullProfitCollectBehaviour::Serialize() {
    StorageDictionary storage = ProfitCollectBehaviour::Serialize();
    storage.Set("IsCollected", _isCollected);
    storage.Set("Maxed", _isMaxed);
    return storage;
}

// The flag is set and its old value tested in one step, so a second call returns an empty amount.
// The parameter is ignored, since one tap takes everything anyway.
Currencies FullProfitCollectBehaviour::Collect(bool) {
    return std::exchange(_isCollected, true) ? Currencies() : GetProfit();
}

// A sum of 100 in at most 10 steps gives 10 per step. A sum of 3 in 10 steps would give less than
// 1, so the step is raised to 1.
MultiTapProfitCollectBehaviour::MultiTapProfitCollectBehaviour(Currencies profit, CurrenciesEarnedReason reason,
                                                               int maxCollectSteps)
    : ProfitCollectBehaviour(std::move(profit), reason),
      _remainingProfit(GetProfit()),
      _collectAmount(std::max(VTLUtilities::ToInt(GetProfit().SumValues() / maxCollectSteps), 1)) {}

// The stored step is raised to 1 as well, because a step of 0 would never use up the profit.
MultiTapProfitCollectBehaviour::MultiTapProfitCollectBehaviour(StorageDictionary storage)
    : ProfitCollectBehaviour(storage),
      _remainingProfit(GetCurrencies(storage, "RemainingProfit")),
      _collectAmount(std::max(storage.Get("CollectAmount", 1), 1)) {}

StorageDictionary MultiTapProfitCollectBehaviour::Serialize() {
    StorageDictionary storage = ProfitCollectBehaviour::Serialize();
    storage.Set("RemainingProfit", _remainingProfit);
    storage.Set("CollectAmount", _collectAmount);
    return storage;
}

Currencies MultiTapProfitCollectBehaviour::Collect(bool full) {
    if (!CanCollect()) {
        return {};
    }
    // A single tap draws on the first currency left, up to the step: 25 with a step of 10 comes
    // out as 10, 10 and 5, and then the next currency has its turn.
    const Currencies left = _remainingProfit.OnlyPositive();
    Currencies step = full ? left : Currencies(left.GetCurrencyAt(0).MinValue(_collectAmount));
    // The remainder is stored before the event, so listeners already read the new one.
    _remainingProfit = (left - step).WithoutEmpty();
    CollectedEvent.Raise();
    return step;
}

} // namespace vtl

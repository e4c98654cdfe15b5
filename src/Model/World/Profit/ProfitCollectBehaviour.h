#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <memory>

namespace vtl {

// The numbers stand in save files.
ENUM(ProfitCollectBehaviourType, Unknown = -1, Full, MultiTap)

// Profit that waits in a building.
class ProfitCollectBehaviour : public IStorable {
public:
    // Null for a record of an unknown type.
    static std::shared_ptr<ProfitCollectBehaviour> FromStorage(StorageDictionary storage);
    StorageDictionary Serialize() override;

    const Currencies& GetProfit() const { return _profit; } // all of it, collected or not
    CurrenciesEarnedReason GetCurrenciesEarnedReason() const { return _reason; }

    virtual ProfitCollectBehaviourType GetProfitCollectBehaviourType() const = 0;
    virtual bool CanCollect() const = 0;
    virtual const Currencies& GetRemainingProfit() const { return _profit; } // while it can be collected
    // Takes out what one tap gets, or all that is left.
    virtual Currencies Collect(bool full) = 0;

protected:
    ProfitCollectBehaviour(Currencies profit, CurrenciesEarnedReason reason)
        : _profit(std::move(profit)),
          _reason(reason) {}
    explicit ProfitCollectBehaviour(StorageDictionary& storage);

private:
    Currencies _profit;
    CurrenciesEarnedReason _reason;
};

// One tap gets it all.
class FullProfitCollectBehaviour : public ProfitCollectBehaviour {
public:
    FullProfitCollectBehaviour(Currencies profit, CurrenciesEarnedReason reason, bool isMaxed)
        : ProfitCollectBehaviour(std::move(profit), reason),
          _isMaxed(isMaxed) {}
    explicit FullProfitCollectBehaviour(StorageDictionary storage);
    StorageDictionary Serialize() override;

    bool IsMaxed() const { return _isMaxed; } // the building could not have made more

    ProfitCollectBehaviourType GetProfitCollectBehaviourType() const override {
        return ProfitCollectBehaviourType::Full;
    }
    bool CanCollect() const override { return !_isCollected; }
    Currencies Collect(bool full) override;

private:
    bool _isMaxed;
    bool _isCollected = false;
};

// Comes in steps of one currency each.
class MultiTapProfitCollectBehaviour : public ProfitCollectBehaviour {
public:
    MultiTapProfitCollectBehaviour(Currencies profit, CurrenciesEarnedReason reason, int maxCollectSteps);
    explicit MultiTapProfitCollectBehaviour(StorageDictionary storage);
    StorageDictionary Serialize() override;

    engine::Event<> CollectedEvent;

    ProfitCollectBehaviourType GetProfitCollectBehaviourType() const override {
        return ProfitCollectBehaviourType::MultiTap;
    }
    bool CanCollect() const override { return !_remainingProfit.OnlyPositive().IsEmpty(); }
    const Currencies& GetRemainingProfit() const override { return _remainingProfit; }
    Currencies Collect(bool full) override;

private:
    Currencies _remainingProfit;
    std::int32_t _collectAmount;
};

} // namespace vtl

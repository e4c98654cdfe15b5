#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/LastSaved.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/World/Profit/ProfitCollectBehaviour.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace vtl {

struct BuildingDependencies;

// Keeps the profits that wait in a building, and pays them when the player taps or holds it: the latest one first.
class ProfitCollectionHandler : public engine::Subscriber, public IStorable {
public:
    using Profit = std::shared_ptr<ProfitCollectBehaviour>;
    static constexpr double HoldCollectDelay = 0.13;      // real seconds between two steps
    static constexpr float HoldCollectDragThreshold = 60; // so far the finger may slip

    // Currencies fly from the building.
    ProfitCollectionHandler(StorageDictionary storage, engine::Subscriber& building,
                            const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<const Profit&> AvailableProfitChangedEvent;                      // the current one, or null
    engine::Event<const Currencies&, const engine::Decimal&> ProfitCollectedEvent; // with the factor on its experience
    engine::Event<> FullProfitCollectedEvent;

    const std::vector<Profit>& GetAllProfits() const { return _profits; } // the oldest first
    Profit GetProfitCollectBehaviour() const { return HasProfit() ? _profits.back() : nullptr; }
    bool HasProfit() const { return !_profits.empty(); }
    bool ContainsProfit(CurrencyType type) const;
    void AddProfit(Profit profit);
    // What all profits that are wanted would pay now.
    Currencies GetProfit(const std::function<bool(const Currencies&)>& isWanted) const;
    // Takes them out, as if the player had tapped them all. The caller pays the sum.
    Currencies RemoveProfit(const std::function<bool(const Currencies&)>& isWanted);
    bool TryCollectProfit(Profit profit, bool full = false); // one tap's worth, or all of it
    void CollectAll();

    bool IsCollecting() const { return _isCollecting; }
    bool IsBusy() const; // the press that is under way has been spent on collecting
    void OnPressDown(engine::Vector2 position);
    void OnPressUp() { StopCollectRoutine(); }
    bool OnPressed(); // whether the tap was spent on profit
    void OnDrag(engine::Vector2 position);

private:
    void EarnProfit(const Currencies& profit, CurrenciesEarnedReason reason, const engine::Decimal& xpMultiplier);
    void FollowCurrencies(const Currencies& currencies);
    void EvaluateCurrencies();
    engine::Routine CollectWhileHeld(Profit profit);
    void StopCollectRoutine();
    void ForgetPress();

    StorageDictionary _storage;
    engine::Ref<engine::Subscriber> _building;
    const BuildingDependencies& _dependencies;
    std::vector<Profit> _profits;
    LastSaved<bool> _savedEmpty;
    bool _followsCurrencies = false;
    engine::Vector2 _pressedDownPosition;
    engine::Routine _collectRoutine;
    std::optional<int> _stoppedRoutineFrame;
    bool _collectRoutineRanToEnd = false;
    bool _isCollecting = false;
};

} // namespace vtl

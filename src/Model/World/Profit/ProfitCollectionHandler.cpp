/*
 * Keeps the list of profits waiting in one building and pays them into the balance. A press on a
 * multi-tap profit starts a routine that collects step by step until release, drag or the end of
 * the profit stops it; a full profit waits for the finished tap. The press flags and the frame of
 * the last stop tell OnPressed whether the press has already been spent. Separately, profits in
 * currencies that are no longer accepted are taken out and, where possible, paid without a tap.
 */
#include "Model/World/Profit/ProfitCollectionHandler.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/World/Buildings/BuildingDependencies.h"

#include <algorithm>
#include <utility>

namespace vtl {

ProfitCollectionHandler::ProfitCollectionHandler(StorageDictionary storage, engine::Subscriber& building,
                                                 const BuildingDependencies& dependencies)
    : _storage(std::move(storage)),
      _building(&building),
      _dependencies(dependencies),
      _profits(_storage.GetModelsWithoutNulls("AvailableProfits", &ProfitCollectBehaviour::FromStorage)) {
    for (const Profit& profit : _profits) {
        FollowCurrencies(profit->GetProfit());
    }
    // Runs even if no currency is followed, so that loaded profits with nothing left to collect go
    // at once.
    EvaluateCurrencies();
}

StorageDictionary ProfitCollectionHandler::Serialize() {
    // A multi-tap profit changes inside without the list changing, so a list with entries is
    // written every time. An empty one is written only when it has just become empty, to replace
    // the old entries in storage.
    if (_savedEmpty.Update(_profits.empty()) || !_profits.empty()) {
        _storage.Set("AvailableProfits", _profits);
    }
    return _storage;
}

void ProfitCollectionHandler::Release() {
    StopCollectRoutine();
    EndLife();
}

// Only those of events ever go, and a city has thousands of tills.
void ProfitCollectionHandler::FollowCurrencies(const Currencies& currencies) {
    const auto isOfEvent = [](const Currency& one) { return !Balance::IsDefaultCurrency(one.ToCurrencyType()); };
    // The flag keeps further profits from subscribing a second time.
    if (!_followsCurrencies && currencies.FindCurrency(isOfEvent).IsValid()) {
        _followsCurrencies = true;
        _dependencies.balance.CurrencyAvailabilityChangedEvent.Subscribe(this,
                                                                         &ProfitCollectionHandler::EvaluateCurrencies);
    }
}

// An empty profit could never be collected, and would keep the building from working. What belongs to an event that is
// over is paid at once, as long as the event still counts it.
void ProfitCollectionHandler::EvaluateCurrencies() {
    const auto lasts = [this](const Profit& profit) {
        return profit->CanCollect() && _dependencies.AcceptsCurrencies(profit->GetProfit());
    };
    // The partition must be stable: the order of the list is the order of arrival, and the last
    // entry is the one a tap collects.
    const auto firstOver = std::ranges::stable_partition(_profits, lasts).begin();
    // A copy of the pointers keeps these profits alive after they leave the list, and listeners
    // that change the list can't disturb the loop below.
    const std::vector<Profit> over(firstOver, _profits.end());
    if (over.empty()) {
        return;
    }
    _profits.erase(firstOver, _profits.end());
    AvailableProfitChangedEvent.Raise(GetProfitCollectBehaviour());
    for (const Profit& profit : over) {
        if (profit->CanCollect() && _dependencies.balance.AreCurrenciesRegistered(profit->GetProfit())) {
            _dependencies.balance.EarnCurrencies(profit->Collect(true), profit->GetCurrenciesEarnedReason(),
                                                 _dependencies.context, FlyingCurrenciesData::None());
        }
    }
}

bool ProfitCollectionHandler::ContainsProfit(CurrencyType type) const {
    return std::ranges::any_of(_profits, [type](const Profit& profit) { return profit->GetProfit().Contains(type); });
}

void ProfitCollectionHandler::AddProfit(Profit profit) {
    // A profit that can't be collected is ignored without any event, as it would sit at the end of
    // the list and block the ones before it.
    if (profit->CanCollect()) {
        _profits.push_back(profit);
        FollowCurrencies(profit->GetProfit());
        AvailableProfitChangedEvent.Raise(profit);
        // The new profit may itself be in a currency that isn't accepted now, in which case it
        // leaves again right after being announced.
        if (_followsCurrencies) {
            EvaluateCurrencies();
        }
    }
}

// The filter sees the whole original profit, but only the remainder is summed. The factor applies
// to experience alone: a remainder of 30 coins and 10 experience with a factor of 2 gives 30 and
// 20.
Currencies ProfitCollectionHandler::GetProfit(const std::function<bool(const Currencies&)>& isWanted) const {
    Currencies sum;
    for (const Profit& profit : _profits) {
        if (profit->CanCollect() && isWanted(profit->GetProfit())) {
            sum += profit->GetRemainingProfit();
        }
    }
    return sum.Multiply(CurrencyType::XP, _dependencies.GetProfitXPMultiplier());
}

// It is paid afterwards: nobody who hears of it may keep that from happening.
Currencies ProfitCollectionHandler::RemoveProfit(const std::function<bool(const Currencies&)>& isWanted) {
    // A hold under way ends first, so its routine takes no more steps from profits that are being
    // removed.
    if (IsBusy()) {
        StopCollectRoutine();
        ForgetPress();
    }
    Currencies sum;
    // The loop needs its own copy because it erases from the list as it goes.
    const std::vector<Profit> latestFirst(_profits.rbegin(), _profits.rend());
    for (const Profit& profit : latestFirst) {
        if (isWanted(profit->GetProfit())) {
            sum += profit->Collect(true);
            std::erase(_profits, profit);
            engine::RaiseGuarded("ProfitCollectionHandler", FullProfitCollectedEvent);
        }
    }
    if (_profits.size() != latestFirst.size()) {
        engine::RaiseGuarded("ProfitCollectionHandler", AvailableProfitChangedEvent, GetProfitCollectBehaviour());
    }
    return sum.Multiply(CurrencyType::XP, _dependencies.GetProfitXPMultiplier());
}

// The pointer is taken by value, so the profit outlives its removal from the list below. Payment
// comes before the events, so listeners find the balance already credited.
bool ProfitCollectionHandler::TryCollectProfit(Profit profit, bool full) {
    if (!profit || !profit->CanCollect()) {
        return false;
    }
    const engine::Decimal multiplier = _dependencies.GetProfitXPMultiplier();
    const Currencies paid = profit->Collect(full).Multiply(CurrencyType::XP, multiplier);
    EarnProfit(paid, profit->GetCurrenciesEarnedReason(), multiplier);
    ProfitCollectedEvent.Raise(paid, multiplier);
    // A multi-tap profit stays in the list until its last step, while a full one leaves after its
    // first.
    if (!profit->CanCollect()) {
        std::erase(_profits, profit);
        FullProfitCollectedEvent.Raise();
        AvailableProfitChangedEvent.Raise(GetProfitCollectBehaviour());
    }
    return true;
}

void ProfitCollectionHandler::CollectAll() {
    // Ends because each successful full collection removes the last entry, and an empty list
    // yields null, which is refused.
    while (TryCollectProfit(GetProfitCollectBehaviour(), true)) {
    }
}

// Experience is paid separately because its flying currencies carry the factor. The amount already
// includes that factor, which is only passed along here.
void ProfitCollectionHandler::EarnProfit(const Currencies& profit, CurrenciesEarnedReason reason,
                                         const engine::Decimal& xpMultiplier) {
    Balance& balance = _dependencies.balance;
    if (const Currencies others = profit.Filter({CurrencyType::XP}); !others.IsEmpty()) {
        balance.EarnCurrencies(others, reason, _dependencies.context, {.earnSource = _building});
    }
    if (profit.ContainsPositive(CurrencyType::XP)) {
        balance.EarnCurrencies(profit.GetCurrency(CurrencyType::XP), reason, _dependencies.context,
                               FlyingCurrenciesData::Multiplied(_building, xpMultiplier));
    }
}

// The flag for collecting outlives a stopped routine until the press is forgotten. The frame
// covers a tap that arrives in the very frame of the stop, even if the flags were cleared
// meanwhile.
bool ProfitCollectionHandler::IsBusy() const {
    return _isCollecting || _collectRoutineRanToEnd ||
           _stoppedRoutineFrame == engine::Application::Get().GetTime().frame;
}

void ProfitCollectionHandler::OnPressDown(engine::Vector2 position) {
    _pressedDownPosition = position;
    ForgetPress();
    StopCollectRoutine();
    const Profit profit = GetProfitCollectBehaviour();
    if (profit && profit->GetProfitCollectBehaviourType() == ProfitCollectBehaviourType::MultiTap) {
        // The handle is stored before the start, because the routine clears it at its end; storing
        // it afterwards could bring back a finished one.
        _collectRoutine = CollectWhileHeld(profit);
        _dependencies.runner.StartRoutine(_collectRoutine);
    }
}

engine::Routine ProfitCollectionHandler::CollectWhileHeld(Profit profit) {
    _isCollecting = true;
    // Between two steps the profit may have been removed by other means, so its place in the list
    // is checked each time. With 25 left and a step of 10, steps fall at 0, 0.13 and 0.26 seconds,
    // and the routine ends at the check after the next delay.
    while (std::ranges::count(_profits, profit) > 0 && TryCollectProfit(profit)) {
        co_yield engine::RealSeconds(HoldCollectDelay);
    }
    _collectRoutine = {};
    // Set before the other flag is cleared, so the press stays spent and its release doesn't also
    // collect the next profit.
    _collectRoutineRanToEnd = true;
    _isCollecting = false;
}

void ProfitCollectionHandler::OnDrag(engine::Vector2 position) {
    // Measured from where the press began, not from the last drag: a shift of 36 by 48 has length
    // 60 and already stops the hold.
    if ((position - _pressedDownPosition).GetLength() >= HoldCollectDragThreshold) {
        StopCollectRoutine();
    }
}

bool ProfitCollectionHandler::OnPressed() {
    if (!IsBusy()) {
        return TryCollectProfit(GetProfitCollectBehaviour());
    }
    // The press has already paid, so the tap counts as spent without collecting again, and the
    // next one starts afresh.
    ForgetPress();
    return true;
}

void ProfitCollectionHandler::StopCollectRoutine() {
    // The frame is noted only if a routine was really stopped; otherwise every plain tap would
    // look busy on release.
    if (_collectRoutine) {
        _dependencies.runner.StopRoutine(std::exchange(_collectRoutine, {}));
        _stoppedRoutineFrame = engine::Application::Get().GetTime().frame;
    }
}

void ProfitCollectionHandler::ForgetPress() {
    _collectRoutineRanToEnd = false;
    _isCollecting = false;
}

} // namespace vtl

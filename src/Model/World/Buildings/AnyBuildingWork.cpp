/*
 * Carries out paid work on a building and moves it through its states. Instant work pays and then
 * applies the result directly. Timed work is described by a CraneOrder, which goes from
 * OrderCraneWork, where a crane is found, to PayForCraneWork, where price and hire are settled,
 * and then to the order's begin function, which starts a CraneWork timer. The end of that timer
 * leads to EndConstruction, PerformUpgrade or EndDemolition. Since answers may come late, each
 * order carries a condition that is asked again before money is spent.
 */
#include "Model/World/Buildings/AnyBuilding.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/Queries.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Processes/SpeedupPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Sales/SalePrice.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Cranes/ICraneManager.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"

#include <algorithm>
#include <utility>

// What the player can have done to a building: construction, upgrades, the warehouse, demolition.
namespace vtl {
namespace {

// Paying with a key decides the reason before rarity and speed are looked at. Every rarity other
// than Common counts as a gold building.
CurrenciesSpentReason GetConstructionReason(const BuildBuildingParameters& parameters, BuildingRarity rarity) {
    using enum CurrenciesSpentReason;
    if (parameters.cost.IsMatchingName(CurrencyType::SilverKey) ||
        parameters.cost.IsMatchingName(CurrencyType::GoldKey)) {
        return KeyDeals;
    }
    if (rarity == BuildingRarity::Common) {
        return parameters.instant ? CashBuildingInstant : CashBuilding;
    }
    return parameters.instant ? GoldBuildingInstant : GoldBuilding;
}

// What construction, upgrade and demolition have to tell the shared crane and payment steps. The
// defaults fit work that costs nothing: demolition sets no price and no reason.
struct CraneOrder {
    int cranes = 0;
    std::int64_t goldToEndAtOnce = 0;
    Currency price;
    CurrenciesSpentReason reason = CurrenciesSpentReason::Unknown;
    std::int64_t maxGoldCost = 0; // for missing cash and the hire of a crane
    std::function<bool()> isStillPossible = [] { return true; };
    std::function<void(bool)> begin; // with whether the work uses a temporary crane
    engine::Callback<> onRefused;
};

// The price and the hire of a crane are paid together or not at all.
void PayForCraneWork(AnyBuilding& building, const BuildingDependencies& dependencies, const CraneOrder& order,
                     const Currency& hire) {
    std::vector<Balance::Item> items;
    for (const auto& [cost, reason] :
         {std::pair(order.price, order.reason), {hire, CurrenciesSpentReason::CraneHire}}) {
        // A missing price or hire is left out, so work that is free and needs no hired crane
        // begins below without asking the balance.
        if (cost.IsValid() && cost.GetValue() > 0) {
            items.emplace_back(cost, reason);
        }
    }
    // Settled before the payment and carried into the answer, so the work begins with the kind of
    // crane that was found at this point. A hired crane counts as temporary.
    const bool usesTemporaryCrane = hire.IsValid() || dependencies.cranes.HasTemporaryCraneAvailable();
    if (items.empty()) {
        return order.begin(usesTemporaryCrane);
    }
    // The order is copied because the answer may come after this function and its caller have
    // returned.
    const auto onAnswer = [order, usesTemporaryCrane](bool isPaid) {
        isPaid ? order.begin(usesTemporaryCrane) : order.onRefused();
    };
    // Nobody hires a crane once one has become free.
    const auto isStillWanted = [&cranes = dependencies.cranes, order, hires = hire.IsValid()] {
        return order.isStillPossible() && !(hires && std::ssize(cranes.GetUnoccupiedCranes()) >= order.cranes);
    };
    // The limit covers the hire as well, so gold spent on the crane leaves less for missing cash:
    // a limit of 50 with a hire of 20 leaves 30, and one of 60 leaves 0. A hire in another
    // currency takes nothing off.
    const std::int64_t goldForHire = hire.IsMatchingName(CurrencyType::Gold) ? hire.GetValue() : 0;
    dependencies.balance.SpendMultipleCurrencies(items, dependencies.context, {&building, onAnswer},
                                                 std::max<std::int64_t>(order.maxGoldCost - goldForHire, 0),
                                                 isStillWanted);
}

// If the player has to be asked for a crane, the answer may come when the work is no longer possible.
void OrderCraneWork(AnyBuilding& building, const BuildingDependencies& dependencies, const CraneOrder& order) {
    // If the work is no longer possible, neither begin nor onRefused is called. This is the case
    // in which StartConstruction gives no answer.
    const auto onAvailable = [&building, &dependencies, order](const Currency& hire) {
        if (order.isStillPossible()) {
            PayForCraneWork(building, dependencies, order, hire);
        }
    };
    dependencies.cranes.CheckCraneAvailable({&building, onAvailable}, order.onRefused, order.cranes,
                                            order.goldToEndAtOnce);
}

} // namespace

// Direction, look and level are set before the payment is asked for, so they hold whatever the
// answer is. The level comes from the parameters because a building need not start at 0.
void AnyBuilding::StartConstruction(const BuildBuildingParameters& parameters, engine::Callback<bool> onPaid) {
    RefuseIfReadOnly("Cannot start construction on a VisitingBuilding");
    Flip(parameters.isFlipped);
    SetAccessoryIndex(parameters.accessoryIndex);
    _level = parameters.level;
    Construct(parameters.cost, parameters.instant, GetConstructionReason(parameters, _kind.rarity), std::move(onPaid));
}

// A locked building goes through the same construction as a new one, timer and tap included, but
// nobody waits for the answer.
void AnyBuilding::Unlock(const Currency& price, bool instant) {
    RefuseIfReadOnly("Cannot unlock VisitingBuilding");
    if (_state == BuildingState::Locked) {
        Construct(price, instant, CurrenciesSpentReason::LockedBuilding, {});
    }
}

// Skips construction and its reward. On locked land the building waits in ExpansionLocked, from
// which OnLandUnlocked or ResumeState takes it to Normal.
void AnyBuilding::GiveForFree() {
    if (_state == BuildingState::Locked) {
        IsExpansionLocked() ? SetState(BuildingState::ExpansionLocked) : SetNormalState();
    }
}

void AnyBuilding::Construct(const Currency& price, bool instant, CurrenciesSpentReason reason,
                            engine::Callback<bool> onPaid) {
    // Remembers the state at the time of the order. If two orders are placed for a Locked building
    // and the first turns it to Constructing, the second no longer matches and is dropped.
    const auto isUntouched = [this, state = _state] { return _state == state; };
    if (instant) {
        const auto onAnswer = [this, onPaid](bool isPaid) {
            if (isPaid) {
                _promisedXPMultiplier = _dependencies.liveOps.GetXPMultiplier();
                // No crane and no timer are involved, but the building still ends up waiting for
                // the tap that finishes it.
                EndConstruction();
            }
            onPaid(isPaid);
        };
        // The kind's instant gold price, with any sale taken off, limits the gold that may stand
        // in for what the player lacks of the actual price.
        const Currency gold = GetBuildingPrice(_dependencies.liveOps, _kind,
                                               Currency::GoldCurrency(_kind.constructionInstantGoldCost), true)
                                  .now;
        const Balance::Item item{price, reason};
        return _dependencies.balance.SpendMultipleCurrencies({&item, 1}, GetGameContext(), {this, onAnswer},
                                                             gold.GetValue(), isUntouched);
    }
    const auto begin = [this, onPaid](bool usesTemporaryCrane) {
        // The multiplier is promised here and not in BeginConstruction, because ResumeState calls
        // that one too and would overwrite the saved promise. The half-time offer needs the
        // running timer, so it comes after the start.
        _promisedXPMultiplier = _dependencies.liveOps.GetXPMultiplier();
        BeginConstruction(usesTemporaryCrane);
        OfferHalfTime(_construction, _dependencies.rules.offersHalfTimeOnConstruction);
        onPaid(true);
    };
    const Currency goldForAll =
        GetBuildingPrice(_dependencies.liveOps, _kind, Currency::GoldCurrency(_kind.goldCostAtMax), true).now;
    OrderCraneWork(*this, _dependencies,
                   {.cranes = _kind.constructionCranes,
                    .goldToEndAtOnce = _construction.GetGoldToEndAtOnce(*this),
                    .price = price,
                    .reason = reason,
                    .maxGoldCost = goldForAll.GetValue(),
                    .isStillPossible = isUntouched,
                    .begin = begin,
                    .onRefused = [onPaid] { onPaid(false); }});
}

void AnyBuilding::BeginConstruction(bool usesTemporaryCrane) {
    // Work of less than a second gets no timer. Stop clears one that may have been restored from
    // the save, and ConstructionFinishedEvent is not raised on this path.
    if (_kind.constructionDurationSeconds < 1) {
        _construction.Stop();
        return SetState(BuildingState::WaitingForConstructionFinish);
    }
    // The timer starts before the state changes, so listeners to the new state can already ask for
    // its process.
    _construction.Start(*this, usesTemporaryCrane, {this, &AnyBuilding::EndConstruction});
    SetState(BuildingState::Constructing);
}

// Reached from the timer and from an instant construction; how the work ended makes no difference.
// The event comes before the change, so its listeners still see the old state, such as
// Constructing, or Locked after an instant unlock.
void AnyBuilding::EndConstruction(bool) {
    ConstructionFinishedEvent.Raise();
    SetState(BuildingState::WaitingForConstructionFinish);
}

double AnyBuilding::GetConstructionTimeLeft() const {
    const auto& process = _construction.GetProcess();
    return process ? process->GetTimeLeft() : _kind.constructionDurationSeconds;
}

void AnyBuilding::OverrideConstructionDuration(double seconds) {
    if (const auto& process = _construction.GetProcess()) {
        process->OverrideDuration(seconds);
        // A speedup popup that is already requested for this process was made for the former
        // duration, so it is removed. Those of other buildings stay.
        _dependencies.popups.RemovePopupRequestsOfType<SpeedupPopupRequest>(
            true, [&](const SpeedupPopupRequest& request) { return request.GetUpspeedableProcess() == process; });
    }
}

void AnyBuilding::FinishConstruction(bool isNewBuilding) {
    RefuseIfReadOnly("Cannot Finish Construction VisitingBuilding");
    // Once finished, the building is Normal, so a second call stops here and cannot bring the
    // reward again.
    if (_state != BuildingState::WaitingForConstructionFinish) {
        return;
    }
    SetNormalState();
    if (isNewBuilding && _kind.CanReceiveConstructionReward(_obtainSource)) {
        EarnConstructionReward();
    }
}

void AnyBuilding::EarnConstructionReward() {
    const bool isExperience = _kind.constructionReward.IsMatchingName(CurrencyType::XP);
    // For a currency that counts as worthless nothing is earned, and ConstructionRewardEarnedEvent
    // stays silent too.
    if (_dependencies.balance.GetRewardWorth().IsWorthless(_kind.constructionReward.ToCurrencyType())) {
        return;
    }
    const engine::Decimal multiplier =
        isExperience ? std::max(_promisedXPMultiplier, _dependencies.liveOps.GetXPMultiplier()) : 1;
    const Currency reward = _kind.constructionReward * multiplier;
    // Experience goes to the context the building stands in, other rewards to the default one.
    _dependencies.balance.EarnCurrencies(reward, CurrenciesEarnedReason::BuildingConstruction,
                                         isExperience ? GetGameContext() : GameContext::Default,
                                         FlyingCurrenciesData::Multiplied(this, multiplier));
    ConstructionRewardEarnedEvent.Raise(reward, multiplier);
}

bool AnyBuilding::IsMaxLevel() const {
    // With a maximumLevel of 1 this stays false even at level 1, so whether a further upgrade can
    // begin must be asked of CanUpgrade, which compares the levels directly.
    return _kind.maximumLevel >= 2 && _level >= _kind.maximumLevel;
}

bool AnyBuilding::CanUpgrade() const {
    return IsAvailableForInteraction() && _level < _kind.maximumLevel;
}

// The lists are indexed by the level the building has now: at level 0 the first entry is the
// upgrade to level 1. Beyond the end the last entry is used, so with 3 entries level 5 reads the
// third. The other figures for upgrades are read the same way.
Currency AnyBuilding::GetTimedUpgradeCost() const {
    return QuorLinq::GetElementClamped(_kind.timedUpgradeCosts, _level);
}

Currency AnyBuilding::GetTimedUpgradeReward() const {
    return QuorLinq::GetElementClamped(_kind.timedUpgradeRewards, _level);
}

int AnyBuilding::GetTimedUpgradeDuration() const {
    return QuorLinq::GetElementClamped(_kind.timedUpgradeDurationsSeconds, _level);
}

Currency AnyBuilding::GetInstantUpgradeCost() const {
    return QuorLinq::GetElementClamped(_kind.instantUpgradeCosts, _level);
}

Currency AnyBuilding::GetInstantUpgradeReward() const {
    return QuorLinq::GetElementClamped(_kind.instantUpgradeRewards, _level);
}

// Neither more than a new building nor more than the whole upgrade at once.
std::int64_t AnyBuilding::GetMostGoldForUpgrade() const {
    const Currency atOnce = GetUpgradePrice(_dependencies.liveOps, _kind, GetInstantUpgradeCost(), true).now;
    // With a goldCostAtMax of 200 and an instant price of 120, the limit is 120.
    return std::min(_kind.goldCostAtMax, atOnce.GetValue());
}

void AnyBuilding::StartUpgrade(const Currency& cost, bool instant) {
    RefuseIfReadOnly("Cannot Upgrade VisitingBuilding");
    if (!CanUpgrade()) {
        return;
    }
    // Asked again when the answer arrives, since the building may have begun other work or reached
    // its last level by then.
    const auto canUpgrade = [this] { return CanUpgrade(); };
    if (instant) {
        const auto upgrade = [this] {
            // The reward must be fetched before PerformUpgrade raises the level, or the entry of
            // the following upgrade would be paid.
            EarnUpgradeReward(GetInstantUpgradeReward());
            PerformUpgrade(true);
        };
        return SpendOn(_dependencies.balance, cost, CurrenciesSpentReason::BuildingUpgradeInstant, GetGameContext(),
                       {this, canUpgrade, upgrade});
    }
    const auto begin = [this](bool usesTemporaryCrane) {
        // A timed upgrade pays its reward at the start. It is done here and not in BeginUpgrade
        // because ResumeState calls that one after loading, and the reward would come again with
        // every restart.
        EarnUpgradeReward(GetTimedUpgradeReward());
        BeginUpgrade(usesTemporaryCrane);
        OfferHalfTime(_upgrade, _dependencies.rules.offersHalfTimeOnUpgrade);
    };
    OrderCraneWork(*this, _dependencies,
                   {.cranes = _kind.timedUpgradeCranes,
                    .goldToEndAtOnce = _upgrade.GetGoldToEndAtOnce(*this),
                    .price = cost,
                    .reason = CurrenciesSpentReason::BuildingUpgrade,
                    .maxGoldCost = GetMostGoldForUpgrade(),
                    .isStillPossible = canUpgrade,
                    .begin = begin});
}

void AnyBuilding::EarnUpgradeReward(const Currency& reward) {
    // An upgrade without a reward is normal and shows no flying icons.
    if (reward.IsValid() && reward.GetValue() > 0) {
        auto flying = FlyingCurrenciesData::WithIcons(VTLUtilities::ToInt(reward.GetValue()));
        flying.earnSource = this;
        _dependencies.balance.EarnCurrencies(reward, CurrenciesEarnedReason::BuildingUpgrade, GetGameContext(), flying);
    }
}

// The state stays Normal, so SetState would raise nothing and the shared event is raised by hand.
// The behaviour is updated after the start, so that overrides already see IsUpgrading.
void AnyBuilding::BeginUpgrade(bool usesTemporaryCrane) {
    _upgrade.Start(*this, usesTemporaryCrane, {this, [this](bool) { PerformUpgrade(false); }});
    UpdateBuildingBehaviour();
    UpgradeStartedEvent.Raise(*this);
    _dependencies.AnyStateChangedEvent.Raise(_state);
}

// Called after the level has gone up, so the statistics receive the level just reached. They are
// optional and may be null.
void AnyBuilding::OnUpgraded() {
    if (_dependencies.stats) {
        _dependencies.stats->BuildingUpgraded(_kind.buildingType, _level);
    }
}

// The order matters: figures depend on the level, and timers on the figures. TryUpdateStats does
// nothing while IsUpgrading holds, so a timed upgrade must have let go of its process before it
// gets here.
void AnyBuilding::PerformUpgrade(bool instant) {
    ++_level;
    OnUpgraded();
    TryUpdateStats();
    UpdateBuildingBehaviour();
    UpgradeFinishedEvent.Raise(instant);
    _dependencies.AnyStateChangedEvent.Raise(_state);
}

bool AnyBuilding::IsMovable() const {
    // Locked buildings are in neither group, so they stay in place even where the rules allow
    // moving during work.
    const bool isAtWork = _state == BuildingState::Constructing ||
                          _state == BuildingState::WaitingForConstructionFinish ||
                          _state == BuildingState::Demolishing || IsUpgrading();
    return _kind.movable &&
           (IsAvailableForInteraction() || (isAtWork && _dependencies.rules.isMovableWhileConstructing));
}

bool AnyBuilding::IsMoveToWarehouseEnabled() const {
    return !IsReadOnly() && _dependencies.warehouse.TakesBuildings();
}

bool AnyBuilding::CanMoveToWarehouse() const {
    return IsAvailableForInteraction() && _kind.movable;
}

bool AnyBuilding::TryMoveToWarehouse() {
    RefuseIfReadOnly("Cannot move VisitingBuilding to the Warehouse");
    if (!IsMoveToWarehouseEnabled() || !CanMoveToWarehouse()) {
        return false;
    }
    if (!_dependencies.warehouse.HasVacantSlot()) {
        // The building stays where it is; the player has to try again after getting a slot.
        _dependencies.popups.RequestInActiveSequence(BuildingWarehousePopupRequest::AtSlots());
        return false;
    }
    // Destroy may give up the last other owner, but the members are still read for the warehouse
    // afterwards. This handle keeps the building alive until the function returns.
    const auto alive = Share(*this);
    // Listeners must hear of the change here, because OnDestroyed writes the same state without an
    // event.
    SetState(BuildingState::Destroyed);
    Destroy();
    _dependencies.warehouse.SaveBuilding(_kind, GetAccessoryIndex(), _level, false, _obtainSource,
                                         {.earnSource = this});
    return true;
}

bool AnyBuilding::IsDemolishEnabled() const {
    return !IsReadOnly() && _dependencies.rules.isDemolishEnabled;
}

bool AnyBuilding::IsDestructible() const {
    return IsAvailableForInteraction() && _kind.destructible;
}

void AnyBuilding::StartDemolishing() {
    RefuseIfReadOnly("Cannot Demolish VisitingBuilding");
    if (!IsDestructible()) {
        return engine::Log::Error("This '{}' cannot be demolished right now!", _kind.baseKey);
    }
    const auto begin = [this](bool usesTemporaryCrane) {
        // A kind that needs no cranes is treated as using a temporary one, whatever the crane
        // check found.
        BeginDemolition(usesTemporaryCrane || _kind.demolishCranes == 0);
    };
    // Demolition has no price, so the balance is asked only if a crane is hired. Where the rules
    // do not ask for cranes, 0 are ordered even if the kind names 2.
    OrderCraneWork(*this, _dependencies,
                   {.cranes = _dependencies.rules.demolitionAsksForCranes ? _kind.demolishCranes : 0,
                    .goldToEndAtOnce = _demolition.GetGoldToEndAtOnce(*this),
                    .isStillPossible = [this] { return IsDestructible(); },
                    .begin = begin});
}

void AnyBuilding::BeginDemolition(bool usesTemporaryCrane) {
    _demolition.Start(*this, usesTemporaryCrane, {this, &AnyBuilding::EndDemolition});
    SetState(BuildingState::Demolishing);
    // SetState does not switch timers and pollers, so this has to follow it.
    UpdateBuildingBehaviour();
}

// After a cancellation the building works again, with its figures worked out anew. Otherwise the
// state is announced before Destroy takes the building away.
void AnyBuilding::EndDemolition(bool isCancelled) {
    if (isCancelled) {
        return SetNormalState();
    }
    SetState(BuildingState::Destroyed);
    Destroy();
}

void AnyBuilding::OfferHalfTime(const CraneWork& work, bool isOffered) {
    // The process is checked because construction of less than a second has none by now.
    if (isOffered && work.GetProcess() && work.GetProcess()->CanHalfTimeWithVideo()) {
        ShowSpeedup(work);
    }
}

// Serves presses on the building as well as the half-time offer, and does nothing if the work has
// no crane process.
void AnyBuilding::ShowSpeedup(const CraneWork& work) {
    if (const auto& process = work.GetCraneProcess()) {
        _dependencies.popups.RequestSinglePopup(process->CreateSpeedupPopupRequest());
    }
}

} // namespace vtl

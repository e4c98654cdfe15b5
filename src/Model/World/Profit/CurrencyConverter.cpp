/*
 * Carries a paid conversion from price to yield. StartCurrencyConversion takes the price and Run
 * starts a routine that waits for the process; Finish then hands the yield to the profit handler,
 * and End clears up. They share _process, which is set in Run and emptied in End; null means idle.
 * A process found in the storage enters through the same Run without paying again. Changes in
 * currency availability can cut a conversion short through EvaluateCurrencies.
 */
#include "Model/World/Profit/CurrencyConverter.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"

#include <algorithm>
#include <utility>

namespace vtl {

// The kind must have ConversionValues, or the reference cast throws std::bad_cast.
// CommercialValues are optional: without them the pointer is null and refusedYield is Unknown.
CurrencyConverterSettings CurrencyConverterSettings::Of(const AnyBuildingProperties& kind) {
    const auto* shop = dynamic_cast<const CommercialValues*>(&kind);
    return {.multiplier = dynamic_cast<const ConversionValues&>(kind).conversionMultiplier,
            .buildingType = kind.buildingType,
            .refusedYield = shop ? shop->profitCurrencyType : CurrencyType::Unknown};
}

CurrencyConverter::CurrencyConverter(StorageDictionary storage, const CurrencyConverterSettings& settings,
                                     ProfitCollectionHandler& profits, const BuildingDependencies& dependencies)
    : _storage(std::move(storage)),
      _settings(settings),
      _profits(profits),
      _dependencies(dependencies) {
    if (const auto stored = _storage.TryGetStorageDict("CurrencyConversionProcess")) {
        Run(std::make_shared<CurrencyConversionProcess>(*stored, GetProcessDependencies()));
    }
}

StorageDictionary CurrencyConverter::Serialize() {
    _storage.SetOrRemove("CurrencyConversionProcess", _process);
    return _storage;
}

CurrencyConversionProcess::Dependencies CurrencyConverter::GetProcessDependencies() const {
    return {_dependencies.timing, _dependencies.balance, _dependencies.rules.conversion, _dependencies.conversions};
}

const XPLevelRequirement& CurrencyConverter::GetLevelRequirement() const {
    return _dependencies.conversions.GetLevelRequirement();
}

std::vector<CurrencyConversion> CurrencyConverter::GetAvailableCurrencyConversions() const {
    std::vector<CurrencyConversion> conversions;
    for (const CurrencyConversionProperties& recipe : _dependencies.conversions.GetAvailableConversions()) {
        // All bits of this building's type must be in the recipe's mask: type 0b010 fits a mask of
        // 0b110 but not one of 0b100.
        if ((recipe.buildingTypes & _settings.buildingType) == _settings.buildingType &&
            recipe.toCurrency.ToCurrencyType() != _settings.refusedYield) {
            // Only the yield is multiplied: with a multiplier of 2, a recipe that turns 10 into 30
            // yields 60 for the same price and duration.
            conversions.push_back(
                {recipe.fromCurrency, recipe.toCurrency * _settings.multiplier, recipe.duration, recipe.buttonStyle});
        }
    }
    std::ranges::stable_partition(conversions, [this](const CurrencyConversion& conversion) {
        return conversion.toCurrency.IsMatchingName(_soughtYield);
    });
    return conversions;
}

bool CurrencyConverter::CanYield(CurrencyType type) const {
    return std::ranges::any_of(GetAvailableCurrencyConversions(), [type](const CurrencyConversion& conversion) {
        return conversion.toCurrency.IsMatchingName(type);
    });
}

bool CurrencyConverter::CanAffordConversionToCurrency(CurrencyType type) const {
    return std::ranges::any_of(GetAvailableCurrencyConversions(), [&](const CurrencyConversion& conversion) {
        return conversion.toCurrency.IsMatchingName(type) && _dependencies.balance.CanAfford(conversion.fromCurrency);
    });
}

// Compares with the multiplied list, so pass a conversion obtained from
// GetAvailableCurrencyConversions, not one built from a raw recipe.
bool CurrencyConverter::Offers(const CurrencyConversion& conversion) const {
    return std::ranges::count(GetAvailableCurrencyConversions(), conversion) > 0;
}

void CurrencyConverter::StartCurrencyConversion(const CurrencyConversion& conversion) {
    // Checked before the payment, so that a second start during a conversion costs nothing.
    if (IsConverting()) {
        return;
    }
    const Currency& price = conversion.fromCurrency;
    if (!_dependencies.balance.CanAfford(price)) {
        // Only the ways to earn it: what is missing would cost more gold than the yield is worth.
        return _dependencies.popups.RequestInActiveSequence(
            std::make_shared<NotEnoughCurrencyPopupRequest>(Currency(price.ToCurrencyType(), 0)));
    }
    _dependencies.balance.SpendCurrencies(price, CurrenciesSpentReason::CurrencyConversion, _dependencies.context);
    Run(std::make_shared<CurrencyConversionProcess>(conversion, GetProcessDependencies()));
}

void CurrencyConverter::Run(std::shared_ptr<CurrencyConversionProcess> process) {
    // Set before the event is raised, so that listeners already see IsConverting() as true.
    _process = process;
    _dependencies.balance.CurrencyAvailabilityChangedEvent.Subscribe(this, &CurrencyConverter::EvaluateCurrencies);
    _dependencies.runner.StartRoutine(WaitForYield(std::move(process)));
    StateChangedEvent.Raise(*this);
}

// Not within the call that starts it: the building may not be whole yet.
engine::Routine CurrencyConverter::WaitForYield(std::shared_ptr<CurrencyConversionProcess> process) {
    co_yield engine::NextFrame();
    EvaluateCurrencies(); // the event may have ended while the game was closed
    co_yield process;
    // If End has run during the wait, _process is null or a later conversion, which this routine
    // must not finish.
    if (process == _process) {
        Finish();
    }
}

void CurrencyConverter::Release() {
    if (_process) {
        Finish();
    }
    EndLife();
}

void CurrencyConverter::Finish() {
    // The yield is added before End raises its event: the building then already has profit waiting
    // and does not resume its own timer in between.
    if (!_process->IsCancelled()) {
        _profits.AddProfit(std::make_shared<MultiTapProfitCollectBehaviour>(
            _process->GetToCurrencies(), CurrenciesEarnedReason::CurrencyConversion, CollectSteps));
    }
    End();
}

// One whose file is missing at the moment goes on.
bool CurrencyConverter::IsEventOver(const Currencies& currencies) const {
    // Both must hold: the currencies are not accepted, and at least one has an end at or before
    // now. An end at this very moment counts.
    return !_dependencies.AcceptsCurrencies(currencies) && std::ranges::any_of(currencies, [this](const auto& entry) {
        return _dependencies.balance.GetEndOfAvailability(ToCurrencyType(entry.GetKey())) <=
               AntiCheatDateTime::GetUtcNow();
    });
}

// What was paid must not go with the event that a currency belongs to: the player gets the price back, or the yield if
// that was paid in the event's own currency.
void CurrencyConverter::EvaluateCurrencies() {
    // A copy, because End empties _process while the refund still needs the amounts.
    const auto process = _process;
    if (!process || !IsEventOver(process->GetFromCurrencies() + process->GetToCurrencies())) {
        return;
    }
    // Asked first, so if price and yield belong to the same ended event, the player gets the
    // yield.
    if (IsEventOver(process->GetFromCurrencies())) {
        return Finish();
    }
    // Ends before the refund, so that a call back into this method finds no process and cannot
    // refund twice.
    End();
    _dependencies.balance.EarnCurrencies(process->GetFromCurrencies(), CurrenciesEarnedReason::Unknown,
                                         _dependencies.context, FlyingCurrenciesData::None());
}

void CurrencyConverter::End() {
    // Needs a process. The member is emptied before Cancel, so whatever that wakes finds the
    // converter idle.
    std::exchange(_process, nullptr)->Cancel(); // nobody may pay for speeding it up any more
    _dependencies.balance.CurrencyAvailabilityChangedEvent.Unsubscribe(this, &CurrencyConverter::EvaluateCurrencies);
    StateChangedEvent.Raise(*this);
}

} // namespace vtl

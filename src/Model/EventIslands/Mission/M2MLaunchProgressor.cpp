/*
 * Measures the rocket parts in the balance against the target and keeps the recipe for them
 * registered in the city while they are needed. SetActive and changes of the balance both lead to
 * UpdateState, which compares the need with _isRegistered and adds or removes the recipe when the
 * two differ. No count of parts is stored here: progress is read from the balance, and the launch
 * flag is what gets saved.
 */
#include "Model/EventIslands/Mission/M2MLaunchProgressor.h"

#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <algorithm>
#include <utility>

namespace vtl {

M2MLaunchProgressor::M2MLaunchProgressor(StorageDictionary storage, const M2MLaunchProperties& properties,
                                         const LiveOpsEvent& liveOpsEvent, Balance& balance,
                                         CurrencyConversionManager& cityConversions)
    : _storage(std::move(storage)),
      _properties(properties),
      _liveOpsEvent(liveOpsEvent),
      _balance(balance),
      _mainCurrencyConversionManager(cityConversions),
      _hasLaunched(_storage.Get("HasLaunched", false)) {
    balance.BalanceChangedEvent.Subscribe(this, &M2MLaunchProgressor::OnBalanceChanged);
}

StorageDictionary M2MLaunchProgressor::Serialize() {
    _storage.Set("HasLaunched", _hasLaunched);
    return _storage;
}

std::int64_t M2MLaunchProgressor::GetCurrentProgress() const {
    return _balance.GetValue(TrackedCurrency);
}

float M2MLaunchProgressor::GetShareOf(std::int64_t parts) const {
    // A target of 0 counts as full, which also avoids dividing by it. With a target of 200, 50
    // parts give 0.25 and 250 are clamped to 1.
    return GetTargetProgress() > 0 ? std::clamp(float(parts) / float(GetTargetProgress()), 0.0f, 1.0f) : 1;
}

void M2MLaunchProgressor::SetActive(bool isActive) {
    _isActive = isActive;
    UpdateState();
}

void M2MLaunchProgressor::OnBalanceChanged(const Currencies& before, const Currencies& now,
                                           const FlyingCurrenciesData&) {
    // Changes of other currencies are ignored. When the change also flips the recipe, UpdateState
    // raises the event too, so listeners hear it twice and must cope with that.
    if (_isActive && before.GetValue(TrackedCurrency) != now.GetValue(TrackedCurrency)) {
        UpdateState();
        ProgressChangedEvent.Raise();
    }
}

void M2MLaunchProgressor::UpdateState() {
    const bool needsParts = _isActive && !IsReadyForLaunch();
    // The exchange stores the new need and returns the old one. Equal values mean that the recipe
    // already stands as it should, so it is never added or removed twice in a row.
    if (std::exchange(_isRegistered, needsParts) == needsParts) {
        return;
    }
    needsParts ? _mainCurrencyConversionManager.AddCurrencyConversion(_properties.currencyConversion)
               : _mainCurrencyConversionManager.RemoveCurrencyConversion(_properties.currencyConversion);
    ProgressChangedEvent.Raise();
}

bool M2MLaunchProgressor::IsWorthLaunching() const {
    constexpr double FirstOreHours = 1;
    // Exactly one hour left is not enough, and after the end the difference is negative, so the
    // answer stays false.
    return (_liveOpsEvent.GetEndDateTime() - AntiCheatDateTime::GetUtcNow()).GetTotalHours() > FirstOreHours;
}

void M2MLaunchProgressor::SkipWithGold() {
    const auto needsParts = [this] { return _isRegistered && IsWorthLaunching(); };
    // The missing amount is worked out when this runs, not when the purchase starts: with a target
    // of 100 and 70 parts held by then, 30 are earned.
    const auto deliver = [this] {
        _balance.EarnCurrencies(Currency(TrackedCurrency, GetTargetProgress() - GetCurrentProgress()),
                                CurrenciesEarnedReason::M2M_SkipLaunch, GameContext::MissionToMarsEvent);
    };
    // Nothing is charged when the launcher is inactive, the rocket is ready or too little time is
    // left. The same condition goes along with the payment, as the state may change before it is
    // settled.
    if (needsParts()) {
        SpendOn(_balance, GetSkipPrice(), CurrenciesSpentReason::M2M_SkipLaunch, GameContext::MissionToMarsEvent,
                {this, needsParts, deliver});
    }
}

void M2MLaunchProgressor::SetLaunched() {
    _hasLaunched = true;
    ProgressChangedEvent.Raise();
}

} // namespace vtl

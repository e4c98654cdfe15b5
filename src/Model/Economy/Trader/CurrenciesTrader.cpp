/*
 * Runs the trader as a loop in a routine: wait until the current deal is bought or has expired,
 * pause, look for a new deal in the wallet, and if there is none wait until the balance changes.
 * The routine starts when the state becomes Unlocked, which needs both the level and the
 * expansion. SetCurrentOffer and ClearCurrentOffer are the places that change the deal; they keep
 * the subscriptions in step with it and announce the change. The deal and the times are saved, so
 * the loop goes on where it was after a restart.
 */
#include "Model/Economy/Trader/CurrenciesTrader.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"

#include <algorithm>
#include <utility>

namespace vtl {

CurrenciesTrader::CurrenciesTrader(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _requirement(dependencies.unlocks.GetXPLevelRequirement(GameplayFeatureType::CurrenciesTrader,
                                                              dependencies.properties.unlockLevel)),
      _refreshTime(_storage, "RefreshTime", AntiCheatDateTime::GetUtcNow()),
      _previousOfferEndTime(_storage, "PreviousOfferEndTime"),
      _hasVisitedTrader(_storage.Get("HasVisitedTrader", false)),
      _wasEverEnabled(_storage.Get("WasCurrenciesTraderEnabled", false)),
      _refreshRoutine(dependencies.runner, [this] { return RefreshRoutine(); }) {
    // Restored before UpdateUnlockState, which may start the routine: without the deal in place
    // the routine would look for a new one.
    if (const auto stored = _storage.TryGetStorageDict("CurrentOffer")) {
        SetCurrentOffer(std::make_shared<CurrenciesTraderOffer>(*stored, _dependencies.balance));
    }
    UpdateUnlockState();
    _requirement->UnlockedEvent.Subscribe(this, &CurrenciesTrader::OnLevelUnlocked);
    _dependencies.balance.BalanceChangedEvent.Subscribe(this, &CurrenciesTrader::OnBalanceChanged);
}

StorageDictionary CurrenciesTrader::Serialize() {
    _storage.SetOrRemove("CurrentOffer", _currentOffer);
    _refreshTime.Write(_storage, "RefreshTime");
    _previousOfferEndTime.Write(_storage, "PreviousOfferEndTime");
    _storage.Set("HasVisitedTrader", _hasVisitedTrader);
    // Saves the combined result, so once the flag was on at a save, later starts keep him even if
    // it is off again.
    _storage.Set("WasCurrenciesTraderEnabled", IsCurrenciesTraderEnabled());
    return _storage;
}

bool CurrenciesTrader::IsCurrenciesTraderEnabled() const {
    return _wasEverEnabled || _dependencies.flags.currenciesTraderEnabled;
}

bool CurrenciesTrader::CanAffordOffer() const {
    return _currentOffer && _dependencies.balance.CanAfford(_currentOffer->GetFromCurrencies());
}

void CurrenciesTrader::ShowOffer() {
    using namespace Localization;
    if (_unlockState == UnlockStateType::LevelLocked) {
        Say(Key("almost_there_dots"),
            Format(Key("currenciesTrader.lockedBody"), {Integer(_requirement->GetUnlockLevel())}));
    } else if (_unlockState == UnlockStateType::ExpansionLocked) {
        Say(Key("almost_there_dots"), Key("expansion_building_locked"));
    } else if (!_currentOffer) {
        Say(Key("be_right_back"), Key("currenciesTrader.noOfferBody"));
    } else {
        _dependencies.popups.RequestSinglePopup(std::make_shared<CurrenciesTraderPopupRequest>(_currentOffer));
    }
}

void CurrenciesTrader::SetExpansionUnlocked() {
    // Not saved, so it has to be set again after each start. If the level is still missing, the
    // state stays LevelLocked, and reaching the level later leads straight to Unlocked.
    _isExpansionUnlocked = true;
    UpdateUnlockState();
}

void CurrenciesTrader::UpdateUnlockState() {
    using enum UnlockStateType;
    const auto state = !_requirement->IsUnlocked() ? LevelLocked : _isExpansionUnlocked ? Unlocked : ExpansionLocked;
    // The event and the routine follow a change only. The state begins as LevelLocked, so a first
    // call that finds the level missing raises nothing.
    if (std::exchange(_unlockState, state) != state) {
        UnlockStateChangedEvent.Raise(state);
        if (state == Unlocked) {
            _refreshRoutine.StartRoutine(true);
        }
    }
}

engine::Routine CurrenciesTrader::RefreshRoutine() {
    while (true) {
        co_yield engine::WaitUntil([this] { return !_currentOffer || _currentOffer->HasExpired(); });
        // Does nothing after a purchase, since OfferPurchasedEvent has already cleared the deal
        // and set the pause.
        ClearCurrentOffer();
        co_yield engine::WaitUntil([this] { return AntiCheatDateTime::GetUtcNow() > _refreshTime; });
        RefreshCurrentOffer();
        // Deals follow from the wallet alone, where the experience is too.
        co_yield engine::WaitUntil([this] { return _hasBalanceChanged || _currentOffer; });
        // Puts a frame between one search and the next, even if the conditions above hold already.
        co_yield engine::NextFrame();
    }
}

void CurrenciesTrader::RefreshCurrentOffer() {
    // Reset before the wallet is read, so a later change counts as new and wakes the routine if no
    // deal is found.
    _hasBalanceChanged = false;
    const CurrenciesTraderOfferGenerator generator(GetProperties(), _dependencies.balance.GetCurrentBalance(),
                                                   _dependencies.xpLevel.GetLevel());
    // If nothing is found, _refreshTime stays in the past, so the next change of the balance leads
    // to a new search without another pause.
    if (const auto deals = generator.CollectAvailableOffers(); !deals.empty()) {
        const auto endTime = AntiCheatDateTime::GetUtcNow().AddSeconds(GetProperties().offerDurationSeconds);
        SetCurrentOffer(
            std::make_shared<CurrenciesTraderOffer>(_dependencies.balance, QuorLinq::PickRandom(deals), endTime));
    }
}

// The offer must not be null, and the one before has to be cleared first, or its subscriptions
// remain.
void CurrenciesTrader::SetCurrentOffer(std::shared_ptr<CurrenciesTraderOffer> offer) {
    _currentOffer = std::move(offer);
    _currentOffer->OfferViewedEvent.Subscribe(this, &CurrenciesTrader::OnOfferViewed);
    _currentOffer->OfferPurchasedEvent.Subscribe(this, &CurrenciesTrader::ClearCurrentOffer);
    AnnounceOffer();
}

void CurrenciesTrader::ClearCurrentOffer() {
    // Taken out of the field first, so listeners see no deal in AnnounceOffer, while the local
    // keeps it alive until its end time has been read.
    const auto offer = std::exchange(_currentOffer, nullptr);
    if (!offer) {
        return;
    }
    offer->OfferViewedEvent.Unsubscribe(this, &CurrenciesTrader::OnOfferViewed);
    offer->OfferPurchasedEvent.Unsubscribe(this, &CurrenciesTrader::ClearCurrentOffer);
    AnnounceOffer();

    // A deal that ran out while the player was away has made room for the next one then.
    const engine::DateTime end = std::min<engine::DateTime>(offer->GetEndTime(), AntiCheatDateTime::GetUtcNow());
    const int pause = EngineRandomProvider::GetInstance().Range(int(GetProperties().refreshIntervalSecondsMin),
                                                                int(GetProperties().refreshIntervalSecondsMax));
    _previousOfferEndTime = end;
    // Take a pause of one hour and a deal that ends at 10:00. Bought at 9:30, it lets the next one
    // come after 10:30. Found expired at 14:00, it counts from 10:00, and as 11:00 has passed the
    // routine needn't wait.
    _refreshTime = end.AddSeconds(pause);
}

void CurrenciesTrader::AnnounceOffer() {
    CurrentOfferChangedEvent.Raise();
    AttentionRequiredChangedEvent.Raise(RequiresAttention());
}

void CurrenciesTrader::Say(LocalizedString title, LocalizedString body) {
    _dependencies.popups.RequestSinglePopup(std::make_shared<CharacterWithMessagePopupRequest>(
        std::move(title), std::move(body), CharacterType::CurrencyTrader, LocalizedString(), true));
}

void CurrenciesTrader::OnLevelUnlocked() {
    if (IsCurrenciesTraderEnabled()) {
        UpdateUnlockState();
    }
}

} // namespace vtl

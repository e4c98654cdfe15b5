/*
 * Declares the trader, who holds at most one deal and makes the next by himself once he is
 * unlocked. Callers report the expansion, show the deal and follow its changes through the events;
 * the routine and the private handlers do the rest. The objects in Dependencies are held by
 * reference, so they must outlive him.
 */
#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/Trader/CurrenciesTraderOffer.h"

#include <memory>

namespace vtl {

class GameplayFeaturesUnlockManager;
class PopupManager;
struct FeatureFlagProperties;
struct FlyingCurrenciesData;

ENUM(UnlockStateType, LevelLocked, ExpansionLocked, Unlocked)

// Comes by now and then with one deal: some currencies for the next better one. He begins once the player has the level
// and owns the land below his hut.
class CurrenciesTrader : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        const CurrenciesTraderProperties& properties;
        const FeatureFlagProperties& flags;
        PopupManager& popups;
        Balance& balance;
        const XPLevel& xpLevel;
        RoutineRunner& runner;
        const GameplayFeaturesUnlockManager& unlocks;
    };

    CurrenciesTrader(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<UnlockStateType> UnlockStateChangedEvent;
    engine::Event<> CurrentOfferChangedEvent;
    // Carries whether there is a deal that the player hasn't looked at yet.
    engine::Event<bool> AttentionRequiredChangedEvent;

    const CurrenciesTraderProperties& GetProperties() const { return _dependencies.properties; }
    bool IsCurrenciesTraderEnabled() const; // whoever had him once keeps him
    XPLevelRequirement& GetLevelRequirement() const { return *_requirement; }
    UnlockStateType GetUnlockState() const { return _unlockState; }

    const std::shared_ptr<CurrenciesTraderOffer>& GetCurrentOffer() const { return _currentOffer; } // may be null
    // When the search for the next deal may begin, not when a deal is sure to come.
    engine::DateTime GetRefreshTime() const { return _refreshTime; }
    bool RequiresAttention() const { return _currentOffer && !_currentOffer->DidViewOffer(); }
    bool CanAffordOffer() const;
    bool HasVisitedTrader() const { return _hasVisitedTrader; }

    void ShowOffer(); // or why there is none
    void SetExpansionUnlocked();
    void SetHasVisitedTrader() { _hasVisitedTrader = true; }

private:
    void UpdateUnlockState();
    engine::Routine RefreshRoutine();
    void RefreshCurrentOffer();
    void SetCurrentOffer(std::shared_ptr<CurrenciesTraderOffer> offer);
    void ClearCurrentOffer();
    void AnnounceOffer();
    void Say(LocalizedString title, LocalizedString body);

    void OnLevelUnlocked();
    void OnOfferViewed() { AttentionRequiredChangedEvent.Raise(false); }
    // Only notes the change; the routine has the wallet read afresh when it searches.
    void OnBalanceChanged(const Currencies&, const Currencies&, const FlyingCurrenciesData&) {
        _hasBalanceChanged = true;
    }

    // Comes first, since the constructor reads several of the fields below from it.
    StorageDictionary _storage;
    Dependencies _dependencies;
    std::unique_ptr<XPLevelRequirement> _requirement;
    UnlockStateType _unlockState = UnlockStateType::LevelLocked;
    std::shared_ptr<CurrenciesTraderOffer> _currentOffer;
    Moment _refreshTime, _previousOfferEndTime;
    bool _hasVisitedTrader;
    // As the save had it at the start; IsCurrenciesTraderEnabled adds the present flag.
    bool _wasEverEnabled;
    bool _isExpansionUnlocked = false;
    bool _hasBalanceChanged = false; // since he last looked for a deal
    // Comes last, so it is destroyed first, while the fields that its waits read still exist.
    RestartableRoutine _refreshRoutine;
};

} // namespace vtl

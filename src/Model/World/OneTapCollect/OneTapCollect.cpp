/*
 * Lets the player empty the cash tills of one island in a single step. TryPurchase and TryWatchAd
 * both check AreConditionsMet and lead to Collect, which takes the profits, credits the balance
 * and then tells the listeners. UpdateCooldown has to run before GreetPlayer, because it sets the
 * flag that GreetPlayer uses up. News from the buildings goes through Follow to OnProfitChanged,
 * and _isCollecting silences it while Collect empties the tills.
 */
#include "Model/World/OneTapCollect/OneTapCollect.h"

#include "Definitions/OneTapCollect/OneTapCollectProperties.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"

namespace vtl {

namespace {

// Judges a profit as a whole, so a bundle with cash in it passes together with its other
// currencies. GetGain, HasProfit and Collect share this filter, which keeps the offer and the
// payout in step.
bool HoldsCash(const Currencies& profit) {
    return profit.Contains(CurrencyType::Cash);
}

} // namespace

// The cooldown is read from _storage because the parameter has been moved from by then. An island
// with nothing saved starts on cooldown, so its first offer waits for a long absence.
OneTapCollect::OneTapCollect(StorageDictionary storage, const OneTapCollectDependencies& dependencies,
                             BuildableIsland& island)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _island(island),
      _levelRequirement(dependencies.xpLevel, dependencies.properties.unlockLevel),
      _isOnCooldown(_storage.Get("IsOnCooldown", true)) {
    for (AnyBuilding* building : island.GetGridObjectCollection().GetBuildings()) {
        Follow(*building);
    }
    island.BuildingAddedEvent.Subscribe(this, [this](AnyBuilding& building, IslandId) {
        Follow(building);
        OnProfitChanged();
    });
    island.BuildingRemovedEvent.Subscribe(this, [this](AnyBuilding&, IslandId) { OnProfitChanged(); });
}

StorageDictionary OneTapCollect::Serialize() {
    _storage.Set("IsOnCooldown", _isOnCooldown);
    return _storage;
}

Currencies OneTapCollect::GetGain() const {
    Currencies gain;
    for (const IProfitBuilding* building : _island.GetGridObjectCollection().FindBuildings<IProfitBuilding>()) {
        gain += building->GetProfitCollectionHandler().GetProfit(HoldsCash);
    }
    return gain;
}

bool OneTapCollect::HasProfit() const {
    return _island.GetGridObjectCollection().HasBuilding<IProfitBuilding>([](const IProfitBuilding& building) {
        return !building.GetProfitCollectionHandler().GetProfit(HoldsCash).IsEmpty();
    });
}

const Currency& OneTapCollect::GetCost() const {
    return _dependencies.properties.collectCost;
}

bool OneTapCollect::IsEnabled() const {
    return _dependencies.properties.enabled && _levelRequirement.IsUnlocked();
}

// The limit itself is not enough: with a cooldown of 3600 seconds, 3600 away changes nothing and
// 3601 ends it. The cooldown can only end here, not start again, while _hasPlayerBeenAway is
// judged afresh on each call.
void OneTapCollect::UpdateCooldown(engine::TimeSpan timeSinceLastOpen) {
    _hasPlayerBeenAway = timeSinceLastOpen.GetTotalSeconds() > _dependencies.properties.islandCooldownSeconds;
    _isOnCooldown = _isOnCooldown && !_hasPlayerBeenAway;
}

void OneTapCollect::GreetPlayer() {
    // The exchange comes first, so an absence is used up even if the conditions then fail.
    if (std::exchange(_hasPlayerBeenAway, false) && AreConditionsMet()) {
        _greeting = std::make_shared<OneTapCollectPopupRequest>(*this);
        _dependencies.popups.RequestPatiently(_greeting);
    }
}

void OneTapCollect::TryShow() {
    if (AreConditionsMet()) {
        // Withdraws the waiting greeting first, so that it doesn't offer the same collection again
        // after this popup.
        _dependencies.popups.RemovePopupRequest(std::exchange(_greeting, nullptr), true);
        _dependencies.popups.RequestSinglePopup(std::make_shared<OneTapCollectPopupRequest>(*this));
    }
}

bool OneTapCollect::TryPurchase() {
    if (!AreConditionsMet()) {
        return false;
    }
    // Asked before SpendOn, since paying changes the balance. The conditions go along as a
    // callback because the payment may come later, when the tills could be empty.
    const bool isAffordable = _dependencies.balance.CanAfford(GetCost());
    SpendOn(_dependencies.balance, GetCost(), CurrenciesSpentReason::OneTapCollect, GameContext::Default,
            {this, [this] { return AreConditionsMet(); }, [this] { Collect(); }});
    return isAffordable;
}

bool OneTapCollect::TryWatchAd() {
    return AreConditionsMet() &&
           _dependencies.rewardedAds.ShowAd({this, &OneTapCollect::Collect}, VideoSource::OneTapCollect,
                                            IIconSettings::Sprite(UISpriteType::OneTapCollect), true);
}

void OneTapCollect::Follow(AnyBuilding& building) {
    if (const auto* earning = dynamic_cast<const IProfitBuilding*>(&building)) {
        ProfitCollectionHandler& profits = earning->GetProfitCollectionHandler();
        profits.AvailableProfitChangedEvent.Subscribe(this, [this](const auto&) { OnProfitChanged(); });
        profits.ProfitCollectedEvent.Subscribe(this, [this](const auto&, const auto&) { OnProfitCollected(); });
    }
}

void OneTapCollect::OnProfitCollected() {
    // Only a till emptied outside Collect withdraws the greeting.
    if (!_isCollecting) {
        _dependencies.popups.RemovePopupRequest(std::exchange(_greeting, nullptr), true);
    }
    OnProfitChanged();
}

// After a long absence every shop of every island has news in the same frame, so nothing is added up for nobody.
void OneTapCollect::OnProfitChanged() {
    if (_isCollecting) {
        return;
    }
    // Without listeners the last gain is forgotten, so the first change after somebody subscribes
    // is raised whatever the total. With listeners, a total that was announced as 50 and is still
    // 50 raises nothing.
    if (!GainUpdatedEvent.HasSubscribers()) {
        _announcedGain.reset();
    } else if (Currencies gain = GetGain(); gain != _announcedGain) {
        _announcedGain = std::move(gain);
        GainUpdatedEvent.Raise();
    }
}

void OneTapCollect::Collect() {
    _isCollecting = true;
    Currencies sum;
    Collected collected;
    for (AnyBuilding* building : _island.GetGridObjectCollection().GetBuildings()) {
        if (const auto* earning = dynamic_cast<const IProfitBuilding*>(building)) {
            collected.emplace_back(earning->GetProfitCollectionHandler().RemoveProfit(HoldsCash), building);
            sum += collected.back().first;
        }
    }
    // Has to be lowered before the OnProfitChanged below, which would otherwise return at once.
    // That one call stands for all the tills emptied in the loop.
    _isCollecting = false;
    _dependencies.balance.EarnCurrencies(sum, CurrenciesEarnedReason::OneTapCollect, GameContext::Default);
    CurrencyVisualisationEvent.Raise(collected);
    OnProfitChanged();
}

} // namespace vtl

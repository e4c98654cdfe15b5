/*
 * Offers a changing set of buildings for keys and replaces it when its time is up or the player
 * pays for a new one. Construction restores the saved deals, then waits for the feature to unlock,
 * refreshes at once or starts the timer. Refresh is where these paths meet: it picks new deals,
 * sets the next time, restarts the waiting routine and then tells the listeners. That routine
 * calls Refresh again when the time has come, which keeps the cycle going.
 */
#include "Model/Features/KeyDeals/KeyDealsManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/KeyDealsProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Islands/IslandsManager.h"

#include <algorithm>

namespace vtl {

KeyDealsManager::KeyDealsManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _requirement(dependencies.unlocks.GetUnlockableFeatureLevelRequirement(GameplayFeatureType::KeyDeals,
                                                                             dependencies.properties.unlockLevel)),
      _refreshTime(_storage, "RefreshTime"),
      _refreshRoutine(dependencies.runner, [this] { return RefreshWhenDue(); }) {
    for (const StorageDictionary& stored :
         _storage.GetModels("KeyDeals", [](StorageDictionary deal) { return deal; })) {
        const auto* building = dependencies.buildings.GetBuildingProperties(KeyDeal::ReadBaseKey(stored));
        // A saved deal is dropped if its building isn't found or its price isn't valid; the list
        // then stays shorter until the next refresh.
        if (building && KeyDeal::ReadPrice(stored).IsValid()) {
            Add(std::make_shared<KeyDeal>(stored, *building, dependencies.stats, dependencies.popups));
        }
    }
    // While the feature is locked no timer runs; the unlock itself brings the refresh.
    if (!_requirement->IsUnlocked()) {
        _requirement->UnlockedEvent.Subscribe(this, &KeyDealsManager::Refresh);
    } else if (_refreshTime < AntiCheatDateTime::GetUtcNow()) {
        Refresh();
    } else {
        _refreshRoutine.StartRoutine(true);
    }
    dependencies.features.RegisterFeature(*this);
}

StorageDictionary KeyDealsManager::Serialize() {
    _refreshTime.Write(_storage, "RefreshTime");
    _storage.Set("KeyDeals", _keyDeals);
    return _storage;
}

const Currency& KeyDealsManager::GetRefreshCost() const {
    return _dependencies.properties.refreshCost;
}

bool KeyDealsManager::RequiresAttention() const {
    // An empty list needs no attention, since all_of holds for it.
    return !std::ranges::all_of(_keyDeals, &KeyDeal::IsViewed);
}

void KeyDealsManager::BuyKeyDealsRefreshWithConfirmation() {
    using Localization::Key;
    auto question = std::make_shared<GenericPopupRequest>("key_deals_refresh_confirm");
    question->SetTexts(Key("shop_tab_key_deals"), Key("key_deals_refresh_confirm"))
        .SetIcon(IIconSettings::Currency(CurrencyType::GoldKey))
        .SetLeftButton(GetRefreshCost(), {this, &KeyDealsManager::BuyKeyDealsRefresh})
        .SetRightCancelButton();
    question->SetStillWanted(WhileTheseLast());
    _dependencies.popups.RequestInActiveSequence(question);
}

void KeyDealsManager::BuyKeyDealsRefresh() {
    // Refresh is passed along as the payment's callback and isn't called here, so the old deals
    // stay until it runs.
    SpendOn(_dependencies.balance, GetRefreshCost(), CurrenciesSpentReason::KeyDeals, GameContext::Default,
            {this, WhileTheseLast(), [this] { Refresh(); }});
}

engine::Routine KeyDealsManager::RefreshWhenDue() {
    co_yield engine::NextFrame(); // whatever the balance says, it never refreshes twice in a frame
    co_yield engine::WaitUntil([this] { return _refreshTime <= AntiCheatDateTime::GetUtcNow(); });
    Refresh();
}

void KeyDealsManager::Refresh() {
    if (!_requirement->IsUnlocked()) {
        return;
    }
    PickDeals();
    // Counted from now, not from the time that was due. With an interval of 3600 seconds, a
    // refresh due at 10:00 that happens at 13:00 sets the next to 14:00, so a long absence brings
    // one refresh and not several.
    _refreshTime =
        AntiCheatDateTime::GetUtcNow() + engine::TimeSpan::FromSeconds(_dependencies.properties.refreshTimeSeconds);
    _refreshRoutine.StartRoutine(true);
    // The events come last, so that listeners find the new deals and the new time.
    KeyDealsChangedEvent.Raise();
    AttentionRequiredChangedEvent.Raise();
}

void KeyDealsManager::PickDeals() {
    // An old deal can live on in a popup or builder request. Without unsubscribing, viewing it
    // would still reach the manager.
    for (const auto& deal : std::exchange(_keyDeals, {})) {
        deal->ViewedEvent.Unsubscribe(this, &KeyDealsManager::OnDealViewed);
    }
    const KeyDealsProperties& properties = _dependencies.properties;
    auto buildings = _dependencies.buildings.GetBuildings(BuildingAvailability::KeyDeal, BuildingType::AllBuildings,
                                                          [this](const auto& kind) { return CanBeDealt(kind); });
    QuorLinq::ShuffleNonAlloc(buildings);
    // Cutting a shuffled list takes no entry twice. With 10 candidates and an amount of 3, three
    // remain; with 2 candidates, both do; a negative amount leaves none.
    buildings.resize(std::size_t(std::clamp(properties.amount, 0, int(buildings.size()))));
    for (const BuildingProperties* building : buildings) {
        const int look = _dependencies.accessories.GetRandomUnusedAccessoryIndex(*building);
        // The modifier is drawn once for each deal and the result is saved with it, so a restart
        // doesn't change the price.
        const Currency price = building->GetKeyDealCost() * PickRandom(properties.priceModifierRange);
        Add(std::make_shared<KeyDeal>(*building, look, price, _dependencies.stats, _dependencies.popups));
    }
    if (std::ssize(_keyDeals) < properties.amount) {
        engine::Log::Error("Only {} out of {} key deals could be created", _keyDeals.size(), properties.amount);
    }
}

bool KeyDealsManager::CanBeDealt(const BuildingProperties& building) const {
    const KeyDealsProperties& properties = _dependencies.properties;
    const int levelsHigher = building.rarity == BuildingRarity::Common ? properties.maxLevelsHigherCashBuilding
                                                                       : properties.maxLevelsHigherGoldBuilding;
    const bool hasGround = building.surfaceType == SurfaceType::AnyTypeOfLand ||
                           _dependencies.islands.HasUnlockedSurfaceType(building.surfaceType);
    // The bound is exclusive: at level 10 with 5 levels higher, a building first unlocked at 14
    // can be dealt and one at 15 can't.
    return hasGround && building.GetFirstUnlockLevel() < _dependencies.xpLevel.GetLevel() + levelsHigher;
}

// Restored and new deals both come in through here, so each one in the list has its subscription.
void KeyDealsManager::Add(std::shared_ptr<KeyDeal> deal) {
    deal->ViewedEvent.Subscribe(this, &KeyDealsManager::OnDealViewed);
    _keyDeals.push_back(std::move(deal));
}

} // namespace vtl

/*
 * Keeps the current list of key deals and the moment it is due to be replaced, and tells listeners
 * when the list or its viewed state changes. The events carry no arguments, so a listener reads
 * the new state back through the getters. Work that belongs to one particular list can be tied to
 * it with the predicate from WhileTheseLast.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Features/KeyDeals/KeyDeal.h"

#include <memory>
#include <vector>

namespace vtl {

class AccessoryIndexRegistrar;
class Balance;
class BuildingPropertiesList;
class GameplayFeaturesCollection;
class GameplayFeaturesUnlockManager;
class IslandsManager;
struct KeyDealsProperties;

// A few buildings for keys, which make way for others after some hours or for a price.
class KeyDealsManager : public engine::Subscriber,
                        public IStorable,
                        public IGameplayFeature,
                        public IHasLevelRequirement {
public:
    // Held as references and copied as a group into the manager, so the objects behind them must
    // outlive it.
    struct Dependencies {
        const KeyDealsProperties& properties;
        const BuildingPropertiesList& buildings;
        Balance& balance;
        XPLevel& xpLevel;
        GameStats& stats;
        PopupManager& popups;
        RoutineRunner& runner;
        IslandsManager& islands;
        AccessoryIndexRegistrar& accessories;
        GameplayFeaturesCollection& features;
        const GameplayFeaturesUnlockManager& unlocks;
    };

    KeyDealsManager(StorageDictionary storage, const Dependencies& dependencies);

    StorageDictionary Serialize() override;

    engine::Event<> KeyDealsChangedEvent;
    engine::Event<> AttentionRequiredChangedEvent;

    // Refers to the live list, which a refresh changes; copy it to keep the deals of this moment.
    const std::vector<std::shared_ptr<KeyDeal>>& GetKeyDeals() const { return _keyDeals; }
    engine::DateTime GetRefreshTime() const { return _refreshTime; } // in UTC
    const Currency& GetRefreshCost() const;
    bool RequiresAttention() const; // the player hasn't seen them all
    void BuyKeyDealsRefreshWithConfirmation();
    void BuyKeyDealsRefresh();

    // The method is const, yet it hands out the requirement for changing, as constness doesn't
    // pass through the pointer.
    UnlockableFeatureXPLevelRequirement& GetUnlockableFeatureLevelRequirement() const { return *_requirement; }
    const XPLevelRequirement& GetLevelRequirement() const override { return *_requirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::KeyDeals; }
    bool IsAvailable() const override { return true; }

private:
    // The predicate holds its own copy of the list and compares pointers, so it turns false once
    // other deals are in place. The copy also keeps the old deals alive, so a new deal can't reuse
    // an old address and pass for the same one. It captures this and must not be called after the
    // manager is gone.
    auto WhileTheseLast() const {
        return [this, these = _keyDeals] { return _keyDeals == these; };
    }
    engine::Routine RefreshWhenDue();
    void Refresh();
    void PickDeals();
    bool CanBeDealt(const BuildingProperties& building) const;
    void Add(std::shared_ptr<KeyDeal> deal);
    void OnDealViewed() { AttentionRequiredChangedEvent.Raise(); }

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::unique_ptr<UnlockableFeatureXPLevelRequirement> _requirement;
    Moment _refreshTime;
    std::vector<std::shared_ptr<KeyDeal>> _keyDeals;
    // Declared last and so destroyed first, before the deals, the time and the dependencies above.
    RestartableRoutine _refreshRoutine;
};

} // namespace vtl

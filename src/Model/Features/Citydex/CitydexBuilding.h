#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Features/Citydex/CitydexOwnership.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"

#include <memory>
#include <vector>

namespace vtl {

class Balance;
class BuildingPackManager;
class BuildingPropertiesList;
class EventFinder;
class EventRewardNotificationsRegistrar;
class GameplayFeaturesUnlockManager;
class IEventWithBuildingReward;
class PopupManager;
class RewardedAdsManager;
class TreasureChestManager;
class XPLevel;

ENUM(CitydexCategoryType, XPLevel, Special, TreasureChest, Event, BuildingPack)

struct CitydexDependencies {
    const BuildingPropertiesList& buildings;
    PopupManager& popups;
    const XPLevel& xpLevel;
    Balance& balance;
    BuildingOwnershipCache& ownership;
    RewardedAdsManager& rewardedAds;
    TreasureChestManager& chests;
    BuildingPackManager& packs;
    EventRewardNotificationsRegistrar& eventNotifications;
    const EventFinder& events;
    const GameplayFeaturesUnlockManager& unlocks;
};

// One look of a kind of building.
class CitydexBuildingVariation {
public:
    CitydexBuildingVariation(const BuildingProperties& kind, int index, const CitydexOwnershipStats& stats,
                             CitydexViewedHistory& history)
        : _kind(kind),
          _index(index),
          _stats(stats),
          _history(history) {}

    int GetIndex() const { return _index; } // -1 for the only look of a kind without accessories
    BuildingImageData GetBuildingImageData() const { return {.accessoryIndex = _index}; }
    std::shared_ptr<StoredBuilding> TryGetStoredBuilding() const { return _stats.TryGetStoredBuilding(_index); }

    bool IsBuilt() const { return _stats.IsBuilt(_index); }
    bool IsInWarehouse() const { return !IsBuilt() && TryGetStoredBuilding(); }
    bool IsNew() const { return IsBuilt() && !_history.Contains(_kind.baseKey, _index); }
    void ViewedBuilding() const; // if it is built, it is never new again

private:
    const BuildingProperties& _kind;
    int _index;
    const CitydexOwnershipStats& _stats;
    CitydexViewedHistory& _history;
};

// A kind of building in one category of the catalogue.
class CitydexBuilding : public engine::Subscriber {
public:
    CitydexBuilding(const BuildingProperties& kind, CitydexCategoryType categoryType,
                    const CitydexDependencies& dependencies, CitydexViewedHistory& history);
    CitydexBuilding(const CitydexBuilding&) = delete;
    CitydexBuilding& operator=(const CitydexBuilding&) = delete;

    const BuildingProperties& GetBuildingProperties() const { return _kind; }
    CitydexCategoryType GetCategoryType() const { return _categoryType; }
    const std::vector<CitydexBuildingVariation>& GetVariations() const { return _variations; } // never empty
    CitydexOwnershipStats& GetOwnershipStats() { return _stats; }

    int GetBuiltCount() const;
    // Each of any variation.
    bool IsBuilt() const { return GetBuiltCount() > 0; }
    bool IsInWarehouse() const;
    bool IsNew() const;

    bool IsSoldInShop() const; // for cash or gold, from some level on
    bool IsUnlocked() const;   // by the player's level, or by being built
    // What a tap on it shows: a variation that waits in the warehouse, or else one that is missing.
    const CitydexBuildingVariation& GetSuggestedVariation() const;

    std::shared_ptr<IEventWithBuildingReward> TryGetActiveEventWithBuildingReward() const; // or null
    bool IsAvailableAsEventReward() const { return TryGetActiveEventWithBuildingReward() != nullptr; }
    bool AllowsEventNotifications() const;
    bool IsEventNotificationEnabled() const;
    void RequestToggleNotificationsForEvent(); // asks the player
    engine::Event<> NotificationToggleChangedEvent;

    // Where it is to be had, if anywhere.
    void TryShowTreasureChest() const;
    void TryShowBuildingPacks() const;
    void TryShowEvent() const;

private:
    const BuildingProperties& _kind;
    CitydexCategoryType _categoryType;
    const CitydexDependencies& _dependencies;
    CitydexOwnershipStats _stats;
    std::vector<CitydexBuildingVariation> _variations;
};

// Tells of a building of the catalogue, and how to get it: of the very one that waits in the warehouse, if one does.
class CitydexBuildingPopupRequest : public BuildingPopupRequest {
public:
    CitydexBuildingPopupRequest(const CitydexBuilding& building, const CitydexBuildingVariation& variation);

    const CitydexBuilding& GetCitydexBuilding() const { return _citydexBuilding; }
    const std::shared_ptr<StoredBuilding>& GetStoredBuilding() const { return _stored; } // may be null

private:
    CitydexBuildingPopupRequest(const CitydexBuilding& building, const CitydexBuildingVariation& variation,
                                std::shared_ptr<StoredBuilding> stored);

    const CitydexBuilding& _citydexBuilding;
    std::shared_ptr<StoredBuilding> _stored;
};

class CitydexVariationsPopupRequest : public PopupRequest {
public:
    explicit CitydexVariationsPopupRequest(CitydexBuilding& building) : _building(building) {}

    CitydexBuilding& GetCitydexBuilding() const { return _building; }

private:
    CitydexBuilding& _building;
};

} // namespace vtl

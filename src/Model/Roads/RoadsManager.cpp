/*
 * Keeps two sets of flags, the road types unlocked and those not yet looked at, and a sorted list
 * of the configured roads plus None. Reaching a level runs EvaluateRoads, which passes due types
 * to UnlockRoadType; that one is also public, for unlocking without a level. It sets both flags,
 * sorts and raises the events, and RoadTypeSeen clears the second flag again. The two sets are
 * saved, while the list is rebuilt from the properties on construction.
 */
#include "Model/Roads/RoadsManager.h"

#include "Definitions/Roads/BaseRoadTypes.h"
#include "Engine/Base/Log.h"

#include <algorithm>
#include <limits>
#include <tuple>

namespace vtl {

RoadsManager::RoadsManager(StorageDictionary storage, const RoadsManagerProperties& properties, XPLevel& xpLevel)
    : _storage(std::move(storage)),
      _properties(properties),
      _unlocked(_storage.GetEnum("UnlockedRoadTypes", RoadType::None)),
      _new(_storage.GetEnum("NewRoadTypes", RoadType::None)) {
    const auto add = [&](const RoadUnlockProperties& unlock, bool showWhenLocked) {
        auto requirement = std::make_unique<XPLevelRequirement>(xpLevel, unlock.unlockLevel);
        _roads.push_back(std::make_unique<RoadUnlockStatus>(
            RoadUnlockStatus{unlock.roadType, unlock.sortOrder, std::move(requirement), showWhenLocked}));
        return _roads.back().get();
    };
    for (const auto& unlock : _properties.roadUnlocks) {
        // A road with level 0 or below is listed only once it is unlocked, one with a higher level
        // also before.
        add(unlock, unlock.unlockLevel > 0)
            ->levelRequirement->UnlockedEvent.Subscribe(this, &RoadsManager::EvaluateRoads);
    }
    // None passes IsRoadTypeUnlocked, as no flag is missing, so EvaluateRoads skips it, and its
    // sort order of -1 puts it ahead of unlocked roads with order 0 or more.
    add({RoadType::None, -1, std::numeric_limits<int>::max()}, true);
    EvaluateRoads();
}

StorageDictionary RoadsManager::Serialize() {
    _storage.SetEnum("UnlockedRoadTypes", _unlocked);
    _storage.SetEnum("NewRoadTypes", _new);
    return _storage;
}

void RoadsManager::EvaluateRoads() {
    // Unlocking sorts the list.
    std::vector<const RoadUnlockStatus*> roads;
    // The plain pointers stay valid through that, as sorting moves only the unique_ptrs.
    std::ranges::transform(_roads, std::back_inserter(roads), &std::unique_ptr<RoadUnlockStatus>::get);
    for (const RoadUnlockStatus* road : roads) {
        const auto& requirement = *road->levelRequirement;
        // A road with a negative level is never unlocked here; it takes a direct call of
        // UnlockRoadType.
        if (requirement.GetUnlockLevel() < 0 || !requirement.IsUnlocked() || IsRoadTypeUnlocked(road->roadType)) {
            continue;
        }
        UnlockRoadType(road->roadType);
        if (requirement.GetUnlockLevel() == 0) {
            RoadTypeSeen(road->roadType); // what is there from the start is nothing new
        }
    }
    // Needed even if nothing was unlocked, as the constructor fills the list in the order of the
    // properties.
    SortRoads();
}

void RoadsManager::UnlockRoadType(RoadType type) {
    if (!IsBaseRoadType(type)) {
        engine::Log::Error("Cannot unlock a non base RoadType: {}", engine::ToText(type));
        return;
    }
    if (IsRoadTypeUnlocked(type)) {
        return;
    }
    _unlocked |= type;
    _new |= type;
    // Before the events, so that their handlers find flags and order up to date.
    SortRoads();
    RoadUnlockedEvent.Raise(type);
    NewRoadTypesChangedEvent.Raise();
}

void RoadsManager::RoadTypeSeen(RoadType type) {
    if (IsNewRoadType(type)) {
        _new &= ~type;
        NewRoadTypesChangedEvent.Raise();
        RoadTypeSeenEvent.Raise();
    }
}

void RoadsManager::SortRoads() {
    std::ranges::stable_sort(_roads, {}, [this](const auto& road) {
        const bool isUnlocked = IsRoadTypeUnlocked(road->roadType);
        // Unlocked roads come first, by sort order, then locked ones by level: an unlocked road
        // with order 5 gives (false, 5) and precedes a locked one for level 2 with (true, 2).
        return std::tuple(!isUnlocked, isUnlocked ? road->sortOrder : road->levelRequirement->GetUnlockLevel());
    });
}

std::vector<const RoadUnlockStatus*> RoadsManager::GetSortedRoads(GameContext context) const {
    std::vector<const RoadUnlockStatus*> roads;
    for (const auto& road : _roads) {
        const bool isShown = road->showWhenLocked || IsRoadTypeUnlocked(road->roadType);
        if (isShown && IsRoadAvailableFor(road->roadType, context)) {
            roads.push_back(road.get());
        }
    }
    return roads;
}

bool RoadsManager::HasNewRoads(GameContext context) const {
    return std::ranges::any_of(GetSortedRoads(context), [this](const RoadUnlockStatus* road) {
        // None never counts as new, since masking it gives None again.
        return (road->roadType & _new) != RoadType::None;
    });
}

std::vector<RoadType> RoadsManager::GetRoadTypesUnlockedAtLevel(int level) const {
    std::vector<RoadType> types;
    for (const auto& unlock : _properties.roadUnlocks) {
        if (unlock.unlockLevel == level && !IsRoadTypeUnlocked(unlock.roadType)) {
            types.push_back(unlock.roadType);
        }
    }
    return types;
}

} // namespace vtl

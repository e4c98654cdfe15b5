/*
 * Tracks which road types are unlocked and which of them the player has not seen yet, as two sets
 * of flags that are saved. Reaching a level leads through UnlockReachedRoads to UnlockRoadType,
 * which others may also call directly. RoadTypeSeen clears the new mark, and GetSortedRoads builds
 * the list to show from both the flags and the level requirements.
 */
#include "Model/Core/Roads/RoadsManager.h"

#include "Definitions/Roads/BaseRoadTypes.h"
#include "Engine/Base/Log.h"

#include <algorithm>
#include <limits>
#include <tuple>

namespace vtl {
namespace {

// An entry for the list, not a road to be won: its level is the highest possible int. It is not in
// `roadUnlocks`, so GetRoadTypesUnlockedAtLevel does not report it.
constexpr RoadUnlockProperties TakingRoadsAway{RoadType::None, -1, std::numeric_limits<int>::max()};

} // namespace

RoadsManager::RoadsManager(StorageDictionary storage, const RoadsManagerProperties& properties, XPLevel& xpLevel)
    : _storage(std::move(storage)),
      _properties(properties),
      _unlocked(_storage.GetEnum("UnlockedRoadTypes", RoadType::None)),
      _new(_storage.GetEnum("NewRoadTypes", RoadType::None)) {
    for (const auto& unlock : _properties.roadUnlocks) {
        auto& road = _roads.emplace_back(unlock, xpLevel);
        road.levelRequirement.UnlockedEvent.Subscribe(this, &RoadsManager::UnlockReachedRoads);
    }
    _roads.emplace_back(TakingRoadsAway, xpLevel);
    // Catches up with levels that were reached before these subscriptions existed, for instance
    // when a road is new to an older save.
    UnlockReachedRoads();
}

StorageDictionary RoadsManager::Serialize() {
    _storage.SetEnum("UnlockedRoadTypes", _unlocked);
    _storage.SetEnum("NewRoadTypes", _new);
    return _storage;
}

void RoadsManager::UnlockReachedRoads() {
    for (const auto& [type, sortOrder, requirement] : _roads) {
        const int level = requirement.GetUnlockLevel();
        // A negative level means that no level unlocks the road; only a direct call to
        // UnlockRoadType does.
        if (level < 0 || !requirement.IsUnlocked() || IsRoadTypeUnlocked(type)) {
            continue;
        }
        UnlockRoadType(type);
        if (level == 0) {
            RoadTypeSeen(type); // what is there from the start is nothing new
        }
    }
}

// Takes base types only. A road that is unlocked already returns early, so winning it again does
// not mark it as new.
void RoadsManager::UnlockRoadType(RoadType type) {
    if (!IsBaseRoadType(type)) {
        engine::Log::Error("Cannot unlock a non base RoadType: {}", engine::ToText(type));
        return;
    }
    if (IsRoadTypeUnlocked(type)) {
        return;
    }
    // Both sets are updated before the events, so listeners see the finished state.
    _unlocked |= type;
    _new |= type;
    RoadUnlockedEvent.Raise(type);
    NewRoadTypesChangedEvent.Raise();
}

void RoadsManager::RoadTypeSeen(RoadType type) {
    // Seeing a road again raises no events.
    if (IsNewRoadType(type)) {
        _new &= ~type;
        NewRoadTypesChangedEvent.Raise();
        RoadTypeSeenEvent.Raise();
    }
}

std::vector<const RoadUnlockStatus*> RoadsManager::GetSortedRoads(GameContext context) const {
    std::vector<const RoadUnlockStatus*> roads;
    for (const RoadUnlockStatus& road : _roads) {
        // A locked road shows only if a level above 0 will unlock it. One with level -1 stays
        // hidden until it is unlocked some other way.
        const bool isShown = IsRoadTypeUnlocked(road.roadType) || road.levelRequirement.GetUnlockLevel() > 0;
        if (isShown && IsRoadAvailableFor(road.roadType, context)) {
            roads.push_back(&road);
        }
    }
    // False sorts before true, so unlocked roads come first, by their sort order, and locked ones
    // follow by level. Unlocked roads with orders 5 and 2 and locked ones for levels 12 and 8 give
    // 2, 5, 8, 12.
    std::ranges::stable_sort(roads, {}, [this](const RoadUnlockStatus* road) {
        const bool isUnlocked = IsRoadTypeUnlocked(road->roadType);
        return std::tuple(!isUnlocked, isUnlocked ? road->sortOrder : road->levelRequirement.GetUnlockLevel());
    });
    return roads;
}

// Counts only roads that the list for this context would show, so a new road that belongs
// elsewhere does not set it off.
bool RoadsManager::HasNewRoads(GameContext context) const {
    return std::ranges::any_of(GetSortedRoads(context),
                               [this](const RoadUnlockStatus* road) { return IsNewRoadType(road->roadType); });
}

std::vector<RoadType> RoadsManager::GetRoadTypesUnlockedAtLevel(int level) const {
    std::vector<RoadType> types;
    for (const auto& unlock : _properties.roadUnlocks) {
        // Matches this very level, not those below it, and leaves out roads that the player
        // already has. Asked after the level has unlocked its roads, it no longer names them.
        if (unlock.unlockLevel == level && !IsRoadTypeUnlocked(unlock.roadType)) {
            types.push_back(unlock.roadType);
        }
    }
    return types;
}

} // namespace vtl

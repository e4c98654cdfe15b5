/*
 * Builds an Island for each regular id, then reopens the saved return island, and answers
 * questions about the whole set by walking _islands. What a single island reports is raised again
 * as an event of this class, so a listener subscribes once instead of per island. OnIslandOpened
 * and OnIslandClosed maintain two ids, the last regular island opened and the one to go back to,
 * and CloseEventIsland relies on the second. Serialize writes both ids and lets the parts write
 * their own state.
 */
#include "Model/World/Islands/IslandsManager.h"

#include "Foundation/Collections/Queries.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/IslandConnectionManager.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"

#include <set>

namespace vtl {

// The islands come first because the later steps need them: the connection manager is given *this,
// the unlocking looks islands up by id, and the check of the saved ids reads lock states. The two
// shared trackers are declared before _islands, so they exist before the first island and are
// destroyed after the last.
IslandsManager::IslandsManager(StorageDictionary storage, const IslandDependencies& dependencies,
                               const IslandPropertiesList& properties, const engine::Content& content)
    : _storage(std::move(storage)),
      _lastOpenedIsland(_storage.GetEnum("LastOpenedIsland", IslandId::IslandA)),
      _returnToIsland(_storage.GetEnum("ReturnToIslandId", IslandId::IslandA)),
      _weatherPerformance(_storage.GetStorageDict("WeatherSystemPerformanceListener"), dependencies.timing),
      _presentWaves(_storage.GetStorageDict("PresentWalkerBalloonWaveController"), dependencies.balloons) {
    for (const IslandId id : IslandEnumExtensions::AllRegularIslandIds()) {
        const IslandProperties* own = properties.GetProperties(id);
        if (!own) {
            throw engine::Error("The balance has no island " + engine::ToText(id) + ".");
        }
        // emplace_back returns the new unique_ptr, so the island is followed before the unlocking
        // below can change its state.
        Follow(*_islands.emplace_back(std::make_unique<Island>(_storage.GetStorageDict(engine::ToText(id)),
                                                               IslandSetup(content, id), *own, dependencies,
                                                               _weatherPerformance, _presentWaves)));
    }
    _connections = std::make_unique<IslandConnectionManager>(*this);
    // Only the Locked state starts an unlocking, so an island that is being unlocked or already is
    // unlocked isn't started again at the next launch.
    for (const IslandId id : InitiallyUnlockedIslands) {
        if (GetIsland(id)->GetLockState() == IslandLockState::Locked) {
            GetIsland(id)->StartUnlocking({}, true);
        }
    }
    // The loop runs over pointers so that both fields are repaired in place. An id for which
    // GetIsland finds nothing is kept, which lets None survive as the mark for the world map.
    for (IslandId* saved : {&_lastOpenedIsland, &_returnToIsland}) {
        if (const Island* island = GetIsland(*saved); island && !island->IsUnlocked()) { // in a damaged save
            *saved = IslandId::IslandA;
        }
    }
    OpenIsland(_returnToIsland);
    TryCorrectTotalIslandStats(dependencies.state);
}

// Defaulted here and not in the header, because unique_ptr needs the full type of
// IslandConnectionManager to delete it.
IslandsManager::~IslandsManager() = default;

void IslandsManager::Follow(Island& island) {
    AddIsland(island);
    island.BuildingAddedEvent.Subscribe(
        this, [this](AnyBuilding& building, IslandId id) { BuildingAddedEvent.Raise(building, id); });
    island.BuildingRemovedEvent.Subscribe(
        this, [this](AnyBuilding& building, IslandId id) { BuildingRemovedEvent.Raise(building, id); });
    island.GetExpansionManager().ExpansionUnlockedEvent.Subscribe(
        this, [this](ExpansionBlock&, const Currency&) { AnyExpansionUnlockedEvent.Raise(); });
    island.LockStateChangedEvent.Subscribe(this, [this](IslandId id, IslandLockState state) {
        // Steps on the way to Unlocked are not passed on.
        if (state == IslandLockState::Unlocked) {
            IslandUnlockedEvent.Raise(id);
        }
    });
}

// Locked islands are summed too. The game state gets the sums and decides by itself whether its
// own totals need correcting.
void IslandsManager::TryCorrectTotalIslandStats(GameState& state) const {
    GameState::Totals totals;
    for (const auto& island : _islands) {
        const IslandState& own = island->GetIslandState();
        totals.population += own.GetPopulation();
        totals.housing += own.GetHousing();
        totals.happiness += own.GetHappiness();
        totals.employees += own.GetEmployees();
        totals.jobs += own.GetJobs();
    }
    state.CorrectGlobalIslandStatsIfNeeded(totals);
}

// The results of the nested calls are dropped: each part was built on a dictionary taken from
// _storage, and _storage is what gets returned.
StorageDictionary IslandsManager::Serialize() {
    _weatherPerformance.Serialize();
    _presentWaves.Serialize();
    _storage.SetEnum("LastOpenedIsland", _lastOpenedIsland);
    _storage.SetEnum("ReturnToIslandId", _returnToIsland);
    std::ranges::for_each(_islands, &Island::Serialize);
    return _storage;
}

// Returns the first match in the order the islands were built, or null. An empty function accepts
// the first unlocked island.
Island* IslandsManager::FindUnlockedIsland(const std::function<bool(Island&)>& isWanted) const {
    const auto found = std::ranges::find_if(
        _islands, [&](const auto& island) { return island->IsUnlocked() && (!isWanted || isWanted(*island)); });
    return found == _islands.end() ? nullptr : found->get();
}

std::shared_ptr<Walker> IslandsManager::FindWalker(const std::function<bool(const Walker&)>& isWanted) const {
    for (const auto& island : _islands) {
        if (auto walker = island->IsUnlocked() ? island->GetWalkerSpawnerManager().FindWalker(isWanted) : nullptr) {
            return walker;
        }
    }
    return nullptr;
}

bool IslandsManager::IsUnlocked(IslandId id) const {
    const Island* island = GetIsland(id);
    return island && island->IsUnlocked();
}

bool IslandsManager::IsUnlockable(IslandId id) const {
    return _connections->IsUnlockable(id);
}

PortalBuilding* IslandsManager::GetConnectedPortalBuilding(const PortalBuilding& portal) const {
    return _connections->GetConnectedPortalBuilding(portal);
}

int IslandsManager::GetIslandsUnlocked() const {
    return int(std::ranges::count_if(_islands, &Island::IsUnlocked));
}

// An event's island leaves both ids alone, so the way back to a regular island isn't overwritten
// by it.
void IslandsManager::OnIslandOpened(BaseIsland& island) {
    if (IslandEnumExtensions::IsRegularIsland(island.GetIslandId())) {
        _lastOpenedIsland = _returnToIsland = island.GetIslandId();
    }
}

void IslandsManager::OnIslandClosed(BaseIsland& island) {
    if (IslandEnumExtensions::IsRegularIsland(island.GetIslandId())) {
        _returnToIsland = IslandId::None;
    }
}

void IslandsManager::CloseEventIsland() {
    if (!GetCurrentIsland() || !IslandEnumExtensions::IsEventIsland(GetCurrentIsland()->GetIslandId())) {
        return;
    }
    // Without an island to go back to, closing the current one is all that is left to do.
    if (Island* before = GetIsland(_returnToIsland)) {
        OpenIsland(before);
    } else {
        CloseCurrentIsland();
    }
}

// Locked islands are asked as well, so a single unlockable expansion on one of them makes this
// false.
bool IslandsManager::HasUnlockedAllExpansions() const {
    return std::ranges::none_of(
        _islands, [](const auto& island) { return island->GetExpansionManager().HasUnlockableExpansions(); });
}

bool IslandsManager::HasUnlockedSurfaceType(SurfaceType type) const {
    return std::ranges::any_of(_islands, [type](const auto& island) { return island->HasUnlockedSurfaceType(type); });
}

int IslandsManager::CountExpansions(const std::function<bool(ExpansionBlock&)>& isWanted) const {
    return QuorLinq::Sum(_islands,
                         [&](const auto& island) { return island->GetExpansionManager().CountExpansions(isWanted); });
}

int IslandsManager::GetTotalBuildingCount() const {
    return QuorLinq::Sum(
        _islands, [](const auto& island) { return int(island->GetGridObjectCollection().GetBuildings().size()); });
}

IslandsManager::LeaderboardScoreComponents IslandsManager::GetLeaderboardScoreComponents() const {
    std::set<std::string> kinds;
    int total = 0;
    // If one island yields the kinds a and b and another yields b, the set ends with 2 kinds while
    // the total is 3.
    for (const auto& island : _islands) {
        const auto own = island->GetLeaderboardScoreComponents();
        kinds.insert(own.begin(), own.end());
        total += int(own.size());
    }
    return {int(kinds.size()), total};
}

} // namespace vtl

#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Visiting/VisitingIsland.h"

namespace vtl {

// All fourteen islands of a visited city. Those that its owner hasn't published are locked for good.
class VisitingIslandsManager : public BaseIslandsManager {
public:
    VisitingIslandsManager(const StorageDictionary& records, const BaseIslandDependencies& base,
                           const VisitingGameDependencies& dependencies);

    static std::string GetIslandStorageKey(IslandId id) { return engine::ToText(id); }

    bool IsUnlocked(IslandId id) const override;
    bool IsUnlockable(IslandId) const override { return false; }
    IslandId GetLastOpenedIsland() const override { return _lastOpenedIsland; }

private:
    void OnIslandOpened(BaseIsland& island) override { _lastOpenedIsland = island.GetIslandId(); }

    std::vector<std::unique_ptr<VisitingIsland>> _islands;
    IslandId _lastOpenedIsland = IslandId::IslandA;
};

class VisitingWorldMapIsland : public IWorldMapIsland {
public:
    VisitingWorldMapIsland(IslandId id, bool isUnlocked) : _id(id), _isUnlocked(isUnlocked) {}

    IslandId GetIslandId() const override { return _id; }
    bool HasBeenRevealed() const override { return _isUnlocked; }
    bool ShouldBeRevealed() const override { return false; }
    void SetRevealed() override; // an error

private:
    IslandId _id;
    bool _isUnlocked;
};

class VisitingWorldMap : public BaseWorldMap {
public:
    explicit VisitingWorldMap(const VisitingIslandsManager& islands);

    bool AllowsNewIslandsToBecomeVisible() const override { return false; }
    IWorldMapIsland* GetIsland(IslandId id) override;

private:
    std::vector<VisitingWorldMapIsland> _islands;
};

// Another player's city, built from what that player has published. It is made of the same islands, grids and roads as
// the player's own, so the same views show it.
class VisitingGame : public ICityStats {
public:
    static constexpr std::string_view IslandsManagerKey = "IslandsManager";
    static constexpr std::size_t MaxUnpackedSize = 16 * 1024 * 1024; // a city built full has a sixth of that

    // An error for a tree that can't be read.
    VisitingGame(StorageDictionary root, const VisitingGameDependencies& dependencies);
    ~VisitingGame() override;

    // Null and logged, whatever is wrong with it.
    static std::unique_ptr<VisitingGame> CreateFromVisitingDataPayload(std::string_view payload,
                                                                       const VisitingGameDependencies& dependencies);

    void Release() { _runner.Release(); } // its trains and its weather stand still

    VisitingIslandsManager& GetIslandsManager() { return _islands; }
    VisitingWorldMap& GetWorldMap() { return _worldMap; }

    int GetHappiness() const override { return Sum(&ICityStats::GetHappiness); }
    int GetPopulation() const override { return Sum(&ICityStats::GetPopulation); }
    int GetHousing() const override { return Sum(&ICityStats::GetHousing); }
    int GetEmployees() const override { return Sum(&ICityStats::GetEmployees); }
    int GetJobs() const override { return Sum(&ICityStats::GetJobs); }

private:
    int Sum(int (ICityStats::*getFigure)() const) const;

    RoutineRunner _runner{"VisitingRoutineRunner"};
    BaseIslandDependencies _islandDependencies;
    VisitingIslandsManager _islands;
    VisitingWorldMap _worldMap{_islands};
};

} // namespace vtl

#pragma once

#include "Model/Core/Trackers/PerformanceListener.h"
#include "Model/World/Balloons/PresentWalkerBalloonWaveController.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Islands/Island.h"

#include <array>

namespace engine {
class Content;
}

namespace vtl {

class IslandConnectionManager;
class PortalBuilding;
class Walker;

// The player's own islands. A game begins where the last one was left; a new one on the first island.
class IslandsManager : public BaseIslandsManager, public IStorable {
public:
    static constexpr std::array InitiallyUnlockedIslands = {IslandId::IslandA};

    IslandsManager(StorageDictionary storage, const IslandDependencies& dependencies,
                   const IslandPropertiesList& properties, const engine::Content& content);
    ~IslandsManager() override;
    StorageDictionary Serialize() override;

    // Of any island.
    engine::Event<AnyBuilding&, IslandId> BuildingAddedEvent;
    engine::Event<AnyBuilding&, IslandId> BuildingRemovedEvent;
    engine::Event<> AnyExpansionUnlockedEvent;

    const std::vector<std::unique_ptr<Island>>& GetIslands() const { return _islands; }
    using BaseIslandsManager::GetIsland;
    Island* GetIsland(IslandId id) const { return static_cast<Island*>(GetBaseIsland(id)); }
    Island* FindUnlockedIsland(const std::function<bool(Island&)>& isWanted = {}) const;
    std::shared_ptr<Walker> FindWalker(const std::function<bool(const Walker&)>& isWanted) const; // or null

    // What all islands share.
    PerformanceListener& GetWeatherSystemPerformanceListener() { return _weatherPerformance; }
    PresentWalkerBalloonWaveController& GetPresentWalkerBalloonWaveController() { return _presentWaves; }

    bool IsUnlocked(IslandId id) const override;
    bool IsUnlockable(IslandId id) const override; // one of its portals leads to an unlocked island
    PortalBuilding* GetConnectedPortalBuilding(const PortalBuilding& portal) const;
    int GetIslandsUnlocked() const;
    int GetIslandsLocked() const { return int(_islands.size()) - GetIslandsUnlocked(); } // or being unlocked
    bool AreAllIslandsUnlocked() const { return GetIslandsLocked() == 0; }

    IslandId GetLastOpenedIsland() const override { return _lastOpenedIsland; }
    // Leads back to where the player was before, if an event's island is open.
    void CloseEventIsland();

    bool HasUnlockedAllExpansions() const;
    bool HasUnlockedSurfaceType(SurfaceType type) const;
    int CountExpansions(const std::function<bool(ExpansionBlock&)>& isWanted) const;
    int GetTotalBuildingCount() const;

    // Of the buildings at their last level.
    struct LeaderboardScoreComponents {
        int uniqueCount = 0;
        int totalCount = 0;
    };
    LeaderboardScoreComponents GetLeaderboardScoreComponents() const;

private:
    void Follow(Island& island);
    void TryCorrectTotalIslandStats(GameState& state) const;
    void OnIslandOpened(BaseIsland& island) override;
    void OnIslandClosed(BaseIsland& island) override;

    StorageDictionary _storage;
    IslandId _lastOpenedIsland;
    IslandId _returnToIsland; // None: to the world map
    PerformanceListener _weatherPerformance;
    PresentWalkerBalloonWaveController _presentWaves;
    std::vector<std::unique_ptr<Island>> _islands;
    std::unique_ptr<IslandConnectionManager> _connections;
};

} // namespace vtl

#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <functional>
#include <vector>

namespace vtl {

class Island;
class IslandsManager;
class TutorialIntermediary;

// An island on a map: under clouds until it is revealed.
class IWorldMapIsland {
public:
    virtual ~IWorldMapIsland() = default;
    virtual IslandId GetIslandId() const = 0;
    virtual bool HasBeenRevealed() const = 0;
    virtual bool ShouldBeRevealed() const = 0;
    virtual void SetRevealed() = 0;
};

// The overview of a city, the player's own or a visited one. It is visible until a view tells that an island is shown.
class BaseWorldMap {
public:
    virtual ~BaseWorldMap() = default;

    engine::Event<bool> VisibilityChangedEvent;
    engine::Event<IslandId> IslandSelectedEvent;

    bool IsVisible() const { return _isVisible; }
    void ToggleWorldMap(bool visible);
    void SelectIsland(IslandId id) const { IslandSelectedEvent.Raise(id); } // as if the player had tapped it

    virtual bool AllowsNewIslandsToBecomeVisible() const = 0;
    virtual IWorldMapIsland* GetIsland(IslandId id) = 0; // null if it isn't on the map

private:
    bool _isVisible = true;
};

class WorldMapIsland : public IWorldMapIsland, public IStorable {
public:
    WorldMapIsland(StorageDictionary storage, const Island& island, const IslandsManager& islands);
    StorageDictionary Serialize() override;

    IslandId GetIslandId() const override;
    IslandLockState GetIslandLockState() const;
    bool IsUnlockable() const;
    bool ShouldBeOpened() const; // unlocked, and never visited
    bool HasBeenRevealed() const override { return _hasBeenRevealed; }
    bool ShouldBeRevealed() const override;
    void SetRevealed() override { _hasBeenRevealed = true; }

private:
    StorageDictionary _storage;
    const Island& _island;
    const IslandsManager& _islands;
    bool _hasBeenRevealed;
};

// The map of the player's own islands.
class WorldMap : public BaseWorldMap, public IStorable {
public:
    WorldMap(StorageDictionary storage, const IslandsManager& islands, const TutorialIntermediary& tutorial);
    StorageDictionary Serialize() override;

    bool AllowsNewIslandsToBecomeVisible() const override;
    WorldMapIsland* GetIsland(IslandId id) override;
    WorldMapIsland* FindWorldMapIsland(const std::function<bool(const WorldMapIsland&)>& isWanted);
    WorldMapIsland* GetNewIslandToOpen() { return FindWorldMapIsland(&WorldMapIsland::ShouldBeOpened); }

private:
    StorageDictionary _storage;
    const TutorialIntermediary& _tutorial;
    std::vector<WorldMapIsland> _worldMapIslands;
};

} // namespace vtl

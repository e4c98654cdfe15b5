#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Model/World/Grid/IGridObject.h"
#include "Model/World/Grid/TilesData.h"

#include <algorithm>
#include <functional>
#include <list>
#include <span>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

namespace vtl {

// The tiles of an island and what stands on them: no two objects share a tile. It knows nothing of land that isn't
// bought yet. Outside of it there is no object and no ground.
class IsometricGrid : public engine::Subscriber, public IStorable {
public:
    using Predicate = std::function<bool(const IGridObject&)>; // an empty one takes all

    // Of the record of each object in the save.
    static constexpr std::string_view BaseKeyKey = "PrefabName";
    static constexpr std::string_view GridTileKey = "GridTile";
    static constexpr std::string_view GridTileIndexKey = "Index";
    static constexpr std::string_view MirroredKey = "Mirrored";

    explicit IsometricGrid(const IslandSetup& setup);
    StorageDictionary Serialize() override;
    StorageDictionary CreateVisitingStorage();
    // The record of what only another version of the game knows. It stands nowhere, but stays in the save as it is.
    void KeepRecord(std::string key, StorageDictionary record);

    engine::Event<IGridObject&> GridObjectAddedEvent;
    engine::Event<IGridObject&> GridObjectRemovedEvent;

    // For the objects themselves; all others call AddToIsland and Destroy. What doesn't fit is refused with an error in
    // the log. An object that moves where it doesn't fit raises an error and stays on its old tiles.
    void AddGridObject(IGridObject& object);
    void RemoveGridObject(IGridObject& object); // may be its end, unless the caller holds it

    IslandId GetIslandId() const { return _islandId; }
    GridSize GetSize() const { return _size; }
    SurfaceType GetSurfaceTypeMask() const { return _tilesData.GetSurfaceTypeMask(); }
    const auto& GetSurfaceTypePercentages() const { return _tilesData.GetSurfaceTypePercentages(); }
    bool HasSurfaceType(SurfaceType type) const { return _tilesData.HasSurfaceType(type); }

    IGridObject* GetGridObject(GridIndex tile) const { return IsWithinBounds(tile) ? _cells[ToCell(tile)] : nullptr; }
    IGridObject* GetGridObject(GridPoint point) const { return GetGridObject(GridIndex{int(point.u), int(point.v)}); }
    IGridObject* GetGridObject(std::string_view uniqueIdentifier) const;
    template <class T>
    T* GetGridObject(GridIndex tile) const {
        return dynamic_cast<T*>(GetGridObject(tile));
    }
    // Each once, in the order of the tiles.
    std::vector<IGridObject*> GetGridObjects(const GridArea& area, const Predicate& isWanted = {}) const;
    // In the order in which they were added.
    IGridObject* FindGridObject(const Predicate& isWanted) const;
    std::vector<IGridObject*> FindGridObjects(const Predicate& isWanted = {}) const;
    bool ContainsGridObject(const IGridObject& object) const;

    // Whether all tiles lie inside, may be built on, have one of the surfaces and are free.
    bool CanPlaceGridObject(const GridArea& area, SurfaceType surfaces, bool ignoreBuildable,
                            const IGridObject* objectToIgnore = nullptr) const;
    bool CanPlaceGridObject(std::span<const GridIndex> tiles, SurfaceType surfaces, bool ignoreBuildable,
                            const IGridObject* objectToIgnore = nullptr) const;
    // By the rules of its kind; the object itself is in nobody's way.
    bool CanPlaceGridObject(const IGridObject& object, const GridArea& area) const;

    // Tiles with ground, occupied or not.
    std::vector<GridIndex> GetAvailableIndicesInArea(const GridArea& area) const;
    std::vector<GridIndex> GetBuildableIndicesInArea(const GridArea& area) const;

    bool IsWithinBounds(GridIndex tile) const { return !tile.IsInvalid() && tile.u < _size.u && tile.v < _size.v; }
    bool IsWithinBounds(const GridArea& area) const;
    bool IsWithinBounds(std::span<const GridIndex> tiles) const;
    SurfaceType GetSurfaceType(GridIndex tile) const {
        return IsWithinBounds(tile) ? _tilesData.GetSurfaceType(tile) : SurfaceType::None;
    }
    bool IsSurfaceType(GridIndex tile, SurfaceType types) const {
        return IsWithinBounds(tile) && _tilesData.IsSurfaceType(tile, types);
    }
    bool IsBuildable(GridIndex tile) const { return IsWithinBounds(tile) && _tilesData.IsBuildable(tile); }
    bool IsBuildable(const GridArea& area) const;
    bool IsOccupied(GridIndex tile, const IGridObject* objectToIgnore = nullptr) const {
        const IGridObject* object = GetGridObject(tile);
        return object && object != objectToIgnore;
    }

private:
    struct Placed {
        std::shared_ptr<IGridObject> object;
        GridArea area; // whose cells point to it
        // In the save. It is made again only when the object has moved or flipped.
        std::optional<StorageDictionary> record;
        bool isFlippedInRecord = false;
    };

    std::size_t ToCell(GridIndex tile) const { return std::size_t(tile.u + tile.v * _size.u); }
    bool IsFree(GridIndex tile, SurfaceType surfaces, bool ignoreBuildable, const IGridObject* objectToIgnore) const;
    void Cover(const GridArea& area, IGridObject* object);
    void OnMoved(IGridObject& object, GridArea from, GridArea to);

    IslandId _islandId;
    GridSize _size;
    TilesData _tilesData;
    std::vector<IGridObject*> _cells;
    std::list<Placed> _gridObjects;
    std::vector<std::pair<std::string, StorageDictionary>> _keptRecords;
    std::optional<StorageDictionary> _records; // of the last save, as long as nothing has come or gone since
    std::unordered_map<std::string_view, std::list<Placed>::iterator> _byIdentifier;
};

} // namespace vtl

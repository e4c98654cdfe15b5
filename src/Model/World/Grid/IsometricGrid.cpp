/*
 * Keeps what stands on an island in three linked structures: _gridObjects owns the objects in the
 * order they were added, _cells points from each tile to its object, and _byIdentifier leads from
 * an identifier to the list entry. AddGridObject, RemoveGridObject and OnMoved change them
 * together and must leave them in agreement, since the queries read whichever is quickest.
 * Serialize works from cached records, which those three methods make stale. Placement checks all
 * end in IsFree, tile by tile.
 */
#include "Model/World/Grid/IsometricGrid.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Islands/IslandSetup.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Storage/StorageDictionaryExtensions.h"

namespace vtl {
namespace {

// The object's own dictionary is put in as it is, beside the index, flip and kind. Save and
// visiting storage share this layout, and BaseIsland::DeserializeGrid reads these keys.
StorageDictionary MakeRecord(const IGridObject& object, const StorageDictionary& own) {
    StorageDictionary record;
    record.Set(IsometricGrid::GridTileIndexKey, object.GetArea().index);
    record.Set(IsometricGrid::MirroredKey, object.IsFlipped());
    record.Set(IsometricGrid::BaseKeyKey, object.GetProperties().baseKey);
    record.Set(IsometricGrid::GridTileKey, own);
    return record;
}

} // namespace

IsometricGrid::IsometricGrid(const IslandSetup& setup)
    : _islandId(setup.islandId),
      _size(setup.size),
      _tilesData(setup),
      _cells(std::size_t(_size.GetMagnitude())) {
    // Room for objects on 15 percent of the tiles: a grid of 1600 cells reserves 240 entries. More
    // objects still fit, at the price of a rehash.
    _byIdentifier.reserve(_cells.size() * 15 / 100);
}

StorageDictionary IsometricGrid::Serialize() {
    for (auto& [object, area, record, isFlippedInRecord] : _gridObjects) {
        if (!object->IsSavedWithGrid()) {
            continue;
        }
        // Called even if the record is kept: the object writes its state into the dictionary that
        // the record already contains.
        const StorageDictionary own = object->Serialize();
        // The exchange stands first so that the flag is brought up to date even when the record is
        // missing. A new or moved object has no record, so it gets one here and the joint _records
        // is dropped too.
        if (std::exchange(isFlippedInRecord, object->IsFlipped()) != object->IsFlipped() || !record) {
            record = MakeRecord(*object, own);
            _records.reset();
        }
    }
    if (!_records) {
        _records.emplace();
        for (const Placed& placed : _gridObjects) {
            // Objects that aren't saved with the grid still have an empty record here, which
            // leaves them out of the save.
            _records->SetOrRemove(ToText(placed.area.index), placed.record);
        }
        // A copy, so that the '+' signs don't pile up in _keptRecords from save to save. A taken
        // key K becomes K+, then K++. Loading takes the position from the record and not from the
        // key, so the longer key does no harm.
        for (auto [key, record] : _keptRecords) {
            while (_records->Contains(key)) { // something has been built there
                key += '+';
            }
            _records->Set(key, record);
        }
    }
    return *_records;
}

void IsometricGrid::KeepRecord(std::string key, StorageDictionary record) {
    // Doesn't drop _records, so records must be handed over before the first Serialize, as happens
    // while loading.
    _keptRecords.emplace_back(std::move(key), std::move(record));
}

StorageDictionary IsometricGrid::CreateVisitingStorage() {
    StorageDictionary storage;
    for (const auto& placed : _gridObjects) {
        IGridObject& object = *placed.object;
        const GridTileProperties& kind = object.GetProperties();
        if (const auto own = object.CreateVisitingStorage()) {
            storage.Set(ToText(placed.area.index), MakeRecord(object, *own));
        } else if (object.IsSavedWithGrid() && !dynamic_cast<const ExpansionChestProperties*>(&kind)) {
            engine::Log::Error("Could not create Visiting Storage for '{}' ({}) of type {}.", kind.baseKey,
                               kind.templateName, GetFriendlyName(typeid(object)));
        }
    }
    return storage;
}

void IsometricGrid::AddGridObject(IGridObject& object) {
    const GridArea area = object.GetArea();
    const GridTileProperties& kind = object.GetProperties();
    // No object is ignored here, so one that already stands on any of these tiles is refused as
    // well, even if it is the same one.
    if (!CanPlaceGridObject(area, kind.surfaceType, kind.ignoreBuildableArea)) {
        engine::Log::Error("[{}] GridObject's '{}' Area {} {}.", engine::ToText(_islandId), kind.baseKey, ToText(area),
                           IsWithinBounds(area) ? "overlaps with existing object or is placed in a non-buildable area"
                                                : "is out of bounds");
        return;
    }
    if (ContainsGridObject(object)) {
        throw engine::Error(fmt::format("The grid already has an object '{}'.", object.GetUniqueIdentifier()));
    }
    // The key is only a view of the object's own string: the identifier must not change while the
    // object is placed. List iterators stay valid when other entries come and go, which is why the
    // map may hold them.
    _byIdentifier[object.GetUniqueIdentifier()] = _gridObjects.insert(_gridObjects.end(), {Share(object), area});
    Cover(area, &object);
    object.MovedEvent.Subscribe(this, &IsometricGrid::OnMoved);
    // Raised last, so that subscribers find the object by tile and by identifier.
    GridObjectAddedEvent.Raise(object);
}

void IsometricGrid::RemoveGridObject(IGridObject& object) {
    const auto found = _byIdentifier.find(object.GetUniqueIdentifier());
    if (found == _byIdentifier.end()) {
        engine::Log::Error("[{}] Grid does not contain {}", engine::ToText(_islandId), object.GetProperties().baseKey);
        return;
    }
    // The copy also keeps the identifier alive, which the map's key still refers to when its entry
    // is erased below.
    const Placed placed = *found->second; // keeps it until everybody is told
    _gridObjects.erase(found->second);
    _byIdentifier.erase(found);
    _records.reset();
    // The tiles are freed before the event, so neighbours updated by it no longer find the object.
    // The stored area is used because it is the one the cells were filled from.
    Cover(placed.area, nullptr);
    object.MovedEvent.Unsubscribe(this, &IsometricGrid::OnMoved);
    GridObjectRemovedEvent.Raise(object);
}

void IsometricGrid::OnMoved(IGridObject& object, GridArea, GridArea to) {
    // Thrown before anything is changed, so cells and entry still describe the old place. The
    // object's own tiles don't count as occupied, which permits a move by less than its size.
    if (!CanPlaceGridObject(object, to)) {
        throw engine::Error("GridObject moved to illegal position, Overlaps with other object!");
    }
    Placed& placed = *_byIdentifier.at(object.GetUniqueIdentifier());
    // The old tiles must be cleared first. A 2x2 object moved by one tile keeps two of its tiles,
    // and the reverse order would blank them.
    Cover(std::exchange(placed.area, to), nullptr);
    Cover(to, &object);
    // The record holds the old index. Its absence makes the next Serialize rebuild it along with
    // _records.
    placed.record.reset();
}

void IsometricGrid::Cover(const GridArea& area, IGridObject* object) {
    for (const GridIndex tile : area.GetIndices()) {
        // No bounds check: callers pass only areas that have passed CanPlaceGridObject. In a grid
        // 10 tiles wide, tile (3, 2) is cell 23.
        _cells[ToCell(tile)] = object;
    }
}

IGridObject* IsometricGrid::GetGridObject(std::string_view uniqueIdentifier) const {
    const auto found = _byIdentifier.find(uniqueIdentifier);
    return found == _byIdentifier.end() ? nullptr : found->second->object.get();
}

std::vector<IGridObject*> IsometricGrid::GetGridObjects(const GridArea& area, const Predicate& isWanted) const {
    std::vector<IGridObject*> objects;
    objects.reserve(std::min(std::size_t(area.size.u * area.size.v), _gridObjects.size()));
    for (const GridIndex tile : area.GetIndices()) {
        IGridObject* object = GetGridObject(tile);
        // An object spanning several tiles is taken at the first of them. One that the predicate
        // rejects isn't remembered, so it is asked about again for each of its tiles: four times
        // for a 2x2 object.
        if (object && std::ranges::find(objects, object) == objects.end() && (!isWanted || isWanted(*object))) {
            objects.push_back(object);
        }
    }
    return objects;
}

IGridObject* IsometricGrid::FindGridObject(const Predicate& isWanted) const {
    const auto found =
        std::ranges::find_if(_gridObjects, [&](const Placed& placed) { return !isWanted || isWanted(*placed.object); });
    return found == _gridObjects.end() ? nullptr : found->object.get();
}

std::vector<IGridObject*> IsometricGrid::FindGridObjects(const Predicate& isWanted) const {
    std::vector<IGridObject*> objects;
    for (const Placed& placed : _gridObjects) {
        if (!isWanted || isWanted(*placed.object)) {
            objects.push_back(placed.object.get());
        }
    }
    return objects;
}

bool IsometricGrid::ContainsGridObject(const IGridObject& object) const {
    return _byIdentifier.contains(object.GetUniqueIdentifier());
}

bool IsometricGrid::IsFree(GridIndex tile, SurfaceType surfaces, bool ignoreBuildable,
                           const IGridObject* objectToIgnore) const {
    // The surface test must come first: it also checks the bounds, which _tilesData.IsBuildable
    // doesn't. Even with ignoreBuildable, a tile outside the grid is therefore not free.
    return IsSurfaceType(tile, surfaces) && (ignoreBuildable || _tilesData.IsBuildable(tile)) &&
           !IsOccupied(tile, objectToIgnore);
}

bool IsometricGrid::CanPlaceGridObject(const GridArea& area, SurfaceType surfaces, bool ignoreBuildable,
                                       const IGridObject* objectToIgnore) const {
    return std::ranges::all_of(area.GetIndices(),
                               [&](GridIndex tile) { return IsFree(tile, surfaces, ignoreBuildable, objectToIgnore); });
}

bool IsometricGrid::CanPlaceGridObject(std::span<const GridIndex> tiles, SurfaceType surfaces, bool ignoreBuildable,
                                       const IGridObject* objectToIgnore) const {
    // An empty list of tiles passes.
    return std::ranges::all_of(tiles,
                               [&](GridIndex tile) { return IsFree(tile, surfaces, ignoreBuildable, objectToIgnore); });
}

bool IsometricGrid::CanPlaceGridObject(const IGridObject& object, const GridArea& area) const {
    const GridTileProperties& kind = object.GetProperties();
    return CanPlaceGridObject(area, kind.surfaceType, kind.ignoreBuildableArea, &object);
}

std::vector<GridIndex> IsometricGrid::GetAvailableIndicesInArea(const GridArea& area) const {
    std::vector<GridIndex> tiles;
    // Tiles outside the grid count as having no surface, so an area may reach over the edge.
    std::ranges::copy_if(area.GetIndices(), std::back_inserter(tiles),
                         [this](GridIndex tile) { return GetSurfaceType(tile) != SurfaceType::None; });
    return tiles;
}

std::vector<GridIndex> IsometricGrid::GetBuildableIndicesInArea(const GridArea& area) const {
    auto tiles = GetAvailableIndicesInArea(area);
    std::erase_if(tiles, [this](GridIndex tile) { return !IsBuildable(tile); });
    return tiles;
}

bool IsometricGrid::IsWithinBounds(const GridArea& area) const {
    return std::ranges::all_of(area.GetIndices(), [this](GridIndex tile) { return IsWithinBounds(tile); });
}

bool IsometricGrid::IsWithinBounds(std::span<const GridIndex> tiles) const {
    return std::ranges::all_of(tiles, [this](GridIndex tile) { return IsWithinBounds(tile); });
}

bool IsometricGrid::IsBuildable(const GridArea& area) const {
    return std::ranges::all_of(area.GetIndices(), [this](GridIndex tile) { return IsBuildable(tile); });
}

} // namespace vtl

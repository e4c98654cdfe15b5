/*
 * Holds what a building keeps while it lies in a warehouse, and whether the player has seen it
 * there. Viewing takes two steps: HasViewed only notes that the building was shown, and
 * ConfirmViewed turns that note into the state that WasViewed returns and the save keeps.
 */
#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Buildings/AccessoryIndexUsage.h"

#include <string>

namespace vtl {

struct AnyBuildingProperties;

// A building in a warehouse.
class StoredBuilding : public IStorable {
public:
    StoredBuilding(const AnyBuildingProperties& properties, AccessoryIndexRegistrar& accessories, int accessoryIndex,
                   int level, BuildingObtainSource source, bool isNew);
    StoredBuilding(const StorageDictionary& storage, const AnyBuildingProperties& properties,
                   AccessoryIndexRegistrar& accessories, bool isNew);
    // Static, because the constructors already need the properties that go with this name.
    static std::string ReadName(const StorageDictionary& storage) { return storage.Get("name", ""); }
    StorageDictionary Serialize() override;

    const AnyBuildingProperties& GetBuildingProperties() const { return _properties; }
    const std::string& GetName() const; // the base key
    int GetAccessoryIndex() const { return _accessory.GetAccessoryIndex(); }
    int GetLevel() const { return _level; }
    BuildingImageData GetBuildingImageData() const { return {.accessoryIndex = GetAccessoryIndex(), .level = _level}; }
    BuildingObtainSource GetSource() const { return _source; }
    bool IsNew() const { return _isNew; } // it has never stood on an island

    // What a list has shown counts as viewed once the list confirms it.
    void HasViewed() { _isShown = true; }
    // Changes nothing for a building that was not shown, and never takes back an earlier viewing.
    void ConfirmViewed() { _wasViewed = _wasViewed || _isShown; }
    bool WasViewed() const { return _wasViewed; }

    void Removed() { _accessory.Release(); }

private:
    // Only a reference, so the properties must outlive the building.
    const AnyBuildingProperties& _properties;
    AccessoryIndexUsage _accessory;
    int _level;
    BuildingObtainSource _source;
    bool _isNew;
    // Not saved: a showing that was not confirmed is forgotten with the object.
    bool _isShown = false;
    bool _wasViewed = false;
};

} // namespace vtl

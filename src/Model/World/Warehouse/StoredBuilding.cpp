/*
 * Makes a stored building from single values or from a save, and writes it back. Whether it is new
 * is not written, so whoever loads it has to pass that in, along with the properties that belong
 * to the saved name.
 */
#include "Model/World/Warehouse/StoredBuilding.h"

#include "Definitions/Buildings/BuildingProperties.h"

namespace vtl {

StoredBuilding::StoredBuilding(const AnyBuildingProperties& properties, AccessoryIndexRegistrar& accessories,
                               int accessoryIndex, int level, BuildingObtainSource source, bool isNew)
    : _properties(properties),
      _accessory(accessories, properties, accessoryIndex),
      _level(level),
      _source(source),
      _isNew(isNew) {}

StoredBuilding::StoredBuilding(const StorageDictionary& storage, const AnyBuildingProperties& properties,
                               AccessoryIndexRegistrar& accessories, bool isNew)
    : StoredBuilding(properties, accessories, storage.Get("AccessoryIndex", -1), storage.Get("level", 1),
                     storage.GetEnum("source", BuildingObtainSource::Unknown), isNew) {
    // A save without this key counts as viewed, while a building made from single values starts as
    // not viewed.
    _wasViewed = storage.Get("IsSeen", true);
}

StorageDictionary StoredBuilding::Serialize() {
    StorageDictionary storage;
    storage.Set("name", GetName());
    storage.Set("level", _level);
    storage.Set("AccessoryIndex", GetAccessoryIndex());
    storage.SetEnum("source", _source);
    storage.Set("IsSeen", _wasViewed);
    return storage;
}

const std::string& StoredBuilding::GetName() const {
    return _properties.baseKey;
}

} // namespace vtl

/*
 * Loads, holds and saves the buildings of a warehouse on two shelves, one for stored and one for
 * new buildings. The constructor fills them from the storage and Serialize writes them back under
 * the same keys. SaveBuilding and RemoveBuilding change a shelf first and raise their event
 * afterwards, so listeners find the counts up to date.
 */
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/TypeExtensions.h"

#include <algorithm>
#include <utility>

namespace vtl {

BuildingWarehouse::BuildingWarehouse(StorageDictionary storage, GameContext context,
                                     const IBuildingPropertiesList& buildings, AccessoryIndexRegistrar& accessories)
    : _storage(std::move(storage)),
      _context(context),
      _accessories(accessories) {
    // The flag picks the shelf and also goes into each entry, where RemoveBuilding later reads it
    // to find the shelf again.
    for (const bool isNew : {false, true}) {
        Shelf& shelf = GetShelf(isNew);
        for (const auto& stored : _storage.GetModels(shelf.key, [](StorageDictionary record) { return record; })) {
            const std::string name = StoredBuilding::ReadName(stored);
            if (const AnyBuildingProperties* kind = buildings.GetIBuildingProperties(name)) {
                shelf.entries.push_back(std::make_shared<StoredBuilding>(stored, *kind, accessories, isNew));
            } else {
                engine::Log::Warning("[BuildingWarehouse] The unknown building '{}' is kept aside.", name);
                // Kept as the raw record, since a StoredBuilding can't be made without its
                // properties. It is neither found nor counted.
                shelf.unknown.push_back(stored);
            }
        }
    }
}

StorageDictionary BuildingWarehouse::Serialize() {
    for (const Shelf* shelf : {&_stored, &_new}) {
        std::vector<StorageDictionary> records;
        for (const Entry& entry : shelf->entries) {
            records.push_back(entry->Serialize());
        }
        // Unknown records go to the end: A, X, B with an unknown X is saved as A, B, X.
        records.insert(records.end(), shelf->unknown.begin(), shelf->unknown.end());
        _storage.Set(shelf->key, records);
    }
    return _storage;
}

BuildingSource BuildingWarehouse::GetBuildingSource() const {
    // Every context other than Default counts as an event island.
    return _context == GameContext::Default ? BuildingSource::Warehouse : BuildingSource::EventIslandWarehouse;
}

BuildingWarehouse::Entry BuildingWarehouse::FindBuilding(std::string_view name, bool isNew) const {
    const auto& entries = isNew ? _new.entries : _stored.entries;
    // Finds the first of that name, which is the latest one, as SaveBuilding inserts at the front.
    const auto found = std::ranges::find(entries, name, &StoredBuilding::GetName);
    return found == entries.end() ? nullptr : *found;
}

int BuildingWarehouse::GetBuildingCount(std::string_view name, BuildingObtainSource source) const {
    const auto matches = [&](const Entry& entry) { return entry->GetName() == name && entry->GetSource() == source; };
    return int(std::ranges::count_if(_stored.entries, matches) + std::ranges::count_if(_new.entries, matches));
}

// With two stored and one new of that name, including only the stored gives 2 and including both
// gives 3.
int BuildingWarehouse::GetBuildingCount(std::string_view name, bool includeStored, bool includeNew) const {
    const auto count = [name](const Shelf& shelf) {
        return int(std::ranges::count(shelf.entries, name, &StoredBuilding::GetName));
    };
    return (includeStored ? count(_stored) : 0) + (includeNew ? count(_new) : 0);
}

void BuildingWarehouse::SaveBuilding(const AnyBuildingProperties& properties, int accessoryIndex, int level, bool isNew,
                                     BuildingObtainSource source, const FlyingCurrenciesData& flying) {
    // A subclass can refuse buildings by overriding TakesBuildings. This is asked before anything
    // changes, so the error leaves the shelves as they were.
    if (!TakesBuildings()) {
        throw engine::Error(fmt::format(
            "[{}] Cannot store '{}' for context '{}' obtained from '{}'. The warehouse is disabled.",
            GetFriendlyName(typeid(*this)), properties.baseKey, engine::ToText(_context), engine::ToText(source)));
    }
    const auto entry = std::make_shared<StoredBuilding>(properties, _accessories, accessoryIndex, level, source, isNew);
    auto& entries = GetShelf(isNew).entries;
    // Inserted at the front to keep the latest first.
    entries.insert(entries.begin(), entry);
    WarehouseBuildingAddedEvent.Raise(entry, entry->GetBuildingImageData(), flying);
}

void BuildingWarehouse::EarnBuilding(const BuildingReward& building, BuildingObtainSource source) {
    // An earned building arrives as new, at level 0 and without flying currencies.
    SaveBuilding(building.buildingProperties, building.accessoryIndex, 0, true, source, FlyingCurrenciesData::None());
}

// Takes the pointer by value, so the building lives on through the event even if the caller passed
// the shelf's own element, which the erase destroys. Pointers are compared, so other copies of the
// same name stay.
void BuildingWarehouse::RemoveBuilding(Entry entry) {
    std::erase(GetShelf(entry->IsNew()).entries, entry);
    entry->Removed();
    // The count before is taken as the one after plus one, for example 5 and 4, which relies on
    // the entry having been on its shelf.
    WarehouseBuildingRemovedEvent.Raise(entry, GetAllBuildingsCount() + 1, GetAllBuildingsCount());
}

} // namespace vtl

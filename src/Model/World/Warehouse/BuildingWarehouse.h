#pragma once

#include "Model/Core/Balance/FlyingCurrenciesData.h"
#include "Model/Core/Rewards/BuildingDistributor.h"
#include "Model/World/Warehouse/StoredBuilding.h"

#include <memory>
#include <string_view>
#include <vector>

namespace vtl {

class IBuildingPropertiesList;

// Keeps the buildings that are on no island, for one part of the game: stored ones, which the player took off an
// island, and new ones, which were won or bought and never stood anywhere.
class BuildingWarehouse : public engine::Subscriber, public IStorable, public IBuildingReceiver {
public:
    using Entry = std::shared_ptr<StoredBuilding>;

    BuildingWarehouse(StorageDictionary storage, GameContext context, const IBuildingPropertiesList& buildings,
                      AccessoryIndexRegistrar& accessories);
    StorageDictionary Serialize() override;

    engine::Event<const Entry&, const BuildingImageData&, const FlyingCurrenciesData&> WarehouseBuildingAddedEvent;
    engine::Event<const Entry&, int, int> WarehouseBuildingRemovedEvent; // the count of all before and after

    GameContext GetGameContext() const { return _context; }
    BuildingSource GetBuildingSource() const override;
    bool TakesBuildings() const override { return true; }
    virtual bool HasVacantSlot() const { return true; }

    // The latest first.
    const std::vector<Entry>& GetNewBuildings() const { return _new.entries; }
    const std::vector<Entry>& GetStoredBuildings() const { return _stored.entries; }
    int GetNewBuildingCount() const { return int(_new.entries.size()); }
    int GetStoredBuildingCount() const { return int(_stored.entries.size()); }
    int GetAllBuildingsCount() const { return GetNewBuildingCount() + GetStoredBuildingCount(); }

    Entry FindBuilding(std::string_view name, bool isNew) const; // null if there is none
    int GetBuildingCount(std::string_view name, BuildingObtainSource source) const;
    int GetBuildingCount(std::string_view name, bool includeStored, bool includeNew) const;

    // Takes it even without a vacant slot. An error if it takes no buildings at all.
    void SaveBuilding(const AnyBuildingProperties& properties, int accessoryIndex, int level, bool isNew,
                      BuildingObtainSource source, const FlyingCurrenciesData& flying = {});
    void EarnBuilding(const BuildingReward& building, BuildingObtainSource source) override;
    void RemoveBuilding(Entry entry);

protected:
    StorageDictionary& GetStorage() { return _storage; }

private:
    struct Shelf {
        std::string_view key;
        std::vector<Entry> entries;
        std::vector<StorageDictionary> unknown; // of kinds that the balance lacks; saved again, in case they return
    };

    Shelf& GetShelf(bool isNew) { return isNew ? _new : _stored; }

    StorageDictionary _storage;
    GameContext _context;
    AccessoryIndexRegistrar& _accessories;
    Shelf _stored{.key = "StoredBuildings"};
    Shelf _new{.key = "NewBuildings"};
};

} // namespace vtl

#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/World/Ownership/BuildingOwnershipCache.h"

#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <utility>

namespace vtl {

// Which variations of a kind stand finished on the player's islands, and which lie in the warehouse.
class CitydexOwnershipStats : public engine::Subscriber {
public:
    explicit CitydexOwnershipStats(BuildingOwnershipStats& stats);

    engine::Event<> OwnershipChangedEvent; // another set of variations stands finished
    engine::Event<> WarehouseChangedEvent; // a copy came or went

    bool IsBuilt(int accessoryIndex) const { return (_built & ToBit(accessoryIndex)) != 0; }
    // One that has stood somewhere before a new one. Null if there is none.
    std::shared_ptr<StoredBuilding> TryGetStoredBuilding(int accessoryIndex) const;

private:
    static std::uint32_t ToBit(int accessoryIndex) { return 1U << (accessoryIndex & 31); }
    static std::uint32_t GetFinishedBit(const AnyBuilding& building);

    void OnBuildingAdded(AnyBuilding& building);
    void OnBuildingRemoved(AnyBuilding& building);
    void OnStateChanged(AnyBuilding& building, BuildingState state);
    void OnAccessoryChanged(AnyBuilding&, int, int) { RecalculateVariations(); }
    void OnWarehouseChanged(const std::shared_ptr<StoredBuilding>&) { WarehouseChangedEvent.Raise(); }
    void RecalculateVariations();
    void SetBuilt(std::uint32_t variations);

    const BuildingOwnershipStats& _stats;
    std::uint32_t _built = 0;
};

// The built variations that the player has seen in the catalogue.
class CitydexViewedHistory : public IStorable {
public:
    explicit CitydexViewedHistory(StorageDictionary storage);
    StorageDictionary Serialize() override;

    void Add(const std::string& baseKey, std::int32_t index) { _viewed.emplace(baseKey, index); }
    bool Contains(const std::string& baseKey, std::int32_t index) const { return _viewed.contains({baseKey, index}); }

private:
    StorageDictionary _storage;
    std::set<std::pair<std::string, std::int32_t>> _viewed;
};

} // namespace vtl

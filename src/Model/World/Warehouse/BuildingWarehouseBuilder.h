#pragma once

#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Placement/BuildingBuilderRequest.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <string_view>

namespace vtl {

class BuildingBuilderRequestProcessor;
class PopupManager;

// Brings buildings from a warehouse onto an island.
class BuildingWarehouseBuilder {
public:
    BuildingWarehouseBuilder(BuildingWarehouse& warehouse, BuildingBuilderRequestProcessor& processor,
                             PopupManager& popups)
        : _warehouse(warehouse),
          _processor(processor),
          _popups(popups) {}

    void ShowBuildingInfo(const BuildingWarehouse::Entry& entry);
    // A new building shows its popup first.
    void BuildFromWarehouse(const BuildingWarehouse::Entry& entry);
    void StartBuildFromWarehouse(const BuildingWarehouse::Entry& entry);
    void TryStartBuildFromWarehouse(std::string_view name, bool isNew); // if there is such a one

private:
    BuildingWarehouse& _warehouse;
    BuildingBuilderRequestProcessor& _processor;
    PopupManager& _popups;
};

// For nothing: a stored building is there at once, a new one takes its time. It stays in the warehouse until it stands.
class WarehouseBuildingBuilderRequest : public BuildingBuilderRequest {
public:
    // For a price a new one is there at once too.
    WarehouseBuildingBuilderRequest(BuildingWarehouse& warehouse, const BuildingWarehouse::Entry& entry,
                                    const std::optional<Currency>& instantPrice = {});

    // Decorations of a kind are placed one after the other.
    std::optional<int> GetAmountRemaining() const override;
    std::shared_ptr<BuildingBuilderRequest> TryCreateNextRequest() const override;
    void OnBuildingBuilt(AnyBuilding& building) override;

private:
    BuildingWarehouse& _warehouse;
    BuildingWarehouse::Entry _entry;
};

class WarehouseBuildingPopupRequest : public BuildingPopupRequest {
public:
    WarehouseBuildingPopupRequest(const BuildingWarehouse::Entry& entry, BuildingWarehouse& warehouse)
        : BuildingPopupRequest(entry->GetBuildingProperties(), entry->GetBuildingImageData(), entry->GetSource(),
                               warehouse.GetGameContext(), entry->IsNew()),
          _entry(entry),
          _warehouse(warehouse) {}

    const BuildingWarehouse::Entry& GetStoredBuilding() const { return _entry; }
    BuildingWarehouse& GetBuildingWarehouse() const { return _warehouse; }

private:
    BuildingWarehouse::Entry _entry;
    BuildingWarehouse& _warehouse;
};

} // namespace vtl

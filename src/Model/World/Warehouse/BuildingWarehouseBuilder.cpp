/*
 * Brings buildings from the warehouse to the placement. The builder opens an info popup or hands a
 * request to the processor, and the request carries the price, duration, level and look of the
 * entry. The entry leaves the warehouse only in OnBuildingBuilt, so a request that never gets that
 * far takes nothing away.
 */
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"

namespace vtl {

void BuildingWarehouseBuilder::ShowBuildingInfo(const BuildingWarehouse::Entry& entry) {
    _popups.RequestInActiveSequence(std::make_shared<WarehouseBuildingPopupRequest>(entry, _warehouse));
}

void BuildingWarehouseBuilder::BuildFromWarehouse(const BuildingWarehouse::Entry& entry) {
    // A new building shows its popup first; a stored one goes straight to placement.
    entry->IsNew() ? ShowBuildingInfo(entry) : StartBuildFromWarehouse(entry);
}

void BuildingWarehouseBuilder::StartBuildFromWarehouse(const BuildingWarehouse::Entry& entry) {
    _processor.RequestBuildingBuilder(std::make_shared<WarehouseBuildingBuilderRequest>(_warehouse, entry), true);
}

void BuildingWarehouseBuilder::TryStartBuildFromWarehouse(std::string_view name, bool isNew) {
    if (const auto entry = _warehouse.FindBuilding(name, isNew)) {
        StartBuildFromWarehouse(entry);
    }
}

// A new building that takes 60 seconds costs no cash and keeps its 60 seconds without an instant
// price; with one it costs that price and takes 0. A stored one takes 0 either way. The base is
// built before _entry and _warehouse are set, so its arguments use the parameters.
WarehouseBuildingBuilderRequest::WarehouseBuildingBuilderRequest(BuildingWarehouse& warehouse,
                                                                 const BuildingWarehouse::Entry& entry,
                                                                 const std::optional<Currency>& instantPrice)
    : BuildingBuilderRequest(entry->GetBuildingProperties(),
                             {.price = instantPrice.value_or(Currency::CashCurrency(0)),
                              .durationSeconds = entry->IsNew() && !instantPrice
                                                     ? entry->GetBuildingProperties().constructionDurationSeconds
                                                     : 0,
                              .imageData = entry->GetBuildingImageData(),
                              .source = warehouse.GetBuildingSource(),
                              .obtainSource = entry->GetSource(),
                              .level = entry->GetLevel(),
                              .isNewBuilding = entry->IsNew()}),
      _warehouse(warehouse),
      _entry(entry) {}

std::optional<int> WarehouseBuildingBuilderRequest::GetAmountRemaining() const {
    if (!IsDecoration(GetBuildingProperties().buildingType)) {
        return std::nullopt;
    }
    // Counts only the shelf this entry comes from, so new copies don't prolong a series of stored
    // ones.
    return _warehouse.GetBuildingCount(_entry->GetName(), !IsNewBuilding(), IsNewBuilding());
}

std::shared_ptr<BuildingBuilderRequest> WarehouseBuildingBuilderRequest::TryCreateNextRequest() const {
    // No value and a count of 0 both end the series, so only decorations can have a next request.
    if (GetAmountRemaining().value_or(0) == 0) {
        return nullptr;
    }
    // The count above covers the same name and shelf, so FindBuilding finds an entry here. An
    // instant price is handed on, which makes the next one instant too.
    return std::make_shared<WarehouseBuildingBuilderRequest>(
        _warehouse, _warehouse.FindBuilding(_entry->GetName(), IsNewBuilding()),
        IsInstantBuild() ? std::optional(GetPrice()) : std::nullopt);
}

void WarehouseBuildingBuilderRequest::OnBuildingBuilt(AnyBuilding& building) {
    _warehouse.RemoveBuilding(_entry);
    // A stored building has no construction to wait for; a new one is left to the duration of its
    // request.
    if (!IsNewBuilding()) {
        building.FinishConstruction(false);
    }
}

} // namespace vtl

#pragma once

#include "Model/Features/BuildingPacks/BuildingPack.h"

#include <algorithm>
#include <functional>

namespace vtl {

// The packs of one theme. What it says of sales is about the available ones.
class BuildingPackGroup {
public:
    BuildingPackGroup(const BuildingPackGroupProperties& properties, BuildingPacks packs)
        : _properties(properties),
          _packs(std::move(packs)) {}

    BuildingPackGroupType GetBuildingPackGroupType() const { return _properties.buildingPackGroupType; }
    IapBannerType GetIapBannerType() const { return _properties.iapBannerType; }
    BuildingPacks GetAvailableBuildingPacks() const;
    std::shared_ptr<BuildingPackSaleLiveOpsEvent> GetSaleEvent() const; // null if there is none

    bool IsNew() const;
    bool IsAvailable() const { return !GetAvailableBuildingPacks().empty(); }
    bool HasSaleEvent() const { return std::ranges::any_of(GetAvailableBuildingPacks(), &BuildingPack::HasSaleEvent); }
    bool IsOnSale() const { return std::ranges::any_of(_packs, &BuildingPack::IsOnSale); }
    bool IsLoadingSale() const {
        return std::ranges::any_of(GetAvailableBuildingPacks(), &BuildingPack::IsLoadingSale);
    }

private:
    const BuildingPackGroupProperties& _properties;
    BuildingPacks _packs;
};

class BuildingPackCollection : public engine::Subscriber {
public:
    BuildingPackCollection(const BuildingPackManagerProperties& properties, const BuildingPropertiesList& buildings,
                           IAPStore& store, const LiveOpsEventQueryManager& queries);
    void Release() { EndLife(); }

    engine::Event<> AvailableBuildingPacksChangedEvent;

    // Those with a sale first, then the new ones; otherwise in another order at every start.
    std::vector<const BuildingPackGroup*> GetAvailableBuildingPackGroups() const;
    BuildingPack* GetBuildingPack(BuildingPackType type) const; // available or not; null if the balance has none
    // Available ones, in the order of their groups.
    BuildingPacks GetBuildingPacksOnSale(std::optional<BuildingPackProductType> productType = {}) const;
    BuildingPacks GetBuildingPacksForBuilding(const BuildingProperties& building) const;

private:
    BuildingPacks FindAvailable(const std::function<bool(const BuildingPack&)>& isWanted) const;
    void OnPackChanged() { AvailableBuildingPacksChangedEvent.Raise(); }

    std::vector<std::unique_ptr<BuildingPack>> _packs;
    std::vector<BuildingPackGroup> _groups;
};

} // namespace vtl

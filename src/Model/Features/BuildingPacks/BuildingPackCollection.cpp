/*
 * Builds the packs once, sorts them into groups and answers which can be shown now. Each question
 * is worked out anew from the packs, and the searches go through the available groups, so their
 * results follow the group order. A change in one pack is passed on as a change of the whole
 * collection.
 */
#include "Model/Features/BuildingPacks/BuildingPackCollection.h"

#include "Foundation/Collections/QuorLinq.h"

#include <utility>

namespace vtl {

BuildingPacks BuildingPackGroup::GetAvailableBuildingPacks() const {
    return QuorLinq::Where(_packs, [](const BuildingPack* pack) { return pack->IsAvailable(); });
}

std::shared_ptr<BuildingPackSaleLiveOpsEvent> BuildingPackGroup::GetSaleEvent() const {
    // The first available pack with an event decides, even if that event is still loading its
    // assets.
    for (const BuildingPack* pack : GetAvailableBuildingPacks()) {
        if (pack->GetSaleEvent()) {
            return pack->GetSaleEvent();
        }
    }
    return nullptr;
}

bool BuildingPackGroup::IsNew() const {
    // Looks at all packs of the group, also those that are not available.
    return std::ranges::any_of(_packs, [](const BuildingPack* pack) { return pack->GetProperties().isNew; });
}

BuildingPackCollection::BuildingPackCollection(const BuildingPackManagerProperties& properties,
                                               const BuildingPropertiesList& buildings, IAPStore& store,
                                               const LiveOpsEventQueryManager& queries) {
    for (const auto& pack : properties.packs) {
        // Packs live behind unique_ptr, so their addresses stay the same while the vector grows.
        // The groups and the callers keep plain pointers to them.
        _packs.push_back(std::make_unique<BuildingPack>(pack, buildings, store, queries));
        _packs.back()->AvailabilityChangedEvent.Subscribe(this, &BuildingPackCollection::OnPackChanged);
    }
    const auto packs = QuorLinq::Select(_packs, [](const auto& pack) { return pack.get(); });
    const auto groups = QuorLinq::Select(properties.groups, [](const auto& group) { return &group; });
    // Shuffled only here: the order then stays the same for as long as the collection lives.
    for (const BuildingPackGroupProperties* group : QuorLinq::Shuffle(groups)) {
        _groups.emplace_back(*group, QuorLinq::Where(packs, [&](const BuildingPack* pack) {
            return pack->GetProperties().group == group->buildingPackGroupType;
        }));
    }
}

std::vector<const BuildingPackGroup*> BuildingPackCollection::GetAvailableBuildingPackGroups() const {
    // The pointers lead into _groups, which is not changed after the constructor.
    auto groups = QuorLinq::SelectIfNotNull(
        _groups, [](const BuildingPackGroup& group) { return group.IsAvailable() ? &group : nullptr; });
    // Pairs compare the sale first and newness second: (true, false) comes before (false, true),
    // and that before (false, false). The sort is stable, so groups with equal pairs keep their
    // shuffled order.
    std::ranges::stable_sort(groups, std::greater(),
                             [](const auto* group) { return std::pair(group->HasSaleEvent(), group->IsNew()); });
    return groups;
}

BuildingPack* BuildingPackCollection::GetBuildingPack(BuildingPackType type) const {
    const auto found = std::ranges::find(_packs, type, &BuildingPack::GetBuildingPackType);
    return found == _packs.end() ? nullptr : found->get();
}

BuildingPacks BuildingPackCollection::FindAvailable(const std::function<bool(const BuildingPack&)>& isWanted) const {
    // A pack whose group type matches no group is never found here, though GetBuildingPack still
    // returns it.
    auto packs = QuorLinq::SelectMany(GetAvailableBuildingPackGroups(),
                                      [](const auto* group) { return group->GetAvailableBuildingPacks(); });
    std::erase_if(packs, [&](const BuildingPack* pack) { return !isWanted(*pack); });
    return packs;
}

BuildingPacks BuildingPackCollection::GetBuildingPacksOnSale(std::optional<BuildingPackProductType> productType) const {
    return FindAvailable([&](const BuildingPack& pack) {
        // Asks for a loaded sale with a product, not for a lower price; that is what IsOnSale
        // checks. Without a product type, both regular and micro packs pass.
        return pack.HasSaleEvent() && (!productType || pack.GetProperties().productType == productType);
    });
}

BuildingPacks BuildingPackCollection::GetBuildingPacksForBuilding(const BuildingProperties& building) const {
    // Compares addresses, so the building must be the very object that the properties list holds.
    return FindAvailable([&](const BuildingPack& pack) { return QuorLinq::Contains(pack.GetBuildings(), &building); });
}

} // namespace vtl

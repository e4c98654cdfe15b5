/*
 * Turns a setup into one page of the catalogue. The kinds are sorted into entries, the rewards are
 * built on top of those entries, and the save holds the rewards alone, since the kinds come from
 * the setup again. The methods about packs and their notifications use the pack without a check,
 * so they may be called only if GetBuildingPack() is not null.
 */
#include "Model/Features/Citydex/CitydexCategory.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"

#include <algorithm>
#include <functional>
#include <tuple>
#include <utility>

namespace vtl {
namespace {

std::deque<CitydexBuilding> CreateEntries(const CitydexCategory::Setup& setup, const CitydexDependencies& dependencies,
                                          CitydexViewedHistory& history) {
    auto kinds = setup.kinds;
    // Descending by rarity, then type, then size.u, which therefore counts only between kinds
    // equal in the first two: there, 3 comes before 2. Full ties keep the order of the setup.
    std::ranges::stable_sort(kinds, std::greater(), [](const BuildingProperties* kind) {
        return std::tuple(kind->rarity, ToSortingIndex(kind->buildingType), kind->size.u);
    });
    // An entry can be neither copied nor moved, and a deque builds it in place and leaves it there
    // as more are added.
    std::deque<CitydexBuilding> entries;
    for (const BuildingProperties* kind : kinds) {
        entries.emplace_back(*kind, setup.type, dependencies, history);
    }
    return entries;
}

} // namespace

CitydexCategory::CitydexCategory(StorageDictionary storage, const Setup& setup, const CitydexDependencies& dependencies,
                                 CitydexViewedHistory& history)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _pack(setup.pack),
      _name(setup.name),
      _type(setup.type),
      _title(setup.title),
      _buildings(CreateEntries(setup, dependencies, history)),
      _rewards(_storage.GetStorageDict("Reward"), setup.properties, dependencies, _buildings) {}

StorageDictionary CitydexCategory::Serialize() {
    _storage.Set("Reward", _rewards);
    return _storage;
}

bool CitydexCategory::ContainsEventReward() const {
    return std::ranges::any_of(_buildings, &CitydexBuilding::IsAvailableAsEventReward);
}

void CitydexCategory::ShowBuildingPack() const {
    _dependencies.popups.RequestInActiveSequence(std::make_shared<BuildingPacksPopupRequest>(*_pack, false));
}

bool CitydexCategory::AreNotificationsEnabled() const {
    return _dependencies.packs.GetNotificationsManager().IsNotificationEnabledForBuildingPack(
        _pack->GetBuildingPackType());
}

void CitydexCategory::RequestToggleNotifications() {
    _dependencies.packs.GetNotificationsManager().RequestToggleNotificationsForBuildingPack(
        _pack->GetBuildingPackType(), {this, [this] { NotificationToggleChangedEvent.Raise(); }});
}

} // namespace vtl

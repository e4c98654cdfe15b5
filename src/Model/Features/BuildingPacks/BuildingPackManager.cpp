/*
 * Turns changes in packs and in the event timeline into an offer and, at times, a popup that opens
 * by itself. Both kinds of change reach OnPacksChanged, which hands TryAutoShowSalePopups to the
 * announcer while something is on sale. That method checks the cooldown and the loading state
 * itself, because things may have changed by the time it is called.
 */
#include "Model/Features/BuildingPacks/BuildingPackManager.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/LiveOps/LiveOps.h"

#include <utility>

namespace vtl {

BuildingPackManager::BuildingPackManager(StorageDictionary storage, const BuildingPackManagerProperties& properties,
                                         LiveOps& liveOps, const OfferDependencies& dependencies)
    : OfferManager(dependencies),
      _storage(std::move(storage)),
      _properties(properties),
      _events(liveOps.GetLiveOpsEventsManager()),
      _collection(properties, dependencies.buildings, dependencies.store, liveOps.GetLiveOpsEventQueryManager()),
      _notifications(_storage.GetStorageDict("NotificationsManager"), liveOps.GetLiveOpsEventQueryManager(),
                     dependencies.notifications),
      _lastAutoSalePopupShown(_storage, "LastAutoSalePopupShown") {
    _collection.AvailableBuildingPacksChangedEvent.Subscribe(this, &BuildingPackManager::OnPacksChanged);
    liveOps.GetLiveOpsEventsManager().TimelineUpdatedEvent.Subscribe(this, &BuildingPackManager::OnPacksChanged);
    // The collection was built before anyone listened to it, so sales that are already there are
    // picked up here.
    OnPacksChanged();
}

StorageDictionary BuildingPackManager::Serialize() {
    _storage.Set("NotificationsManager", _notifications);
    _lastAutoSalePopupShown.Write(_storage, "LastAutoSalePopupShown");
    return _storage;
}

void BuildingPackManager::OnPacksChanged() {
    if (HasOffer()) {
        GetDependencies().announcer.Announce({this, &BuildingPackManager::TryAutoShowSalePopups});
    }
    AvailabilityChangedEvent.Raise();
}

std::shared_ptr<LiveOpsEvent> BuildingPackManager::GetSaleEvent() const {
    // Needs at least one pack on sale, since at(0) throws on an empty list. Call it only while
    // HasOffer is true.
    return _collection.GetBuildingPacksOnSale().at(0)->GetSaleEvent();
}

std::shared_ptr<PopupRequest> BuildingPackManager::CreatePopupRequest() {
    return std::make_shared<BuildingPacksPopupRequest>(_collection.GetBuildingPacksOnSale(), false, true);
}

bool BuildingPackManager::MayShowByItself() const {
    // With a cooldown of 24 hours, a popup shown on Monday at 10:00 allows the next from Tuesday
    // at 10:00. While the timeline or a sale still loads, nothing is shown, so that the popup
    // doesn't open with only some of the sales.
    return AntiCheatDateTime::GetUtcNow() >=
               _lastAutoSalePopupShown.Get().AddHours(_properties.autoSalePopupCooldownHours) &&
           !_events.IsUpdatingTimeline() &&
           std::ranges::none_of(_collection.GetAvailableBuildingPackGroups(), &BuildingPackGroup::IsLoadingSale);
}

void BuildingPackManager::TryAutoShowSalePopups() {
    for (const auto type : {BuildingPackProductType::RegularPack, BuildingPackProductType::MicroPack}) {
        // The check is repeated for each type: once the regular packs were shown, the new time
        // holds the micro packs back for any cooldown above zero. Micro packs thus get their turn
        // when no regular pack is on sale.
        if (MayShowByItself() && TryShowSaleBuildingPacksPopup(type)) {
            _lastAutoSalePopupShown = AntiCheatDateTime::GetUtcNow();
        }
    }
}

bool BuildingPackManager::TryShowSaleBuildingPacksPopup(BuildingPackProductType productType) {
    auto packs = _collection.GetBuildingPacksOnSale(productType);
    if (packs.empty()) {
        return false;
    }
    // exchange returns the old value, so only the first popup of the session scrolls. It comes
    // after the empty check, so a call with nothing to show doesn't use up the animation.
    const bool scrolls = !std::exchange(_hasShownScrollAnimationThisSession, true);
    GetDependencies().popups.RequestSinglePopup(
        std::make_shared<BuildingPacksPopupRequest>(std::move(packs), scrolls, true));
    return true;
}

} // namespace vtl

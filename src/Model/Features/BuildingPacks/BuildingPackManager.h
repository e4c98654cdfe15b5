/*
 * Joins the pack collection, its notifications and the sale popups under the common interface of
 * offers. The offer is read from the collection at each call, while the saved state consists of
 * the notifications and the time of the last automatic popup.
 */
#pragma once

#include "Model/Core/Time/Moment.h"
#include "Model/Features/BuildingPacks/BuildingPackCollection.h"
#include "Model/Features/BuildingPacks/BuildingPackNotificationsManager.h"
#include "Model/Features/Offers/OfferManager.h"

namespace vtl {

class LiveOps;
class LiveOpsEventsManager;

// Has all packs, and tells the player of their sales at most once in some hours. Its offer is all that are on sale.
class BuildingPackManager : public OfferManager, public IStorable {
public:
    BuildingPackManager(StorageDictionary storage, const BuildingPackManagerProperties& properties, LiveOps& liveOps,
                        const OfferDependencies& dependencies);
    StorageDictionary Serialize() override;
    // Ends only the collection's subscriptions; the manager's own are not touched here.
    void Release() { _collection.Release(); }

    BuildingPackCollection& GetBuildingPackCollection() { return _collection; }
    BuildingPackNotificationsManager& GetNotificationsManager() { return _notifications; }

    bool HasOffer() const override { return !_collection.GetBuildingPacksOnSale().empty(); }
    std::shared_ptr<LiveOpsEvent> GetSaleEvent() const override;
    // Ignores the cooldown and doesn't restart it. Returns false if no pack of this type is on
    // sale.
    bool TryShowSaleBuildingPacksPopup(BuildingPackProductType productType);
    void TryAutoShowSalePopups();

private:
    std::shared_ptr<PopupRequest> CreatePopupRequest() override;
    void OnPacksChanged();
    bool MayShowByItself() const;

    // Must stay above the notifications and the last popup time: members are initialised in this
    // order, and both are read from it.
    StorageDictionary _storage;
    const BuildingPackManagerProperties& _properties;
    const LiveOpsEventsManager& _events;
    BuildingPackCollection _collection;
    BuildingPackNotificationsManager _notifications;
    Moment _lastAutoSalePopupShown;
    // Not saved, so the animation plays again after a restart.
    bool _hasShownScrollAnimationThisSession = false;
};

} // namespace vtl

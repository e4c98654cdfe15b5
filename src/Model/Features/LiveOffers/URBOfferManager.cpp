/*
 * Offers the player a landmark they don't own while a sale event is active, and hands it over in a
 * gift box after the purchase. Tracked events get their landmarks ahead of time in
 * UpdateReservations, and UpdateOffer swaps the offer when the active event changes. A purchase
 * passes from RememberPurchaseOf through TryConsumeProduct to Grant, and counts as consumed once
 * the box is opened. The landmark on order is saved until then.
 */
#include "Model/Features/LiveOffers/URBOfferManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/GiftBoxPopupRequest.h"
#include "Model/Services/Store/IAPStore.h"
#include "Model/World/Ownership/BuildingOwnershipCache.h"

#include <utility>

namespace vtl {
namespace {

// Turns a null building into an empty optional, for which SetOrRemove drops the key.
std::optional<std::string> TryGetBaseKey(const BuildingProperties* building) {
    return building ? std::optional(building->baseKey) : std::nullopt;
}

} // namespace

URBOfferManager::URBOfferManager(StorageDictionary storage, BuildingOwnershipCache& ownership,
                                 const LiveOpsEventQueryManager& queries, const OfferDependencies& dependencies)
    : OfferManager(dependencies),
      _storage(std::move(storage)),
      _ownership(ownership),
      _query(queries.GetQuery<URBOfferSaleLiveOpsEvent>()),
      _candidates(dependencies.buildings.GetBuildings(BuildingAvailability::Chest, BuildingType::Landmark)),
      _lastOfferedBuilding(dependencies.buildings.GetBuildingProperties(_storage.Get("LastOfferedBuilding", ""))),
      _orderedBuilding(dependencies.buildings.GetBuildingProperties(_storage.Get("OrderedBuilding", ""))) {
    // Restored before the reservations are updated, so that the running event keeps the landmark
    // on offer and isn't given another. UpdateOffer then keeps the offer if its event is still the
    // active one and stops it otherwise.
    if (const auto stored = _storage.TryGetStorageDict("CurrentOffer")) {
        RestoreOffer(*stored);
    }
    UpdateReservations();
    UpdateOffer();
    ownership.OwnershipChangedEvent.Subscribe(this, &URBOfferManager::OnOwnershipChanged);
    _query->ActiveEventChangedEvent.Subscribe(this, &URBOfferManager::OnActiveEventChanged);
    _query->TrackedEventAddedEvent.Subscribe(this, &URBOfferManager::OnEventAnnounced);
    dependencies.store.PurchaseFailedEvent.Subscribe(this, &URBOfferManager::OnPurchaseFailed);
    // The products that an offer needs to be shown may arrive with the store, so its availability
    // is checked again then.
    dependencies.store.InitializedEvent.Subscribe(this, &URBOfferManager::UpdateAvailability);
}

StorageDictionary URBOfferManager::Serialize() {
    _storage.SetOrRemove("CurrentOffer", _offer);
    _storage.SetOrRemove("LastOfferedBuilding", TryGetBaseKey(_lastOfferedBuilding));
    // One key covers two stages: bought but not yet granted, and granted but not yet opened. If
    // the game closes with the box unopened, the landmark is loaded as ordered, and consuming the
    // purchase again grants the same one.
    _storage.SetOrRemove("OrderedBuilding", TryGetBaseKey(_orderedBuilding ? _orderedBuilding : _unopenedBuilding));
    return _storage;
}

void URBOfferManager::RestoreOffer(const StorageDictionary& stored) {
    const auto id = stored.Get<std::int64_t>("LiveOpsEventId", -1);
    const auto baseKey = stored.Get("Building", "UNKNOWN");
    const auto found = _query->TryGetEventWithId(id);
    // The cast of a null pointer is null, so the check below also covers an event that wasn't
    // found.
    const auto event = std::dynamic_pointer_cast<URBOfferSaleLiveOpsEvent>(found);
    const auto* landmark = GetDependencies().buildings.GetBuildingProperties(baseKey);
    if (event && event->IsValid() && landmark) {
        StartOffer(event, *landmark);
        return;
    }
    // No offer starts for this event, so StopOffer won't release it; that has to happen here.
    if (found) {
        found->UnblockEnding();
    }
    engine::Log::Error("Failed to load URBOffer from storage:\nBuilding: {}\nLive Ops Id: {}", baseKey, id);
}

// Goes through the events in order and passes each choice on, so that neighbours differ where
// possible. Say A was offered last, A and B are missing, and two events have no reservation: the
// first gets B, the second A.
void URBOfferManager::UpdateReservations() {
    const BuildingProperties* previous = _lastOfferedBuilding;
    for (const auto& event : _query->FindTrackedEvents<URBOfferSaleLiveOpsEvent>()) {
        const BuildingProperties* reserved = event->GetReservedBuilding();
        // The running offer keeps its landmark even once the player owns it. Another event keeps
        // its reservation as long as that landmark is still missing.
        if (_offer && _offer->GetSaleEvent() == event) {
            reserved = &_offer->GetBuilding();
        } else if (!reserved || _ownership.GetOwnershipStats(*reserved).IsOwned()) {
            reserved = SelectLandmark(previous);
        }
        event->SetReservedBuilding(reserved);
        previous = reserved;
    }
}

// Picks at random among the landmarks the player lacks, leaving out the previous one if there is a
// choice. With A and B missing and A previous, the result is B; with A alone missing it is A
// again. Null means that there is nothing left to offer.
const BuildingProperties* URBOfferManager::SelectLandmark(const BuildingProperties* previous) const {
    auto missing = QuorLinq::Where(
        _candidates, [&](const auto* landmark) { return !_ownership.GetOwnershipStats(*landmark).IsOwned(); });
    if (missing.size() > 1) {
        std::erase(missing, previous);
    }
    return missing.empty() ? nullptr : QuorLinq::PickRandom(missing);
}

void URBOfferManager::UpdateOffer() {
    const auto event = _query->GetActiveEvent<URBOfferSaleLiveOpsEvent>();
    if (_offer && _offer->GetSaleEvent() == event) {
        return;
    }
    // Stopping comes before reserving: it clears the offer and records its landmark as the last
    // offered, which is where UpdateReservations starts.
    StopOffer();
    UpdateReservations();
    // Without a landmark to reserve, the event runs without an offer.
    if (event && event->GetReservedBuilding()) {
        StartOffer(event, *event->GetReservedBuilding());
    }
}

void URBOfferManager::StartOffer(const std::shared_ptr<URBOfferSaleLiveOpsEvent>& event,
                                 const BuildingProperties& landmark) {
    // Paired with UnblockEnding in StopOffer, so an offer that has started must also be stopped
    // there.
    event->BlockEnding();
    _offer = std::make_shared<URBOffer>(*this, GetDependencies().store, event, landmark);
    EventStartedEvent.Raise(_offer);
    UpdateAvailability();
}

void URBOfferManager::StopOffer() {
    // The offer is taken out first, so listeners find none when they hear of its end. The local
    // pointer keeps it alive until they have been told.
    if (const auto offer = std::exchange(_offer, nullptr)) {
        _lastOfferedBuilding = &offer->GetBuilding();
        offer->GetSaleEvent()->UnblockEnding();
        EventEndedEvent.Raise(offer);
        UpdateAvailability();
    }
}

void URBOfferManager::UpdateAvailability() {
    // Called from several places, so it acts on changes alone. A second call with the same state
    // neither announces the offer again nor raises the event.
    if (_isAvailable == HasOffer()) {
        return;
    }
    _isAvailable = !_isAvailable;
    if (_isAvailable) {
        AnnounceOffer();
    }
    AvailabilityChangedEvent.Raise();
}

void URBOfferManager::OnOwnershipChanged(BuildingOwnershipStats& stats) {
    // Compares addresses, as the candidates and the statistics refer to the same building objects.
    // Other buildings can't affect a reservation.
    if (QuorLinq::Any(_candidates, [&](const auto* landmark) { return landmark == &stats.GetBuildingProperties(); })) {
        // UpdateOffer returns early while the current offer stays, so the reservations of the
        // other events are updated separately here.
        UpdateReservations();
        UpdateOffer();
    }
}

std::shared_ptr<PopupRequest> URBOfferManager::CreatePopupRequest() {
    return std::make_shared<URBOfferPopupRequest>(_offer);
}

// The product doesn't tell which landmark was bought, and the offer may have changed by the time
// the purchase is consumed. This must therefore be called before that happens.
void URBOfferManager::RememberPurchaseOf(const BuildingProperties& landmark) {
    _orderedBuilding = &landmark;
}

void URBOfferManager::OnPurchaseFailed(const StoreProduct* product, IAPStorePurchaseFailedError reason) {
    // A pending purchase can still go through, so its landmark stays noted. Other failures clear
    // it, provided that the failed product is one of these offers.
    const bool isStillToCome = reason == IAPStorePurchaseFailedError::ExistingPurchasePending;
    if (product && CanConsumeProduct(*product) && !isStillToCome) {
        _orderedBuilding = nullptr;
    }
}

bool URBOfferManager::CanConsumeProduct(const StoreProduct& product) const {
    return product.GetIdentity().category == StoreProductCategory::URBOffer;
}

// Without a noted landmark, a popup for choosing a building takes over the callback.
void URBOfferManager::TryConsumeProduct(const StoreProduct&, engine::Callback<> onConsumed) {
    if (_orderedBuilding) {
        // The note is cleared before granting, so that a later purchase doesn't receive the same
        // landmark; Grant keeps it as unopened for saving.
        Grant(*std::exchange(_orderedBuilding, nullptr), onConsumed);
    } else {
        GetDependencies().popups.RequestInActiveSequence(
            std::make_shared<URBOfferSelectBuildingPopupRequest>(std::move(onConsumed)));
    }
}

void URBOfferManager::Grant(const BuildingProperties& landmark, const engine::Callback<>& onConsumed) {
    _unopenedBuilding = &landmark;
    // Copies onConsumed, because the box is opened after this method has returned. The landmark is
    // cleared first, so a save made during onConsumed no longer contains it.
    const engine::Callback<> onOpened(this, [this, onConsumed] {
        _unopenedBuilding = nullptr;
        onConsumed();
    });
    const RewardEarnParameters parameters{.buildingObtainSource = BuildingObtainSource::URBOffer,
                                          .currenciesEarnedReason = CurrenciesEarnedReason::IAP};
    GetDependencies().popups.RequestInActiveSequence(
        std::make_shared<GiftBoxPopupRequest>(Reward(Currencies(), {BuildingReward::WithDefaultAccessory(landmark)}),
                                              parameters, onOpened, GameContext::Default));
}

} // namespace vtl

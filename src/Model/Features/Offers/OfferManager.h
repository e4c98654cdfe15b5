#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <memory>

namespace vtl {

class BuildingPropertiesList;
class IAPStore;
class LiveOpsEvent;
class LiveOpsEventQueryManager;
class LocalNotificationManager;
class OfferAnnouncer;
class PopupManager;

struct OfferDependencies {
    IAPStore& store;
    PopupManager& popups;
    OfferAnnouncer& announcer;
    RoutineRunner& runner;
    LocalNotificationManager& notifications;
    const BuildingPropertiesList& buildings;
};

// Has at most one offer at a time. This is all that its HUD button and its card in the shop need to know.
class OfferManager : public engine::Subscriber {
public:
    explicit OfferManager(const OfferDependencies& dependencies) : _dependencies(dependencies) {}
    virtual ~OfferManager() = default;

    // An offer has come, gone or changed. Whoever drops one raises it in the same call, since timers ask for the end of
    // an offer until they hear of that.
    engine::Event<> AvailabilityChangedEvent;

    virtual bool HasOffer() const = 0; // one that can be shown
    // These two only while it has one.
    virtual engine::DateTime GetOfferEndTime() const;
    virtual std::shared_ptr<LiveOpsEvent> GetSaleEvent() const { return nullptr; } // if it lasts as long as an event

    void TryShowCurrentOffer(bool inActiveSequence);

protected:
    const OfferDependencies& GetDependencies() const { return _dependencies; }
    virtual std::shared_ptr<PopupRequest> CreatePopupRequest() = 0;
    virtual void AnnounceOffer();

private:
    OfferDependencies _dependencies;
    bool _isUnseen = false; // since it was announced
};

// For offers with an end of their own. Their products may come with a later answer of the store.
class TimedOfferManager : public OfferManager {
public:
    explicit TimedOfferManager(const OfferDependencies& dependencies);

protected:
    void StartOffer(); // once the derived class holds it
    void StopOffer();  // once it has dropped it
    virtual void OnOfferExpired() = 0;

private:
    engine::Routine Expire();
    void OnStoreInitialized();

    RestartableRoutine _expiry;
    bool _isAnnounced = false;
};

// The popup of one offer. It is dropped if the offer is over before its turn comes.
template <class Offer>
class OfferPopupRequest : public PopupRequest {
public:
    explicit OfferPopupRequest(std::shared_ptr<Offer> offer,
                               PopupDismissableType dismissable = PopupDismissableType::All)
        : PopupRequest({.dismissable = dismissable}),
          _offer(std::move(offer)) {}

    Offer& GetOffer() const { return *_offer; }
    bool IsValid() const override { return _offer->CanBeShown(); }

private:
    std::shared_ptr<Offer> _offer;
};

} // namespace vtl

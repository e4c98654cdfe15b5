/*
 * Requests the popup of the current offer, either on demand or through the announcer, and runs the
 * clock of offers that have their own end. A derived class stores its offer and calls StartOffer;
 * the routine later calls OnOfferExpired, where the derived class drops the offer and calls
 * StopOffer.
 */
#include "Model/Features/Offers/OfferManager.h"

#include "Engine/Scene/Waits.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

// The default GetSaleEvent returns null, so a manager without a sale event has to override this.
engine::DateTime OfferManager::GetOfferEndTime() const {
    return GetSaleEvent()->GetEndDateTime();
}

void OfferManager::TryShowCurrentOffer(bool inActiveSequence) {
    if (HasOffer()) {
        _isUnseen = false;
        _dependencies.popups.RequestPopup(CreatePopupRequest(), inActiveSequence);
    }
}

void OfferManager::AnnounceOffer() {
    _isUnseen = true;
    _dependencies.announcer.Announce({this, [this] {
                                          if (_isUnseen) { // the player may have opened it meanwhile
                                              TryShowCurrentOffer(false);
                                          }
                                      }});
}

TimedOfferManager::TimedOfferManager(const OfferDependencies& dependencies)
    : OfferManager(dependencies),
      _expiry(dependencies.runner, [this] { return Expire(); }) {
    dependencies.store.InitializedEvent.Subscribe(this, &TimedOfferManager::OnStoreInitialized);
}

void TimedOfferManager::StartOffer() {
    _isAnnounced = false;
    _expiry.StartRoutine(true);
    // If the product is already known, the offer is announced right here; otherwise this happens
    // when the store reports that it is initialized. _isAnnounced keeps later reports from
    // announcing it again.
    OnStoreInitialized();
}

void TimedOfferManager::StopOffer() {
    _expiry.StopRoutine();
    AvailabilityChangedEvent.Raise();
}

void TimedOfferManager::OnStoreInitialized() {
    if (!_isAnnounced && HasOffer()) {
        _isAnnounced = true;
        AnnounceOffer();
    }
    AvailabilityChangedEvent.Raise();
}

engine::Routine TimedOfferManager::Expire() {
    co_yield engine::NextFrame(); // never inside the call that starts the offer
    // The end is read anew at each check, so the offer must be held until StopOffer ends this
    // routine.
    co_yield engine::WaitUntil([this] { return GetOfferEndTime() <= AntiCheatDateTime::GetUtcNow(); });
    OnOfferExpired();
}

} // namespace vtl

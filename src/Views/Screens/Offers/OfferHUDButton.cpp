/*
 * Keeps a HUD button in step with its offer manager: each change of availability leads to Refresh,
 * which follows a sale event or else counts down to the offer's own end.
 */
#include "Views/Screens/Offers/OfferHUDButton.h"

#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

void OfferHUDButtonBase::OnInitialized() {
    GetManager().AvailabilityChangedEvent.Subscribe(this, &OfferHUDButtonBase::Refresh);
    // The subscription reports only later changes, so an offer that is already there needs this
    // call.
    Refresh();
}

void OfferHUDButtonBase::Refresh() {
    const OfferManager& manager = GetManager();
    if (!manager.HasOffer()) {
        Get<TimerView>().StopTimer();
        ShowEvent(nullptr);
        return;
    }
    ShowPicture();
    if (const auto event = manager.GetSaleEvent()) {
        ShowEvent(event);
    } else {
        Get<TimerView>().GetObject().SetActive(true);
        // The end is passed as a function, so the timer can ask the manager again. The manager has
        // to outlive the timer.
        Get<TimerView>().StartTimer([&manager] { return manager.GetOfferEndTime(); });
        SetAvailable(true);
    }
}

void OfferHUDButtonBase::OnClicked() {
    GetManager().TryShowCurrentOffer(false);
}

OfferManager& URBOfferHUDButton::GetManager() const {
    return GetGame().Get<URBOfferManager>();
}

void URBOfferHUDButton::ShowPicture() {
    // The offer is dereferenced without a check, which relies on Refresh calling this only after
    // HasOffer.
    Get<BuildingImage>().Initialize(GetGame().Get<URBOfferManager>().TryGetOffer()->GetBuildingReward());
}

} // namespace vtl

#pragma once

#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Views/Screens/Common/Popups/GenericPopupBody.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Popups/Popup.h"

#include <string>

namespace vtl {

// Before a video: shows what it brings, and that the pass would bring it at once.
class ConfirmWatchAdPopup : public PopupFor<ConfirmWatchAdPopupRequest> {
public:
    FIELDS(PopupFor, _picture, _eventTimer)
    METHODS(PopupFor, OnConfirmClicked, OnOfferClicked)

    std::string GetAnalyticsScreenName() const override { return "confirm_watch_ad"; }

private:
    void OnPopupOpen(ConfirmWatchAdPopupRequest& request) override;
    void OnPopupClose(bool) override;
    void OnConfirmClicked();
    void OnOfferClicked();

    engine::Ref<GenericPopupImage> _picture;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    engine::Callback<> _confirmCallback;
};

} // namespace vtl

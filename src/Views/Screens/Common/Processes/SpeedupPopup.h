/*
 * Describes the popup for shortening one process. The header takes its style and texts from the
 * request, while _processView handles the process itself from opening until the popup is closed.
 */
#pragma once

#include "Model/Core/Processes/SpeedupPopupRequest.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"

#include <string>

namespace vtl {

// Closes by itself when its process is over.
class SpeedupPopup : public PopupFor<SpeedupPopupRequest> {
public:
    FIELDS(PopupFor, _header, _processView)

    std::string GetAnalyticsScreenName() const override;

protected:
    void OnPopupOpen(SpeedupPopupRequest& request) override;
    // Takes the view off the process's speedup event and lets go of the process, which may live on
    // after the popup.
    void OnPopupClosed() override { _processView->Deinitialize(); }

private:
    engine::Ref<PopupHeader> _header;
    engine::Ref<UpspeedableProcessView> _processView;
};

} // namespace vtl

/*
 * Fills the speedup popup from its request: header style and texts first, then the process view,
 * which also closes the popup at the end.
 */
#include "Views/Screens/Common/Processes/SpeedupPopup.h"

#include "Views/UI/Text/VTLText.h"

namespace vtl {

std::string SpeedupPopup::GetAnalyticsScreenName() const {
    // A context written as x and a request name y give speedup_x_y.
    return "speedup_" + engine::ToText(GetRequest().GetContext()) + "_" + GetRequest().GetAnalyticsScreenName();
}

void SpeedupPopup::OnPopupOpen(SpeedupPopupRequest& request) {
    _header->ApplyStyle(request.GetPopupHeaderStyleType());
    _header->GetTitleText().ApplySettings(request.GetTitle());
    _header->GetSubtitleText().ApplySettings(request.GetSubtitle());
    // The closing callback waits for the view, so the run-down after a speedup plays out before
    // the popup goes.
    _processView->Initialize(request.GetUpspeedableProcess(), request.GetIconSettings(),
                             {this, [this] { ClosePopup(); }});
}

} // namespace vtl

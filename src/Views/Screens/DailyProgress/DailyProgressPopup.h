#pragma once

#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Views/Screens/DailyProgress/DailyProgressRewardView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Popups/Popup.h"

#include <string>
#include <vector>

namespace vtl {

// The last and the next daily rewards in a row, the next one in the middle. While one waits, only collecting closes it.
class DailyProgressPopup : public PopupFor<DailyProgressPopupRequest> {
public:
    FIELDS(PopupFor, _pageParent, _pageTemplate, _daysButton, _introduction)

    std::string GetAnalyticsScreenName() const override { return "daily_progress"; }

private:
    void OnPopupOpen(DailyProgressPopupRequest& request) override;
    void OnPopupOpened() override { StartRoutine(AnimateBehindCurtain()); }
    void OnPopupClosed() override;

    DailyProgressManager& GetManager() const;
    engine::Routine AnimateBehindCurtain();
    void OnRewardCollected() { ClosePopup(); }

    engine::Ref<engine::RectTransform> _pageParent;
    engine::Ref<DailyProgressRewardView> _pageTemplate;
    engine::Ref<VTLButton> _daysButton;
    engine::Ref<engine::SceneObject> _introduction; // where no collected reward stands yet
    engine::Ref<DailyProgressRewardView> _nextPage; // the first that isn't collected
    int _shownDay = 0;
};

} // namespace vtl

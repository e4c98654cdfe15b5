/*
 * Declares the popup of a challenges event and links its scene views to the event that its request
 * carries. The model side is reached through GetEvent, so the popup keeps no event pointer of its
 * own. OnPopupOpen and OnPopupClosed frame one showing, and clicks come in through the handlers
 * named in METHODS. The tutorial getters hand out areas of the popup as references, so a caller
 * gets the live transform and not a copy.
 */
#pragma once

#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"
#include "Views/Screens/WeeklyChallenges/WeeklyChallengeSlotView.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <vector>

namespace vtl {

// The score on its way to the prize, and the three challenges.
class WeeklyChallengesEventPopup : public PopupFor<WeeklyChallengesEventPopupRequest> {
public:
    // The scene references declared below are named here too, so a new one belongs in both places.
    // _whileOpen is left out because it is runtime state.
    FIELDS(PopupFor, _header, _timer, _targetFinder, _scoreIcon, _scoreTweener, _scoreBar, _buildingImage, _slots,
           _prize, _tasks, _progress)
    METHODS(PopupFor, OnInfoClicked, OnRewardInfoClicked)

    std::string GetAnalyticsScreenName() const override { return "weekly_challenges_event"; }
    const engine::RectTransform& GetWeeklyRewardTutorialMaskArea() const { return *_prize; }
    const engine::RectTransform& GetTasksTutorialMaskArea() const { return *_tasks; }
    const engine::RectTransform& GetProgressTutorialMaskArea() const { return *_progress; }
    // Takes the first slot as the example to point at, so _slots must hold at least one element.
    const engine::RectTransform& GetSkipTasksTutorialMaskArea() const {
        return _slots.front()->GetDiscardButtonTutorialMaskArea();
    }

    void OnInfoClicked() { GetEvent().TryShowInfoPopup(true, true); }
    void OnRewardInfoClicked();

protected:
    void OnPopupOpen(WeeklyChallengesEventPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    // Looks the event up through the current request at each call, so it needs a request to be
    // set.
    WeeklyChallengesEvent& GetEvent() const { return GetRequest().GetGameplayEvent(); }
    void ShowScore(WeeklyChallengesEvent& event);
    void OnScoreLanded();

    engine::Ref<PopupHeader> _header;
    engine::Ref<LiveOpsEventTimerView> _timer;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<CurrencyIconView> _scoreIcon;
    engine::Ref<Tweener> _scoreTweener;
    engine::Ref<ProgressBarWithText> _scoreBar;
    engine::Ref<BuildingImage> _buildingImage;
    std::vector<engine::Ref<WeeklyChallengeSlotView>> _slots;
    engine::Ref<engine::RectTransform> _prize, _tasks, _progress;
    Subscriptions _whileOpen;
};

} // namespace vtl

/*
 * Declares the popup's widgets and the little state it keeps itself: which of three contents is on
 * screen, and the subscriptions that last while it is open. Whether the event has expired or a
 * sheet is animating is asked for when needed and not stored, so it can't go stale. MayBeLeft is
 * the shared rule for leaving, used for both the close button and CanCloseManually, so the two
 * agree.
 */
#pragma once

#include "Foundation/Utilities/Subscriptions.h"
#include "Model/EventIslands/League/LEIPopupRequests.h"
#include "Views/Screens/League/LEILeaderboardAnimations.h"
#include "Views/Screens/League/LEILeaderboardRecyclerLayout.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"

#include <string>

namespace vtl {

// Who stands where in a leaderboard event. Once its time is up the only way out is through the league's reward, unless
// there is no table to tell the league from.
class LEILeaderboardPopup : public PopupFor<LEILeaderboardPopupRequest> {
public:
    FIELDS(PopupFor, _timerView, _header, _infoButton, _list, _rankChangedAnimation, _receiveRewardsAnimation,
           _continueButton, _collectButton, _loadingContent, _errorContent, _errorText)
    METHODS(PopupFor, OnInfoClicked, OnRetryClicked, OnContinueClicked, OnCollectClicked)

    std::string GetAnalyticsScreenName() const override { return "lei_leaderboard"; }
    engine::RectTransform& GetRankingsTutorialTarget() const;
    engine::RectTransform& GetInfoTutorialTarget() const { return *_infoButton; }

    void OnInfoClicked();
    void OnRetryClicked();
    void OnContinueClicked();
    void OnCollectClicked();

protected:
    void OnPopupOpen(LEILeaderboardPopupRequest& request) override;
    void OnPopupClosed() override;
    bool CanCloseManually() const override { return PopupFor::CanCloseManually() && MayBeLeft(); }

private:
    enum class ContentType { Leaderboard, Loading, Error };

    // Reached through the current request, so this and everything built on it needs the popup to
    // have one.
    LeaderboardEventIslandEvent& GetEvent() const { return GetRequest().GetGameplayEvent(); }
    // Takes the standings anew on each call. The result still refers to the leagues in the event's
    // properties, so it shouldn't be kept beyond the event.
    LEILeaderboardData GetData() const;
    bool IsExpired() const { return GetEvent().GetCurrentState() == GameplayEventState::Expired; }
    bool IsAnimating() const;
    bool MayBeLeft() const;

    void OnEventStateChanged();
    void ShowLeaderboard();
    void ToggleContent(ContentType content);
    void UpdateControls();

    engine::Ref<LiveOpsEventTimerView> _timerView;
    engine::Ref<PopupHeader> _header;
    engine::Ref<engine::RectTransform> _infoButton;
    engine::Ref<LEILeaderboardRecyclerLayout> _list;
    engine::Ref<LEIRankChangedAnimation> _rankChangedAnimation;
    engine::Ref<LEIReceiveRewardsAnimation> _receiveRewardsAnimation;
    engine::Ref<engine::SceneObject> _continueButton, _collectButton, _loadingContent, _errorContent;
    engine::Ref<VTLText> _errorText;

    // To be changed through ToggleContent, which also switches the content objects and refreshes
    // the buttons. Setting it alone would leave the screen out of step with MayBeLeft.
    ContentType _content = ContentType::Loading;
    // Filled on opening and cleared on closing. The handlers capture this, so they mustn't outlast
    // the popup.
    Subscriptions _whileOpen;
};

} // namespace vtl

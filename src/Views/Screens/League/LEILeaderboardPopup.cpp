/*
 * Drives the leaderboard popup. Opening subscribes to the event's state, to the leaderboards
 * manager and to both animation sheets, then runs the state handler once to choose the first
 * content. While the event is active that handler asks for the leaderboard and shows the loading
 * content; after expiry it shows the cached table if there is one. Content changes go through
 * ToggleContent, and UpdateControls works out the buttons anew from the current state. At the end,
 * continue brings up the rewards sheet and collect claims the reward.
 */
#include "Views/Screens/League/LEILeaderboardPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"

#include <utility>

namespace vtl {

void LEILeaderboardPopup::OnPopupOpen(LEILeaderboardPopupRequest& request) {
    LeaderboardEventIslandEvent& event = request.GetGameplayEvent();
    EventLeaderboardsManager& leaderboards = event.GetLeaderboardsManager();
    _timerView->Initialize(event.GetLiveOpsEvent());
    _whileOpen.AddPlain(event.StateChangedEvent, [this] { OnEventStateChanged(); });
    _whileOpen.AddPlain(leaderboards.LeaderboardChangedEvent, [this] { ShowLeaderboard(); });
    _whileOpen.Add(leaderboards.LeaderboardErrorEvent, [this] { ToggleContent(ContentType::Error); });
    _whileOpen.Add(_rankChangedAnimation->FinishedEvent, [this] { UpdateControls(); });
    _whileOpen.Add(_receiveRewardsAnimation->FinishedEvent, [this] { UpdateControls(); });
    // Comes last, so that a leaderboard or an error announced during this very call already finds
    // its handler.
    OnEventStateChanged();
}

void LEILeaderboardPopup::OnPopupClosed() {
    // Cleared first, so nothing that happens while the views are taken down can call back into the
    // popup.
    _whileOpen.Clear();
    _timerView->Deinitialize();
    _list->Deinitialize();
    _rankChangedAnimation->Hide();
    _receiveRewardsAnimation->Hide();
}

engine::RectTransform& LEILeaderboardPopup::GetRankingsTutorialTarget() const {
    return engine::RectTransform::GetOrAdd(_list->GetObject());
}

LEILeaderboardData LEILeaderboardPopup::GetData() const {
    auto [leaderboard, myEntry] = GetEvent().GetStandings();
    const LeaderboardEventIslandEventProperties& properties = GetEvent().GetProperties();
    return {std::move(leaderboard), std::move(myEntry), properties.leagues, properties.leaderboardScoreType};
}

void LEILeaderboardPopup::OnEventStateChanged() {
    if (IsExpired()) {
        ShowLeaderboard();
    } else if (GetEvent().IsActive()) {
        // Put up before the request, or it would cover a result that arrives within the call.
        ToggleContent(ContentType::Loading);
        GetEvent().GetLeaderboardsManager().GetLeaderboard(false);
    }
}

void LEILeaderboardPopup::ShowLeaderboard() {
    EventLeaderboardsManager& leaderboards = GetEvent().GetLeaderboardsManager();
    // After expiry an empty cache leaves no table to show. One may still come while the final
    // leaderboard is awaited; otherwise this is an error. A running event skips the check.
    if (IsExpired() && leaderboards.GetCachedLeaderboard().IsEmpty()) {
        return ToggleContent(GetEvent().IsAwaitingFinalLeaderboard() ? ContentType::Loading : ContentType::Error);
    }
    ToggleContent(ContentType::Leaderboard);
    const LEILeaderboardData data = GetData();
    _list->Initialize(data, IsExpired(), GetPopupManager());
    _rankChangedAnimation->TryShowAnimation(data, leaderboards, GetPopupManager());
    // Needed although ToggleContent has just done the same: TryShowAnimation may have started a
    // sheet since then, and the close button has to go while it plays.
    UpdateControls();
}

// What the two sheets told may not be true any more.
void LEILeaderboardPopup::ToggleContent(ContentType content) {
    // Set before anything else, because UpdateControls at the end decides by it.
    _content = content;
    _rankChangedAnimation->Hide();
    _receiveRewardsAnimation->Hide();
    _list->GetObject().SetActive(content == ContentType::Leaderboard);
    _loadingContent->SetActive(content == ContentType::Loading);
    _errorContent->SetActive(content == ContentType::Error);
    _errorText->SetLocalizedString(Localization::Key(IsExpired() ? "lei_final_ranking_missing" : "QVP_ERROR"));
    UpdateControls();
}

bool LEILeaderboardPopup::IsAnimating() const {
    return _rankChangedAnimation->IsAnimating() || _receiveRewardsAnimation->IsAnimating();
}

bool LEILeaderboardPopup::MayBeLeft() const {
    // Loading and error content can be left at any time. With the table on screen, the event must
    // still be running and no sheet may be animating.
    return _content != ContentType::Leaderboard || (!IsExpired() && !IsAnimating());
}

void LEILeaderboardPopup::UpdateControls() {
    const bool isExpired = IsExpired();
    _infoButton->GetObject().SetActive(!isExpired);
    _header->ToggleSubtitle(isExpired);
    _header->ToggleCloseButton(MayBeLeft());

    // Continue and collect share this condition and differ only in whether the rewards sheet is
    // up, so at most one of them shows. While a sheet animates, neither does.
    const bool leadsToReward =
        isExpired && GetEvent().HasPendingReward() && _content == ContentType::Leaderboard && !IsAnimating();
    _continueButton->SetActive(leadsToReward && !_receiveRewardsAnimation->IsShowing());
    _collectButton->SetActive(leadsToReward && _receiveRewardsAnimation->IsShowing());
}

void LEILeaderboardPopup::OnInfoClicked() {
    GetPopupManager().RequestInActiveSequence(std::make_shared<LEILeaderboardInfoPopupRequest>(GetEvent()));
}

void LEILeaderboardPopup::OnRetryClicked() {
    // Without a sign-in the error stays on screen during the retry. Otherwise loading goes up
    // first, so it can't cover a quick answer.
    if (GetEvent().IsSignedIn()) {
        ToggleContent(ContentType::Loading);
    }
    GetEvent().RetryLeaderboard();
}

void LEILeaderboardPopup::OnContinueClicked() {
    // Checked again, since the event may have moved on after the button was shown.
    if (IsExpired() && GetEvent().HasPendingReward()) {
        _receiveRewardsAnimation->ShowAnimation(GetData(), GetPopupManager());
        // Hides both buttons while the sheet appears. Its FinishedEvent then leads here once more
        // and brings up collect.
        UpdateControls();
    }
}

void LEILeaderboardPopup::OnCollectClicked() {
    // Hidden before claiming, so a second press can't follow the first. UpdateControls can bring
    // it back as long as a reward is pending.
    _collectButton->SetActive(false);
    GetEvent().TryClaimReward();
}

} // namespace vtl

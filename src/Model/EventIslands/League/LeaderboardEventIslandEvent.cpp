/*
 * Runs the leaderboard event from the score to the reward. The score comes from a balance or from
 * the island's figures and goes to the server through the syncer. When the event expires,
 * TryReceiveRewards moves a status forward: it waits for a running sign-in, pulls the final table,
 * then opens the popup, where TryClaimReward pays. Changes of sign-in set the status back and try
 * again. The claimed flag is stored, while the status is rebuilt from it at the start.
 */
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/EventIslands/League/LEIPopupRequests.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/World/Islands/IslandState.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace vtl {

LeaderboardEventIslandEvent::LeaderboardEventIslandEvent(const Setup& setup,
                                                         const EventIslandEventDependencies& dependencies,
                                                         PellorServer& server, LEILeaderboardScoreTracker& placements)
    : EventIslandEventOf(setup, dependencies),
      _server(server),
      _placements(placements),
      _scoreSyncer(GetStorage().GetStorageDict("LeaderboardScoreSyncer"), GetLiveOpsEvent()->GetId(),
                   {dependencies.xpLevel, server, GetRoutineRunner()}, [this] { return GetLeaderboardScore(); }),
      _leaderboards(GetStorage().GetStorageDict("LeaderboardsManager"), _scoreSyncer, server),
      _hasClaimedLeagueReward(GetStorage().Get("HasClaimedLeagueReward", false)) {
    // Missing until a table was answered while the player was signed in; Serialize removes the key
    // as long as there is no entry.
    if (const auto stored = GetStorage().TryGetStorageDict("EntryAtLastPull")) {
        _entryAtLastPull = EventLeaderboardEntry::FromStorage(*stored);
    }
    // Needs the claimed flag, which was read from the storage above.
    ResetRewardReception();
    const auto createRequest = [this](Game&) { return std::make_shared<LEILeaderboardPopupRequest>(*this); };
    AddEventFeature(
        GameplayFeatureType::LEI_Event, [this] { return GetProperties().GetCurrencyRewards(); },
        OpenPopupAnimationBuilder(createRequest, &GetEventIsland()));
    _scoreSyncer.UpdateSyncScoreLoopRoutine();

    // A player counts as signed in only when the account's data has followed the session.
    const auto onSignInChanged = [this] { OnAuthenticatingStateChanged(); };
    _whileOnline.Add(server.GetAPI().GetAuthenticationAPI().AuthenticatingStateChangedEvent, onSignInChanged);
    _whileOnline.Add(server.CachedMasterAccountDataChangedEvent, onSignInChanged);
    // An error counts as an answer too, so that an expired event gets on to its popup, where the
    // player can try again.
    _whileOnline.AddPlain(_leaderboards.LeaderboardChangedEvent, [this] { OnLeaderboardAnswered(); });
    _whileOnline.AddPlain(_leaderboards.LeaderboardErrorEvent, [this] { OnLeaderboardAnswered(); });
}

StorageDictionary LeaderboardEventIslandEvent::Serialize() {
    StorageDictionary storage = EventIslandEventOf::Serialize();
    _scoreSyncer.Serialize();
    _leaderboards.Serialize();
    storage.SetOrRemove("EntryAtLastPull", _entryAtLastPull);
    storage.Set("HasClaimedLeagueReward", _hasClaimedLeagueReward);
    return storage;
}

void LeaderboardEventIslandEvent::ReleaseFromModel() {
    _scoreSyncer.Release();
    _whileOnline.Clear();
}

std::int32_t LeaderboardEventIslandEvent::GetLeaderboardScore() const {
    const EventLeaderboardScoreType type = GetProperties().leaderboardScoreType;
    // Currencies are read from the balance as 64-bit values and limited to what the score can
    // hold: 3,000,000,000 becomes 2,147,483,647, and a debt becomes 0.
    if (const auto currency = ToCurrencyType(type)) {
        return std::int32_t(
            std::clamp<std::int64_t>(GetBalance().GetValue(*currency), 0, std::numeric_limits<std::int32_t>::max()));
    }
    const IslandState& figures = GetEventIsland().GetIslandState();
    switch (type) {
    case EventLeaderboardScoreType::Happiness:
        return figures.GetHappiness();
    case EventLeaderboardScoreType::Population:
        return figures.GetPopulation();
    case EventLeaderboardScoreType::Employees:
        return figures.GetEmployees();
    default:
        // A score of 0 also means that an expired event ends without a league reward.
        engine::Log::Error("Unsupported LeaderboardScoreType '{}'.", engine::ToText(type));
        return 0;
    }
}

// A player who can't sign in has no name, and must not be beaten by their own line in the table.
EventLeaderboard::Merged LeaderboardEventIslandEvent::GetStandings() const {
    EventLeaderboardEntry mine = _scoreSyncer.GetLocalEntry();
    if (!IsSignedIn() && _entryAtLastPull) {
        // The identity comes from the last answer received while signed in; level and score are
        // those of now.
        mine = _entryAtLastPull->WithScore(mine.xpLevel, mine.eventScore);
    }
    return _leaderboards.GetCachedLeaderboard().WithLocalEntry(mine, true);
}

bool LeaderboardEventIslandEvent::IsSignedIn() const {
    return _server.IsAuthenticated();
}

void LeaderboardEventIslandEvent::RequestLogin(engine::Callback<> onLoggedIn) const {
    auto request = std::make_shared<LoginPopupRequest>(
        UISpriteType::LEI_Leaderboard, Localization::Key("event_participation_login_required"), std::move(onLoggedIn));
    // The state is copied when the request is made. If the event has expired by the time the
    // popup's turn comes, the login is no longer wanted.
    request->SetStillWanted([this, state = GetCurrentState()] { return GetCurrentState() == state; });
    GetPopupManager().RequestInActiveSequence(std::move(request));
}

void LeaderboardEventIslandEvent::OpenEventIsland(bool closeOpenPopups) {
    const auto open = [this, closeOpenPopups] { EventIslandEventBase::OpenEventIsland(closeOpenPopups); };
    if (GetCurrentState() == State::Expired) { // all that is left there is the reward
        OpenLeaderboardPopup();
    } else if (IsSignedIn()) {
        open();
    } else {
        RequestLogin({this, open});
    }
}

void LeaderboardEventIslandEvent::OpenLeaderboardPopup() {
    // Opening the popup by hand also uses up the automatic showing of this session.
    _hasShownLeaderboardThisSession = true;
    if (!GetPopupManager().IsPopupRequested<LEILeaderboardPopupRequest>()) {
        GetPopupManager().RequestSinglePopup(std::make_shared<LEILeaderboardPopupRequest>(*this));
    }
}

void LeaderboardEventIslandEvent::TryAutoShowLeaderboardPopup(bool isTutorialFinished) {
    // The flag is set even if the tutorial is not finished, so the first call decides for the
    // whole session.
    if (!std::exchange(_hasShownLeaderboardThisSession, true) && isTutorialFinished) {
        OpenLeaderboardPopup();
    }
}

void LeaderboardEventIslandEvent::RetryLeaderboard() {
    const auto retry = [this] { _leaderboards.Retry(); };
    IsSignedIn() ? retry() : RequestLogin({this, retry});
}

// Signing out closes the island, as it can be opened only when signed in. The status is reset so
// that an expired event pulls the table again under the new sign-in. This is also the way out of
// Authenticating, which nothing else ends while the event stays expired.
void LeaderboardEventIslandEvent::OnAuthenticatingStateChanged() {
    if (!IsSignedIn()) {
        TryCloseEventIsland();
    }
    ResetRewardReception();
    TryReceiveRewards();
}

void LeaderboardEventIslandEvent::EnterEnabledState() {
    ResetRewardReception(); // it may have been prolonged
    EventIslandEventOf::EnterEnabledState();
}

void LeaderboardEventIslandEvent::EnterExpiredState() {
    EventIslandEventOf::EnterExpiredState();
    TryReceiveRewards();
}

void LeaderboardEventIslandEvent::OnEnterState(State state) {
    EventIslandEventOf::OnEnterState(state);
    TryReceiveRewards();
}

void LeaderboardEventIslandEvent::ResetRewardReception() {
    _receiveRewardsStatus = _hasClaimedLeagueReward ? ReceiveRewardStatus::Finished : ReceiveRewardStatus::None;
}

// Called at each possible step forward, and may be called too often: while a sign-in or a pull is
// awaited it does nothing, so no second pull starts. The usual path is None, PullLeaderboards,
// RequestPopup, and Finished once the reward is claimed. A player with a score of 0 goes to
// Finished directly and sees no popup.
void LeaderboardEventIslandEvent::TryReceiveRewards() {
    if (GetCurrentState() != State::Expired) {
        return;
    }
    if (_hasClaimedLeagueReward || GetLeaderboardScore() == 0) {
        _receiveRewardsStatus = ReceiveRewardStatus::Finished;
        EndEventWithAnnouncement();
    } else if (_receiveRewardsStatus == ReceiveRewardStatus::RequestPopup) {
        OpenLeaderboardPopup();
    } else if (_receiveRewardsStatus == ReceiveRewardStatus::None) {
        PullFinalLeaderboard();
    }
}

void LeaderboardEventIslandEvent::PullFinalLeaderboard() {
    // Waits only while a sign-in is under way. A player who is signed out with none running gets
    // the table all the same, and GetStandings finds their line by the stored entry.
    if (!IsSignedIn() && _server.GetAPI().GetAuthenticationAPI().IsAuthenticating()) {
        _receiveRewardsStatus = ReceiveRewardStatus::Authenticating;
    } else {
        // Set before the request, so that an answer arriving during the call is recognised by
        // OnLeaderboardAnswered.
        _receiveRewardsStatus = ReceiveRewardStatus::PullLeaderboards;
        _leaderboards.GetLeaderboard(true);
    }
}

void LeaderboardEventIslandEvent::OnLeaderboardAnswered() {
    // An answer that comes while signed out leaves the earlier entry in place, since the local one
    // would lack the player's identity.
    if (IsSignedIn()) {
        _entryAtLastPull = _scoreSyncer.GetLocalEntry();
    }
    if (_receiveRewardsStatus == ReceiveRewardStatus::PullLeaderboards) {
        _receiveRewardsStatus = ReceiveRewardStatus::RequestPopup;
        TryReceiveRewards();
    }
}

bool LeaderboardEventIslandEvent::IsAwaitingFinalLeaderboard() const {
    return _receiveRewardsStatus == ReceiveRewardStatus::PullLeaderboards;
}

// The league reward keeps the expired event open, in addition to whatever the base is waiting for.
bool LeaderboardEventIslandEvent::HasPendingRewardAfterExpire() const {
    return EventIslandEventOf::HasPendingRewardAfterExpire() || HasPendingReward();
}

// In an empty table anybody would be first.
void LeaderboardEventIslandEvent::TryClaimReward() {
    if (GetCurrentState() == State::Expired && HasPendingReward() && !_leaderboards.GetCachedLeaderboard().IsEmpty()) {
        // Both are set before anything is paid, so a second call, even one caused by the payment,
        // finds no pending reward.
        _hasClaimedLeagueReward = true;
        _receiveRewardsStatus = ReceiveRewardStatus::Finished;
        // The rank is that of the standings with the player's current score merged in, not the one
        // in the table as it was pulled.
        const LEILeagueProperties& league = GetProperties().leagues.GetLeagueProperties(GetStandings().myEntry.rank);
        _placements.AddEventScore(league.leagueType);
        EventIslandEventOf::TryClaimReward(league.reward, CurrenciesEarnedReason::LEI_LeagueReward);
        EndEventWithAnnouncement();
    }
}

void LeaderboardEventIslandEvent::ApplyAssets() {
    const RemoteCurrencyAssets& points = GetAssets()->eventPointsCurrencyAssets;
    ApplyIslandAssets(points.defaultSprite, points.specialSprite);
    ApplyCurrencyAssets(CurrencyType::LeaderboardEventIsland_Points, points);
}

std::shared_ptr<InfoPanelsPopupRequest> LeaderboardEventIslandEvent::CreateInfoPopupRequest(bool showBackground) {
    using enum GradientFrameStyleType;
    const LeaderboardEventIslandEventAssets& assets = *GetAssets();
    auto request = MakeInfoPopupRequest("lei_event_help", showBackground);
    // The prize panel shows the building named in the properties, whatever league the player is
    // in.
    request->infoPanels = {
        InfoPanelData::Of(InfoPanel_Green, assets.panelOneAssets),
        InfoPanelData::Of(InfoPanel_Gold, assets.panelTwoAssets, GetNamesToExchange(assets.eventPointsCurrencyAssets)),
        InfoPanelData::Of(InfoPanel_Gold, assets.panelThreeAssets),
        InfoPanelData::OfPrize(assets.panelFourText.GetLocalization(), GetProperties().helpPanelRewardBuilding)};
    return request;
}

} // namespace vtl

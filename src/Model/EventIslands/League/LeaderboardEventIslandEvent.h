#pragma once

#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/League/LeaderboardEventIslandLiveOpsEvent.h"
#include "Model/World/Leaderboards/EventLeaderboardsManager.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace vtl {

// The leaderboard mode: all who are signed in build for one score, and the rank at the end decides the league and its
// reward. That is collected in the leaderboard's popup, and waits as long as no table has ever come from the server.
class LeaderboardEventIslandEvent : public EventIslandEventOf<LeaderboardEventIslandLiveOpsEvent> {
public:
    LeaderboardEventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies,
                                PellorServer& server, LEILeaderboardScoreTracker& placements);
    StorageDictionary Serialize() override;
    void ReleaseFromModel() override;

    std::int32_t GetLeaderboardScore() const;
    EventLeaderboardsManager& GetLeaderboardsManager() { return _leaderboards; }
    EventLeaderboard::Merged GetStandings() const; // the last table, with the player's score of this moment

    void OpenEventIsland(bool closeOpenPopups) override; // once the player is signed in
    void OpenLeaderboardPopup();
    void TryAutoShowLeaderboardPopup(bool isTutorialFinished); // once a session

    bool IsSignedIn() const;
    void RetryLeaderboard(); // for the player, who may have to sign in first

    bool HasPendingReward() const { return _receiveRewardsStatus != ReceiveRewardStatus::Finished; }
    bool IsAwaitingFinalLeaderboard() const;
    void TryClaimReward(); // the league's, once the time is up

private:
    enum class ReceiveRewardStatus { None, Authenticating, PullLeaderboards, RequestPopup, Finished };

    bool HasPendingRewardAfterExpire() const override;
    void EnterEnabledState() override;
    void EnterExpiredState() override;
    void OnEnterState(State state) override;
    void ApplyAssets() override;
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;

    void RequestLogin(engine::Callback<> onLoggedIn) const;
    void OnAuthenticatingStateChanged();
    void OnLeaderboardAnswered();
    void ResetRewardReception();
    void TryReceiveRewards();
    void PullFinalLeaderboard();

    PellorServer& _server;
    LEILeaderboardScoreTracker& _placements;
    EventLeaderboardScoreSyncer _scoreSyncer;
    EventLeaderboardsManager _leaderboards;
    Subscriptions _whileOnline; // the server outlives the game

    std::optional<EventLeaderboardEntry> _entryAtLastPull; // says which line of that table is the player's
    bool _hasClaimedLeagueReward;
    ReceiveRewardStatus _receiveRewardsStatus = ReceiveRewardStatus::None;
    bool _hasShownLeaderboardThisSession = false;
};

using LeaderboardEventIslandEventManager = EventIslandEventManagerOf<LeaderboardEventIslandEvent>;

} // namespace vtl

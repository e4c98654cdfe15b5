/*
 * Ties the leaderboard event to its two popups, the table and its explanation. They differ in one
 * rule: the table's request stays valid after the event has expired, while the other keeps the
 * rule of its base.
 */
#pragma once

#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

namespace vtl {

class LEILeaderboardPopupRequest : public GameplayEventPopupRequest<LeaderboardEventIslandEvent> {
public:
    explicit LEILeaderboardPopupRequest(LeaderboardEventIslandEvent& event) : GameplayEventPopupRequest(event) {}

private:
    bool IsValidWhenExpired() const override { return true; } // the league's reward is collected there
};

class LEILeaderboardInfoPopupRequest : public GameplayEventPopupRequest<LeaderboardEventIslandEvent> {
public:
    explicit LEILeaderboardInfoPopupRequest(LeaderboardEventIslandEvent& event) : GameplayEventPopupRequest(event) {}
};

} // namespace vtl

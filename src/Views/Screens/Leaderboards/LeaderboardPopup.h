/*
 * Declares the leaderboard popup and the state it keeps. Leaderboard type and entries type
 * together say which table is shown: the first picks the manager, and both name the screen and
 * form the key for scroll positions. Tabs change them, and the manager's answers are shown
 * according to them.
 */
#pragma once

#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/World/Leaderboards/Leaderboard.h"
#include "Views/Screens/Leaderboards/LeaderboardItemView.h"
#include "Views/Screens/Leaderboards/LeaderboardListView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tabs/TabController.h"

#include <map>

namespace vtl {

class BaseSimpleLeaderboardsManager;
class PellorServer;

// Both leaderboards, each from the top or around the player. It opens again on the list that was shown last, and every
// list where it was left.
class LeaderboardPopup : public PopupFor<LeaderboardPopupRequest> {
public:
    FIELDS(PopupFor, _header, _typeTabs, _entriesTabs, _list, _primaryLegend, _secondaryLegend, _tertiaryLegend)
    METHODS(PopupFor, OnInfoClicked)

    void OnInfoClicked();
    std::string GetAnalyticsScreenName() const override;

protected:
    void OnInitialized() override;
    void OnPopupOpen(LeaderboardPopupRequest& request) override;
    // Stores the scroll position, so it has to run before OnPopupClosed, which empties the list.
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;

private:
    PellorServer& GetServer() const;
    BaseSimpleLeaderboardsManager& GetManager() const;
    // Replaces all subscriptions. Call it after a change of _leaderboardType and before
    // UpdateContent, which sends the request.
    void Follow();
    void UpdateContent();
    void ShowTable(LeaderboardType type, LeaderboardEntriesType entriesType);
    void StoreScrollPosition();
    void OnLeaderboardChanged(const SimpleLeaderboard& leaderboard, LeaderboardEntriesType entriesType);
    void OnLeaderboardError(LeaderboardEntriesType entriesType);

    engine::Ref<PopupHeader> _header;
    engine::Ref<TabController> _typeTabs, _entriesTabs;
    engine::Ref<LeaderboardListView> _list;
    engine::Ref<LeaderboardLegendView> _primaryLegend, _secondaryLegend, _tertiaryLegend;

    LeaderboardType _leaderboardType = LeaderboardType::Global;
    LeaderboardEntriesType _leaderboardEntriesType = LeaderboardEntriesType::Top;
    // Holds normalized positions, only for tables that were left while they had rows. A table
    // without one opens at its default place.
    std::map<std::pair<LeaderboardType, LeaderboardEntriesType>, engine::Vector2> _scrollPositions;
    // Filled by Follow and cleared as closing begins, so events reach the popup only while it is
    // open.
    Subscriptions _whileOpen;
};

} // namespace vtl

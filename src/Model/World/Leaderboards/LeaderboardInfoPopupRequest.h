#pragma once

#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/World/Leaderboards/LeaderboardEntries.h"

namespace vtl {

// How a leaderboard ranks, and how each of its three scores is earned.
struct LeaderboardInfoText {
    LocalizedString description, primary, secondary, tertiary;
};

class LeaderboardInfoPopupRequest : public PopupRequest {
public:
    LeaderboardInfoPopupRequest(LeaderboardType type, LeaderboardInfoText infoText)
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          leaderboardType(type),
          text(std::move(infoText)) {}

    const LeaderboardType leaderboardType;
    const LeaderboardInfoText text;
};

} // namespace vtl

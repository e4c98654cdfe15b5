/*
 * Runs two lessons on the island of a leaderboard event: a tour of it, and a short one about a
 * building that can make points at once. The tour waits by turns for dismissed texts and opened
 * popups, with GoOn choosing the state that follows a text. Closing the leaderboard or its info
 * too early takes the tour back to the step that opens it. The short lesson picks its building in
 * the start check, and its handlers react to that building alone.
 */
#include "Model/Tutorials/EventIslands/LEITutorials.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/EventIslands/League/LEIPopupRequests.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Profit/CurrencyConverter.h"

namespace vtl {
namespace {

template <class Request>
bool IsRequestAbout(const PopupRequest& request, const AnyBuilding* building) {
    // A request of another type gives null here and so never matches.
    const auto* typed = dynamic_cast<const Request*>(&request);
    return typed && typed->GetBuilding().get() == building;
}

// The building must be able to convert right now: in its normal state, on a road, not upgrading,
// and with a conversion to points that the player can afford. Thus the lesson starts with
// something the player can do at once.
bool CanMakeLeaguePoints(AnyBuilding& building) {
    const auto* converting = dynamic_cast<const ICurrencyConversionBuilding*>(&building);
    if (!converting || building.GetState() != BuildingState::Normal || !building.HasRoad() || building.IsUpgrading()) {
        return false;
    }
    const CurrencyConverter& converter = converting->GetCurrencyConverter();
    return converter.CanStartConversion() &&
           converter.CanAffordConversionToCurrency(CurrencyType::LeaderboardEventIsland_Points);
}

} // namespace

bool LEIIntroTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return IsIn(TutorialState::OpenLockedBuilding) && &object == GetLockedBuilding();
}

void LEIIntroTutorial::TextDismissed() {
    using enum LEIIntroTutorialState;
    // Were the popups closed before GoOn, the closing leaderboard would set LeaderboardRewardsText
    // back to OpenLeaderboard. States that wait for a popup or the camera, such as OpenWarehouse,
    // ignore this call.
    if (IsIn(InvestText) || IsIn(ActivateBuilding) || IsIn(LeaderboardRewardsText)) {
        GoOn(); // first, so that the closing popups find a later state
        GetDependencies().popups.CloseAllPopups(false);
    } else if (IsBetween(WelcomeText, SupplyBuildings) || IsIn(CurrentRankText) || IsIn(GoodLuckText)) {
        GoOn();
    }
}

void LEIIntroTutorial::GoOn() {
    using enum LEIIntroTutorialState;
    // Without a locked building InvestText jumps over OpenLockedBuilding and ActivateBuilding.
    IsIn(InvestText) && !GetLockedBuilding() ? SetCurrentState(OpenLeaderboard) : AdvanceOrFinishAfter(GoodLuckText);
}

void LEIIntroTutorial::OnPopupOpened(const PopupRequest& request) {
    using enum LEIIntroTutorialState;
    if ((IsIn(OpenWarehouse) && IsRequest<EventIslandBuildingWarehousePopupRequest>(request)) ||
        (IsIn(OpenLockedBuilding) && IsRequestAbout<BuildingPopupRequest>(request, GetLockedBuilding())) ||
        (IsIn(OpenLeaderboard) && IsRequest<LEILeaderboardPopupRequest>(request)) ||
        (IsIn(ShowLeaderboardInfo) && IsRequest<LEILeaderboardInfoPopupRequest>(request))) {
        Advance();
    }
}

void LEIIntroTutorial::OnPopupClosed(const PopupRequest& request) {
    using enum LEIIntroTutorialState;
    // Closing the popup by hand counts as dismissing the text that belongs to it.
    if ((IsIn(InvestText) && IsRequest<EventIslandBuildingWarehousePopupRequest>(request)) ||
        (IsIn(ActivateBuilding) && IsRequestAbout<BuildingPopupRequest>(request, GetLockedBuilding()))) {
        GoOn();
    } else if (IsBetween(CurrentRankText, LeaderboardRewardsText) && IsRequest<LEILeaderboardPopupRequest>(request)) {
        SetCurrentState(OpenLeaderboard);
    } else if (IsIn(LeaderboardRewardsText) && IsRequest<LEILeaderboardInfoPopupRequest>(request)) {
        // One step back is enough here, whereas closing the leaderboard itself also repeats
        // CurrentRankText.
        SetCurrentState(ShowLeaderboardInfo);
    }
}

bool LEICurrencyConversionTutorial::HasMetHardStartRequirements() {
    if (!EventIslandTutorial::HasMetHardStartRequirements()) {
        return false;
    }
    // The choice is kept for the whole run, even if the building later stops meeting the
    // condition.
    _building = GetCurrentIsland()->GetGridObjectCollection().FindBuilding(CanMakeLeaguePoints);
    return bool(_building);
}

// It may have begun while the player was putting that building away.
void LEICurrencyConversionTutorial::OnIslandOpened(BuildableIsland& island) {
    _whileOnIsland.Add(island.BuildingRemovedEvent, [this](AnyBuilding& building, IslandId) {
        if (&building == _building.Get()) {
            Stop();
        }
    });
}

bool LEICurrencyConversionTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return IsIn(TutorialState::OpenBuilding) && &object == _building.Get();
}

void LEICurrencyConversionTutorial::TextDismissed() {
    if (IsIn(TutorialState::ShowConversion)) {
        Finish();
    }
}

void LEICurrencyConversionTutorial::OnPopupOpened(const PopupRequest& request) {
    // No state is tested, so the popup leads to ShowConversion however the player came to open it.
    if (IsRequestAbout<BuiltBuildingPopupRequest>(request, _building.Get())) {
        SetCurrentState(TutorialState::ShowConversion);
    }
}

void LEICurrencyConversionTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsIn(TutorialState::ShowConversion) && IsRequestAbout<BuiltBuildingPopupRequest>(request, _building.Get())) {
        Finish();
    }
}

} // namespace vtl

#include "Views/Screens/Tutorials/EventIslands/LEITutorialViews.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/Buildings/BuildingPopupConversions.h"
#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"
#include "Views/Screens/League/LEILeaderboardInfoPopup.h"
#include "Views/Screens/League/LEILeaderboardPopup.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

namespace vtl {

bool LEIIntroTutorialView::CanShowState() const {
    switch (GetState()) {
    case State::InvestText:
        return IsOnIslandWithoutPopup() || IsOnIslandWith<EventIslandBuildingWarehousePopup>();
    case State::ActivateBuilding:
        return IsOnIslandWith<BuildingPopup>();
    case State::CurrentRankText:
    case State::ShowLeaderboardInfo:
        return IsOnIslandWith<LEILeaderboardPopup>();
    case State::LeaderboardRewardsText:
        return IsOnIslandWith<LEILeaderboardInfoPopup>();
    default:
        return IsOnIslandWithoutPopup();
    }
}

InputHandlerFlags LEIIntroTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    switch (GetState()) {
    case State::OpenWarehouse:
    case State::OpenLeaderboard:
        return All & ~HUD;
    case State::InvestText:
    case State::ActivateBuilding:
        return IslandTutorial | Popups;
    default:
        return IslandTutorial;
    }
}

AdvisorPositionType LEIIntroTutorialView::GetAdvisorPosition() const {
    switch (GetState()) {
    case State::InvestText:
    case State::ActivateBuilding: // whose buttons stand on the right
    case State::OpenLeaderboard:
    case State::LeaderboardRewardsText:
        return AdvisorPositionType::Left;
    default:
        return AdvisorPositionType::Right;
    }
}

DialogPositionType LEIIntroTutorialView::GetDialogPosition() const {
    const bool isTargetHigh = GetState() == State::InvestText || GetState() == State::ShowLeaderboardInfo ||
                              GetState() == State::LeaderboardRewardsText;
    return isTargetHigh ? DialogPositionType::Bottom : DialogPositionType::Top;
}

void LEIIntroTutorialView::ShowState() {
    switch (GetState()) {
    case State::WelcomeText:
        return Explain(Text("event_island_tutorial_welcome_to_x", GetEvent().GetTitle()));
    case State::GoalText:
        return Explain(Text("lei_tutorial_goal_leaderboard"));
    case State::OpenLockedBuilding:
        PointTo(*GetTutorial().GetLockedBuilding());
        return Say(Text("lei_tutorial_buildings_on_island"));
    case State::ActivateBuilding:
        return Explain(Text("lei_tutorial_activate_buildings"));
    case State::MoveToStartExpansion:
        return MoveToStartExpansion();
    case State::GoodLuckText:
        return Explain(Text("tutorial_arena_good_luck"));
    default:
        return GetState() <= State::InvestText ? ShowWayToWarehouse() : ShowLeaderboard();
    }
}

void LEIIntroTutorialView::ShowLeaderboard() {
    switch (GetState()) {
    case State::OpenLeaderboard:
        PointTo(GetEventHUDRegion(HUDRegionType::SocialButton));
        return Say(Text("lei_tutorial_look_at_leaderboard"));
    case State::CurrentRankText:
        Highlight(FindTopPopup<LEILeaderboardPopup>()->GetRankingsTutorialTarget());
        return Explain(Text("lei_tutorial_your_standings"));
    case State::ShowLeaderboardInfo:
        PointTo(FindTopPopup<LEILeaderboardPopup>()->GetInfoTutorialTarget());
        return Say(Text("lei_tutorial_leaderboard_info"));
    default:
        Highlight(FindTopPopup<LEILeaderboardInfoPopup>()->GetTutorialTarget());
        return Explain(Text("lei_tutorial_earn_rewards"));
    }
}

bool LEICurrencyConversionTutorialView::CanShowState() const {
    return GetState() == State::ShowConversion ? IsOnIslandWith<BuildingPopup>() : IsOnIslandWithoutPopup();
}

AdvisorPositionType LEICurrencyConversionTutorialView::GetAdvisorPosition() const {
    return GetState() == State::ShowConversion ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void LEICurrencyConversionTutorialView::ShowState() {
    const LocalizedString points =
        CurrencySpriteAssetCollection::GetSettings(CurrencyType::LeaderboardEventIsland_Points).GetPluralName();
    if (GetState() == State::OpenBuilding) {
        PointTo(GetTutorial().GetCurrencyConversionBuilding());
        Say(Text("lei_tutorial_can_now_afford_produce_x", points));
    } else {
        Highlight(FindTopPopup<BuildingPopup>()->GetCurrencyConversionsContent().GetCurrencyConversionsTutorialMask());
        Explain(Text("lei_tutorial_currency_exchange_x_climb_leaderboard", points));
    }
}

} // namespace vtl

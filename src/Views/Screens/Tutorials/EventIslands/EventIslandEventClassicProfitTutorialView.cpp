#include "Views/Screens/Tutorials/EventIslands/EventIslandEventClassicProfitTutorialView.h"

#include "Foundation/Localizations/Localization.h"
#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"
#include "Views/World/Islands/BaseIslandView.h"

#include <utility>

namespace vtl {

bool EventIslandEventClassicProfitTutorialView::CanShowState() const {
    return IsOnIslandWithoutPopup() ||
           (GetState() == State::InvestText && IsOnIslandWith<EventIslandBuildingWarehousePopup>());
}

InputHandlerFlags EventIslandEventClassicProfitTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    return GetState() == State::WarehouseText ? All & ~HUD
           : GetState() == State::InvestText  ? IslandTutorial | Popups
                                              : IslandTutorial;
}

void EventIslandEventClassicProfitTutorialView::ShowState() {
    switch (GetState()) {
    case State::WelcomeText:
        return Explain(Text("event_island_tutorial_welcome_to_x", GetEvent().GetTitle()));
    case State::ShowExpansions:
        Highlight(GetTutorial().GetExpansionData().lastExpansionBlock, IslandCameraOperatorView::MinZoom);
        return Explain(Text("event_island_tutorial_work_towards_reward"));
    case State::SoundEasyText:
        return Explain(Text("event_island_tutorial_sounds_easy"));
    case State::TemporaryIslandText:
        return Explain(Text("event_island_tutorial_temporary_island_disappears_in_x",
                            Localization::Days(GetEvent().GetTimeLeftInDays())));
    case State::StartFromScratchText:
        return Explain(Text("event_island_tutorial_starting_from_scratch"));
    case State::XpLevelText:
        return Explain(Text("event_island_tutorial_xp_level_does_not_matter"));
    case State::SupplyBuildings:
        ShowStartBuildings();
        return Explain(Text("event_island_tutorial_supply_buildings"));
    case State::WarehouseText:
        PointTo(GetEventHUDRegion(HUDRegionType::WarehouseButton));
        return Say(Text("event_island_tutorial_use_the_building_warehouse"));
    case State::InvestText:
        return Explain(Text("event_island_tutorial_invest_wisely"));
    default:
        return ShowWayToPrize();
    }
}

void EventIslandEventClassicProfitTutorialView::ShowWayToPrize() {
    const ExpansionTutorialData& way = GetTutorial().GetExpansionData();
    switch (GetState()) {
    case State::AvailableRewards:
        TourChests();
        return Explain(Text("event_island_tutorial_earn_reward_unlock_expansions"));
    case State::FinalReward:
        Highlight({GetIslandView(), way.lastExpansionBlock});
        ScrollTo(way.lastRewardExpansionChest, CenterZoom, 1);
        return Explain(Text("event_island_tutorial_big_reward_final_expansion"));
    case State::UnlockBeforeEndText:
        PointTo(GetEventHUDRegion(HUDRegionType::EventIslandHUDEventBanner));
        ScrollTo(way.lastRewardExpansionChest, CenterZoom, 1);
        return Explain(Text("event_island_tutorial_unlock_before_end"));
    case State::MoveToStartExpansion:
        _isOnWayBack = true;
        return ScrollTo(way.firstExpansionBlock, CenterZoom);
    default:
        return Explain(Text("tutorial_arena_good_luck"));
    }
}

// A second to get to each, and a second to look at it.
void EventIslandEventClassicProfitTutorialView::TourChests() const {
    bool isFirst = true;
    for (const GridArea& chest : GetTutorial().GetExpansionData().earlyRewardExpansionChests) {
        ScrollTo(chest, CenterZoom, 1, std::exchange(isFirst, false));
        ScrollTo(chest, CenterZoom, 1, false);
    }
}

void EventIslandEventClassicProfitTutorialView::WatchScreen() {
    if (_isOnWayBack && CanShowOnIsland() && !GetIslandView().GetIslandCameraOperatorView().IsAnimating()) {
        GetTutorial().CameraMovedToStartExpansion();
    }
}

void EventIslandEventClassicProfitTutorialView::OnHidden() {
    _isOnWayBack = false;
    if (!IsShowing() && CanShowOnIsland()) {
        GetIslandView().GetIslandCameraOperatorView().StopAllAnimations();
    }
}

} // namespace vtl

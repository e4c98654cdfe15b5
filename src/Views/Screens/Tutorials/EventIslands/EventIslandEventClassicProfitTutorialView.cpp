#include "Views/Screens/Tutorials/EventIslands/EventIslandEventClassicProfitTutorialView.h"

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

// The names in the warehouse stay in sight.
AdvisorPositionType EventIslandEventClassicProfitTutorialView::GetAdvisorPosition() const {
    return GetState() == State::InvestText ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

DialogPositionType EventIslandEventClassicProfitTutorialView::GetDialogPosition() const {
    return GetState() == State::InvestText ? DialogPositionType::Bottom : DialogPositionType::Top;
}

void EventIslandEventClassicProfitTutorialView::ShowState() {
    switch (GetState()) {
    case State::WelcomeText:
        return Explain(Text("event_island_tutorial_welcome_to_x", GetEvent().GetTitle()));
    case State::ShowExpansions:
        // From further away, the camera couldn't get the land out from behind the advisor.
        Highlight(GetTutorial().GetExpansionData().lastExpansionBlock,
                  GetIslandView().GetIslandCameraOperatorView().GetZoomLevel(ZoomLevel::CenterMin));
        return Explain(Text("event_island_tutorial_work_towards_reward"));
    case State::SoundEasyText:
        return Explain(Text("event_island_tutorial_sounds_easy"));
    default:
        return GetState() <= State::InvestText ? ShowWayToWarehouse() : ShowWayToPrize();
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
        return MoveToStartExpansion();
    default:
        return Explain(Text("tutorial_arena_good_luck"));
    }
}

// A second to get to each, and a second to look at it.
void EventIslandEventClassicProfitTutorialView::TourChests() {
    bool isFirst = true;
    for (const GridArea& chest : GetTutorial().GetExpansionData().earlyRewardExpansionChests) {
        ScrollTo(chest, CenterZoom, 1, std::exchange(isFirst, false));
        ScrollTo(chest, CenterZoom, 1, false);
    }
}

void EventIslandEventClassicProfitTutorialView::OnHidden() {
    EventIslandTourView::OnHidden();
    if (!IsShowing() && CanShowOnIsland()) {
        GetIslandView().GetIslandCameraOperatorView().StopAllAnimations();
    }
}

} // namespace vtl

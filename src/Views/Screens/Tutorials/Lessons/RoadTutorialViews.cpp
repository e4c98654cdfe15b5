/*
 * Shows four tutorials about roads: building one, drawing by dragging, one-way roads and the
 * railroad. They share RoadTutorialView, which decides whether the screen fits and points at the
 * roads button, at a kind of road or at the button that applies. Each ShowState turns the state of
 * its model into one such step, and the tiles to tap come from the model too. The dragging
 * tutorial also works the other way: its WatchScreen tells the model how many tiles to demolish
 * while the stroke moves.
 */
#include "Views/Screens/Tutorials/Lessons/RoadTutorialViews.h"

#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Views/Screens/Placing/RoadSelectionButton.h"
#include "Views/Screens/Placing/RoadSelectionPopup.h"
#include "Views/Screens/Tutorials/TutorialPointers.h"
#include "Views/World/Islands/BaseIslandView.h"

#include <cmath>
#include <utility>

namespace vtl {

// The road builder's popup may have to wait for others, so the popup can't be told from the state alone.
bool RoadTutorialView::CanShowState() const {
    // The cast gives null for an island that isn't buildable, and the conditional gives null when
    // the island can't be shown on. Both make the answer false.
    const auto* island = CanShowOnIsland() ? dynamic_cast<BuildableIsland*>(GetIslandView().GetIsland()) : nullptr;
    // While a process runs, the road popup has to be on top; without one, no popup may be open. If
    // the process has begun but its popup is still waiting behind another, nothing is shown yet.
    return island && (island->GetRoadBuilder().GetCurrentProcess() ? IsDrawing() : !IsShowingPopup());
}

AdvisorPositionType RoadTutorialView::GetAdvisorPosition() const {
    return IsApplying() ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

bool RoadTutorialView::IsDrawing() const {
    return FindTopPopup<RoadSelectionPopup>() != nullptr;
}

void RoadTutorialView::PointToRoadsButton(const SpokenText& text) const {
    PointTo(HUDRegionType::RoadsButton);
    Say(text);
}

void RoadTutorialView::PointToRoadType(RoadType type, const SpokenText& text) const {
    // There may be no button for this type. The words are said all the same.
    if (const RoadSelectionButton* button = FindTopPopup<RoadSelectionPopup>()->TryGetButton(type)) {
        PointTo(button->GetTutorialMask());
    }
    Say(text);
}

void RoadTutorialView::PointToApplyButton() const {
    PointTo(FindTopPopup<RoadSelectionPopup>()->GetApplyButtonTutorialMask());
}

HUDRegionFlags BuildRoadTutorialView::GetHiddenHUDRegions() const {
    using enum HUDRegionType;
    // The complement is taken, so the three listed regions stay and the others are hidden.
    return ~HUDRegionFlags{BuildingShopButton, IAPShopButton, RoadsButton};
}

void BuildRoadTutorialView::ShowState() {
    switch (GetState()) {
    case State::OpenRoadsPopup:
        return PointToRoadsButton(Text("tutorial_build_road"));
    case State::BuildRoad:
        // value() counts on a tile being left to build in this state.
        return PointTo(GetTutorial().GetNextTile().value());
    default:
        PointToApplyButton();
        return Say(Text("tutorial_vtl6_roads_apply_changes"));
    }
}

// Only the kind that was just used is hidden on the left.
AdvisorPositionType DragRoadsTutorialView::GetAdvisorPosition() const {
    return GetState() == State::WorksOnAllTypesOfPathsText ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void DragRoadsTutorialView::ShowState() {
    const RoadTutorialData& data = GetTutorial().GetTutorialData();
    switch (GetState()) {
    case State::WelcomeText:
        return Announce(Text("tutorial_vtl6_roads_hey_show_little_trick"));
    case State::OpenRoadsPopup:
        return PointToRoadsButton();
    case State::SelectDragRoad:
        return PointToRoadType(RoadType::Road);
    case State::PlaceDragRoad:
        // The stroke runs from the first tile to the last, so the data must hold at least one.
        ShowStroke(data.area, data.tiles.front(), data.tiles.back());
        return Say(Text("tutorial_vtl6_roads_now_tap_hold_drag"));
    case State::DrawFastAndEasyText:
        return Announce(Text("tutorial_vtl6_roads_draw_roads_fast_easy"));
    case State::WorksOnAllTypesOfPathsText:
        Highlight(FindTopPopup<RoadSelectionPopup>()->GetTypesTutorialMask());
        return Explain(Text("tutorial_vtl6_roads_works_all_types_paths"));
    case State::EvenWorksForDemolishText:
        ShowStroke(data.area, data.tiles.front(), data.tiles.back());
        // From here on WatchScreen demolishes in step with the stroke. PlaceDragRoad shows the
        // same stroke but leaves this flag alone, so there nothing is taken away.
        _isDemolishing = true;
        return Explain(Text("tutorial_vtl6_roads_even_works_demolish_paths"));
    default: // her goodbye, which she has said with that
        return GetTutorial().TextDismissed();
    }
}

void DragRoadsTutorialView::WatchScreen() {
    if (!_isDemolishing) {
        return;
    }
    const float share = GetStroke().GetShare();
    // Turns the stroke's share into a number of tiles, rounded to the nearest. With 5 tiles, a
    // share of 0.2 gives 1, a share of 0.5 gives 2.5 and so 3, and a share of 1 gives all 5.
    GetTutorial().DemolishUpTo(std::size_t(std::lround(share * float(GetTutorial().GetTutorialData().tiles.size()))));
    // Checked after the call above, so that the full number has reached the model before the
    // watching stops.
    if (share >= 1) {
        _isDemolishing = false;
        GetStroke().Hide();
    }
}

void OneWayRoadsTutorialView::ShowState() {
    switch (GetState()) {
    case State::WelcomeText:
        return Announce(Text("hey_its_me_again"));
    case State::UnlockedNewFeatureText:
        return Announce(Text("tutorial_vtl6_roads_unlocked_new_feature", Text("one_way_roads")));
    case State::OpenRoadsPopup:
        return PointToRoadsButton();
    case State::SelectOneWayRoad:
        return PointToRoadType(RoadType::OneWayRoad);
    case State::NoticeDirectionArrowText:
        Highlight({GetTutorial().GetTileToTurn(), GridSize::One}, DefaultZoom);
        return Explain(Text("tutorial_vtl6_roads_notice_arrow"));
    case State::TapRoadText:
        PointTo(GetTutorial().GetTileToTurn());
        return Say(Text("tutorial_vtl6_roads_tap_road_again"));
    case State::RotateText:
        return Announce(Text("tutorial_vtl6_roads_see_road_rotate"));
    case State::SelectRegularRoad:
        // The next state passes the same text, so the words don't change while the pointer goes
        // from the bar to the tile.
        return PointToRoadType(RoadType::Road, Text("tutorial_vtl6_roads_one_last_trick"));
    case State::PlaceRegularRoad:
        PointTo(GetTutorial().GetNextTile().value());
        return Say(Text("tutorial_vtl6_roads_one_last_trick"));
    case State::ConnectRegularRoadsText:
        return ExplainCrossing(Text("tutorial_vtl6_roads_connect_regular_roads"));
    case State::NiftyRoadNetworksText:
        return ExplainCrossing(Text("tutorial_vtl6_roads_create_road_networks"));
    case State::DeadEndText:
        return ExplainCrossing(Text("tutorial_vtl6_roads_dead_end"));
    case State::ApplyChangesText:
        PointToApplyButton();
        return Explain(Text("tutorial_vtl6_roads_apply_changes"));
    // Takes the states not named above. A state added to the model lands here too, and then needs
    // a next tile.
    default:
        PointTo(GetTutorial().GetNextTile().value());
        return Say(Text("tutorial_vtl6_roads_tap_here"));
    }
}

void OneWayRoadsTutorialView::ExplainCrossing(const SpokenText& text) {
    Highlight(GetTutorial().GetTutorialData().area, DefaultZoom);
    Explain(text);
}

InputHandlerFlags TrainStationTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    // IslandTutorial is disabled throughout. HUD joins it at the apply button, and
    // IslandOverlayVisibility in the other states.
    return IslandTutorial | (IsApplying() ? HUD : IslandOverlayVisibility);
}

// The railroad is among the last kinds of the bar.
AdvisorPositionType TrainStationTutorialView::GetAdvisorPosition() const {
    // The base class still puts her on the left for ApplyChanges.
    return GetState() == State::SelectRailRoad ? AdvisorPositionType::Left : RoadTutorialView::GetAdvisorPosition();
}

void TrainStationTutorialView::ShowState() {
    switch (GetState()) {
    case State::FoundNewFeature:
        return Announce(Text("tutorial_vtl6_variations_found_new_feature", LocalizationCache::GameTitle()));
    case State::YouCanPlaceRail:
        Highlight(*GetTutorial().GetTutorialData().building, CenterZoom);
        return Explain(Text("tutorial_vtl6_train_station_you_can_place_rail"));
    case State::HowItWorks:
        return PointToRoadsButton();
    case State::SelectRailRoad:
        return PointToRoadType(RoadType::Railroad);
    case State::InstructRailRoad:
        return PointToNextRail();
    case State::RailRoadBuilt:
        return Announce(Text("tutorial_vtl6_train_station_rail_road_built"));
    case State::WhenTrainArrivesProfit:
        return Announce(Text("tutorial_vtl6_train_station_when_train_arrives_profit"));
    case State::CreatingLongerHigherProfit:
        return Announce(Text("tutorial_vtl6_train_station_creating_longer_higher_profit"));
    default:
        PointToApplyButton();
        return Explain(Text("tutorial_vtl6_roads_apply_changes"));
    }
}

void TrainStationTutorialView::PointToNextRail() {
    // Splits the track into its first two tiles, its middle and its last two, each with its own
    // text. With 8 tiles, the first text comes at 0 and 1 laid, the second from 2 to 5, the third
    // at 6 and 7. With four tiles or fewer there is no middle.
    constexpr std::size_t TilesOfBend = 2;
    const std::size_t laid = GetTutorial().GetLaidCount();
    PointTo(GetTutorial().GetNextTile().value());
    if (laid < TilesOfBend) {
        Say(Text("tutorial_vtl6_train_roads_tap_here_1"));
    } else if (laid + TilesOfBend < GetTutorial().GetTutorialData().tiles.size()) {
        Say(Text("tutorial_vtl6_train_roads_tap_here_2"));
    } else {
        Say(Text("tutorial_vtl6_train_roads_tap_here_3"));
    }
}

} // namespace vtl

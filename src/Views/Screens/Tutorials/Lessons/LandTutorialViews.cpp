/*
 * Shows two tutorials about land: buying an expansion, and what a portal building is for. In both,
 * CanShowState says which screen a state needs, and ShowState then points, speaks or moves the
 * camera for that state. The portal's tutorial changes screens on its way, from the island and its
 * popup to the world map, so its conditions and its disabled input have to follow the same states
 * as its words.
 */
#include "Views/Screens/Tutorials/Lessons/LandTutorialViews.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Views/Screens/Land/BuyExpansionPopup.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Map/WorldMapView.h"

#include <utility>

namespace vtl {

bool ExpansionTutorialView::CanShowState() const {
    return GetState() == State::BuyExpansion ? IsOnIslandWith<BuyExpansionPopup>() : IsOnIslandWithoutPopup();
}

// A balloon of the neighbours would hide the sign.
InputHandlerFlags ExpansionTutorialView::GetDisabledInput() const {
    // OpenExpansion is the state in which the sign is pointed at; it disables Island where the
    // others disable IslandTutorial.
    return GetState() == State::OpenExpansion ? InputHandlerFlags::Island : InputHandlerFlags::IslandTutorial;
}

void ExpansionTutorialView::ShowState() {
    switch (GetState()) {
    case State::IntroText1:
        return Announce(Text("tutorial.expansion_1"));
    case State::IntroText2:
        return Announce(Text("tutorial.expansion_2"));
    case State::IntroText3:
        return Announce(Text("tutorial.show_you"));
    case State::IntroText4:
        return Announce(Text("tutorial.expansion_3"));
    case State::OpenExpansion:
        return PointTo(*GetTutorial().GetExpansionBlock()->GetBuySign(), CenterZoom);
    case State::BuyExpansion:
        // Neither lookup is checked for null, because CanShowState asks for BuyExpansionPopup in
        // this state.
        Offer(FindTopPopup<BuyExpansionPopup>()->GetBuyWithGoldMaskTransform());
        return HintFromBelow(FindTopPopup<BuyExpansionPopup>()->GetBuyWithGoldMaskTransform());
    default:
        return Announce(Text("tutorial.well_done"));
    }
}

bool PortalBuildingTutorialView::IsExplainingPopup() const {
    return GetState() == State::PopupAlreadyOpen || GetState() == State::UnlockAnotherIsland;
}

bool PortalBuildingTutorialView::CanShowState() const {
    if (IsExplainingPopup()) {
        const Popup* top = FindTopPopup<Popup>();
        // The popup is known by the kind of its request, not by its own class. The test of top has
        // to come before it is dereferenced.
        return CanShowOnIsland() && top && IsRequest<IslandPopupRequest>(*top->GetPopupRequest());
    }
    if (GetState() == State::GoBackToCity) {
        return CanShowOnWorldMap() && !IsShowingPopup();
    }
    // ClosePopupAndShowIsland must be let through while popups are open, since showing it is what
    // closes them. The states left over need the island without a popup.
    return GetState() == State::ClosePopupAndShowIsland ? CanShowOnIsland() : IsOnIslandWithoutPopup();
}

InputHandlerFlags PortalBuildingTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    // Popups is added while a popup is being explained, as CanShowState needs that popup to stay
    // on top.
    return IsExplainingPopup() ? IslandTutorial | Popups : IslandTutorial;
}

void PortalBuildingTutorialView::ShowState() {
    const Game& game = GetHUD().GetGame();
    switch (GetState()) {
    case State::OpenPopup:
        PointTo(*GetTutorial().GetPortalBuilding());
        return Say(Text("tutorial_vtl6_portal_let_me_explain_building"));
    case State::PopupAlreadyOpen:
        return Explain(Text("tutorial_vtl6_portal_let_me_explain_building"));
    case State::UnlockAnotherIsland:
        return Explain(Text("tutorial_vtl6_portal_unlock_another_island"));
    case State::ClosePopupAndShowIsland:
        // This state has no words; showing it consists of closing the popups.
        return game.Get<PopupManager>().CloseAllPopups(false);
    case State::OneOfXPortsText:
        TourPortals();
        // The text takes the number of portals, so it gets 3 when the tutorial lists three.
        return Explain(Text("tutorial_vtl6_portal_one_of_x_on_island",
                            Localization::Integer(int(GetTutorial().GetPortalBuildings().size()))));
    case State::DifferentSurfacesText:
        return Announce(Text("tutorial_vtl6_portal_different_surfaces"));
    case State::CheckWorldmapButton:
        CenterOnTown(); // where the player comes back to from the map
        PointTo(HUDRegionType::MapButton);
        return Say(Text("tutorial_vtl6_portal_check_worldmap"));
    default:
        ShowHomeOnMap();
        return Announce(Text("tutorial_vtl6_portal_go_back_to_city",
                             game.Get<IslandsManager>().GetIsland(IslandId::IslandA)->GetIslandName()));
    }
}

void PortalBuildingTutorialView::ShowHomeOnMap() const {
    const auto& map = GetHUD().GetViews().Get<WorldMapView>();
    // Without a view for this island the camera stays where it is, and the caller still announces
    // its text.
    if (const WorldMapIslandView* home = map.FindIslandView(IslandId::IslandA)) {
        map.GetCameraOperatorView().ScrollToObject(home->GetObject(), 0.6f);
    }
}

// A second to get to each, and a second to look at it.
void PortalBuildingTutorialView::TourPortals() {
    // exchange hands out true for the first call and false from then on. With two portals the last
    // argument runs true, false, false, false, and then false again for the return below.
    bool isFirst = true;
    for (const PortalBuilding* portal : GetTutorial().GetPortalBuildings()) {
        ScrollTo(portal->GetArea(), CenterZoom, 1, std::exchange(isFirst, false));
        // The target is the same as in the call before, so this one serves as the pause.
        ScrollTo(portal->GetArea(), CenterZoom, 1, false);
    }
    // Ends at the tutorial's own portal, wherever that stands in the list.
    ScrollTo(GetTutorial().GetPortalBuilding()->GetArea(), CenterZoom, 1, false);
}

} // namespace vtl

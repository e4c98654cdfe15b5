#include "Views/Screens/Tutorials/EventIslands/M2MTutorialViews.h"

#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/EventIslands/EventIslandShopPopup.h"
#include "Views/Screens/Mission/M2MLaunchPopup.h"
#include "Views/Screens/Placing/BuildConfirmPopup.h"
#include "Views/Screens/Placing/RoadSelectionPopup.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/World/BuildingComponents/EventIslandViewComponents.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/BaseIslandView.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Tiles/BuildingView.h"

#include <utility>

namespace vtl {
namespace {

LocalizedString GetOreName(const M2MEventIslandEvent& mission) {
    return CurrencySpriteAssetCollection::GetSettings(mission.GetProperties().milestoneCurrencyType).GetSingularName();
}

LocalizedString GetPlanetName(const M2MEventIslandEvent& mission) {
    return mission.GetAssets()->planetName.GetLocalization();
}

} // namespace

bool M2MBuildARocketTutorialView::CanShowState() const {
    return FindTopPopup<M2MLaunchPopup>() != nullptr;
}

InputHandlerFlags M2MBuildARocketTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    return GetState() == State::NeedToBuild ? IslandTutorial | Popups : IslandTutorial;
}

void M2MBuildARocketTutorialView::ShowState() {
    const M2MEventIslandEvent& mission = GetTutorial().GetEvent();
    const M2MLaunchPopup& popup = *FindTopPopup<M2MLaunchPopup>();
    const Currency target(M2MLaunchProgressor::TrackedCurrency, mission.GetProperties().launch.target);
    const LocalizedString parts = CurrencySpriteAssetCollection::GetLocalization(target);
    switch (GetState()) {
    case State::IntroText:
        return Announce(Text("tutorial.m2m_build_rocket_1_intro_text", GetPlanetName(mission)));
    case State::NeedToBuild:
        return Explain(Text("tutorial.m2m_build_rocket_2_need_to_build"));
    case State::GatherParts:
        Highlight(popup.GetProgressContentTutorialMask());
        return Explain(Localization::Format(Text("tutorial.m2m_build_rocket_3_gather_parts"),
                                            {Localization::Integer(target.GetValue()), parts, GetPlanetName(mission)}));
    case State::NewColony:
        return Announce(Text("tutorial.m2m_build_rocket_4_new_colony", GetOreName(mission)));
    case State::CommercialProduceParts:
        Highlight(popup.GetProgressContentTutorialMask());
        HintFromBelow(popup.GetGetMoreContentTutorialMask());
        return Explain(Text("tutorial.m2m_build_rocket_5_commercial_produce_parts", parts));
    case State::BuyParts:
        Offer(popup.GetSkipButtonTutorialMask());
        return Explain(Text("tutorial.m2m_build_rocket_6_buy_parts",
                            CurrencySpriteAssetCollection::GetSettings(CurrencyType::Gold).GetPluralName()));
    default:
        return Announce(Text("tutorial.m2m_build_rocket_7_rocket_to_be_done"));
    }
}

bool M2MIntroTutorialView::CanShowState() const {
    switch (GetState()) {
    case State::PowerGeneratorSelectTab:
    case State::PowerGeneratorSelectBuilding:
        return IsOnIslandWith<EventIslandShopPopup>();
    case State::PowerGeneratorConfirmBuilding:
        return IsOnIslandWith<BuildingPopup>();
    case State::PowerGeneratorConfirmBuild:
        return IsOnIslandWith<BuildConfirmPopup>();
    default:
        return GetTutorial().IsDrawing() ? IsOnIslandWith<RoadSelectionPopup>() : IsOnIslandWithoutPopup();
    }
}

InputHandlerFlags M2MIntroTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    return GetState() == State::PowerGeneratorConfirmBuild          ? IslandInput | IslandOverlayInteraction
           : GetState() == State::PowerGeneratorWaitForConstruction ? IslandTutorial | HUD
                                                                    : IslandTutorial;
}

AdvisorPositionType M2MIntroTutorialView::GetAdvisorPosition() const {
    const auto isBetween = [this](State first, State last) { return GetState() >= first && GetState() <= last; };
    const bool isLeft =
        isBetween(State::ConnectOxygenGeneratorApplyTunnels, State::ConnectOtherBuildingPassthroughText) ||
        isBetween(State::ConnectOtherBuildingApplyTunnels, State::ConnectOtherBuildingTunnelsAppliedText) ||
        GetState() == State::OutroText3; // the reward track's button is on the right
    return isLeft ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void M2MIntroTutorialView::WatchScreen() {
    if (const auto* shop = FindTopPopup<EventIslandShopPopup>(); shop && shop->IsOpened() && !shop->IsClosing()) {
        GetTutorial().ShopPopupTabOpened(shop->GetCurrentTab() == BuildingShopTab);
    }
}

void M2MIntroTutorialView::ShowState() {
    if (GetState() < State::PowerGeneratorOpenedText) {
        ShowWayToPower();
    } else if (GetState() < State::OutroText1) {
        ShowWayToOxygen();
    } else {
        ShowOutro();
    }
}

void M2MIntroTutorialView::ShowWayToPower() {
    const CachedM2MIntroTutorialData& base = GetTutorial().GetCachedTutorialData();
    switch (GetState()) {
    case State::LandedText:
        Highlight(base.abandonedBuildingsArea, CenterZoom);
        return Explain(Text("tutorial.m2m_intro_landed"));
    case State::RestartText:
        return Announce(Text("tutorial.m2m_intro_rebuild"));
    case State::PowerGeneratorOpenShop:
        PointTo(GetEventHUDRegion(HUDRegionType::BuildingShopButton));
        return Say(Text("tutorial.m2m_build_power_generator"));
    case State::PowerGeneratorSelectTab:
        return PointTo(FindTopPopup<EventIslandShopPopup>()->GetTutorialTabTarget(BuildingShopTab));
    case State::PowerGeneratorSelectBuilding:
        return PointToPowerGenerator(*FindTopPopup<EventIslandShopPopup>());
    case State::PowerGeneratorConfirmBuilding:
        FindTopPopup<BuildingPopup>()->OverrideCashBuildTime(M2MIntroTutorial::BuildDuration);
        return HintFromBelow(FindTopPopup<BuildingPopup>()->GetTimedButtonTutorialMask());
    case State::PowerGeneratorConfirmBuild:
        FindTopPopup<BuildConfirmPopup>()->OverrideCashBuildTime(M2MIntroTutorial::BuildDuration);
        ScrollTo(base.abandonedBuildingsArea, CenterZoom);
        return Hint(FindTopPopup<BuildConfirmPopup>()->GetConfirmButtonTutorialMask());
    case State::PowerGeneratorTapBuilding:
        return PointTo(*GetTutorial().GetPowerGeneratorBuilding());
    default:
        return;
    }
}

void M2MIntroTutorialView::PointToPowerGenerator(EventIslandShopPopup& shop) {
    const auto& kind = *GetTutorial().GetCachedTutorialData().powerGeneratorBuildingProperties;
    _heldList = shop.GetShopContent<EventIslandShopPopupBuildingContent>(BuildingShopTab);
    if (const ShopPopupItemView* item = _heldList->ScrollToBuilding(kind)) {
        _heldList->ToggleScrolling(false);
        Offer(item->GetFrameTutorialMask());
        HintFromBeside(item->GetFrameTutorialMask());
    }
}

void M2MIntroTutorialView::ShowWayToOxygen() {
    const CachedM2MIntroTutorialData& base = GetTutorial().GetCachedTutorialData();
    if (GetTutorial().IsApplying()) {
        PointTo(FindTopPopup<RoadSelectionPopup>()->GetApplyButtonTutorialMask());
        return Say(Text("tutorial_vtl6_roads_apply_changes"));
    }
    if (const auto tile = GetTutorial().GetNextTunnelIndex()) {
        return PointTo(*tile);
    }
    switch (GetState()) {
    case State::OxygenGeneratorUpAndRunningText:
        Highlight(*base.oxygenGeneratorBuilding, DefaultZoom);
        return Explain(Text("tutorial.m2m_intro_building_up_and_running",
                            base.oxygenGeneratorBuilding->GetBuildingProperties().localizedName));
    case State::ConnectOxygenGeneratorText:
        return Announce(Text("tutorial.m2m_intro_connect_buildings"));
    case State::ConnectOxygenGeneratorOpenRoadsPopup:
    case State::ConnectOtherBuildingOpenRoadsPopup:
        return PointTo(GetEventHUDRegion(HUDRegionType::RoadsButton));
    case State::ConnectOtherBuildingMissingText:
        HighlightMissingOxygen(*base.otherBuilding);
        return Explain(Text("tutorial.m2m_intro_other_building_missing_oxygen"));
    case State::ConnectOtherBuildingPassthroughText:
        Highlight(*base.oxygenPassthroughBuilding, DefaultZoom);
        return Explain(Text("tutorial.m2m_intro_oxygen_pass_through"));
    default:
        return Announce(Text("great"));
    }
}

void M2MIntroTutorialView::HighlightMissingOxygen(const AnyBuilding& building) {
    const auto* view = dynamic_cast<BuildingView*>(GetIslandView().GetIsometricGridView().GetGridObjectView(&building));
    const auto* needs = view ? view->GetViewComponent<EventIslandRequirementsBuildingViewComponent>() : nullptr;
    if (const MissingRequirementBalloon* balloon = needs ? needs->GetMissingRequirementBalloon() : nullptr) {
        Highlight({GetIslandView(), balloon->GetTutorialMask()});
        ScrollTo({building.GetArea().index.WithOffset(-2, -1), building.GetArea().size}, DefaultZoom);
    }
}

void M2MIntroTutorialView::ShowOutro() {
    const auto& mission = dynamic_cast<const M2MEventIslandEvent&>(GetEvent());
    switch (GetState()) {
    case State::OutroText1:
        return Announce(Text("tutorial.m2m_intro_buildings_power_and_oxygen"));
    case State::OutroText2:
        return Announce(Localization::Format(Text("tutorial.m2m_intro_build_colony_on_planet_harvest_x"),
                                             {GetPlanetName(mission), GetOreName(mission)}));
    case State::OutroText3:
        Highlight(GetEventHUDRegion(HUDRegionType::MissionToMarsEventButton));
        return Explain(Text("tutorial.m2m_intro_trade_x_for_prizes", GetOreName(mission)));
    default:
        return Announce(Text("tutorial_arena_good_luck"));
    }
}

void M2MIntroTutorialView::OnHidden() {
    if (const auto list = std::exchange(_heldList, nullptr)) {
        list->ToggleScrolling(true);
    }
}

} // namespace vtl

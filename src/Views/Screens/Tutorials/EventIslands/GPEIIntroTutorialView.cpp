#include "Views/Screens/Tutorials/EventIslands/GPEIIntroTutorialView.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/EventIslands/EventIslandShopPopup.h"
#include "Views/Screens/GoldPass/GPEIRewardTrackPopup.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

#include <string>
#include <utility>

namespace vtl {
namespace {

LocalizedString GetGoldPassPointsName() {
    return CurrencySpriteAssetCollection::GetSettings(GoldPassEventIslandEvent::Points).GetPluralName();
}

} // namespace

bool GPEIIntroTutorialView::IsAtRewardTrack() const {
    return GetState() >= State::LotsOfRewardsText && GetState() <= State::OpenGoldPassInfoPopup;
}

bool GPEIIntroTutorialView::CanShowState() const {
    if (IsAtRewardTrack()) {
        const auto* track = FindTopPopup<GPEIRewardTrackPopup>();
        return CanShowOnIsland() && track && track->IsOpened() && !track->IsAnimating();
    }
    switch (GetState()) {
    case State::ShopConstructionRewardText:
        return IsOnIslandWith<EventIslandShopPopup>();
    case State::PreBuiltConstructionRewardText:
        return IsOnIslandWith<BuildingPopup>();
    default:
        return IsOnIslandWithoutPopup();
    }
}

InputHandlerFlags GPEIIntroTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    switch (GetState()) {
    case State::OpenRewardTrackPopup:
    case State::OpenShopPopup:
        return All & ~HUD;
    case State::LotsOfRewardsText:
    case State::UnlockRewardsText:
    case State::ShopConstructionRewardText:
    case State::PreBuiltConstructionRewardText:
        return IslandTutorial | Popups;
    default:
        return IslandTutorial;
    }
}

// Wherever she covers nothing that is pointed at.
AdvisorPositionType GPEIIntroTutorialView::GetAdvisorPosition() const {
    const bool isTargetRight =
        GetState() == State::PreBuiltConstructionRewardText || GetState() == State::OpenRewardTrackPopup;
    return isTargetRight ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

DialogPositionType GPEIIntroTutorialView::GetDialogPosition() const {
    const bool isLow =
        GetState() == State::OpenGoldPassInfoPopup || GetState() == State::PreBuiltConstructionRewardText;
    return isLow ? DialogPositionType::Bottom : DialogPositionType::Top;
}

void GPEIIntroTutorialView::ShowState() {
    using Localization::Concat, Localization::LiteralSpace;
    switch (GetState()) {
    case State::WelcomeText:
        return Announce(Concat({Text("event_x_has_just_started", GetEvent().GetTitle()), LiteralSpace(),
                                Text("tutorial_lets_see_what_its_about")}));
    case State::TemporaryIslandText:
        return Announce(GetTimeLeftText());
    case State::StartFromScratchText:
        return Announce(Text("event_island_tutorial_starting_from_scratch"));
    case State::OpenRewardTrackPopup:
        PointTo(GetEventHUDRegion(HUDRegionType::HUDGoldPassEventIslandButton));
        return Say(Text("gpei_tutorial_what_makes_this_great"));
    case State::OpenShopPopup:
        PointTo(GetEventHUDRegion(HUDRegionType::BuildingShopButton));
        return Say(Text("gpei_tutorial_look_at_shop"));
    case State::ShopConstructionRewardText:
        return ShowShop();
    case State::IslandText:
        return Announce(Text("lei_tutorial_buildings_on_island"));
    case State::PreBuiltBuilding:
        PointTo(*GetTutorial().GetLockedBuilding());
        return Say(Text("lei_tutorial_activate_buildings"));
    case State::PreBuiltConstructionRewardText:
        Highlight(FindTopPopup<BuildingPopup>()->GetPropertyLinesTutorialMask());
        Hint(FindTopPopup<BuildingPopup>()->GetPropertyLinesTutorialMask());
        return ExplainConstructionReward();
    case State::ExpansionChest:
        PointTo(*GetTutorial().GetExpansionChest());
        return Say(Text("gpei_tutorial_expansion_chests"));
    case State::MoveToStartExpansion:
        return MoveToStartExpansion();
    case State::OutroText:
        return Announce(Concat({Text("tutorial_no_time_to_waste"), LiteralSpace(),
                                Text("tutorial_let_get_on_it_and_have_some_fun")}),
                        Text("tutorial_lets_go"));
    default:
        return ShowRewardTrack();
    }
}

void GPEIIntroTutorialView::ShowRewardTrack() {
    const GPEIRewardTrackPopup& popup = *FindTopPopup<GPEIRewardTrackPopup>();
    if (GetState() == State::OpenGoldPassInfoPopup) {
        PointTo(popup.GetGoldPassTutorialMask());
        return Say(Text("tutorial_earn_more_rewards_gold_pass",
                        dynamic_cast<GoldPassEventIslandEvent&>(GetEvent()).GetGoldPassName()));
    }
    _heldTrack = &popup.GetRewardTrackView().GetLadder();
    _heldTrack->SetBlocked(this, true);
    if (GetState() <= State::UnlockRewardsText) {
        Highlight(_heldTrack->GetRectTransform());
        return Explain(GetState() == State::LotsOfRewardsText
                           ? Text("tutorial_lots_of_rewards_during_event")
                           : Text("gpei_tutorial_unlock_rewards_by_collecting_x", GetGoldPassPointsName()));
    }
    _heldTrack->JumpTo(0);
    PointTo(
        _heldTrack->Get<GPEIMilestoneView>(0).GetFreeRewardTutorialMask()); // it has a free reward, or we weren't here
    if (GetState() == State::GiftText) {
        Explain(Text("tutorial_first_reward_gift"), Text("thank_you"));
    }
}

void GPEIIntroTutorialView::ShowShop() {
    EventIslandShopPopup& shop = *FindTopPopup<EventIslandShopPopup>();
    shop.SelectTab(TutorialShopTab);
    _heldList = shop.GetShopContent<EventIslandShopPopupBuildingContent>(TutorialShopTab);
    _heldList->ToggleScrolling(false);
    if (const ShopPopupItemView* item = _heldList->ScrollToFirstBuilding()) {
        Highlight(item->GetPropertiesTutorialMask());
        Hint(item->GetPropertiesTutorialMask());
    } else {
        std::string details;
        shop.InsertDebugInformation(details);
        _heldList->InsertDebugInformation(details);
        engine::Log::Error("Failed to scroll to building:\n{}", details);
    }
    ExplainConstructionReward();
}

void GPEIIntroTutorialView::ExplainConstructionReward() {
    Explain(Text("gpei_tutorial_construct_building_to_earn_x", GetGoldPassPointsName()), Text("got_it"));
}

void GPEIIntroTutorialView::WatchScreen() {
    EventIslandTourView::WatchScreen();
    if (const auto* shop = FindTopPopup<EventIslandShopPopup>();
        _heldList && shop && shop->GetCurrentTab() != TutorialShopTab) {
        ShowAnew();
    }
}

void GPEIIntroTutorialView::OnHidden() {
    EventIslandTourView::OnHidden();
    if (const auto track = std::exchange(_heldTrack, nullptr)) {
        track->SetBlocked(this, false);
    }
    if (const auto list = std::exchange(_heldList, nullptr)) {
        list->ToggleScrolling(true);
    }
}

} // namespace vtl

/*
 * Runs an event whose goal is a chest of the end reward type on the island's land. The constructor
 * follows the chests already there and those that appear later, and collecting the end reward
 * leads to a popup of congratulations. The rest supplies the event with its own data: the
 * buildings to be won from the island's chests, the bound assets and the panels of the help popup.
 */
#include "Model/EventIslands/Plain/EventIslandEvent.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

EventIslandEventProperties::EventIslandEventProperties(const PropertyDictionary& root, const Properties& main)
    : PlayableEventIslandProperties(root, main, GameContext::EventIslandEvent),
      helpPanelRewardBuilding(ReadHelpPanelRewardBuilding(root, main)) {}

BuildingKinds EventIslandEventProperties::GetBuildingRewards() const {
    BuildingKinds kinds;
    // The rewards of this event lie in the chests of its island, so the kinds are gathered from
    // there rather than from a list of milestones.
    for (const ExpansionChestProperties* chest : _islandChests) {
        for (const AnyBuildingProperties* building : chest->buildingRewards) {
            AddCityBuilding(kinds, *building);
        }
    }
    return kinds;
}

void EventIslandEventAssets::VisitFields(engine::FieldBinder& binder) {
    // Binds the inherited fields as well; without this call the assets of the base would be left
    // out of this binder.
    EventIslandEventBaseAssets::VisitFields(binder);
    BIND_FIELDS(binder, optionalEventSuccessLargeImage, panelThreeText);
}

EventIslandEvent::EventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies)
    : EventIslandEventOf(setup, dependencies) {
    AddEventFeature(GameplayFeatureType::EI_Event, {},
                    PerformActionAnimationBuilder([this](Game&) { OnEventButtonClicked(); }));

    ExpansionManager& land = GetEventIsland().GetExpansionManager();
    // A block can get its chest while the event is running, so the end reward may not exist yet at
    // construction.
    _whileRunning.Add(land.ExpansionChestChangedEvent,
                      [this](ExpansionBlock&, ExpansionChest*, ExpansionChest* chest) { FollowChest(chest); });
    // Chests placed before the subscription above won't be announced by it, so they are picked up
    // here. Blocks without one pass null, which FollowChest ignores.
    for (ExpansionBlock* block : land.GetAllExpansionBlocks()) {
        FollowChest(block->GetChest());
    }
}

void EventIslandEvent::FollowChest(ExpansionChest* chest) {
    // Other types of chest are left alone, so collecting them shows no success popup.
    if (chest && chest->GetExpansionChestProperties().expansionChestType == ExpansionChestType::EndReward) {
        _whileRunning.AddPlain(chest->CollectedEvent, [this] { ShowSuccess(); });
    }
}

void EventIslandEvent::ShowSuccess() const {
    using namespace Localization;
    if (IsActive()) { // at the end its own news are enough
        // Joins the praise and the sentence with the event's title by a space, then puts the
        // invitation to return on a new line.
        const LocalizedString body =
            Concat({Key("tutorial.well_done"), LiteralSpace(), Format(Key("completed_event_x"), {GetTitle()}),
                    LiteralNewLine(), Key("check_in_daily_for_more_event")});
        GetPopupManager().RequestSinglePopup(std::make_shared<EndOfEventPopupRequest>(
            Key("reward_congratulations"), body, GetAssets()->optionalEventSuccessLargeImage));
    }
}

void EventIslandEvent::ApplyAssets() {
    // The island takes the default sprite of the event's own cash.
    ApplyIslandAssets(GetAssets()->eventCashCurrencyAssets.defaultSprite);
}

std::shared_ptr<InfoPanelsPopupRequest> EventIslandEvent::CreateInfoPopupRequest(bool showBackground) {
    using enum GradientFrameStyleType;
    const EventIslandEventAssets& assets = *GetAssets();
    const AnyBuildingProperties& prize = GetProperties().helpPanelRewardBuilding;

    auto request = MakeInfoPopupRequest("event_island_event_help", showBackground);
    // The order here is the order of the panels in the request. The name of the event cash fills
    // the placeholder in the first, and the last shows the prize building, its text adapted to
    // that building's rarity.
    request->infoPanels = {InfoPanelData::Of(InfoPanel_Green, assets.panelOneAssets,
                                             {assets.eventCashCurrencyAssets.namePlural.GetLocalization()}),
                           InfoPanelData::Of(InfoPanel_Gold, assets.panelTwoAssets),
                           InfoPanelData::OfPrize(WithRarityOf(prize, assets.panelThreeText), prize)};
    return request;
}

} // namespace vtl

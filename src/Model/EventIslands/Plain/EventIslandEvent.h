#pragma once

#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/Events/PlayableEventIslandProperties.h"

namespace vtl {

struct EventIslandEventProperties : PlayableEventIslandProperties {
    EventIslandEventProperties(const PropertyDictionary& root, const Properties& main);

    BuildingKinds GetBuildingRewards() const; // what its chests hold for the city

    const AnyBuildingProperties& helpPanelRewardBuilding;
};

struct EventIslandEventAssets : EventIslandEventBaseAssets {
    void VisitFields(engine::FieldBinder& binder);

    Picture optionalEventSuccessLargeImage;
    RemoteLocalizationAsset panelThreeText; // takes the rarity of the prize
};

using EventIslandLiveOpsEvent =
    GameplayLiveOpsEvent<LiveOpsEventType::EventIsland, EventIslandEventAssets, EventIslandEventProperties>;

// The plain mode: the player buys their way over the island, from chest to chest, up to the one with the grand prize.
class EventIslandEvent : public EventIslandEventOf<EventIslandLiveOpsEvent> {
public:
    EventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies);

private:
    void ApplyAssets() override;
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;

    void FollowChest(ExpansionChest* chest);
    void ShowSuccess() const;
};

using EventIslandEventManager = EventIslandEventManagerOf<EventIslandEvent>;

} // namespace vtl

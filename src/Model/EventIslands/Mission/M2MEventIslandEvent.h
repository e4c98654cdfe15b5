#pragma once

#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/Mission/M2MLaunchProgressor.h"
#include "Model/EventIslands/Mission/M2MRewardTrack.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

#include <memory>
#include <string>

namespace vtl {

// The gauge on the button in the city.
struct M2MEventHudButtonAssets {
    EventIslandEventBaseAssets::Picture rocket, fillBackground, fill;

    RECORD_FIELDS(rocket, fillBackground, fill)
};

struct M2MEventAssets : EventIslandEventBaseAssets {
    void VisitFields(engine::FieldBinder& binder);

    std::string loadingScreen, launchSceneTemplate; // templates of the bundle
    RemoteCurrencyAssets eventOreCurrencyAssets, eventRocketPartsCurrencyAssets;
    RemoteBuildingPropertyAssetSettings eventPeopleBuildingProperty, eventEmployeesBuildingProperty;
    RemoteLocalizationAsset planetName, panelThreeText;
    Picture eventIcon;
    M2MEventHudButtonAssets hudButtonAssets;
};

using M2MLiveOpsEvent = GameplayLiveOpsEvent<LiveOpsEventType::MissionToMars, M2MEventAssets, M2MEventProperties>;

// The mission: the city builds a rocket, which opens an island on another planet. What is mined there moves along a
// track whose rewards are collected all at once, and that ends the event.
class M2MEventIslandEvent : public EventIslandEventOf<M2MLiveOpsEvent> {
public:
    M2MEventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies,
                        CurrencyConversionManager& cityConversions, const BuildingOwnershipCache& ownership);
    StorageDictionary Serialize() override;
    void ReleaseFromModel() override;

    engine::Event<> LaunchedEvent;

    M2MLaunchProgressor& GetLaunchProgressor() { return _launchProgressor; }
    M2MRewardTrack& GetRewardTrack() { return _rewardTrack; }
    bool IsCollected() const { return _isCollected; }

    void OpenEventIsland(bool closeOpenPopups) override; // the launch popup, until the rocket has flown
    void TryOpenLaunchPopup();
    void TryOpenRewardTrackPopup();

    void Launch(); // if the rocket is ready; its parts stay in the wallet
    void CollectRewards();

private:
    bool HasPendingRewardAfterExpire() const override { return _launchProgressor.HasLaunched() && !_isCollected; }
    bool DetermineAttentionStatus() const override;
    void ApplyAssets() override;
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;
    void OnEnterState(State state) override;
    void EnterEndedState() override;
    void OnLevelUnlocked() override { ToggleLaunchProgressor(); }

    void ToggleLaunchProgressor();
    Reward GetChosenRewards() const;
    void EndCollection();

    M2MLaunchProgressor _launchProgressor;
    M2MRewardTrack _rewardTrack;
    bool _isCollected;
    std::shared_ptr<PopupRequest> _launchPopupRequest, _rewardTrackPopupRequest, _collectionPopupRequest;
};

using M2MEventManager = EventIslandEventManagerOf<M2MEventIslandEvent>;

// Both popups fill the screen.
class M2MPopupRequest : public GameplayEventPopupRequest<M2MEventIslandEvent> {
public:
    explicit M2MPopupRequest(M2MEventIslandEvent& event)
        : GameplayEventPopupRequest(event, {.showModalBackground = false, .hiddenHudRegions = HUDRegionFlags::All}) {}

    bool IsValid() const override { return GameplayEventPopupRequest::IsValid() && !GetGameplayEvent().IsCollected(); }
};

class M2MLaunchPopupRequest : public M2MPopupRequest {
public:
    using M2MPopupRequest::M2MPopupRequest;
};

class M2MRewardTrackPopupRequest : public M2MPopupRequest {
public:
    using M2MPopupRequest::M2MPopupRequest;

private:
    bool IsValidWhenExpired() const override { return true; }
};

} // namespace vtl

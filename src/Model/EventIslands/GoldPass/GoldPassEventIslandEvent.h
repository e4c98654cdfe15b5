#pragma once

#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/GoldPass/GPEIRewardTrack.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEventProperties.h"

#include <memory>
#include <string>

namespace vtl {

class GenericPopupRequest;

struct GoldPassEventIslandEventAssets : EventIslandEventBaseAssets {
    void VisitFields(engine::FieldBinder& binder);

    RemoteCurrencyAssets eventPointsCurrencyAssets, goldPassCurrencyAssets;
    RemoteLocalizationAsset freePassSingular;
    RemoteLocalizationAsset infoBodyText;           // takes the name of the pass
    RemoteLocalizationAsset panelThreeBuildingText; // takes the rarity of the grand prize
    RemoteHelpPanelAssets panelThreeGenericAssets;  // if that is no building
    Picture hudButtonGoldPass, iapShopFrame;
    Picture freePassBackgroundImage, freePassRewardBackgroundImage;
    bool isDarkFreePassRewardBackgroundImage = false;
};

using GoldPassEventIslandLiveOpsEvent =
    GameplayLiveOpsEvent<LiveOpsEventType::GoldPassEventIsland, GoldPassEventIslandEventAssets,
                         GoldPassEventIslandEventProperties>;

// The mode with a reward track: what the player builds earns points, and each milestone holds a free reward and one for
// the owner of the gold pass. When the time is up the track keeps coming back until the last chance is decided.
class GoldPassEventIslandEvent : public EventIslandEventOf<GoldPassEventIslandLiveOpsEvent> {
public:
    static constexpr auto Points = CurrencyType::GoldPassEventIsland_Points;
    static constexpr auto GoldPass = CurrencyType::GoldPassEventIsland_GoldPass;

    GoldPassEventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies, IAPStore& store);
    StorageDictionary Serialize() override;
    void ReleaseFromModel() override { _rewardTrack.Release(); }

    GPEIRewardTrack& GetRewardTrack() { return _rewardTrack; }
    LocalizedString GetGoldPassName() const; // while the assets are there

    void TryOpenRewardTrackPopup();
    void TryOpenGoldPassPopup();

private:
    bool HasPendingRewardAfterExpire() const override;
    bool DetermineAttentionStatus() const override;
    void EnterExpiredState() override;
    void EnterEndedState() override;
    void OnEnterState(State state) override;
    void ApplyAssets() override;
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;

    AnimationBuilder LeadToRewardTrack();
    void OnGoldPassPurchased();
    void OnMilestoneCollected();

    void TryOpenLastChancePopups();
    void ContinueLastChance();
    void TryEndEvent();

    void TryShowFreePassCompletedMessage();
    void TryShowEventCompletedMessage();
    std::shared_ptr<GenericPopupRequest> MakeCompletedMessage(std::string screenName, LocalizedString firstLine,
                                                              LocalizedString secondLine) const;
    void Leave();

    GPEIRewardTrack _rewardTrack;
    std::shared_ptr<PopupRequest> _rewardTrackPopupRequest, _goldPassPopupRequest, _lastChancePopupRequest;
};

using GoldPassEventIslandEventManager = EventIslandEventManagerOf<GoldPassEventIslandEvent>;

} // namespace vtl

#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/EventIslands/Events/EventIslandAnalyticsEvents.h"
#include "Model/EventIslands/Events/EventIslandEventBaseAssets.h"
#include "Model/EventIslands/Ground/EventIslandGround.h"
#include "Model/Services/GameplayEvents/GameplayEvent.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class GameplayFeaturesCollection;
class RewardDistributor;

// What the events of all modes work with. A mode that needs more gets it from its row.
struct EventIslandEventDependencies {
    EventIslandGround::Dependencies ground;
    XPLevel& xpLevel;
    RewardDistributor& rewards;
    GameplayFeaturesCollection& features;
    std::function<void()> returnHome; // from another player's city, if that is where the player is
};

// An event with an island of its own, whatever its mode: it gives the player what they begin with, leads them there and
// back, and asks for their attention. The modes derive from EventIslandEventOf.
class EventIslandEventBase : public GameplayEvent, public IHasLevelRequirement {
public:
    ~EventIslandEventBase() override;
    StorageDictionary Serialize() override;
    void ApplicationPaused(bool paused);

    engine::Event<> RequiresAttentionChangedEvent;

    const EventIslandEventProps& GetProps() const { return _properties.props; }
    const EventIslandEventBaseProperties& GetProperties() const { return _properties; }
    const EventIslandEventBaseAssets* GetIslandAssets() const; // null as long as they aren't there
    CharacterType GetCharacterType() const;                    // of its advisor

    EventIslandGround& GetGround() const { return *_ground; }
    EventIsland& GetEventIsland() const { return _ground->GetEventIsland(); }

    const XPLevelRequirement& GetLevelRequirement() const override { return _levelRequirement; }
    XPLevelRequirement& GetLevelRequirement() { return _levelRequirement; }
    bool RequiresAttention() const { return _requiresAttention; }
    int GetTimeLeftInDays() const;                      // whole ones, and at least 1
    Reward WithoutWorthlessThings(Reward reward) const; // the event's own currencies and buildings

    void OnEventButtonClicked(); // explains the event until the player has chosen to play
    void OnPlayNowClicked();
    virtual void OpenEventIsland(bool closeOpenPopups);
    bool IsIslandOpen() const;
    void TryCloseEventIsland() const;

    void ShowBuildPopup(std::optional<EventIslandShopTabs> tab = {}); // its shop or its warehouse

protected:
    using Picture = EventIslandEventBaseAssets::Picture;

    EventIslandEventBase(const Setup& setup, const EventIslandEventBaseProperties& properties,
                         const EventIslandEventDependencies& dependencies);

    // Overrides call these.
    engine::TimeSpan GetTimeToWin() const override { return engine::TimeSpan::FromDays(2); }
    bool HasPendingRewardAfterExpire() const override; // a chest on land that the player has
    bool IsInvitationDue() const override { return _levelRequirement.IsUnlocked(); }
    void CollectWhatIsReady() override; // on the island
    void EnterEnabledState() override;
    void EnterExpiredState() override;
    void EnterEndedState() override;
    void OnEnterState(State state) override;
    void OnLiveOpsAssetsChanged() override;
    void ReleaseFromGame() override;
    virtual bool DetermineAttentionStatus() const;
    virtual void OnLevelUnlocked() {}

    // For the constructor: the event itself as a way to earn, beside the five of its island. Without a function it is
    // one to nothing.
    void AddEventFeature(GameplayFeatureType type, std::function<std::vector<CurrencyType>()> getEarnableCurrencies,
                         AnimationBuilder callToAction);
    // For ApplyAssets: cranes, cash, advisor, notifications, and the icons of the five features and of its own.
    void ApplyIslandAssets(const Picture& smallIcon, const Picture& eventIcon = nullptr);
    // For CreateInfoPopupRequest: all but the panels.
    std::shared_ptr<InfoPanelsPopupRequest> MakeInfoPopupRequest(std::string screenName, bool showBackground);
    std::vector<LocalizedString> GetNamesToExchange(const RemoteCurrencyAssets& points) const; // of cash and points
    static LocalizedString WithRarityOf(const AnyBuildingProperties& prize, const RemoteLocalizationAsset& text);

    void TryClaimReward(Reward reward, CurrenciesEarnedReason reason) const;
    void UpdateAttentionStatus();
    bool HasClickedPlayNowButton() const { return _hasClickedPlayNowButton; }

    const EventIslandEventDependencies& GetDependencies() const { return _dependencies; }
    RoutineRunner& GetRoutineRunner() { return _runner; } // stops when the event ends

    Subscriptions _whileRunning; // end with the event

private:
    void FollowIsland();
    void FollowProfit(AnyBuilding& building);
    void AddGameplayFeature(std::unique_ptr<IGameplayFeature> feature);
    void OnUnlocked();
    void TryEarnStartingCurrencies();
    void ClaimChests() const;
    void CloseSales() const;
    void CollectShownRewards() const;
    void SendPlayerHome() const;
    std::shared_ptr<PopupRequest> GetBuildPopupRequest(std::optional<EventIslandShopTabs> tab);
    void BeginVisit();
    void AddTimePlayed();
    EventIslandAnalyticsEvents::Progress GetProgress() const;

    const EventIslandEventDependencies& _dependencies;
    const EventIslandEventBaseProperties& _properties;
    RoutineRunner _runner{"EventIslandRoutineRunner"};
    XPLevelRequirement _levelRequirement;
    std::unique_ptr<EventIslandGround> _ground;
    std::vector<std::unique_ptr<IGameplayFeature>> _gameplayFeatures;

    bool _hasGivenStartCurrencies;
    bool _hasClickedPlayNowButton;
    bool _hasOpenedIsland;
    double _minutesPlayed;
    std::int32_t _specialChestsReached;
    std::optional<Moment> _islandOpenedTime; // of the visit that is under way
    bool _requiresAttention = false;
};

// The base of a mode, which knows its own properties and assets from its GameplayLiveOpsEvent.
template <class TLiveOpsEvent>
class EventIslandEventOf : public GameplayEventOf<TLiveOpsEvent, EventIslandEventBase> {
public:
    using LiveOpsEventClass = TLiveOpsEvent;

protected:
    EventIslandEventOf(const GameplayEvent::Setup& setup, const EventIslandEventDependencies& dependencies)
        : GameplayEventOf<TLiveOpsEvent, EventIslandEventBase>(setup, setup.GetProperties<TLiveOpsEvent>(),
                                                               dependencies) {}
};

} // namespace vtl

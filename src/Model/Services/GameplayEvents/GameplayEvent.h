#pragma once

#include "Model/Core/GameplayFeatures/EventGameplayFeature.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/GameplayEvents/GameplayEventCurrenciesSource.h"
#include "Model/Services/GameplayEvents/GameplayLiveOpsEvent.h"
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"

#include <memory>
#include <string>

namespace vtl {

class Balance;
class PopupManager;
struct InfoPanelsPopupRequest;

// A feature that lives as long as one live event of its type: it waits for the event's bundle, explains itself once,
// brings its currencies and announces its end. Past its time it stays Expired while the player has something to
// collect.
//
// The state is worked out anew at every start, so the Enter hooks run again. The object stays in memory until the game
// ends, so views and popups may keep plain references to it.
class GameplayEvent : public engine::Subscriber, public IStorable, public IEventWithBuildingReward {
public:
    using State = GameplayEventState;

    // What the manager makes an event of.
    struct Setup {
        StorageDictionary storage;
        std::shared_ptr<LiveOpsEvent> liveOpsEvent; // a valid one of its kind
        GameplayEventCurrenciesSource currenciesSource;
        GameContext context;
        Balance& balance;
        PopupManager& popups;
        bool maySendInvitation = true; // unasked

        template <class TLiveOpsEvent>
        const typename TLiveOpsEvent::Settings& GetProperties() const {
            return *dynamic_cast<const TLiveOpsEvent&>(*liveOpsEvent).GetProperties();
        }
    };

    ~GameplayEvent() override;
    GameplayEvent(const GameplayEvent&) = delete;
    GameplayEvent& operator=(const GameplayEvent&) = delete;
    StorageDictionary Serialize() override; // derived classes add their keys to what this returns

    engine::Event<State> StateChangedEvent;
    engine::Event<> EndedEvent;

    // For the manager.
    void StartEvent();
    void EndWithoutBundle();           // if it has run out and lacks its bundle
    virtual void ReleaseFromModel() {} // lets go of what outlives the game; may be called twice

    State GetCurrentState() const; // LoadingAssets as long as it lacks its bundle, unless it has ended
    GameContext GetGameContext() const { return _context; }
    const std::string& GetUniqueIdentifier() const { return _uniqueIdentifier; }
    bool HasParticipated() const { return _hasParticipated; }
    bool CanStillBeWon() const; // by a regular player who begins now; nobody else is invited
    const std::shared_ptr<LiveOpsEvent>& GetLiveOpsEvent() const { return _liveOpsEvent; }
    LiveOpsAnalyticsData GetAnalyticsData() const { return _liveOpsEvent->GetLiveOpsAnalyticsData(); }
    engine::DateTime GetStartTime() const { return _liveOpsEvent->GetStartDateTime(); }
    engine::DateTime GetEndTime() const { return _liveOpsEvent->GetEndDateTime(); }

    const GameplayEventAssets* GetGameplayAssets() const { return _content.GetGameplayAssets(); } // may be null
    bool HasLoadedAssets() const { return GetGameplayAssets() != nullptr; }
    LocalizedString GetTitle() const; // none without the assets

    void TryShowInfoPopup(bool inActiveSequence, bool showBackground); // only while it is enabled
    void TrackEventPopupShown(); // for its main popup; whoever has seen that needs no invitation

    bool IsActive() const override { return GetCurrentState() == State::Enabled; }
    BuildingKinds GetBuildingRewards() const override { return _content.GetBuildingRewards(); }
    void Show() override { TryShowInfoPopup(true, false); }
    std::optional<GameContext> GetGameplayContext() const override { return _context; }
    std::optional<LocalizedString> GetGameplayTitle() const override;

protected:
    explicit GameplayEvent(const Setup& setup);

    virtual bool HasPendingRewardAfterExpire() const = 0; // asked in any state
    // Both only while the assets are there. The request gets its title and subtitle afterwards.
    virtual void ApplyAssets() = 0;
    virtual std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) = 0;

    virtual engine::TimeSpan GetTimeToWin() const { return engine::TimeSpan::FromDays(1); } // something, at least
    virtual bool IsInvitationDue() const { return true; }                                   // else it comes later

    // Right before the event expires or is cancelled, when all of it still counts. Runs again at every start after
    // that.
    virtual void CollectWhatIsReady() {}
    // Once for each change, whether or not the assets are there.
    virtual void EnterEnabledState() {}
    virtual void EnterExpiredState() {}
    virtual void EnterEndedState() {} // its currencies are still in the wallet

    // Overrides call these.
    virtual void OnEnterState(State state); // as GetCurrentState tells it
    virtual void OnLiveOpsAssetsChanged();
    virtual void ReleaseFromGame(); // once, when it has ended

    void SetHasParticipated() { _hasParticipated = true; }
    bool HasShownInfoPopup() const { return _hasShownInfoPopup; }
    bool HasExpired() const { return _state == State::Expired; } // also without the assets
    void TryShowInitialInfoPopup();
    void TryEndAfterExpire();        // unless something is left to collect
    void EndEventWithAnnouncement(); // for a player who took part it ends with the popup that says so
    void EndEvent();
    virtual std::shared_ptr<const engine::Sprite> GetEndOfEventImage() const { return nullptr; }

    // For ApplyAssets.
    void ApplyCurrencyAssets(CurrencyType type, const RemoteCurrencyAssets& assets) const;
    void ApplyCharacter(CharacterType type, const std::shared_ptr<const engine::Sprite>& picture) const;
    void ApplyFeatureIcon(GameplayFeatureType type, const std::shared_ptr<const engine::Sprite>& icon) const;

    StorageDictionary& GetStorage() { return _storage; }
    Balance& GetBalance() const { return _balance; }
    PopupManager& GetPopupManager() const { return _popups; }

private:
    void OnLiveOpsEventStateChanged(LiveOpsEvent& event, LiveOpsEventState state);
    void OnAnyPopupClosed(const std::shared_ptr<PopupRequest>& request, bool instant);
    void OnAnyPopupDropped(const std::shared_ptr<PopupRequest>& request);
    bool ChangeState(State state);
    void TellState();
    void TryApplyAssets();
    void ReportOnce(std::string_view key, void (*report)(const LiveOpsAnalyticsData&));

    StorageDictionary _storage;
    std::shared_ptr<LiveOpsEvent> _liveOpsEvent;
    IGameplayLiveOpsEvent& _content; // the same object
    GameplayEventCurrenciesSource _currenciesSource;
    GameContext _context;
    bool _maySendInvitation;
    Balance& _balance;
    PopupManager& _popups;
    std::string _uniqueIdentifier;
    bool _hasShownInfoPopup;
    bool _hasParticipated;
    State _state = State::None;
    bool _hasAppliedAssets = false;
    std::shared_ptr<PopupRequest> _infoPopupRequest, _endOfEventPopupRequest;
};

// An event that knows the settings and the assets of its kind.
template <class TLiveOpsEvent, std::derived_from<GameplayEvent> Base = GameplayEvent>
class GameplayEventOf : public Base {
public:
    const typename TLiveOpsEvent::Settings& GetProperties() const { return *GetTyped().GetProperties(); }
    // Null as long as they aren't there.
    const std::shared_ptr<const typename TLiveOpsEvent::Assets>& GetAssets() const { return GetTyped().GetAssets(); }

protected:
    using Base::Base;

private:
    const TLiveOpsEvent& GetTyped() const { return dynamic_cast<const TLiveOpsEvent&>(*this->GetLiveOpsEvent()); }
};

} // namespace vtl

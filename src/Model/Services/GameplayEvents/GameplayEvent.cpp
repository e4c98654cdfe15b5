/*
 * Turns the states and asset changes of a live event into the life of a gameplay event.
 * Construction registers the currencies and popup handlers, and StartEvent subscribes to the live
 * event and takes up its present state. From there ChangeState moves _state while TryApplyAssets
 * follows the bundle separately, and GetCurrentState joins the two. An expired event passes
 * through TryEndAfterExpire, perhaps with a closing popup, to EndEvent, which undoes the
 * registrations and raises EndedEvent.
 */
#include "Model/Services/GameplayEvents/GameplayEvent.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/ModelCounter.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Model/Services/GameplayEvents/IEventLooks.h"

#include <algorithm>
#include <utility>

namespace vtl {

GameplayEvent::GameplayEvent(const Setup& setup)
    : _storage(setup.storage),
      _liveOpsEvent(setup.liveOpsEvent),
      _content(dynamic_cast<IGameplayLiveOpsEvent&>(*_liveOpsEvent)),
      _currenciesSource(setup.currenciesSource),
      _context(setup.context),
      _maySendInvitation(setup.maySendInvitation),
      _balance(setup.balance),
      _popups(setup.popups),
      _uniqueIdentifier(_storage.Get("UniqueIdentifier", CreateGuid())),
      _hasShownInfoPopup(_storage.Get("HasShownInfoPopup", false)),
      _hasParticipated(_storage.Get("HasParticipated", false)) {
    _liveOpsEvent->BlockEnding();
    _balance.RegisterEventCurrenciesSource(_currenciesSource);
    _popups.PopupClosedEvent.Subscribe(this, &GameplayEvent::OnAnyPopupClosed); // before derived classes do
    _popups.PopupDroppedEvent.Subscribe(this, &GameplayEvent::OnAnyPopupDropped);
    ModelCounter::RegisterInstance("", _context);
}

GameplayEvent::~GameplayEvent() {
    ModelCounter::UnregisterInstance("", _context);
}

StorageDictionary GameplayEvent::Serialize() {
    // The manager finds the live event again by this id. _state isn't saved, so a restored event
    // begins at None.
    _storage.Set("TrackedLiveOpsEventId", _liveOpsEvent->GetId());
    _storage.Set("UniqueIdentifier", _uniqueIdentifier);
    _storage.Set("HasShownInfoPopup", _hasShownInfoPopup);
    _storage.Set("HasParticipated", _hasParticipated);
    return _storage;
}

// Subscribes before it calls the handler by hand, because that call may already end the event.
// EndEvent then removes these subscriptions; added afterwards, they would stay.
void GameplayEvent::StartEvent() {
    _liveOpsEvent->StateChangedEvent.Subscribe(this, &GameplayEvent::OnLiveOpsEventStateChanged);
    _content.GetAssetsChangedEvent().Subscribe(this, &GameplayEvent::OnLiveOpsAssetsChanged);
    OnLiveOpsEventStateChanged(*_liveOpsEvent, _liveOpsEvent->GetCurrentState());
    if (!_hasAppliedAssets && _state != State::Ended) {
        OnLiveOpsAssetsChanged();
    }
}

void GameplayEvent::ReleaseFromGame() {
    _balance.DeregisterEventCurrenciesSource(_currenciesSource);
    _popups.PopupClosedEvent.Unsubscribe(this, &GameplayEvent::OnAnyPopupClosed);
    _popups.PopupDroppedEvent.Unsubscribe(this, &GameplayEvent::OnAnyPopupDropped);
    _liveOpsEvent->StateChangedEvent.Unsubscribe(this, &GameplayEvent::OnLiveOpsEventStateChanged);
    _content.GetAssetsChangedEvent().Unsubscribe(this, &GameplayEvent::OnLiveOpsAssetsChanged);
}

// _state moves on even without the bundle: Enabled without applied assets reads as LoadingAssets,
// while Ended is told as it is.
GameplayEventState GameplayEvent::GetCurrentState() const {
    return _hasAppliedAssets || _state == State::Ended ? _state : State::LoadingAssets;
}

// With the default of one day, 30 hours left is enough and exactly 24 hours is not.
bool GameplayEvent::CanStillBeWon() const {
    return GetEndTime() - AntiCheatDateTime::GetUtcNow() > GetTimeToWin();
}

LocalizedString GameplayEvent::GetTitle() const {
    return HasLoadedAssets() ? GetGameplayAssets()->title.GetLocalization() : LocalizedString();
}

std::optional<LocalizedString> GameplayEvent::GetGameplayTitle() const {
    return HasLoadedAssets() ? std::optional(GetTitle()) : std::nullopt;
}

void GameplayEvent::OnLiveOpsEventStateChanged(LiveOpsEvent& event, LiveOpsEventState state) {
    const bool isOver = event.IsCancelled() || state == LiveOpsEventState::Expired || state == LiveOpsEventState::Ended;
    // Comes before the state change, so that what is gathered here already counts when
    // TryEndAfterExpire asks for pending rewards.
    if (isOver && _state != State::Expired && _state != State::Ended) {
        CollectWhatIsReady();
    }
    if (event.IsCancelled()) {
        EndEvent();
    } else if (state == LiveOpsEventState::Active) {
        if (HasExpired()) { // it was prolonged
            // The field is emptied before the request is removed. Should the removal be reported
            // as closed or dropped, the handlers no longer recognise the request and don't end the
            // prolonged event.
            _popups.RemovePopupRequest(std::exchange(_endOfEventPopupRequest, nullptr), true);
        }
        if (ChangeState(State::Enabled)) {
            ReportOnce("HasSentStartEvent", LiveOpsAnalyticsEvents::GameplayEventStarted);
            EnterEnabledState();
        }
    } else if (isOver) {
        if (ChangeState(State::Expired)) {
            ReportOnce("HasSentExpiredEvent", LiveOpsAnalyticsEvents::GameplayEventExpired);
            EnterExpiredState();
        }
        TryEndAfterExpire();
    }
}

// Whether it is newly in that state: whoever hears of it may end the event.
bool GameplayEvent::ChangeState(State state) {
    // Assets come first and tell the old state: with the bundle ready at the start, listeners hear
    // None and then Enabled. One of them may end the event meanwhile, hence the check for Ended
    // below.
    TryApplyAssets();
    if (_state == state || _state == State::Ended) {
        return false;
    }
    _state = state;
    TellState();
    return _state == state;
}

void GameplayEvent::TellState() {
    // The event's own hook runs before outside listeners. The state is read again for them, so
    // they hear the newer one if the hook changed it.
    OnEnterState(GetCurrentState());
    StateChangedEvent.Raise(GetCurrentState());
}

void GameplayEvent::OnEnterState(State state) {
    _currenciesSource.SetAvailable(state == State::Enabled);
    TryShowInitialInfoPopup();
}

void GameplayEvent::TryApplyAssets() {
    if (!_hasAppliedAssets && HasLoadedAssets() && _state != State::Ended) {
        ApplyAssets();
        _hasAppliedAssets = true;
        TellState();
    }
}

void GameplayEvent::OnLiveOpsAssetsChanged() {
    const bool hadAssets = std::exchange(_hasAppliedAssets, false);
    if (hadAssets && !HasLoadedAssets()) {
        TellState(); // nobody may go on showing them
    }
    TryApplyAssets();
    // The closing popup needs the bundle for its title, so an expired event that waited for it can
    // go on now.
    TryEndAfterExpire();
}

void GameplayEvent::TryEndAfterExpire() {
    if (!(_hasParticipated && HasPendingRewardAfterExpire()) && HasExpired()) {
        EndEventWithAnnouncement();
    }
}

// Without the bundle, a participant's event stays Expired until OnLiveOpsAssetsChanged or
// EndWithoutBundle moves it on. With it, EndEvent follows when the popup is closed or dropped, and
// the request check keeps repeated calls from adding a second popup.
void GameplayEvent::EndEventWithAnnouncement() {
    if (!_hasParticipated) {
        EndEvent();
    } else if (HasLoadedAssets() && _state != State::Ended && !_popups.IsPopupRequested(_endOfEventPopupRequest)) {
        _endOfEventPopupRequest = std::make_shared<EndOfEventPopupRequest>(
            Localization::Key("event_ended"),
            Localization::Format(Localization::Key("challenges_event_end_popup_body"), {GetTitle()}),
            GetEndOfEventImage());
        // It may lie on the event's own popups. Anything else comes first, such as a chest that was the last prize.
        const bool isOwnOpen =
            std::ranges::count(_popups.GetOpenedPopupRequests(), _context, &PopupRequest::GetContext) > 0;
        _popups.RequestPopup(_endOfEventPopupRequest, isOwnOpen);
    }
}

void GameplayEvent::EndWithoutBundle() {
    if (HasExpired() && !HasLoadedAssets()) {
        EndEvent();
    }
}

// The order matters. _state is set first, so a nested call returns at once. EnterEndedState still
// finds the currencies registered. The popup handlers are gone before the event's popups are
// removed, so their closing isn't handled here. EndedEvent comes last, as the manager may start
// the next event from it.
void GameplayEvent::EndEvent() {
    if (std::exchange(_state, State::Ended) == State::Ended) {
        return;
    }
    TellState();
    ReportOnce("HasSentEndEvent", LiveOpsAnalyticsEvents::GameplayEventEnded);
    EnterEndedState();
    ReleaseFromModel();
    ReleaseFromGame();
    _popups.RemovePopupsWithContext(_context);
    _liveOpsEvent->End();
    _hasAppliedAssets = false;
    EndedEvent.Raise();
}

void GameplayEvent::TryShowInitialInfoPopup() {
    if (!_hasShownInfoPopup && _maySendInvitation && CanStillBeWon() && IsInvitationDue() &&
        !_popups.IsPopupRequested(_infoPopupRequest)) {
        TryShowInfoPopup(false, true);
    }
}

void GameplayEvent::TryShowInfoPopup(bool inActiveSequence, bool showBackground) {
    // Being active implies applied assets, which CreateInfoPopupRequest and the title rely on.
    if (!IsActive() || QuorLinq::Contains(_popups.GetOpenedPopupRequests(), _infoPopupRequest)) {
        return;
    }
    _popups.RemovePopupRequest(_infoPopupRequest, true); // an invitation that still waits
    const auto request = CreateInfoPopupRequest(showBackground);
    request->titleText = GetTitle();
    request->subtitleText = Localization::Key("how_to_play");
    _infoPopupRequest = request;
    inActiveSequence ? _popups.RequestInActiveSequence(request) : _popups.RequestPatiently(request);
}

void GameplayEvent::TrackEventPopupShown() {
    _content.TrackEventPopupShown();
    _hasShownInfoPopup = true;
    _popups.RemovePopupRequest(_infoPopupRequest, true);
}

void GameplayEvent::OnAnyPopupClosed(const std::shared_ptr<PopupRequest>& request, bool) {
    if (request == _infoPopupRequest) {
        // Marked when closed, not when requested: an invitation still waiting when the game quits
        // can be offered again at the next start.
        _hasShownInfoPopup = true;
    } else if (request == _endOfEventPopupRequest) {
        EndEvent();
    }
}

void GameplayEvent::OnAnyPopupDropped(const std::shared_ptr<PopupRequest>& request) {
    // A dropped popup won't be closed by the player, so the event has to end here instead.
    if (request == _endOfEventPopupRequest) {
        EndEvent();
    }
}

// Each start passes through the states again, so the flag is kept in the event's storage: a start
// reported in one session isn't reported again in the next.
void GameplayEvent::ReportOnce(std::string_view key, void (*report)(const LiveOpsAnalyticsData&)) {
    if (auto sent = _storage.GetStorageDict("GamePlayEventAnalytics"); !sent.Get(key, false)) {
        sent.Set(key, true);
        report(GetAnalyticsData());
    }
}

void GameplayEvent::ApplyCurrencyAssets(CurrencyType type, const RemoteCurrencyAssets& assets) const {
    TellIfThere<IEventLooks>([&](IEventLooks& looks) { looks.SetCurrency(type, assets); });
}

void GameplayEvent::ApplyCharacter(CharacterType type, const std::shared_ptr<const engine::Sprite>& picture) const {
    TellIfThere<IEventLooks>([&](IEventLooks& looks) { looks.SetCharacter(type, picture); });
}

void GameplayEvent::ApplyFeatureIcon(GameplayFeatureType type,
                                     const std::shared_ptr<const engine::Sprite>& icon) const {
    // The title is read at this moment and would be empty without the bundle.
    TellIfThere<IEventLooks>([&](IEventLooks& looks) { looks.SetFeature(type, icon, nullptr, GetTitle()); });
}

} // namespace vtl

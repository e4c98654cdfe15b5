/*
 * Runs a small state machine that makes a video offer from time to time and keeps unpaid rewards
 * across saves. StartTiming and StopTiming count the buttons and set the state; SetState starts
 * one routine, which waits for a first delay, for enough minutes played and for an ad, then
 * follows the life of the offer. An offer stays in _currentOffer until it expires or is watched,
 * and a watched one in _watchedOffer until its reward is collected. Serialize writes both and the
 * constructor reads them back.
 */
#include "Model/Economy/VideoButton/HUDVideoButtonManager.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/HUDVideoButtonProperties.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/VideoButton/HUDVideoButtonOffer.h"

#include <utility>

namespace vtl {

HUDVideoButtonManager::HUDVideoButtonManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _lastShownAtMinutesPlayed(_storage.Get<std::int64_t>("LastShownAtMinutesPlayed", 0)) {
    _currentOffer = LoadOffer("CurrentOffer");
    if (const auto unpaid = LoadOffer("WatchedOffer")) {
        // The last save was made before this reward was collected, so its popup is requested
        // again. LoadOffer has already subscribed to the offer, so the event raised here puts it
        // back into _watchedOffer and the next save keeps it.
        unpaid->OnVideoWatched(GameContext::Default);
    }
}

std::shared_ptr<HUDVideoButtonOffer> HUDVideoButtonManager::LoadOffer(std::string_view key) {
    const auto stored = _storage.TryGetStorageDict(key);
    if (!stored) {
        return nullptr;
    }
    auto offer = HUDVideoButtonOffer::CreateFromStorage(*stored, _dependencies.rewardedAds, _dependencies.popups);
    Follow(*offer);
    return offer->GetReward().IsValid() ? offer : nullptr;
}

void HUDVideoButtonManager::Follow(HUDVideoButtonOffer& offer) {
    offer.VideoWatchedEvent.Subscribe(
        this, [this](HUDVideoButtonOffer& watched) { _watchedOffer = watched.shared_from_this(); });
    offer.RewardCollectedEvent.Subscribe(this, [this](HUDVideoButtonOffer&) { _watchedOffer = nullptr; });
}

StorageDictionary HUDVideoButtonManager::Serialize() {
    const auto store = [this](const char* key, HUDVideoButtonOffer* offer) {
        offer ? _storage.Set(key, offer->Serialize()) : void(_storage.Remove(key));
    };
    // A watched offer counts as expired, so it is saved under WatchedOffer alone and can't come
    // back as a fresh one.
    store("CurrentOffer", _currentOffer && !_currentOffer->HasExpired() ? _currentOffer.get() : nullptr);
    store("WatchedOffer", _watchedOffer.get());
    _storage.Set("LastShownAtMinutesPlayed", _lastShownAtMinutesPlayed);
    return _storage;
}

std::int64_t HUDVideoButtonManager::GetNextOfferTime() const {
    return _lastShownAtMinutesPlayed + _dependencies.properties.availableIntervalMinutes;
}

void HUDVideoButtonManager::StartTiming() {
    ++_buttonCount;
    if (_dependencies.flags.hudVideoButtonEnabled.GetValue() && !_dependencies.properties.rewardProperties.empty()) {
        SetState(_currentOffer ? State::OfferActive : State::PreStart);
    } else {
        SetState(State::Inactive);
        RemoveOffer();
    }
}

void HUDVideoButtonManager::StopTiming() {
    if (_buttonCount > 0 && --_buttonCount == 0) {
        SetState(State::Inactive);
    }
}

void HUDVideoButtonManager::SetState(State state) {
    if (_stateRoutine && !_stateRoutine.IsOver()) {
        // The old routine has to stop first, or two would change _currentState side by side.
        // PassState therefore writes _currentState itself: SetState would stop the routine it runs
        // in.
        _dependencies.runner.StopRoutine(_stateRoutine);
    }
    _currentState = state;
    if (state != State::Inactive) {
        _dependencies.runner.StartRoutine(_stateRoutine = Run());
    }
}

engine::Routine HUDVideoButtonManager::Run() {
    while (_currentState != State::Inactive) {
        co_yield PassState();
        // A frame passes between states, so that states which end at once can't loop within a
        // single frame.
        co_yield engine::NextFrame();
    }
}

engine::Routine HUDVideoButtonManager::PassState() {
    const auto& ads = _dependencies.rewardedAds;
    switch (_currentState) {
    case State::Inactive:
        break;
    case State::PreStart:
        co_yield WaitForUnscaledTimeSeconds(_dependencies.properties.showAfterSeconds);
        _currentState = _currentOffer ? State::OfferActive : State::Pending;
        break;
    case State::Pending:
        co_yield engine::WaitUntil(
            [this] { return _dependencies.gameState.TotalMinutesPlayed.GetValue() >= GetNextOfferTime(); });
        _currentState = ads.IsReady() ? State::OfferActive : State::VideoUnavailable;
        break;
    case State::VideoUnavailable:
        co_yield engine::WaitUntil([&ads] { return ads.IsReady(); });
        _currentState = State::OfferActive;
        break;
    case State::OfferActive:
        if (!_currentOffer) {
            GenerateOffer();
        }
        while (_currentOffer && !_currentOffer->HasExpired()) { // its time stands still while a lesson takes the taps
            // Taken before the frame and written back after it, so the frame costs nothing: with
            // 12.5 seconds left and a lesson active, 12.5 are left again afterwards.
            const double secondsLeft = -_currentOffer->GetExpireTime().GetSecondsSince();
            co_yield engine::NextFrame();
            if (_currentOffer && _dependencies.tutorials.HasActiveTutorial()) {
                _currentOffer->SetSecondsLeft(secondsLeft);
            }
        }
        RemoveOffer();
        _currentState = State::Pending;
        break;
    }
}

void HUDVideoButtonManager::GenerateOffer() {
    const auto& properties = _dependencies.properties;
    const auto reward = QuorLinq::PickWeightedRandom(
        properties.rewardProperties, [](const auto& entry) { return entry.enabled ? entry.weight : 0.0f; });
    _currentOffer = HUDVideoButtonOffer::CreateNew(_dependencies.rewardedAds, _dependencies.popups, reward,
                                                   properties.availableDurationSeconds);
    Follow(*_currentOffer);
    // The interval counts from the showing, not from the end: with an interval of 10, an offer
    // made at minute 30 makes the next one due at 40, even if it runs out at 32.
    _lastShownAtMinutesPlayed = _dependencies.gameState.TotalMinutesPlayed.GetValue();
    OfferChangedEvent.Raise(_currentOffer);
}

void HUDVideoButtonManager::RemoveOffer() {
    // Cleared before the event is raised, so a listener that calls GetCurrentOffer gets null too.
    if (std::exchange(_currentOffer, nullptr)) {
        OfferChangedEvent.Raise(nullptr);
    }
}

} // namespace vtl

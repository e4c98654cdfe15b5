/*
 * Carries a balloon from its first showing to its one end, and keeps the times that decide when
 * its kind may come again. Shown counts it in its group and starts its time. Collect, the timer
 * and outside callers all end in Expire, which takes it out of the group and raises ExpiredEvent.
 */
#include "Model/World/Balloons/WalkerBalloon.h"

#include "Engine/Scene/Waits.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Time/TimeWaits.h"

#include <utility>

namespace vtl {

namespace {

constexpr auto LastClickKey = "MinutesPlayedAtLastClick";
constexpr auto LastShownKey = "MinutesPLayedAtLastShown"; // as saves spell it

} // namespace

WalkerBalloonData::WalkerBalloonData(StorageDictionary storage, WalkerBalloonGroupData& group, const GameState& state,
                                     const WalkerBalloonProperties& properties)
    : _storage(std::move(storage)),
      _group(group),
      _state(state),
      _properties(properties),
      _minutesAtLastClick(_storage.Get<std::int64_t>(LastClickKey, 0)),
      _minutesAtLastShown(_storage.Get<std::int64_t>(LastShownKey, 0)) {}

StorageDictionary WalkerBalloonData::Serialize() {
    _storage.Set(LastClickKey, _minutesAtLastClick);
    _storage.Set(LastShownKey, _minutesAtLastShown);
    return _storage;
}

bool WalkerBalloonData::IsAvailable() const {
    // Both cooldowns must have passed. A kind never seen counts from minute 0, so with a cooldown
    // of 5 it stays away until 5 minutes have been played.
    return _group.IsAvailable() && GetMinutesPlayed() - _minutesAtLastClick >= _properties.cooldownAfterClickMinutes &&
           GetMinutesPlayed() - _minutesAtLastShown >= _properties.cooldownAfterShowMinutes;
}

void WalkerBalloonData::Shown() {
    _minutesAtLastShown = GetMinutesPlayed();
    ++_group.visible;
}

std::int64_t WalkerBalloonData::GetMinutesPlayed() const {
    return _state.TotalMinutesPlayed.GetValue();
}

WalkerBalloon::WalkerBalloon(const Setup& setup)
    : _data(setup.data),
      _walkerType(setup.walkerType),
      _dependencies(setup.dependencies),
      _expiry(_dependencies.runner, [this] { return ExpireInTime(); }) {}

void WalkerBalloon::Shown() {
    // A second call must not count in the group again, since Hidden takes back just one.
    if (_isExpired || std::exchange(_isShown, true)) {
        return;
    }
    _data.Shown();
    // A negative duration sets no timer.
    if (GetProperties().showDuration >= 0) {
        _expiry.StartRoutine(false);
    }
}

void WalkerBalloon::Collect() {
    if (_isExpired) {
        return;
    }
    const auto kept = shared_from_this(); // the last present of a wave ends all of them
    _data.Collected();
    _dependencies.stats.WalkerBalloonTapped(_walkerType);
    OnCollected();
    Expire();
}

void WalkerBalloon::Expire() {
    // Set before the rest, because Expire can be called twice: the last present of a wave comes
    // here from within OnCollected and again from Collect.
    if (std::exchange(_isExpired, true)) {
        return;
    }
    const auto kept = shared_from_this(); // its walker lets go of it meanwhile
    _expiry.StopRoutine();
    // A balloon that was not shown was not counted either.
    if (_isShown) {
        _data.Hidden();
    }
    ExpiredEvent.Raise(*this);
}

engine::Routine WalkerBalloon::ExpireInTime() {
    co_yield engine::NextFrame(); // never while its view is still being set up
    co_yield WaitForUnscaledTimeSeconds(GetProperties().showDuration);
    Expire();
}

} // namespace vtl

/*
 * Runs a set of tracks on one time line. Play resets the tracks and applies the first values at
 * once; afterwards Advance adds each step to _time and passes it to the tracks, mirrored if it
 * runs backwards. At the end a tweener without a loop stops, settles at the end it ran to and then
 * raises its event. A synced one is also restarted by a delayed call, which SyncedPlay renews each
 * time.
 */
#include "Views/UI/Tweens/Tweener.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

float GetEndOfTracks(const std::vector<std::shared_ptr<TweenerTrackBase>>& tracks) {
    float end = 0;
    for (const auto& track : tracks) {
        end = std::max(end, track->GetEndTime());
    }
    return end;
}

} // namespace

void Tweener::VisitFields(engine::FieldBinder& binder) {
    PlayingBehaviour::VisitFields(binder);
    BIND_FIELDS(binder, _playOnStart, _loop, _syncedLoop, _syncInterval, _tracks);
    // Stable, so that tracks of equal delay keep the order they were read in. They are applied in
    // this order, so the later one wins where two change the same property.
    std::ranges::stable_sort(_tracks, {}, &TweenerTrackBase::GetDelay);
    _animationTime = GetEndOfTracks(_tracks);
}

TweenerTrackBase& Tweener::GetTrack(std::string_view name) const {
    const auto found = std::ranges::find(_tracks, name, &TweenerTrackBase::GetName);
    if (found == _tracks.end()) {
        throw engine::Error(fmt::format("Tweener '{}' has no track '{}'.", GetHierarchyName(*this), name));
    }
    return **found;
}

void Tweener::Play(bool isReversed, float offset) {
    if (IsPlaying()) {
        engine::Log::Warning("Tweener '{}' is already playing.", GetHierarchyName(*this));
        return;
    }
    SetPlaying(true);
    _isPlaybackReversed = isReversed;
    _isPaused = _isAtStart = _isAtEnd = false;
    _time = offset;
    // Has to come before ApplyTime, as it also measures the time line anew, which a play backwards
    // counts down from.
    ResetTracks();
    ApplyTime();
}

float Tweener::FitOffset(float offset) const {
    // A loop wraps: an offset of 2.5 on a time line of 1 becomes 0.5. Without a loop it would be
    // held at 1.
    return _loop && _animationTime > 0 ? std::fmod(offset, _animationTime) : std::clamp(offset, 0.0f, _animationTime);
}

void Tweener::PlayReverseFromEnd() {
    StopAndReset(true);
    PlayReverse();
}

void Tweener::PlayOrStop(bool play) {
    // Stops first in both cases, since Play refuses while it is playing.
    StopAndReset();
    if (play) {
        Play();
    }
}

void Tweener::PlayIfStopped() {
    if (!IsPlaying()) {
        Play();
    }
}

void Tweener::Stop() {
    if (!IsPlaying()) {
        engine::Log::Warning("Tweener isn't playing.");
    }
    SetPlaying(false);
}

void Tweener::StopAndReset(bool resetToEnd) {
    StopIfPlaying();
    Reset(resetToEnd);
}

void Tweener::Reset(bool resetToEnd) {
    if (IsPlaying()) {
        engine::Log::Warning("Can't reset while playing.");
        return;
    }
    ResetTracks();
    if (resetToEnd) {
        UpdateTrackComponentValues(_animationTime, false);
    }
    _isAtEnd = resetToEnd;
    _isAtStart = !resetToEnd;
}

// From the last to the first: of two that change the same property, the start of the earlier one stays.
void Tweener::ResetTracks() {
    // A delay may have been changed since the fields were read.
    _animationTime = GetEndOfTracks(_tracks);
    std::for_each(_tracks.rbegin(), _tracks.rend(), [](const auto& track) { track->ResetTrack(); });
}

void Tweener::UpdateTrackComponentValues(float trackTime, bool isReversed) {
    for (const auto& track : _tracks) {
        track->ApplyAt(trackTime, isReversed);
    }
}

void Tweener::ApplyTime() {
    // On a time line of 1, after 0.3 seconds of playing backwards, the tracks are given 0.7.
    UpdateTrackComponentValues(_isPlaybackReversed ? _animationTime - _time : _time, _isPlaybackReversed);
}

void Tweener::Advance(float deltaTime) {
    if (_isPaused) {
        return;
    }
    // Wraps only on the step after the end was reached, so the end is applied before the start.
    // What ran over is dropped: from 1.02 on a time line of 1 it goes on at 0 plus the new step.
    if (_loop && _time >= _animationTime) {
        _time = 0;
        ApplyTime();
    }
    _time += deltaTime;
    ApplyTime();
    // Asked again because a track may have switched its object off, and OnDisabled stops a synced
    // tweener.
    if (!_loop && _time >= _animationTime && IsPlaying()) {
        // The event comes last, so that a listener finds the tweener stopped and can play it again
        // at once.
        StopAndReset(!_isPlaybackReversed);
        FinishedPlayingEvent.Raise(*this);
    }
}

void Tweener::OnEnabled() {
    PlayingBehaviour::OnEnabled();
    if (IsSynced()) {
        // With an interval of 4 and a phase of 1 it joins one second into the play, and is
        // restarted 3 seconds later together with the others.
        const float phase = GetPhase(_syncInterval);
        Play(false, phase);
        ActionInvoker::Invoke(*this, {this, &Tweener::SyncedPlay}, _syncInterval - phase, true);
    }
}

void Tweener::SyncedPlay() {
    PlayFromStart();
    // Measured from the phase rather than waiting a full interval, so that delays don't add up:
    // called 0.1 late with an interval of 4, it waits 3.9.
    ActionInvoker::Invoke(*this, {this, &Tweener::SyncedPlay}, _syncInterval - GetPhase(_syncInterval), true);
}

void Tweener::OnStart() {
    if (_playOnStart && !_syncedLoop) {
        PlayIfStopped();
    }
}

void Tweener::OnDisabled() {
    // While it is destroyed, what its tracks change may be gone already.
    if (IsSynced() && !IsDestroyed()) {
        StopAndReset();
        // Withdraws the pending restart; OnEnabled asks for a new one that fits the phase of that
        // moment.
        ActionInvoker::CancelInvoke(*this, {this, &Tweener::SyncedPlay});
    }
}

} // namespace vtl

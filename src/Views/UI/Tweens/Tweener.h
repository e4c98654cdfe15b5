#pragma once

#include "Engine/Base/Event.h"
#include "Views/UI/Tweens/PlayingBehaviour.h"
#include "Views/UI/Tweens/TweenerTrack.h"

#include <memory>
#include <string_view>
#include <vector>

namespace vtl {

// Plays tracks on one time line, forwards or backwards, once or in a loop. A track without `component` changes the
// tweener's own object.
//
//     <Tweener playOnStart="true">
//         <tracks>
//             <TransformScale component="panel" from="0.8, 0.8, 1" to="1, 1, 1" duration="0.2" ease="OutBack"/>
//             <CanvasGroupAlpha from="0" to="1" delay="0.05" duration="0.1"/>
//         </tracks>
//     </Tweener>
//
// With `syncedLoop` it begins anew every `syncInterval` seconds, in step with all others of that interval.
class Tweener : public PlayingBehaviour {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(PlayingBehaviour, PlayFromStart, PlayIfStopped)

    engine::Event<Tweener&> FinishedPlayingEvent; // never for a loop

    // These are refused with a warning while it plays. Offsets are seconds into the play.
    void Play() { Play(false, 0); }
    void PlayReverse() { Play(true, 0); }
    void PlayWithOffset(float offset) { Play(false, FitOffset(offset)); }
    void PlayReverseWithOffset(float offset) { Play(true, FitOffset(offset)); }
    void Reset(bool resetToEnd = false);

    void PlayFromStart() { PlayOrStop(true); }
    void PlayReverseFromEnd();
    void PlayOrStop(bool play); // from the start in both cases
    void PlayIfStopped();
    void Stop(); // where it is
    void StopIfPlaying() { SetPlaying(false); }
    void StopAndReset(bool resetToEnd = false);
    void TogglePause() { _isPaused = !_isPaused; }

    bool CanPlay() const { return _isAtStart || (IsPlaying() && _isPlaybackReversed); }
    bool CanPlayReverse() const { return _isAtEnd || (IsPlaying() && !_isPlaybackReversed); }
    float GetTime() const { return _time; } // since the play began, also if it runs backwards
    float GetAnimationTime() const { return _animationTime; }
    bool IsPaused() const { return _isPaused; }
    bool IsPlaybackReversed() const { return _isPlaybackReversed; }
    bool IsAtStart() const { return _isAtStart; }
    bool IsAtEnd() const { return _isAtEnd; }
    bool GetLoop() const { return _loop; }
    void SetLoop(bool loop) { _loop = loop; }

    // The first track of that name or kind; an error if there is none, or if its ends are of other types.
    //
    //     tweener.GetTrack<Vector3>("TransformScale").SetTo({2, 2, 1});
    TweenerTrackBase& GetTrack(std::string_view name) const;
    template <class TFrom, class TTo = TFrom>
    TweenerTrack<TFrom, TTo>& GetTrack(std::string_view name) const {
        return dynamic_cast<TweenerTrack<TFrom, TTo>&>(GetTrack(name));
    }
    const std::vector<std::shared_ptr<TweenerTrackBase>>& GetTracks() const { return _tracks; }

protected:
    void OnEnabled() override;
    void OnStart() override;
    void OnDisabled() override;
    void Advance(float deltaTime) override;

private:
    void Play(bool isReversed, float offset);
    float FitOffset(float offset) const;
    void ResetTracks();
    void UpdateTrackComponentValues(float trackTime, bool isReversed);
    void ApplyTime();
    void SyncedPlay();
    bool IsSynced() const { return _playOnStart && _syncedLoop; }

    std::vector<std::shared_ptr<TweenerTrackBase>> _tracks; // by delay
    float _time = 0;
    float _animationTime = 0;
    float _syncInterval = 0;
    bool _playOnStart = false;
    bool _loop = false;
    bool _syncedLoop = false;
    bool _isPaused = false;
    bool _isPlaybackReversed = false;
    bool _isAtStart = false;
    bool _isAtEnd = false;
};

} // namespace vtl

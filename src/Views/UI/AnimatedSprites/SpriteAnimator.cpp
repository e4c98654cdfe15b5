/*
 * Works out which frame is due from the time passed. Update adds time and calls ShowNextFrame once
 * for each due time it has reached; ResolveIndex then wraps, stops or reverses the index at the
 * ends and raises the completion event, while Turn adds the wait. Synchronize derives index and
 * clock from a phase instead. Random mode skips ResolveIndex when it steps, so its steps raise no
 * completion.
 */
#include "Views/UI/AnimatedSprites/SpriteAnimator.h"

#include "Engine/Scene/Application.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {

float SpriteAnimator::GetFrameTime() const {
    // The sign is dropped, so a rate of -12 runs like 12.
    return std::abs(1 / _settings.framesPerSecond);
}

void SpriteAnimator::Change(const Settings& settings) {
    const int oldCount = std::exchange(_settings, settings).frameCount;
    if (oldCount == 0 || settings.frameCount == 0 || settings.mode == AnimationMode::Single) {
        Reset();
        return;
    }
    // Frame 6 of 12 becomes frame 4 of 8. The division rounds down, which keeps the index below
    // the new count; an old count of 0 has already returned above.
    _spriteIndex = _spriteIndex * settings.frameCount / oldCount;
    _nextFrameTime = _currentTime + GetFrameTime();
}

void SpriteAnimator::Reset() {
    _spriteIndex = _pingPongSign = 0;
    _currentTime = 0;
    _nextFrameTime = GetFrameTime();
}

void SpriteAnimator::Update(float deltaTime) {
    _currentTime += deltaTime;
    // The count is tested on every pass because a completion listener may change the settings in
    // between.
    while (_settings.frameCount > 0 && _currentTime >= _nextFrameTime) {
        ShowNextFrame();
    }
}

void SpriteAnimator::Synchronize(float phase, float total) {
    if (_settings.frameCount == 0) {
        return;
    }
    const float frameTime = GetFrameTime();
    _pingPongSign = 0;
    // The limit holds the last frame through the wait: at 0.0625 seconds a frame, a phase of 1
    // gives 16, which becomes 7 with 8 frames.
    _spriteIndex = std::min(int(phase / frameTime), _settings.frameCount - 1);
    _currentTime = phase;
    _nextFrameTime = frameTime * float(_settings.frameCount) < phase ? total : frameTime * float(_spriteIndex + 1);
    ResolveIndex();
}

void SpriteAnimator::ShowNextFrame() {
    using enum AnimationMode;
    // Counts from the previous due time and not from the current one, so a late update loses no
    // time.
    _nextFrameTime += GetFrameTime();
    if (_settings.mode == Random) {
        _spriteIndex = engine::Application::Get().GetRandom().Range(0, _settings.frameCount);
    } else {
        // After Reset the sign is 0, so the first ping-pong step stays on frame 0, where
        // ResolveIndex sets the sign to 1.
        _spriteIndex += _settings.mode == PingEndPong || _settings.mode == PingPongEnd ? _pingPongSign : 1;
        ResolveIndex();
    }
}

void SpriteAnimator::ResolveIndex() {
    using enum AnimationMode;
    const AnimationMode mode = _settings.mode;
    const int last = _settings.frameCount - 1;
    const bool loops = mode == Loop || mode == SyncedLoop;
    if (loops) {
        _spriteIndex %= _settings.frameCount;
    }
    if (mode != PingEndPong && mode != PingPongEnd) {
        if (_spriteIndex >= last) {
            // The end is reached when the last frame appears, so a loop's wait prolongs that
            // frame. Turn runs before the event, so that it can't overwrite what a listener sets
            // up.
            Turn(last, 0, loops);
            AnimationCompletedEvent.Raise(false);
        }
    } else if (_spriteIndex <= 0) {
        Turn(0, 1, true);
        AnimationCompletedEvent.Raise(false);
    } else if (_spriteIndex >= last) {
        // PingEndPong reports this end as partial; PingPongEnd turns here without an event.
        Turn(last, -1, mode == PingEndPong);
        if (mode == PingEndPong) {
            AnimationCompletedEvent.Raise(true);
        }
    }
}

void SpriteAnimator::Turn(int index, int sign, bool waits) {
    _spriteIndex = index;
    _pingPongSign = sign;
    _nextFrameTime += waits ? _settings.waitAtEndSeconds : 0;
}

} // namespace vtl

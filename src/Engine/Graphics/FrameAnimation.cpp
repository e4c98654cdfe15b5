/*
 * Turns the time that has passed into a frame number and gives that sprite to the SpriteRenderer
 * of the same object; without one, time still runs but nothing is shown.
 */
#include "Engine/Graphics/FrameAnimation.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

void FrameAnimation::SetFrames(Frames frames) {
    _sprites = std::move(frames);
    ShowFrame();
}

void FrameAnimation::Play() {
    _time = 0;
    _isPlaying = true;
    ShowFrame();
}

void FrameAnimation::OnCreated() {
    if (!_frames.empty()) {
        _sprites = Application::Get().GetService<SpriteLibrary>().GetFrames(_frames);
    }
}

void FrameAnimation::OnEnabled() {
    if (_playsOnEnable) {
        Play();
    }
}

void FrameAnimation::OnUpdate() {
    if (!_isPlaying || _sprites.empty()) {
        return;
    }
    _time += Application::Get().GetTime().scaledDelta;
    const bool isOver = _time >= GetDuration();
    if (isOver && _loops) {
        // The surplus is kept, so loops don't drift: with a duration of 1 second, 1.05 becomes
        // 0.05.
        _time = std::fmod(_time, GetDuration());
    }
    ShowFrame();
    if (isOver && !_loops) {
        // Cleared before the event, so a handler that calls Play keeps it running.
        _isPlaying = false;
        FinishedEvent.Raise();
    }
}

void FrameAnimation::ShowFrame() {
    auto* renderer = GetObject().GetComponent<SpriteRenderer>();
    if (renderer && !_sprites.empty()) {
        // At the very end 12 frames at 12 per second give frame 12, which is held at 11.
        const auto frame = std::size_t(_time * _framesPerSecond);
        renderer->SetSprite(_sprites[std::min(frame, _sprites.size() - 1)]);
    }
}

} // namespace engine

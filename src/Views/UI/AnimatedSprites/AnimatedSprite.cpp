/*
 * Plays sprite sequences on several kinds of display. The base class passes time through Advance
 * to its SpriteAnimator, and ShowFrame hands the sprite at the resulting index to the subclass
 * through UpdateSprite. The animator's completion event comes back to OnAnimationCompleted, which
 * pauses the modes that play once and passes the event on; a group uses it to choose the next
 * animation. After a change to the sprites or timing ConfigureAnimator has to run, or the
 * animator's index may no longer fit the sprites.
 */
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Views/UI/Effects/UIParticleRenderer.h"

namespace vtl {
namespace {

// Looks the component up on first use and keeps it in the caller's reference. The object must
// carry a T, because the result is dereferenced.
template <class T>
T& GetDisplay(const engine::Component& animation, engine::Ref<T>& known) {
    if (!known) {
        known = animation.GetObject().GetComponent<T>();
    }
    return *known;
}

} // namespace

AnimatedSpriteBase::AnimatedSpriteBase() {
    _animator.AnimationCompletedEvent.Subscribe(this, &AnimatedSpriteBase::OnAnimationCompleted);
}

void AnimatedSpriteBase::VisitFields(engine::FieldBinder& binder) {
    PlayingBehaviour::VisitFields(binder);
    _definition.VisitFields(binder);
    BIND_FIELDS(binder, _playOnStart);
    ConfigureAnimator();
}

// Goes on from the current frame, except in the synced modes, which first jump to the frame that
// their phase calls for. SetPlaying comes first because ShowFrame would hide a paused sprite whose
// definition says so.
void AnimatedSpriteBase::Play() {
    SetPlaying(true);
    SynchronizeFrame();
    Advance(0);
    SetHidden(false);
}

void AnimatedSpriteBase::Play(const AnimatedSpriteDefinition& definition) {
    Copy(definition);
    Play();
}

void AnimatedSpriteBase::PlayFromStart() {
    Stop();
    Play();
}

void AnimatedSpriteBase::Pause() {
    SetPlaying(false);
    if (IsEnabled()) {
        SetHidden(_definition.hideWhenPaused);
    }
}

void AnimatedSpriteBase::Stop() {
    Pause();
    _animator.Reset();
    // Reset only moves the index, so the first frame has to be drawn here.
    ShowFrame();
}

void AnimatedSpriteBase::Copy(const AnimatedSpriteDefinition& definition) {
    _definition = definition;
    ConfigureAnimator();
    Advance(0);
}

void AnimatedSpriteBase::ReplaceSprites(SpriteFrames sprites, std::optional<float> framesPerSecond) {
    _definition.sprites = std::move(sprites);
    // Runs even when the rate stays the same, because SetFPS also gives the animator the new frame
    // count and redraws.
    SetFPS(framesPerSecond.value_or(GetFPS()));
}

void AnimatedSpriteBase::SetFPS(float framesPerSecond) {
    _definition.framesPerSecond = framesPerSecond;
    ConfigureAnimator();
    Advance(0);
}

void AnimatedSpriteBase::SetSyncedLoopFrameOffset(int offset) {
    _definition.syncedLoopFrameOffset = offset;
    SynchronizeFrame();
}

void AnimatedSpriteBase::ConfigureAnimator() {
    _animator.Change({int(_definition.sprites.size()), _definition.framesPerSecond, _definition.animationMode,
                      _definition.waitAtEndSeconds});
}

void AnimatedSpriteBase::Advance(float deltaTime) {
    if (!_definition.sprites.empty()) {
        const int shown = _animator.GetSpriteIndex();
        _animator.Update(deltaTime);
        // A step of 0 draws in any case. Copy and SetFPS rely on that when the sprite has changed
        // but its index has not.
        if (deltaTime == 0 || _animator.GetSpriteIndex() != shown) {
            ShowFrame();
        }
    }
}

void AnimatedSpriteBase::ShowFrame() {
    const auto& sprites = _definition.sprites;
    UpdateSprite(sprites.empty() ? nullptr : sprites[std::size_t(_animator.GetSpriteIndex())]);
    // Has to follow UpdateSprite, because the image's version makes itself visible again.
    if (!IsPlaying() && _definition.hideWhenPaused && !IsMode(AnimationMode::SyncedPlay)) {
        SetHidden(true);
    }
}

void AnimatedSpriteBase::SynchronizeFrame() {
    const float frameTime = _animator.GetFrameTime();
    if (IsMode(AnimationMode::SyncedLoop)) {
        // Eight frames at 16 per second and a wait of 2 seconds make a cycle of 8 * 0.0625 + 2 =
        // 2.5 seconds. An offset of 3 frames is passed on as 0.1875 seconds.
        const float total = _definition.waitAtEndSeconds + frameTime * float(_definition.sprites.size());
        _animator.Synchronize(GetPhase(total, frameTime * float(_definition.syncedLoopFrameOffset)), total);
    } else if (IsMode(AnimationMode::SyncedPlay)) {
        _animator.Synchronize(GetPhase(_definition.syncInterval), _definition.syncInterval);
    }
}

void AnimatedSpriteBase::OnAnimationCompleted(bool isPartial) {
    if (IsMode(AnimationMode::Single) || IsMode(AnimationMode::SyncedPlay)) {
        if (!IsPlaying()) {
            return; // a long frame ran past the end more than once
        }
        // Pauses before the event goes out, so that a listener which starts a new animation on
        // this sprite, as the group does, is not paused right after.
        Pause();
    }
    AnimationCompletedEvent.Raise(isPartial);
}

void AnimatedSpriteBase::OnEnabled() {
    PlayingBehaviour::OnEnabled();
    if (_playOnStart) {
        Play();
        if (IsMode(AnimationMode::SyncedPlay)) {
            ScheduleSyncedPlay();
        }
    }
}

void AnimatedSpriteBase::SyncedPlay() {
    _animator.Reset();
    Play();
    ScheduleSyncedPlay();
}

void AnimatedSpriteBase::ScheduleSyncedPlay() {
    const float interval = _definition.syncInterval;
    // Each run schedules the next from a newly measured phase, so delays don't add up. With an
    // interval of 5 seconds and a phase of 1.5 the next run is due in 3.5.
    ActionInvoker::Invoke(*this, {this, &AnimatedSpriteBase::SyncedPlay}, interval - GetPhase(interval), true);
}

void AnimatedSpriteBase::OnDisabled() {
    if (IsMode(AnimationMode::SyncedPlay) && !IsDestroyed()) {
        Stop();
        // The pending call is withdrawn with the same object and method that scheduled it.
        ActionInvoker::CancelInvoke(*this, {this, &AnimatedSpriteBase::SyncedPlay});
    }
}

void AnimatedSprite::SetHidden(bool hidden) {
    GetDisplay(*this, _spriteRenderer).SetEnabled(!hidden);
}

void AnimatedSprite::UpdateSprite(const Picture& sprite) {
    if (auto& renderer = GetDisplay(*this, _spriteRenderer); renderer.GetSprite() != sprite) {
        renderer.SetSprite(sprite);
    }
}

void AnimatedSpriteImage::SetHidden(bool hidden) {
    auto& image = GetDisplay(*this, _image);
    // An image without a sprite stays disabled even when it is asked to show.
    image.SetEnabled(!hidden && image.GetSprite());
}

void AnimatedSpriteImage::UpdateSprite(const Picture& sprite) {
    GetDisplay(*this, _image).SetSprite(sprite);
    // Applies the check for a sprite again, as the new one may be null or may follow a null one.
    SetHidden(false);
}

void AnimatedSpriteUIParticle::SetHidden(bool hidden) {
    GetDisplay(*this, _uiParticleRenderer).SetEnabled(!hidden);
}

void AnimatedSpriteUIParticle::UpdateSprite(const Picture& sprite) {
    GetDisplay(*this, _uiParticleRenderer).SetParticleSprite(sprite);
}

void AnimatedSpriteGroup::OnCreated() {
    _animatedSprite->AnimationCompletedEvent.Subscribe(this, &AnimatedSpriteGroup::OnAnimationCompleted);
}

void AnimatedSpriteGroup::SetAnimationDefinitions(Animations animations) {
    _animations = std::move(animations);
    PickAnimation();
}

void AnimatedSpriteGroup::PickAnimation() {
    if (!_animations.empty()) {
        // The upper bound is excluded, so three animations give an index from 0 to 2.
        const int index = engine::Application::Get().GetRandom().Range(0, int(_animations.size()));
        const auto& animation = _animations[std::size_t(index)];
        // Must be set before Play, which can raise the completion event during the call, for
        // example when a synced loop stands at its last frame.
        _repeatCount = animation.GetRandomRepeatCount();
        _animatedSprite->Play(animation.definition);
    }
}

void AnimatedSpriteGroup::OnAnimationCompleted(bool isPartial) {
    // The way out of a ping-pong doesn't count. A drawn count of 0 acts like 1, because the first
    // full completion already brings it below the limit.
    if (!isPartial && --_repeatCount <= 0) {
        PickAnimation();
    }
}

} // namespace vtl

#pragma once

#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"
#include "Views/UI/AnimatedSprites/SpriteAnimator.h"
#include "Views/UI/Tweens/PlayingBehaviour.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {
class SpriteRenderer;
class UIImage;
} // namespace engine

namespace vtl {

class UIParticleRenderer;

// Shows sprites one after the other. Has the fields of its definition as its own:
//
//     <AnimatedSpriteImage sprites="currency/coin" framesPerSecond="16" waitAtEndSeconds="2"/>
class AnimatedSpriteBase : public PlayingBehaviour {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    engine::Event<bool> AnimationCompletedEvent; // and whether only in part

    void Play();
    void Play(const AnimatedSpriteDefinition& definition);
    void PlayFromStart();
    void Pause();
    void Stop(); // and shows the first frame

    // These keep how far the animation has come.
    void Copy(const AnimatedSpriteDefinition& definition);
    void ReplaceSprites(SpriteFrames sprites, std::optional<float> framesPerSecond = {});
    void SetFPS(float framesPerSecond);
    void SetSyncedLoopFrameOffset(int offset);

    const AnimatedSpriteDefinition& GetDefinition() const { return _definition; }
    float GetFPS() const { return _definition.framesPerSecond; }

protected:
    AnimatedSpriteBase();

    using Picture = std::shared_ptr<const engine::Sprite>;
    virtual void SetHidden(bool hidden) = 0;
    virtual void UpdateSprite(const Picture& sprite) = 0; // null without frames

    void OnCreated() override { Advance(0); }
    void OnEnabled() override;
    void OnDisabled() override;
    void Advance(float deltaTime) override;

private:
    void ConfigureAnimator();
    void ShowFrame();
    void SynchronizeFrame();
    void SyncedPlay();
    void ScheduleSyncedPlay();
    void OnAnimationCompleted(bool isPartial);
    bool IsMode(AnimationMode mode) const { return _definition.animationMode == mode; }

    AnimatedSpriteDefinition _definition;
    SpriteAnimator _animator;
    bool _playOnStart = true;
};

// On the sprite renderer of its object.
class AnimatedSprite : public AnimatedSpriteBase {
protected:
    void SetHidden(bool hidden) override;
    void UpdateSprite(const Picture& sprite) override;

private:
    engine::Ref<engine::SpriteRenderer> _spriteRenderer;
};

// On the image of its object.
class AnimatedSpriteImage : public AnimatedSpriteBase {
protected:
    void SetHidden(bool hidden) override;
    void UpdateSprite(const Picture& sprite) override;

private:
    engine::Ref<engine::UIImage> _image;
};

// On the interface particles of its object.
class AnimatedSpriteUIParticle : public AnimatedSpriteBase {
protected:
    void SetHidden(bool hidden) override;
    void UpdateSprite(const Picture& sprite) override;

private:
    engine::Ref<UIParticleRenderer> _uiParticleRenderer;
};

// Lets an animated sprite play one of several animations, some times over, then another one.
class AnimatedSpriteGroup : public engine::Component {
public:
    FIELDS(engine::Component, _animatedSprite, _animations)

    using Animations = std::vector<AnimatedSpriteDefinitionAsset>;
    const Animations& GetAnimationDefinitions() const { return _animations; }
    void SetAnimationDefinitions(Animations animations);

protected:
    void OnCreated() override;
    void OnStart() override { PickAnimation(); }

private:
    void PickAnimation();
    void OnAnimationCompleted(bool isPartial);

    engine::Ref<AnimatedSpriteBase> _animatedSprite;
    Animations _animations;
    int _repeatCount = 0;
};

} // namespace vtl

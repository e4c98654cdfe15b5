#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Audio/Clip.h"

#include <string>
#include <vector>

namespace engine {
class Animator;
class UIImage;
} // namespace engine

namespace vtl {

class Tweener;

// Special are visits and the islands of events.
ENUM(ContextSwitch, Any = -1, None, ToSpecialContext, FromSpecialContext)
ENUM(TransitionType, Any = -1, None, FromIsland, FromWorldMap, ToIsland, ToWorldMap, FromAny, ToAny)

// One motion of a loading screen, for the journeys that its template names.
class CinematicLoadingScreenEffect : public engine::Component {
public:
    FIELDS(engine::Component, _contextSwitch, _transitionType, _sound)

    void TryPlay(ContextSwitch contextSwitch, TransitionType transitionType); // stops on any other journey
    virtual bool IsPlaying() const = 0;
    virtual void Stop() = 0;

protected:
    virtual void Play() = 0;

private:
    bool Matches(TransitionType type) const;

    ContextSwitch _contextSwitch = ContextSwitch::Any;
    TransitionType _transitionType = TransitionType::Any;
    Clip _sound = Clip::None;
};

// Plays a state of an animator, which has to go on to `restState` at its end.
class CinematicLoadingScreenEffectAnimation final : public CinematicLoadingScreenEffect {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    bool IsPlaying() const override;
    void Stop() override;

private:
    void Play() override;

    engine::Ref<engine::Animator> _animator;
    std::string _state, _restState;
};

class CinematicLoadingScreenEffectTweener final : public CinematicLoadingScreenEffect {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    bool IsPlaying() const override;
    void Stop() override;

private:
    void Play() override;

    engine::Ref<Tweener> _tweener;
};

// What the curtain shows. Its effects are those below its object.
class CinematicLoadingScreen : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void ShowIsland(IslandId island); // None: the journey leads to no island of the player's
    bool IsPlaying() const;
    void Show(ContextSwitch contextSwitch, TransitionType transitionType);
    void Hide(TransitionType transitionType) { Show(ContextSwitch::None, transitionType); }
    void StopPlaying();
    // It goes at once, or when it is stopped if it plays.
    void MarkForDeletion();

private:
    std::vector<CinematicLoadingScreenEffect*> GetEffects() const;

    engine::OptionalRef<engine::UIImage> _islandImage;
    bool _destroyWhenFinished = false;
};

} // namespace vtl

/*
 * Runs the effects of a loading screen and tells the curtain whether they still play. Show offers
 * the journey to each effect, whose TryPlay either starts it or stops it. A screen marked for
 * deletion while playing stays until StopPlaying.
 */
#include "Views/World/Overworld/CinematicLoadingScreen.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>

namespace vtl {

void CinematicLoadingScreenEffect::TryPlay(ContextSwitch contextSwitch, TransitionType transitionType) {
    // Both conditions must fit. Hide passes ContextSwitch::None, so an effect bound to
    // ToSpecialContext stops when the curtain goes.
    if ((_contextSwitch != ContextSwitch::Any && _contextSwitch != contextSwitch) || !Matches(transitionType)) {
        Stop();
        return;
    }
    Play();
    if (_sound != Clip::None) {
        AudioManager::PlayClip(_sound);
    }
}

bool CinematicLoadingScreenEffect::Matches(TransitionType type) const {
    using enum TransitionType;
    // An effect set to ToAny accepts ToIsland and refuses FromIsland. A journey of type None fits
    // only effects set to Any or None.
    switch (_transitionType) {
    case Any:
        return true;
    case ToAny:
        return type == ToIsland || type == ToWorldMap;
    case FromAny:
        return type == FromIsland || type == FromWorldMap;
    default:
        return type == _transitionType;
    }
}

void CinematicLoadingScreenEffectAnimation::VisitFields(engine::FieldBinder& binder) {
    CinematicLoadingScreenEffect::VisitFields(binder);
    BIND_FIELDS(binder, _animator, _state, _restState);
}

bool CinematicLoadingScreenEffectAnimation::IsPlaying() const {
    // True until the animator leaves the state, so without a transition out of it the curtain
    // would keep waiting.
    return _animator->GetState() == _state;
}

void CinematicLoadingScreenEffectAnimation::Play() {
    _animator->Play(_state);
}

void CinematicLoadingScreenEffectAnimation::Stop() {
    // An animator in some other state is left alone.
    if (IsPlaying()) {
        _animator->Play(_restState);
    }
}

void CinematicLoadingScreenEffectTweener::VisitFields(engine::FieldBinder& binder) {
    CinematicLoadingScreenEffect::VisitFields(binder);
    BIND_FIELDS(binder, _tweener);
}

bool CinematicLoadingScreenEffectTweener::IsPlaying() const {
    return _tweener->IsPlaying();
}

void CinematicLoadingScreenEffectTweener::Play() {
    _tweener->PlayFromStart();
}

void CinematicLoadingScreenEffectTweener::Stop() {
    _tweener->StopIfPlaying();
}

void CinematicLoadingScreen::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _islandImage);
}

void CinematicLoadingScreen::ShowIsland(IslandId island) {
    // The image is optional. For None it is hidden and its sprite cleared, so no earlier island
    // remains.
    if (_islandImage) {
        _islandImage->GetObject().SetActive(island != IslandId::None);
        _islandImage->SetSprite(island != IslandId::None ? GetSprite(island) : nullptr);
    }
}

bool CinematicLoadingScreen::IsPlaying() const {
    // False for a screen without effects, which therefore never delays a fade.
    return std::ranges::any_of(GetEffects(), &CinematicLoadingScreenEffect::IsPlaying);
}

void CinematicLoadingScreen::Show(ContextSwitch contextSwitch, TransitionType transitionType) {
    for (auto* effect : GetEffects()) {
        effect->TryPlay(contextSwitch, transitionType);
    }
}

void CinematicLoadingScreen::StopPlaying() {
    std::ranges::for_each(GetEffects(), &CinematicLoadingScreenEffect::Stop);
    // The effects are stopped first, as they go with the object.
    if (_destroyWhenFinished) {
        GetObject().Destroy();
    }
}

void CinematicLoadingScreen::MarkForDeletion() {
    // Set before the check, so that a screen still playing is destroyed by the later StopPlaying.
    // Effects that end by themselves don't trigger it.
    _destroyWhenFinished = true;
    if (!IsPlaying()) {
        GetObject().Destroy();
    }
}

std::vector<CinematicLoadingScreenEffect*> CinematicLoadingScreen::GetEffects() const {
    // Gathered anew on each call, so no pointer is kept to an effect that may be destroyed in
    // between.
    std::vector<CinematicLoadingScreenEffect*> effects;
    GetObject().CollectComponents(effects);
    return effects;
}

} // namespace vtl

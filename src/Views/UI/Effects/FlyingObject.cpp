/*
 * Flies its object to a target by pointing two tweener tracks at it, then reports back and
 * destroys the object. Only x and y get a target here; z is set once, from the start.
 */
#include "Views/UI/Effects/FlyingObject.h"

#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tweens/Tweener.h"

#include <utility>

namespace vtl {

void FlyingObject::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _tweener);
}

engine::Vector2 FlyingObject::GetSize() const {
    return engine::RectTransform::GetOrAdd(GetObject()).GetSizeDelta();
}

void FlyingObject::PlayAnimation(engine::Vector3 start, engine::Vector3 target, engine::Callback<> onComplete) {
    _onComplete = std::move(onComplete);
    GetTransform().SetPosition(start);
    _tweener->GetTrack<float>("TransformPositionX").SetTo(target.x);
    _tweener->GetTrack<float>("TransformPositionY").SetTo(target.y);
    _tweener->FinishedPlayingEvent.Subscribe(this, &FlyingObject::OnFinishedPlaying);
    _tweener->Play();
}

void FlyingObject::OnFinishedPlaying(Tweener&) {
    // The callback is taken out before it is called, and the object still exists while it runs.
    std::exchange(_onComplete, {})();
    GetObject().Destroy();
}

} // namespace vtl

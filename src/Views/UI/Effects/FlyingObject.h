#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"

namespace vtl {

class Tweener;

// Flies to a place in the world with the tracks TransformPositionX and TransformPositionY of its tweener, and is gone.
class FlyingObject : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    engine::Vector2 GetSize() const;
    void PlayAnimation(engine::Vector3 start, engine::Vector3 target, engine::Callback<> onComplete = {});

private:
    void OnFinishedPlaying(Tweener& tweener);

    engine::Ref<Tweener> _tweener;
    engine::Callback<> _onComplete;
};

} // namespace vtl

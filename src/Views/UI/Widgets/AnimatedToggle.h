#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class Tweener;

// A switch that slides between off, the start of its tweener, and on. It only shows: its owner hears the button.
class AnimatedToggle : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    bool IsActive() const { return _isActive; }
    void Toggle(bool active, bool animated);

private:
    engine::Ref<Tweener> _tweener;
    engine::Ref<engine::SceneObject> _onText, _offText;
    bool _isActive = false;
};

} // namespace vtl

#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/Screens/Tutorials/TutorialTarget.h"

namespace vtl {

// Darkens the screen and catches its touches, but for a window around a target, which shines. If that goes, the window
// stays.
class TutorialMask : public engine::Graphic {
public:
    FIELDS(engine::Graphic, _padding, _softness, _glow)

    void Show(TutorialTarget target, bool canClickInside);
    void Hide() { GetObject().SetActive(false); }

    bool Contains(engine::Vector2 point) const override { return !_canClickInside || !_touchArea.Contains(point); }

protected:
    bool ShowsPlaces() const override { return true; }
    void OnLateUpdate() override;
    void BuildMesh(engine::Mesh& mesh) override;

private:
    float _padding = 6; // of what is seen, not of what can be touched
    float _softness = 16;
    engine::Color _glow;

    TutorialTarget _target;
    TutorialTarget::Outline _window;
    engine::Rect _touchArea;
    bool _canClickInside = false;
};

} // namespace vtl

#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class CrossPromoAdView;
class Game;
class Tweener;

// One icon of another game, at the edge of the welcome scene. Its object is off until then.
class WelcomeSceneCrossPromoIconsView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Show(const Game& game); // unless there is none, or neither balance nor player wants one

private:
    void OnShown(Tweener&);

    engine::Ref<Tweener> _showTweener;
    engine::Ref<CrossPromoAdView> _icon;
    engine::Ref<engine::SceneObject> _rootCompareRect; // it counts as seen if it lies within
};

} // namespace vtl

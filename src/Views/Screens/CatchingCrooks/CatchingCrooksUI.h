#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Features/CitySituations/CatchingCrooksEvent.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include <vector>

namespace vtl {

// One crook of the score.
class CatchingCrooksPopupScoreItemView : public engine::Component {
public:
    FIELDS(engine::Component, _checkmark, _icon, _caughtColour)

    void SetState(bool isCaught);

private:
    engine::Ref<engine::SceneObject> _checkmark;
    engine::Ref<engine::UIImage> _icon;
    engine::Color _caughtColour;
};

// A face for each robber. They are ticked off from the first on, whoever was caught.
class CatchingCrooksPopupScoreView : public engine::Component {
public:
    FIELDS(engine::Component, _scoreItemTemplate)

    void Initialize(const CatchingCrooksEvent::Robbers& robbers);
    void Deinitialize();

private:
    void UpdateScore();

    engine::Ref<CatchingCrooksPopupScoreItemView> _scoreItemTemplate;

    CatchingCrooksEvent::Robbers _robbers;
    std::vector<engine::Ref<CatchingCrooksPopupScoreItemView>> _scoreItems;
};

// The score and the time that is left, while the player hunts.
class CatchingCrooksUI : public VisibilityStateMachine {
public:
    FIELDS(VisibilityStateMachine, _scoreView, _timer)

    void ShowHunt(const CatchingCrooksEvent& hunt);
    void HideHunt();

protected:
    void OnHidden() override { _scoreView->Deinitialize(); }
    void OnDestroyed() override;

private:
    engine::Ref<CatchingCrooksPopupScoreView> _scoreView;
    engine::Ref<TimerView> _timer;
    bool _isShowingHunt = false;
};

} // namespace vtl

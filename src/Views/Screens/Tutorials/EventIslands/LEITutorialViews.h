#pragma once

#include "Model/Tutorials/EventIslands/LEITutorials.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTutorialView.h"

namespace vtl {

class LEIIntroTutorialView : public TutorialViewFor<LEIIntroTutorial, EventIslandTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    DialogPositionType GetDialogPosition() const override;
    void ShowState() override;
    void WatchScreen() override;
    void OnHidden() override { _isOnWayBack = false; }

    void ShowLeaderboard();

    bool _isOnWayBack = false; // with the camera
};

class LEICurrencyConversionTutorialView
    : public TutorialViewFor<LEICurrencyConversionTutorial, EventIslandTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
};

} // namespace vtl

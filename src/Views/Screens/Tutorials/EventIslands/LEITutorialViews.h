#pragma once

#include "Model/Tutorials/EventIslands/LEITutorials.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTourView.h"

namespace vtl {

class LEIIntroTutorialView : public EventIslandTourView<LEIIntroTutorial> {
public:
    using EventIslandTourView::EventIslandTourView;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    DialogPositionType GetDialogPosition() const override;
    void ShowState() override;

    void ShowLeaderboard();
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

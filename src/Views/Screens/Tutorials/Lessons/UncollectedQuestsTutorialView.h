/*
 * Declares the view for the tutorial about uncollected quests, whose dialog is at the bottom in
 * each of its states.
 */
#pragma once

#include "Model/Tutorials/Rewards/UncollectedQuestsTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class UncollectedQuestsTutorialView : public TutorialViewFor<UncollectedQuestsTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    DialogPositionType GetDialogPosition() const override { return DialogPositionType::Bottom; }
    void ShowState() override;
    void OnHidden() override;
};

} // namespace vtl

/*
 * Declares the view for the fortune spinner's tutorial, which remembers the wheel's state between
 * two looks at the screen.
 */
#pragma once

#include "Model/Tutorials/Rewards/FortuneSpinnerTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"
#include "Views/Screens/Wheel/WheelOfFortunePopup.h"

namespace vtl {

class FortuneSpinnerTutorialView : public TutorialViewFor<FortuneSpinnerTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    CharacterType GetCharacter() const override { return CharacterType::WheelOfFortune; }
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
    void WatchScreen() override;
    void ShowAtWheel(const WheelOfFortunePopup& wheel);

    // The state WatchScreen saw last. It keeps its value while no wheel is on top.
    WheelOfFortunePopup::State _wheelState = WheelOfFortunePopup::State::WaitingForSpin;
};

} // namespace vtl

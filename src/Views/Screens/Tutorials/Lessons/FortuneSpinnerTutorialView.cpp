/*
 * Leads the player from the wheel's button in the HUD to its popup, and there to whichever button
 * fits what the wheel is doing. WatchScreen copies the wheel's state into _wheelState, and both
 * CanShowState and ShowAtWheel decide by that copy, so it has to be kept up to date for the right
 * button to be shown.
 */
#include "Views/Screens/Tutorials/Lessons/FortuneSpinnerTutorialView.h"

#include "Foundation/Localizations/Localization.h"

#include <utility>

namespace vtl {

// Not while the wheel turns, which has a button of its own to skip that.
bool FortuneSpinnerTutorialView::CanShowState() const {
    return GetState() == State::OpenPopup
               ? IsOnIslandWithoutPopup()
               : IsOnIslandWith<WheelOfFortunePopup>() && _wheelState != WheelOfFortunePopup::State::Spinning;
}

// The buttons of the wheel are on the right.
AdvisorPositionType FortuneSpinnerTutorialView::GetAdvisorPosition() const {
    return GetState() == State::OpenPopup ? AdvisorPositionType::Right : AdvisorPositionType::Left;
}

void FortuneSpinnerTutorialView::WatchScreen() {
    const auto* wheel = FindTopPopup<WheelOfFortunePopup>();
    // exchange stores the new state and returns the old one, so this holds once per change: going
    // from WaitingForSpin to Spinning calls ShowAnew, and the next look finds Spinning on both
    // sides.
    if (wheel && std::exchange(_wheelState, wheel->GetState()) != wheel->GetState()) {
        ShowAnew();
    }
}

void FortuneSpinnerTutorialView::ShowState() {
    const LocalizedString name = Localization::Key("fortune_spinner");
    if (GetState() == State::OpenPopup) {
        PointTo(HUDRegionType::WheelOfFortuneButton);
        Say(Text("tutorial.fortune_spinner.check_out", name));
    } else if (GetState() == State::Explanation) {
        Announce(Text("tutorial.fortune_spinner.explanation", name));
    } else {
        // Not checked for null, as CanShowState asks for this popup in the remaining states.
        ShowAtWheel(*FindTopPopup<WheelOfFortunePopup>());
    }
}

// A prize may also be left from before a restart.
void FortuneSpinnerTutorialView::ShowAtWheel(const WheelOfFortunePopup& wheel) {
    using enum WheelOfFortunePopup::State;
    // Spinning matches none of the branches, since CanShowState turns it down.
    if (_wheelState == CollectReward) {
        HintFromBeside(wheel.GetCollectButtonTutorialMask());
    } else if (_wheelState == WaitingForSpin && GetState() == State::ClosePopup) {
        Hint(wheel.GetCloseButtonTutorialMask());
    } else if (_wheelState == WaitingForSpin) {
        Offer(wheel.GetSpinButtonsMaskTransform());
        HintFromBeside(wheel.GetNormalSpinButtonTutorialMask());
        Say(Text("tutorial.fortune_spinner.try_out"));
    }
}

} // namespace vtl

/*
 * Reads the number of cranes for one text, and hands out the temporary crane when the gift text is
 * dismissed.
 */
#include "Model/Tutorials/FirstMinutes/TalkingTutorials.h"

#include "Model/Economy/StartingCurrencies/StartingCurrenciesManager.h"
#include "Model/World/Cranes/CraneManager.h"

namespace vtl {

int CranesTutorial::GetCraneCount() const {
    return GetDependencies().cranes.GetTotalCraneCount();
}

void CraneGiftTutorial::OnBegin() {
    if (GetDependencies().startingCurrencies.HasPendingTemporaryCraneGift()) {
        SetCurrentState(TutorialState::GiftText);
    } else {
        // Without a pending gift there is nothing to say, so the text is skipped.
        SilentFinish();
    }
}

void CraneGiftTutorial::TextDismissed() {
    if (IsIn(TutorialState::GiftText)) {
        GetDependencies().startingCurrencies.EarnTemporaryCraneGift();
        Finish();
    }
}

} // namespace vtl

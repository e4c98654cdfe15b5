/*
 * Taps drive the hunt for crooks: one catches a robber and removes him, one on the police car
 * opens the intro.
 */
#include "Model/Features/CitySituations/CatchingCrooksAgents.h"

#include <utility>

namespace vtl {

void Robber::OnClicked() {
    // The flag is set before CaughtEvent, so listeners already count him.
    if (IsRemoved() || std::exchange(_isCaught, true)) {
        return;
    }
    const auto kept = shared_from_this(); // the last one ends the situation
    ClickableChangedEvent.Raise();
    CaughtEvent.Raise();
    Remove();
}

void PoliceCar::OnClicked() {
    if (_situation) {
        _situation->StartIntroDialog();
    }
}

} // namespace vtl

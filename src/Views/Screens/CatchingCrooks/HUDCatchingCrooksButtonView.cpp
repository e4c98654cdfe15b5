/*
 * Offers the hunt in the HUD while it is in its PreStart state. Each change of a city situation
 * runs Refresh, which works everything out anew from the active event.
 */
#include "Views/Screens/CatchingCrooks/HUDCatchingCrooksButtonView.h"

#include "Model/Core/Game/Game.h"
#include "Model/Features/CitySituations/CatchingCrooksEvent.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Views/UI/Bars/TimerView.h"

namespace vtl {

void HUDCatchingCrooksButtonView::OnInitialized() {
    auto& situations = GetGame().Get<CitySituationsManager>();
    situations.CitySituationStateChangedEvent.Subscribe(this, [this](auto&&...) { Refresh(); });
    Refresh();
}

void HUDCatchingCrooksButtonView::Refresh() {
    const auto& situations = GetGame().Get<CitySituationsManager>();
    // Null when no event is active and also when it is of another kind; both hide the button.
    const auto* hunt = dynamic_cast<CatchingCrooksEvent*>(situations.GetActiveEvent());
    const bool isAnnounced = hunt && hunt->GetCurrentState() == CitySituationState::PreStart;
    SetAvailable(isAnnounced);
    if (!isAnnounced) {
        return Get<TimerView>().StopTimer();
    }
    // The event is looked up anew on each call, since the hunt found above may be gone by then.
    Get<TimerView>().StartTimer([&situations] {
        const auto* announced = situations.GetActiveEvent();
        return announced ? announced->GetPreStartEndTime().Get() : engine::DateTime();
    });
}

void HUDCatchingCrooksButtonView::OnClicked() {
    if (auto* situation = GetGame().Get<CitySituationsManager>().GetActiveEvent()) {
        situation->StartIntroDialog();
    }
}

} // namespace vtl

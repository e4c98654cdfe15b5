#pragma once

#include "Views/UI/LiveOps/GameplayEventView.h"
#include "Views/World/HUD/LiveOpsEventButton.h"

namespace vtl {

// The button of a kind of gameplay event. Its InitializeEvent calls ShowEvent; its template begins with
// hud/event-button.
template <class TManager>
class GameplayEventButton : public GameplayEventView<TManager, LiveOpsEventButton> {
protected:
    void OnInitialized() override { this->Follow(this->GetGame().template Get<TManager>()); }
    void DeinitializeEvent() override { this->ShowEvent(nullptr); }
};

} // namespace vtl

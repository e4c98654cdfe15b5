#pragma once

#include "Foundation/Utilities/Subscriptions.h"
#include "Views/UI/LiveOps/GameplayEventView.h"
#include "Views/World/HUD/LiveOpsEventButton.h"

namespace vtl {

// The button of a kind of gameplay event. Its InitializeEvent calls ShowEvent; its template begins with
// hud/event-button.
template <class TManager>
class GameplayEventButton : public GameplayEventView<TManager, LiveOpsEventButton> {
protected:
    void OnInitialized() override { this->Follow(this->GetGame().template Get<TManager>()); }
    void DeinitializeEvent() override {
        _whileShown.Clear();
        this->ShowEvent(nullptr);
    }

    Subscriptions _whileShown; // to the event in question
};

} // namespace vtl

#pragma once

#include "Model/Services/GameplayEvents/GameplayEventManager.h"

namespace vtl {

// Makes a component show the event of a manager while that is enabled or expired, and has its assets.
template <class TManager, class Base>
class GameplayEventView : public Base {
protected:
    using Event = typename TManager::Event;

    void Follow(TManager& manager) {
        _manager = &manager;
        manager.StateChangedEvent.Subscribe({this, [this](GameplayEventState) { ShowCurrentEvent(); }});
        DeinitializeEvent();
        ShowCurrentEvent();
    }

    virtual void InitializeEvent(Event& event) = 0;
    virtual void DeinitializeEvent() = 0; // also at the beginning, without an event

    Event* GetTrackedEvent() const { return _trackedEvent; } // null while it shows none, but not in DeinitializeEvent

private:
    void ShowCurrentEvent() {
        const GameplayEventState state = _manager->GetCurrentState();
        const bool isShown = state == GameplayEventState::Enabled || state == GameplayEventState::Expired;
        Event* event = isShown ? _manager->GetCurrentEvent() : nullptr;
        if (event == _trackedEvent) {
            return;
        }
        if (_trackedEvent) {
            DeinitializeEvent();
        }
        _trackedEvent = event;
        if (event) {
            InitializeEvent(*event);
        }
    }

    TManager* _manager = nullptr;
    Event* _trackedEvent = nullptr;
};

} // namespace vtl

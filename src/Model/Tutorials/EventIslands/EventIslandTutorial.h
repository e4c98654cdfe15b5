#pragma once

#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/Tutorials/EventTutorial.h"

namespace vtl {

// The lesson of an event that runs on the event's own island, and stops when the player leaves that.
class EventIslandTutorial : public EventTutorial {
public:
    EventIslandTutorial(const TutorialSetup& setup, GameContext context)
        : EventTutorial(setup, context),
          _context(context) {}

    GameContext GetGameContext() const { return _context; }
    EventIslandEventBase* GetIslandEvent() const { return static_cast<EventIslandEventBase*>(GetCurrentEvent()); }

protected:
    bool CanBeActiveOnIsland(const BaseIsland* island) const override {
        return GetIslandEvent() && island == &GetIslandEvent()->GetEventIsland();
    }

private:
    GameContext _context;
};

} // namespace vtl

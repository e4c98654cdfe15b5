#pragma once

#include "Views/World/Flights/CurrencyAnimatorTrigger.h"

namespace vtl {

class EventIslandEventBase;

// What flies to the warehouse or to the shop of one event.
class EventIslandCurrencyAnimatorTrigger : public CurrencyAnimatorTrigger {
public:
    explicit EventIslandCurrencyAnimatorTrigger(EventIslandEventBase& event);

    // One of each kind that the player began with. They are counted already.
    void ShowStartBuildings() const;

private:
    EventIslandEventBase& _event;
};

} // namespace vtl

#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"

#include <memory>
#include <utility>

namespace vtl {

// Handlers that end together: with Clear, or with their owner. Unlike one that is unsubscribed, they are skipped even
// by an event that is being raised at that moment.
class Subscriptions {
public:
    template <class... A, class Function>
    void Add(engine::Event<A...>& event, Function handler) {
        event.Subscribe(engine::Callback<A...>(_owner.get(), std::move(handler)));
    }
    // For handlers that don't care for the arguments.
    template <class... A, class Function>
    void AddPlain(engine::Event<A...>& event, Function handler) {
        Add(event, [handler = std::move(handler)](A...) { handler(); });
    }
    void Clear() { _owner = std::make_unique<Owner>(); }

private:
    struct Owner : engine::Subscriber {};

    std::unique_ptr<Owner> _owner = std::make_unique<Owner>();
};

} // namespace vtl

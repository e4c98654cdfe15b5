#pragma once

#include "Engine/Base/Callback.h"

#include <algorithm>
#include <memory>
#include <mutex>
#include <vector>

namespace engine {

struct NoMutex {
    void lock() {}
    void unlock() {}
};

// Something that others want to hear of. Handlers are called in order of subscription. While an event is raised they
// may subscribe, unsubscribe, raise it again or destroy the sender: whoever is added meanwhile waits for the next
// time, whoever is removed meanwhile is still called, and whoever is gone is skipped. An exception of a handler
// reaches whoever raised the event.
template <class Mutex, class... A>
class BasicEvent {
public:
    using Handler = Callback<A...>;

    BasicEvent() = default;
    // Who follows one object does not follow its copy.
    BasicEvent(const BasicEvent&) {}
    BasicEvent& operator=(const BasicEvent&) { return *this; }

    void Subscribe(Handler handler) {
        const std::scoped_lock lock(_mutex);
        auto handlers = CopyOfLiving();
        handlers->push_back(std::move(handler));
        _handlers = std::move(handlers);
    }
    template <class Owner, class Method>
    void Subscribe(Owner* owner, Method method) {
        Subscribe(Handler(owner, method));
    }

    // Takes away the latest subscription of this handler, if there is one.
    void Unsubscribe(const Handler& handler) {
        const std::scoped_lock lock(_mutex);
        auto handlers = CopyOfLiving();
        const auto found = std::find(handlers->rbegin(), handlers->rend(), handler);
        if (found != handlers->rend()) {
            handlers->erase(std::next(found).base());
        }
        _handlers = std::move(handlers);
    }
    template <class Owner, class Method>
    void Unsubscribe(Owner* owner, Method method) {
        Unsubscribe(Handler(owner, method));
    }

    void Raise(A... arguments) const {
        if (const auto handlers = GetHandlers()) {
            for (const Handler& handler : *handlers) {
                handler(arguments...);
            }
        }
    }

    // Hands the handlers one by one to a function that calls them its own way.
    template <class Function>
    void ForEachHandler(Function&& function) const {
        if (const auto handlers = GetHandlers()) {
            std::ranges::for_each(*handlers, function);
        }
    }

    bool HasSubscribers() const {
        const auto handlers = GetHandlers();
        return handlers && std::ranges::any_of(*handlers, [](const Handler& handler) { return !handler.IsOver(); });
    }

private:
    using Handlers = std::vector<Handler>;

    // A list is never changed once others may walk it.
    std::shared_ptr<const Handlers> GetHandlers() const {
        const std::scoped_lock lock(_mutex);
        return _handlers;
    }

    std::shared_ptr<Handlers> CopyOfLiving() const {
        auto copy = std::make_shared<Handlers>();
        if (_handlers) {
            copy->reserve(_handlers->size() + 1);
            std::ranges::copy_if(*_handlers, std::back_inserter(*copy),
                                 [](const Handler& handler) { return !handler.IsOver(); });
        }
        return copy;
    }

    [[no_unique_address]] mutable Mutex _mutex;
    std::shared_ptr<const Handlers> _handlers;
};

// For the main thread.
template <class... A>
using Event = BasicEvent<NoMutex, A...>;

// Takes subscribers from any thread. Handlers run on the thread that raises it.
template <class... A>
using ConcurrentEvent = BasicEvent<std::mutex, A...>;

} // namespace engine

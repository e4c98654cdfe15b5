#pragma once

#include "Engine/Base/Callback.h"

#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

struct NoMutex {
    void lock() {}
    void unlock() {}
};

// Who follows an event, whatever its arguments are.
class EventHandlers {
public:
    using List = std::vector<AnyCallback>;

    void Add(AnyCallback handler);
    void Remove(const AnyCallback& handler); // its latest subscription, if there is one
    bool IsEmpty() const;
    // Null before the first one. A list is never changed once others may walk it.
    const std::shared_ptr<const List>& GetList() const { return _list; }

private:
    std::shared_ptr<List> CopyOfLiving() const;

    std::shared_ptr<const List> _list;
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
        _handlers.Add(std::move(handler));
    }
    template <class Owner, class Method>
    void Subscribe(Owner* owner, Method method) {
        Subscribe(Handler(owner, method));
    }

    // Takes away the latest subscription of this handler, if there is one.
    void Unsubscribe(const Handler& handler) {
        const std::scoped_lock lock(_mutex);
        _handlers.Remove(handler);
    }
    template <class Owner, class Method>
    void Unsubscribe(Owner* owner, Method method) {
        Unsubscribe(Handler(owner, method));
    }

    void Raise(A... arguments) const {
        if (const auto handlers = GetHandlers()) {
            for (const AnyCallback& handler : *handlers) {
                Handler::Call(handler, arguments...);
            }
        }
    }

    // Hands the handlers one by one to a function that calls them its own way.
    template <class Function>
    void ForEachHandler(Function&& function) const {
        if (const auto handlers = GetHandlers()) {
            for (const AnyCallback& handler : *handlers) {
                function([&handler](A... arguments) { Handler::Call(handler, std::forward<A>(arguments)...); });
            }
        }
    }

    bool HasSubscribers() const {
        const std::scoped_lock lock(_mutex);
        return !_handlers.IsEmpty();
    }

private:
    std::shared_ptr<const EventHandlers::List> GetHandlers() const {
        const std::scoped_lock lock(_mutex);
        return _handlers.GetList();
    }

    [[no_unique_address]] mutable Mutex _mutex;
    EventHandlers _handlers;
};

// For the main thread.
template <class... A>
using Event = BasicEvent<NoMutex, A...>;

// Takes subscribers from any thread. Handlers run on the thread that raises it.
template <class... A>
using ConcurrentEvent = BasicEvent<std::mutex, A...>;

} // namespace engine

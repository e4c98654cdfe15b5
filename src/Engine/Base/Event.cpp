/*
 * Keeps the handlers of an event in a list that is replaced, not changed: adding and removing work
 * on a fresh copy without the handlers that are over, so whoever walks the old list isn't
 * disturbed.
 */
#include "Engine/Base/Event.h"

#include <algorithm>
#include <iterator>

namespace engine {

void EventHandlers::Add(AnyCallback handler) {
    const auto handlers = CopyOfLiving();
    handlers->push_back(std::move(handler));
    _list = handlers;
}

void EventHandlers::Remove(const AnyCallback& handler) {
    const auto handlers = CopyOfLiving();
    const auto found = std::find(handlers->rbegin(), handlers->rend(), handler);
    if (found != handlers->rend()) {
        // base() points one past the element its reverse iterator stands for, hence the step
        // before it.
        handlers->erase(std::next(found).base());
    }
    _list = handlers;
}

bool EventHandlers::IsEmpty() const {
    return !_list || std::ranges::all_of(*_list, &AnyCallback::IsOver);
}

std::shared_ptr<EventHandlers::List> EventHandlers::CopyOfLiving() const {
    auto copy = std::make_shared<List>();
    if (_list) {
        copy->reserve(_list->size() + 1);
        std::ranges::remove_copy_if(*_list, std::back_inserter(*copy), &AnyCallback::IsOver);
    }
    return copy;
}

} // namespace engine

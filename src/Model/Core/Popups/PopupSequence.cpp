/*
 * Keeps requests in the order they came and raises QueueChangedEvent when its owner adds one or
 * lets the empty sequence end. Removing requests raises nothing.
 */
#include "Model/Core/Popups/PopupSequence.h"

#include <algorithm>

namespace vtl {

void PopupSequence::AddRequest(std::shared_ptr<PopupRequest> request) {
    if (request) {
        // Queued before the event, because a handler may pop the request at once.
        _popupQueue.push_back(std::move(request));
        QueueChangedEvent.Raise();
    }
}

void PopupSequence::RemoveRequest(const PopupRequest& request) {
    const auto found = std::ranges::find(_popupQueue, &request, &std::shared_ptr<PopupRequest>::get);
    if (found != _popupQueue.end()) {
        _popupQueue.erase(found);
    }
}

void PopupSequence::RemoveRequests(const PopupFilter& filter) {
    std::erase_if(_popupQueue, [&](const auto& request) { return filter(*request); });
}

std::shared_ptr<PopupRequest> PopupSequence::Pop() {
    if (_popupQueue.empty()) {
        return nullptr;
    }
    auto request = std::move(_popupQueue.front());
    _popupQueue.pop_front();
    return request;
}

bool PopupSequence::Contains(const PopupRequest& request) const {
    return std::ranges::count(_popupQueue, &request, &std::shared_ptr<PopupRequest>::get) > 0;
}

bool PopupSequence::IsPopupRequested(const PopupFilter& filter) const {
    return std::ranges::any_of(_popupQueue, [&](const auto& request) { return filter(*request); });
}

void PopupSequence::SetDisposable() {
    // Set before the event, as handlers ask IsDisposable. With requests still queued no event is
    // needed: whoever pops the last one can check the flag afterwards.
    _mayDisposeWhenEmpty = true;
    if (_popupQueue.empty()) {
        QueueChangedEvent.Raise();
    }
}

} // namespace vtl

#pragma once

#include "Engine/Base/Event.h"
#include "Model/Core/Popups/PopupFilter.h"

#include <deque>
#include <memory>

namespace vtl {

// Popups that belong together. While a sequence is active nobody else's popup opens; one that may not end by itself
// keeps the screen for its owner until SetDisposable, even while it shows nothing.
class PopupSequence {
public:
    explicit PopupSequence(bool mayDisposeWhenEmpty = true) : _mayDisposeWhenEmpty(mayDisposeWhenEmpty) {}

    // Raised when a request was added, or when an empty sequence may end.
    engine::Event<> QueueChangedEvent;

    void AddRequest(std::shared_ptr<PopupRequest> request); // nothing happens with an empty one
    void RemoveRequest(const PopupRequest& request);
    void RemoveRequests(const PopupFilter& filter);
    std::shared_ptr<PopupRequest> Pop(); // null if there is none

    const std::deque<std::shared_ptr<PopupRequest>>& GetRequests() const { return _popupQueue; }
    bool HasNextRequest() const { return !_popupQueue.empty(); }
    bool Contains(const PopupRequest& request) const;
    bool IsPopupRequested(const PopupFilter& filter) const;

    // Lets the sequence end as soon as it is empty and no popup is open.
    void SetDisposable();
    bool IsDisposable() const { return _mayDisposeWhenEmpty && _popupQueue.empty(); }

    // What can wait for a better moment tells how many popups come of it; what can't has none.
    void SetPatientPopups(int count) { _patientPopups = count; }
    int CountPatientPopups() const { return _patientPopups; }

    // Told by the manager at the end. Requests that come later open on their own.
    void Dispose() { _isDisposed = true; }
    bool IsDisposed() const { return _isDisposed; }

private:
    std::deque<std::shared_ptr<PopupRequest>> _popupQueue;
    int _patientPopups = 0;
    bool _mayDisposeWhenEmpty;
    bool _isDisposed = false;
};

} // namespace vtl

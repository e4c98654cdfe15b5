/*
 * Queues requests in sequences, opens those of one sequence at a time and tells the views by
 * events. New sequences, closed popups and a changed queue of the active sequence lead to
 * OpenPendingPopups, which empties the active sequence, ends it once it is disposable and no popup
 * is open, and lets TryOpenNextSequence choose another. The lists change before the events are
 * raised, because handlers may call back in. Time alone can make room for a patient sequence, so
 * CloseInvalidPopups has to be called regularly.
 */
#include "Model/Core/Popups/PopupManager.h"

#include <algorithm>

namespace vtl {

PopupManager::PopupManager(IMessagingPopupRequest* messages) {
    // The popup of a message can open right here, before anybody has subscribed to the events; a
    // view made later finds it in GetOpenedPopupRequests.
    if (messages && messages->HasPopupRequest()) {
        RequestSinglePopup(messages->ClaimPopupRequest());
    }
}

void PopupManager::RequestSinglePopup(std::shared_ptr<PopupRequest> request) {
    if (request) {
        RequestInSequence(std::make_shared<PopupSequence>(), std::move(request));
    }
}

void PopupManager::RequestPatiently(std::shared_ptr<PopupRequest> request, int popupCount) {
    const auto sequence = std::make_shared<PopupSequence>();
    // Set before the request goes in, because RequestInSequence tries to open the sequence at
    // once, and the default count of 0 would pass by the greeting.
    sequence->SetPatientPopups(popupCount);
    RequestInSequence(sequence, std::move(request));
}

void PopupManager::Hurry(const PopupFilter& filter) {
    for (const auto& sequence : _popupSequences) {
        if (sequence->IsPopupRequested(filter)) {
            // 0 puts the whole sequence among those that don't ask the greeting. Nothing opens
            // here; the next run of TryOpenNextSequence sees the new count.
            sequence->SetPatientPopups(0);
        }
    }
}

void PopupManager::RequestInActiveSequence(std::shared_ptr<PopupRequest> request) {
    RequestInSequence(_activePopupSequence, std::move(request));
}

void PopupManager::RequestPopup(std::shared_ptr<PopupRequest> request, bool inActiveSequence) {
    inActiveSequence ? RequestInActiveSequence(std::move(request)) : RequestSinglePopup(std::move(request));
}

void PopupManager::RequestInSequence(const std::shared_ptr<PopupSequence>& sequence,
                                     std::shared_ptr<PopupRequest> request) {
    if (!request) {
        return;
    }
    if (!sequence || sequence->IsDisposed()) {
        RequestSinglePopup(std::move(request));
        return;
    }
    const auto kept = sequence; // the argument may be our own active sequence, which can end right here
    kept->AddRequest(std::move(request));
    // AddRequest makes the manager work through an active sequence at once. If the request wasn't
    // valid and no popup is open, the sequence may have ended by now and must not be queued again.
    // A new sequence has no subscriber yet and is queued here.
    if (!kept->IsDisposed() && !IsSequenceRequested(kept)) {
        RequestSequence(kept);
    }
}

void PopupManager::RequestSequence(std::shared_ptr<PopupSequence> sequence, bool withPriority) {
    if (!sequence) {
        return;
    }
    // A sequence that already waits keeps its place, even with priority.
    if (!IsSequenceRequested(sequence)) {
        _popupSequences.insert(withPriority ? _popupSequences.begin() : _popupSequences.end(), std::move(sequence));
    }
    OpenPendingPopups();
}

bool PopupManager::IsSequenceRequested(const std::shared_ptr<PopupSequence>& sequence) const {
    return sequence && (sequence == _activePopupSequence || std::ranges::count(_popupSequences, sequence) > 0);
}

bool PopupManager::IsPopupRequested(const std::shared_ptr<PopupRequest>& request) const {
    return request && IsPopupRequested([&](const PopupRequest& one) { return &one == request.get(); });
}

bool PopupManager::IsPopupRequested(const PopupFilter& filter) const {
    const auto isWaiting = [&](const auto& sequence) { return sequence->IsPopupRequested(filter); };
    return std::ranges::any_of(_openedPopupRequests, [&](const auto& request) { return filter(*request); }) ||
           (_activePopupSequence && isWaiting(_activePopupSequence)) || std::ranges::any_of(_popupSequences, isWaiting);
}

void PopupManager::ClosePopup(std::shared_ptr<PopupRequest> request, bool instant) {
    if (!request) {
        return;
    }
    _previousPopupRequest = request;
    // The popup leaves the list before anybody is told, so handlers see the new state. With A
    // below B, closing A makes B the lowest one, which the greeting counts as another popup;
    // closing B instead counts nothing.
    const auto found = std::ranges::find(_openedPopupRequests, request);
    if (found != _openedPopupRequests.end()) {
        const bool wasLowest = found == _openedPopupRequests.begin();
        _openedPopupRequests.erase(found);
        if (!IsShowingPopup()) {
            _greeting.OnNoneLeft();
        } else if (wasLowest) {
            _greeting.OnShown();
        }
    }
    PopupClosedEvent.Raise(request, instant);
    if (const auto top = GetTopPopupRequest()) {
        CurrentPopupChangedEvent.Raise(top);
    }
    OpenPendingPopups();
}

void PopupManager::CloseAllOpenPopups(bool instant) {
    CloseOpenPopups([](const PopupRequest&) { return true; }, instant);
}

void PopupManager::CloseAllPopups(bool instant) {
    // What waits goes first; otherwise closing the last open popup could open the next sequence.
    Drop([](const PopupRequest&) { return true; }, [this] { _popupSequences.clear(); });
    CloseAllOpenPopups(instant);
}

void PopupManager::CloseAllPopupsOnTopOf(const std::shared_ptr<PopupRequest>& request, bool instant) {
    const auto open = _openedPopupRequests;
    // Goes through a copy, since ClosePopup changes the list. With A, B and C open and A given, B
    // closes and then C; a request that isn't found ends the loop before its first step.
    for (auto i = std::ranges::find(open, request); i != open.end() && ++i != open.end();) {
        ClosePopup(*i, instant);
    }
}

void PopupManager::CloseAllPopupsBelow(const std::shared_ptr<PopupRequest>& request, bool instant,
                                       const PopupFilter& filter) {
    const auto open = _openedPopupRequests;
    const auto end = std::ranges::find(open, request);
    for (auto i = open.begin(); end != open.end() && i != end; ++i) {
        if (!filter || filter(**i)) {
            ClosePopup(*i, instant);
        }
    }
}

void PopupManager::ClosePopupAndAllPopupsBelow(const std::shared_ptr<PopupRequest>& request, bool instant) {
    auto kept = request; // the argument may be an entry of the list that is about to change
    CloseAllPopupsBelow(kept, instant);
    ClosePopup(std::move(kept), instant);
}

void PopupManager::CloseOpenPopups(const PopupFilter& filter, bool instant) {
    auto closing = _openedPopupRequests;
    // Chosen before the first one closes: a popup that opens during the closing stays, even if the
    // filter fits it.
    std::erase_if(closing, [&](const auto& request) { return !filter(*request); });
    for (const auto& request : closing) {
        ClosePopup(request, instant);
    }
}

void PopupManager::CloseInvalidPopups() {
    CloseOpenPopups([](const PopupRequest& request) { return !request.IsStillValid() || !request.IsStillWanted(); },
                    false);
    TryOpenNextSequence(); // it may have waited for a pause
}

void PopupManager::GiveUp(const std::shared_ptr<PopupRequest>& request) {
    // Noted before closing, so that a handler asking for the same request again is already
    // refused.
    _givenUp.push_back(request);
    ClosePopup(request, true);
}

void PopupManager::RemovePopupRequest(const std::shared_ptr<PopupRequest>& request, bool instant) {
    if (!request) {
        return;
    }
    if (IsOpen(request)) {
        ClosePopup(request, instant);
        return;
    }
    const PopupFilter isMeant = [&](const PopupRequest& waiting) { return &waiting == request.get(); };
    Drop(isMeant, [&] {
        if (_activePopupSequence) {
            _activePopupSequence->RemoveRequest(*request);
        }
        for (const auto& sequence : _popupSequences) {
            sequence->RemoveRequest(*request);
        }
    });
}

void PopupManager::RemovePopupRequests(const PopupFilter& filter, bool instant) {
    Drop(filter, [&] {
        // Waiting requests go before the open ones close, so that closing can't bring up one that
        // is meant to go. Sequences left empty go too, except those that may not end yet.
        for (const auto& sequence : _popupSequences) {
            sequence->RemoveRequests(filter);
        }
        std::erase_if(_popupSequences, [](const auto& sequence) { return sequence->IsDisposable(); });
    });
    CloseOpenPopups(filter, instant);
}

// Tells of the waiting requests that fit, once they are removed.
void PopupManager::Drop(const PopupFilter& filter, const std::function<void()>& remove) {
    // Collected before they are taken from the queues; these pointers keep the requests alive
    // until the handlers have been told.
    std::vector<std::shared_ptr<PopupRequest>> dropped;
    for (const auto& sequence : _popupSequences) {
        std::ranges::copy_if(sequence->GetRequests(), std::back_inserter(dropped),
                             [&](const auto& request) { return filter(*request); });
    }
    remove();
    for (const auto& request : dropped) {
        PopupDroppedEvent.Raise(request);
    }
}

void PopupManager::RemovePopupsWithContext(GameContext context) {
    RemovePopupRequests([=](const PopupRequest& request) { return request.GetContext() == context; }, true);
}

void PopupManager::OnViewDestroyed() {
    _popupSequences.clear();
    _openedPopupRequests.clear();
    _greeting.OnNoneLeft();
    if (_activePopupSequence) {
        // Without this, a later request in the old sequence would still call the manager.
        _activePopupSequence->QueueChangedEvent.Unsubscribe(this, &PopupManager::OpenPendingPopups);
        _activePopupSequence = nullptr;
    }
}

std::shared_ptr<PopupRequest> PopupManager::GetTopPopupRequest() const {
    return _openedPopupRequests.empty() ? nullptr : _openedPopupRequests.back();
}

void PopupManager::OpenPendingPopups() {
    if (_isEvaluatingSequence) {
        return; // whoever evaluates takes the new requests too
    }
    if (_activePopupSequence) {
        OpenRequestsOfActiveSequence();
    }
    if (_activePopupSequence) {
        // An empty sequence stays active while popups are open, so that what is asked for in it
        // opens on top of them. One that isn't disposable stays even without popups.
        if (!_activePopupSequence->IsDisposable() || IsShowingPopup()) {
            return;
        }
        EndActiveSequence();
    }
    TryOpenNextSequence();
}

void PopupManager::OpenRequestsOfActiveSequence() {
    // A handler that fails must not keep all later popups away.
    struct Evaluation {
        bool& flag;
        explicit Evaluation(bool& isEvaluating) : flag(isEvaluating) { flag = true; }
        ~Evaluation() { flag = false; }
    } const evaluation(_isEvaluatingSequence);

    while (_activePopupSequence && _activePopupSequence->HasNextRequest()) {
        const auto request = _activePopupSequence->Pop();
        const auto isSame = [&](const auto& other) { return other.lock() == request; };
        // A request that fails here has left the queue and goes without an event. Expired entries
        // of _givenUp lock to null and match nothing, as AddRequest lets no null into a queue.
        if (request->IsValid() && request->IsStillWanted() && std::ranges::none_of(_givenUp, isSame)) {
            Open(request);
        }
    }
}

void PopupManager::Open(const std::shared_ptr<PopupRequest>& request) {
    if (!IsShowingPopup()) {
        _greeting.OnShown();
    }
    _openedPopupRequests.push_back(request);
    PopupOpenedEvent.Raise(request);
    if (IsOpen(request)) { // a handler may have closed it
        CurrentPopupChangedEvent.Raise(request);
    }
}

void PopupManager::EndActiveSequence() {
    const auto ended = std::exchange(_activePopupSequence, nullptr);
    ended->QueueChangedEvent.Unsubscribe(this, &PopupManager::OpenPendingPopups);
    ended->Dispose();
}

void PopupManager::TryOpenNextSequence() {
    if (_activePopupSequence || _popupSequences.empty() || IsShowingPopup()) {
        return;
    }
    // A sequence with count 0 goes before the patient ones, wherever it stands: of the counts 2, 0
    // and 1 the second is taken. Without a 0 it is the first whose count fits the greeting, so a 1
    // can overtake a 3.
    auto next = std::ranges::find(_popupSequences, 0, &PopupSequence::CountPatientPopups);
    if (next == _popupSequences.end()) {
        next = std::ranges::find_if(
            _popupSequences, [this](int popups) { return _greeting.HasRoom(popups); },
            &PopupSequence::CountPatientPopups);
    }
    if (next == _popupSequences.end()) {
        return;
    }
    _activePopupSequence = *next;
    _popupSequences.erase(next);
    _activePopupSequence->QueueChangedEvent.Subscribe(this, &PopupManager::OpenPendingPopups);
    // If nothing in it can open, a disposable sequence ends within this call, which then tries the
    // one after it.
    OpenPendingPopups();
}

bool PopupManager::IsOpen(const std::shared_ptr<PopupRequest>& request) const {
    return std::ranges::count(_openedPopupRequests, request) > 0;
}

} // namespace vtl

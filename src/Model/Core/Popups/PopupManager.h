#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Core/Popups/PopupFilter.h"
#include "Model/Core/Popups/PopupGreeting.h"
#include "Model/Core/Popups/PopupSequence.h"

#include <deque>
#include <memory>
#include <vector>

namespace vtl {

// A popup that a push message asked for while the game was closed.
class IMessagingPopupRequest {
public:
    virtual ~IMessagingPopupRequest() = default;
    virtual bool HasPopupRequest() const = 0;
    virtual std::shared_ptr<PopupRequest> ClaimPopupRequest() = 0; // null if the message names no known popup
};

// Decides which popups are open. Anybody may ask for one; views follow the events. One sequence is active at a
// time, and its requests open at once, the latest on top. Other sequences wait for their turn until it has ended and
// no popup is open. Handlers of the events may call the manager again.
class PopupManager : public engine::Subscriber {
public:
    explicit PopupManager(IMessagingPopupRequest* messages = nullptr);

    engine::Event<const std::shared_ptr<PopupRequest>&> PopupOpenedEvent;
    engine::Event<const std::shared_ptr<PopupRequest>&> CurrentPopupChangedEvent; // the new top popup
    engine::Event<const std::shared_ptr<PopupRequest>&, bool> PopupClosedEvent;   // and whether without animation
    engine::Event<const std::shared_ptr<PopupRequest>&> PopupDroppedEvent; // it waited, and went together with others

    // Opens when nothing else is shown.
    void RequestSinglePopup(std::shared_ptr<PopupRequest> request);
    // What nobody has asked for and is as good later, with the popups that come of it: after all others, and only while
    // the greeting has room.
    void RequestPatiently(std::shared_ptr<PopupRequest> request, int popupCount = 1);
    void Hurry(const PopupFilter& filter); // the player has asked for it meanwhile
    // Opens on top of the popups that are there.
    void RequestInActiveSequence(std::shared_ptr<PopupRequest> request);
    void RequestPopup(std::shared_ptr<PopupRequest> request, bool inActiveSequence);
    // Without a sequence, or after its end, the popup opens on its own.
    void RequestInSequence(const std::shared_ptr<PopupSequence>& sequence, std::shared_ptr<PopupRequest> request);
    // With priority it is the next one, otherwise the last.
    void RequestSequence(std::shared_ptr<PopupSequence> sequence, bool withPriority = false);

    bool IsSequenceRequested(const std::shared_ptr<PopupSequence>& sequence) const;
    // Whether it is open or waits.
    bool IsPopupRequested(const std::shared_ptr<PopupRequest>& request) const;
    bool IsPopupRequested(const PopupFilter& filter) const;
    template <std::derived_from<PopupRequest> T>
    bool IsPopupRequested(std::function<bool(const T&)> predicate = {}) const {
        return IsPopupRequested(PopupsOfType<T>(std::move(predicate)));
    }

    void ClosePopup(std::shared_ptr<PopupRequest> request, bool instant);
    void CloseAllOpenPopups(bool instant);
    void CloseAllPopups(bool instant); // and drops what waits
    // Nothing happens if the request isn't open.
    void CloseAllPopupsOnTopOf(const std::shared_ptr<PopupRequest>& request, bool instant);
    void CloseAllPopupsBelow(const std::shared_ptr<PopupRequest>& request, bool instant,
                             const PopupFilter& filter = {});
    void ClosePopupAndAllPopupsBelow(const std::shared_ptr<PopupRequest>& request, bool instant);
    void CloseOpenPopups(const PopupFilter& filter, bool instant);
    void CloseInvalidPopups(); // once a frame
    // Its popup can't be shown. It closes and never opens again: an event that asks until it has an answer would do so
    // in every frame.
    void GiveUp(const std::shared_ptr<PopupRequest>& request);
    template <std::derived_from<PopupRequest> T>
    void CloseOpenPopupsOfType(bool instant, std::function<bool(const T&)> predicate = {}) {
        CloseOpenPopups(PopupsOfType<T>(std::move(predicate)), instant);
    }

    // Closes what is open and forgets what waits.
    void RemovePopupRequest(const std::shared_ptr<PopupRequest>& request, bool instant);
    void RemovePopupRequests(const PopupFilter& filter, bool instant);
    template <std::derived_from<PopupRequest> T>
    void RemovePopupRequestsOfType(bool instant, std::function<bool(const T&)> predicate = {}) {
        RemovePopupRequests(PopupsOfType<T>(std::move(predicate)), instant);
    }
    void RemovePopupsWithContext(GameContext context);

    // The scene with the popups is gone: forgets all of them without telling anybody.
    void OnViewDestroyed();

    const std::vector<std::shared_ptr<PopupRequest>>& GetOpenedPopupRequests() const { return _openedPopupRequests; }
    PopupGreeting& GetGreeting() { return _greeting; }
    bool IsShowingPopup() const { return !_openedPopupRequests.empty(); }
    // Whether somebody keeps the screen, such as a way through the city that a popup has sent the player on.
    bool IsReserved() const { return _activePopupSequence && !_activePopupSequence->IsDisposable(); }
    std::shared_ptr<PopupRequest> GetTopPopupRequest() const; // null if none is open
    const std::shared_ptr<PopupRequest>& GetPreviousPopupRequest() const { return _previousPopupRequest; }
    void SetPreviousPopupRequest(std::shared_ptr<PopupRequest> request) { _previousPopupRequest = std::move(request); }

private:
    void Drop(const PopupFilter& filter, const std::function<void()>& remove);
    void OpenPendingPopups();
    void OpenRequestsOfActiveSequence();
    void Open(const std::shared_ptr<PopupRequest>& request);
    void EndActiveSequence();
    void TryOpenNextSequence();
    bool IsOpen(const std::shared_ptr<PopupRequest>& request) const;

    std::deque<std::shared_ptr<PopupSequence>> _popupSequences; // waiting, the next one first
    std::vector<std::shared_ptr<PopupRequest>> _openedPopupRequests;
    std::shared_ptr<PopupSequence> _activePopupSequence;
    std::shared_ptr<PopupRequest> _previousPopupRequest; // the one closed last
    std::vector<std::weak_ptr<PopupRequest>> _givenUp;
    PopupGreeting _greeting;
    bool _isEvaluatingSequence = false;
};

} // namespace vtl

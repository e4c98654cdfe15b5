/*
 * Asks a list of requesters in turn whether they want to open a popup. It does so at the end of
 * Initialize, after a popup has closed, when a requester reports a change and when called from
 * outside.
 */
#include "Views/UI/Popups/IntrusivePopupRequesterView.h"

#include "Model/Core/Popups/IIntrusivePopupRequester.h"
#include "Model/Core/Popups/PopupManager.h"

namespace vtl {

void IntrusivePopupRequesterView::Initialize(PopupManager& popupManager, std::function<bool()> isWorldMapInTheWay,
                                             std::vector<IIntrusivePopupRequester*> requesters) {
    _popupManager = &popupManager;
    _isWorldMapInTheWay = std::move(isWorldMapInTheWay);
    _intrusivePopupRequesters = std::move(requesters);
    // The requesters are held as plain pointers and not owned, so they have to outlive their use
    // here.
    for (IIntrusivePopupRequester* requester : _intrusivePopupRequesters) {
        requester->QualifiedForRatingChangedEvent.Subscribe(this, &IntrusivePopupRequesterView::TryRequestPopup);
    }
    popupManager.PopupClosedEvent.Subscribe(this, &IntrusivePopupRequesterView::OnPopupClosed);
    TryRequestPopup();
}

void IntrusivePopupRequesterView::TryRequestPopup() {
    // The first test lets calls before Initialize pass without effect; `_isWorldMapInTheWay` is
    // not set until then either.
    if (!_popupManager || _popupManager->IsPopupRequested<PopupRequest>() || _isWorldMapInTheWay()) {
        return;
    }
    // The order of the list is the priority. If the second of three returns true, the third is not
    // asked.
    for (IIntrusivePopupRequester* requester : _intrusivePopupRequesters) {
        if (requester->TryRequestPopup()) {
            return;
        }
    }
}

} // namespace vtl

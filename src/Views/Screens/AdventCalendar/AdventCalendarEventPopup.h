/*
 * Declares the calendar popup and the item it shows for each present. The popup owns a pool of
 * items made from one template, gives each its index and a callback at opening, and gets the taps
 * back through OnItemClicked(). The event itself belongs to the request, so what can be claimed is
 * read from there and not stored here.
 */
#pragma once

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <optional>

namespace vtl {

// A wrapped present, or what was in it. Template: advent-calendar/present.
class AdventCalendarEventPopupRewardItem : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _claimButton, _presentSprite, _rewardContainer, _rewardImage)
    METHODS(engine::Component, OnClicked)

    void Initialize(const AdventCalendarEvent& event, int index, PopupManager& popups, engine::Callback<> onClicked);
    void SetInteractable(bool interactable) { _claimButton->SetInteractable(interactable); }
    // Releases only the reward image; the next Initialize() overwrites the rest.
    void Deinitialize() override { _rewardImage->Deinitialize(); }

private:
    // Needs the callback from Initialize(), so an item mustn't be tapped before that.
    void OnClicked() { _onClicked(); }

    engine::Ref<engine::Button> _claimButton;
    engine::Ref<engine::SceneObject> _rewardContainer;
    engine::Ref<engine::UIImage> _presentSprite;
    engine::Ref<RewardImage> _rewardImage;
    engine::Callback<> _onClicked;
};

// All presents of the calendar. While today's waits, it has no close button.
class AdventCalendarEventPopup : public PopupFor<AdventCalendarEventPopupRequest> {
public:
    FIELDS(PopupFor, _header, _backgroundImage, _popupHeaderImage, _sunshine, _snowFall, _eventTimer, _presents,
           _presentItemTemplate, _footer, _readyText, _waitingContainer, _nextText, _nextTimer)
    METHODS(PopupFor, OnInfoClicked)

    std::string GetAnalyticsScreenName() const override { return "popup_advent_calendar_event"; }

private:
    // The pool needs the template, which is bound only after construction. That is why _items is
    // an optional, and why it is filled before the first opening.
    void OnInitialized() override { _items.emplace(*_presentItemTemplate, GetObject()); }
    void OnPopupOpen(Request& request) override;
    void OnPopupClosed() override;

    // Goes through the current request, so it may only be called while the popup has one.
    AdventCalendarEvent& GetEvent() const { return GetRequest().GetGameplayEvent(); }
    void ApplyAssets(const AdventCalendarEventAssets& assets);
    // Also the handler of CanClaimRewardChangedEvent between opening and closing.
    void ShowCanClaim(bool canClaim);
    void OnItemClicked(int index);
    void OnInfoClicked() { GetEvent().TryShowInfoPopup(true, true); }

    engine::Ref<PopupHeader> _header;
    engine::Ref<engine::UIImage> _backgroundImage, _popupHeaderImage;
    engine::Ref<engine::SceneObject> _sunshine, _snowFall, _presents, _footer, _waitingContainer;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    engine::Ref<AdventCalendarEventPopupRewardItem> _presentItemTemplate;
    engine::Ref<VTLText> _readyText, _nextText;
    engine::Ref<TimerView> _nextTimer;
    std::optional<SceneObjectPool<AdventCalendarEventPopupRewardItem>> _items;
    // The items now in use, in the order of their index. They are handed back at the next opening,
    // not at closing.
    SceneObjectPool<AdventCalendarEventPopupRewardItem>::Instances _shownItems;
};

} // namespace vtl

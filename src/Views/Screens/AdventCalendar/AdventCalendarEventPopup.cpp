/*
 * Shows the calendar as a row of pooled items, one for each day, and follows whether a present can
 * be claimed. OnPopupOpen() builds the items, then ShowCanClaim() sets everything that depends on
 * claiming, at once and after each change. A tap on an item requests the claim popup, whose
 * callback closes this one.
 */
#include "Views/Screens/AdventCalendar/AdventCalendarEventPopup.h"

#include "Model/Core/Popups/PopupManager.h"

namespace vtl {

void AdventCalendarEventPopupRewardItem::Initialize(const AdventCalendarEvent& event, int index, PopupManager& popups,
                                                    engine::Callback<> onClicked) {
    // Null if this present is still wrapped, which decides between the claim button and the reward
    // image below.
    const AdventCalendarReward* claimed = event.FindClaimedReward(index);
    _onClicked = std::move(onClicked);
    _presentSprite->SetSprite(event.GetPresentSpriteForItemIndex(index).present);
    _claimButton->GetObject().SetActive(!claimed);
    _rewardContainer->SetActive(claimed != nullptr);
    if (claimed) {
        _rewardImage->Initialize(
            RewardImageData::CreateFromReward(claimed->GetReward(), BuildingObtainSource::AdventCalendarEvent,
                                              GameContext::AdventCalendarEvent, BuildingGroupingType::BaseKey),
            popups);
    }
}

void AdventCalendarEventPopup::OnPopupOpen(Request& request) {
    AdventCalendarEvent& event = request.GetGameplayEvent();
    event.TrackEventPopupShown();
    event.CanClaimRewardChangedEvent.Subscribe(this, &AdventCalendarEventPopup::ShowCanClaim);
    ApplyAssets(*event.GetAssets());
    // Items of an earlier opening go back to the pool first; otherwise they would stay beside the
    // new ones.
    _items->PushAll(_shownItems);
    // The index is the day counted from 0: with 24 days the items are 0 to 23.
    for (int index = 0; index < event.GetTotalEventDays(); ++index) {
        _items->Pop(*_presents, _shownItems).Initialize(event, index, GetPopupManager(), {this, [this, index] {
                                                                                              OnItemClicked(index);
                                                                                          }});
    }
    // Has to follow the loop, because it makes the items in _shownItems tappable or not.
    ShowCanClaim(event.CanClaimReward());
}

void AdventCalendarEventPopup::OnPopupClosed() {
    GetEvent().CanClaimRewardChangedEvent.Unsubscribe(this, &AdventCalendarEventPopup::ShowCanClaim);
    _eventTimer->Deinitialize();
}

void AdventCalendarEventPopup::ApplyAssets(const AdventCalendarEventAssets& assets) {
    _header->SetTitle(assets.title.GetLocalization());
    _header->SetSubtitle(assets.subtitle.GetLocalization());
    _readyText->SetLocalizedString(assets.chooseGiftText.GetLocalization());
    _nextText->SetLocalizedString(assets.nextGiftText.GetLocalization());
    _backgroundImage->SetSprite(assets.backgroundImage);
    _popupHeaderImage->SetSprite(assets.popupHeader);
    _sunshine->SetActive(assets.vfx == AdventCalendarVFX::Sunshine);
    _snowFall->SetActive(assets.vfx == AdventCalendarVFX::SnowFall);
}

void AdventCalendarEventPopup::ShowCanClaim(bool canClaim) {
    const AdventCalendarEvent& event = GetEvent();
    // False only when nothing can be claimed and nothing is left, and then the footer and both
    // timers go.
    const bool hasMore = canClaim || !event.HaveAllRewardsBeenClaimed();
    _footer->SetActive(hasMore);
    _eventTimer->TryInitialize(event.GetLiveOpsEvent(), hasMore);
    // The player can't leave by this button while a present waits.
    _header->ToggleCloseButton(!canClaim);
    for (const auto& item : _shownItems) {
        item->SetInteractable(canClaim);
    }
    _readyText->GetObject().SetActive(canClaim);
    _waitingContainer->SetActive(!canClaim);
    // The countdown needs a known time, a present still to come and none to claim now. With one
    // waiting, _readyText is shown instead.
    if (const auto nextDay = event.GetTimeTillNextDay(); nextDay && hasMore && !canClaim) {
        _nextTimer->StartTimer(*nextDay);
    } else {
        _nextTimer->StopTimer();
    }
}

void AdventCalendarEventPopup::OnItemClicked(int index) {
    using ClaimRequest = AdventCalendarEventClaimRewardPopupRequest;
    // A quick second tap would otherwise request another claim popup, with another random reward.
    if (!GetPopupRequest() || GetPopupManager().IsPopupRequested<ClaimRequest>()) {
        return;
    }
    // The reward doesn't depend on the box tapped: the index only says which box to open and mark
    // as claimed. Without a reward the tap has no effect.
    if (AdventCalendarReward* reward = GetEvent().GetRandomReward()) {
        // Called by the claim popup after a successful claim.
        const engine::Callback<> onClaimed(this, [this] { ClosePopup(true); });
        GetPopupManager().RequestInActiveSequence(
            std::make_shared<ClaimRequest>(GetEvent(), *reward, index, onClaimed));
    }
}

} // namespace vtl

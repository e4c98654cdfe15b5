/*
 * Offers a reward that a video multiplies. Opening fills one row per currency with the amounts
 * before and after, and the multiplied event swaps the buttons and runs the multiplying animation.
 * Collecting turns interaction off, plays its own animation and then closes with the request's
 * callback. Both animations are routines that walk the same rows, so closing has to stop them
 * before the rows go back to the pool.
 */
#include "Views/Screens/Common/Rewards/CollectVideoMultipliedRewardPopup.h"

#include "Engine/Scene/Waits.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Text/TextBadge.h"

#include <algorithm>

namespace vtl {

void CollectVideoMultipliedRewardPopup::VisitFields(engine::FieldBinder& binder) {
    // The binding stands here, where the includes define the header, badge and video button types
    // that the class's header only declares.
    ToggleableInteractionPopup::VisitFields(binder);
    BIND_FIELDS(binder, _header, _currencies, _currencyTemplate, _multiplierBadge);
    BIND_FIELDS(binder, _watchVideoButton, _smallCollectButton, _bigCollectButton);
    BIND_FIELDS(binder, _videoMultiplierBadge);
}

std::string CollectVideoMultipliedRewardPopup::GetAnalyticsScreenName() const {
    return "video_multiplied_reward_" + GetRequest().analyticsScreenName;
}

void CollectVideoMultipliedRewardPopup::OnPopupOpen(CollectVideoMultipliedRewardPopupRequest& request) {
    const auto reward = request.videoMultipliedReward;
    _header->ToggleCloseButton(request.GetDismissable() != PopupDismissableType::None);
    const auto [from, to] = reward->GetFromAndToCurrencies();
    for (const Currency& currency : from.ToCurrencyList()) {
        // The amount after multiplying is found by currency name, so the row knows both ends of
        // its animation.
        _currencyPool->Pop(*_currencies, _currencyViews).Initialize(currency, to.GetCurrency(currency.GetName()));
    }
    _multiplierBadge->Hide();
    _videoMultiplierBadge->ShowMultiplier(reward->GetMultiplier(), false);
    _watchVideoButton->Initialize(reward->GetRewardedAdsManager(), [reward] { return reward->MultiplyWithVideo(); });
    _watchVideoButton->Show();

    // A reward multiplied before opening gets the same animation as one multiplied while the popup
    // is open.
    reward->IsMultiplied() ? OnRewardMultiplied() : UpdateButtons();
    reward->RewardMultipliedEvent.Subscribe(this, &CollectVideoMultipliedRewardPopup::OnRewardMultiplied);
}

// With the pass the video is over at once, so there is no reason to take less while there is one.
void CollectVideoMultipliedRewardPopup::UpdateButtons() {
    const bool isMultiplied = GetReward().IsMultiplied();
    const RewardedAdsManager& ads = GetReward().GetRewardedAdsManager();
    // Before multiplying, the small button stands beside the video, except with the pass and a
    // ready ad, when the video stands alone. With the pass but no ready ad the small button is
    // back, so the reward can still be collected. Once multiplied, only the big button is left.
    _smallCollectButton->SetActive(!isMultiplied && !(ads.HasNoAdsPass() && ads.IsReady()));
    _bigCollectButton->SetActive(isMultiplied);
    _watchVideoButton->GetObject().SetActive(!isMultiplied);
}

void CollectVideoMultipliedRewardPopup::OnRewardMultiplied() {
    UpdateButtons();
    StartRoutine(AnimateMultiplying());
}

bool CollectVideoMultipliedRewardPopup::IsAnimating() const {
    // False when there are no rows, so a wait on it ends at once.
    return std::ranges::any_of(_currencyViews, [](const auto& view) { return view->IsAnimating(); });
}

engine::Routine CollectVideoMultipliedRewardPopup::AnimateMultiplying() {
    co_yield engine::Seconds(0.2);
    for (const auto& view : _currencyViews) {
        view->PlayMultiplyAnimation();
    }
    // Waits for the slowest row, so that the icon animations start together.
    co_yield engine::WaitWhile([this] { return IsAnimating(); });
    for (const auto& view : _currencyViews) {
        view->PlayIconAnimation();
    }
    co_yield engine::Seconds(0.2);
    _multiplierBadge->ShowMultiplier(GetReward().GetMultiplier(), true);
}

void CollectVideoMultipliedRewardPopup::OnCollectClicked() {
    if (CanCloseManually()) {
        // Interaction goes off first, since the popup closes only after the animation and a
        // further half second.
        SetInteractable(false);
        StartRoutine(AnimateCollecting());
    }
}

engine::Routine CollectVideoMultipliedRewardPopup::AnimateCollecting() {
    AudioManager::PlayClip(Clip::QuestComplete);
    for (const auto& view : _currencyViews) {
        view->PlayCollectAnimation(view == _currencyViews.front());
    }
    co_yield engine::WaitWhile([this] { return IsAnimating(); });
    co_yield engine::Seconds(0.5);
    // Taking the callback out leaves an empty one in the request, so it is not handed over twice.
    CloseAfter(std::exchange(GetRequest().onCollect, {}));
}

void CollectVideoMultipliedRewardPopup::OnPopupClose(bool) {
    StopAllRoutines();
    // The reward may outlive the popup, so the subscription must end here.
    GetReward().RewardMultipliedEvent.Unsubscribe(this, &CollectVideoMultipliedRewardPopup::OnRewardMultiplied);
}

void CollectVideoMultipliedRewardPopup::OnPopupClosed() {
    _multiplierBadge->Hide();
    _currencyPool->PushAll(_currencyViews);
    _watchVideoButton->Hide();
    _watchVideoButton->Deinitialize();
}

} // namespace vtl

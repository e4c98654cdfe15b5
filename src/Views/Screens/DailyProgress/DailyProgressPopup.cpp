/*
 * Builds a row of pages, one per reward, and keeps the popup in step with DailyProgressManager
 * while it is open. Opening fills the row, centres the next uncollected reward and subscribes to
 * the collection event, whose handler closes the popup. AnimateBehindCurtain then moves that
 * page's bar. Closing clears the pages and the subscription, so the next opening can build afresh.
 */
#include "Views/Screens/DailyProgress/DailyProgressPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Game/Game.h"
#include "Views/World/Overworld/CinematicEffect.h"

#include <functional>

namespace vtl {

void DailyProgressPopup::OnPopupOpen(DailyProgressPopupRequest&) {
    DailyProgressManager& manager = GetManager();
    const auto& rewards = manager.GetRewards();
    const int next = QuorLinq::FindIndex(rewards, std::not_fn(&DailyProgressReward::IsCollected));
    // Kept so that OnPopupClosed can tell whether the day changed meanwhile.
    _shownDay = manager.GetCurrentDay();
    for (const auto& reward : rewards) {
        auto& page = Instantiate(*_pageTemplate, _pageParent->GetObject());
        page.Initialize(reward, _shownDay, reward == rewards.front(), reward == rewards.back());
        page.GetObject().SetSiblingIndex(0); // each milestone lies over the bar that leaves it
        if (!_nextPage && !reward->IsCollected()) {
            _nextPage = &page;
        }
    }
    const float pageWidth = _pageTemplate->GetObject().GetComponent<engine::RectTransform>()->GetSizeDelta().x;
    // The half page puts the middle of the page at the parent's origin, not its edge: with next =
    // 1 and pages 200 wide, x is -300.
    _pageParent->SetAnchoredPosition({-(float(next) + 0.5f) * pageWidth, 0});
    _introduction->SetActive(next == 0);

    const int days = manager.GetProgressRemaining();
    _daysButton->GetObject().SetActive(!manager.HasPendingReward());
    _daysButton->SetText(
        Localization::Format(Localization::PluralKey("days_to_go", days), {Localization::Integer(days)}));
    manager.RewardCollectedEvent.Subscribe(this, &DailyProgressPopup::OnRewardCollected);
}

void DailyProgressPopup::OnPopupClosed() {
    _pageParent->GetObject().DestroyChildren();
    GetManager().RewardCollectedEvent.Unsubscribe(this, &DailyProgressPopup::OnRewardCollected);
    // Opened on day 4 and closed on day 5 with a reward pending, it opens again; closed on the
    // same day, it stays shut.
    if (GetManager().GetCurrentDay() != _shownDay && GetManager().HasPendingReward()) {
        GetManager().TryOpenPopup(); // it was open over midnight
    }
}

DailyProgressManager& DailyProgressPopup::GetManager() const {
    return GetGame().Get<DailyProgressManager>();
}

engine::Routine DailyProgressPopup::AnimateBehindCurtain() {
    co_yield engine::WaitWhile(
        [] { return CinematicEffect::IsAvailable() && CinematicEffect::GetInstance()->IsShowing(); });
    // Null when every reward was collected already, and then nothing moves.
    if (_nextPage) {
        _nextPage->PlayAnimation();
    }
}

} // namespace vtl

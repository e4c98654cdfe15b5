/*
 * Draws one reward's page and the stretch of bar that leads to it. The page picks its look from
 * the state of the reward, then passes the reward on to its bar. The bar starts at yesterday's
 * progress, and PlayAnimation takes it to today's, with the balloon following. Initialize must
 * come before PlayAnimation, which reads the stored reward and day.
 */
#include "Views/Screens/DailyProgress/DailyProgressRewardView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"

#include <algorithm>
#include <utility>

namespace vtl {

void DailyProgressBarView::Initialize(std::shared_ptr<const DailyProgressReward> reward, int currentDay, bool isFirst,
                                      bool isLast) {
    _reward = std::move(reward);
    _currentDay = currentDay;
    _leftBar = isFirst ? _startBar : _centerBar;
    _startBar->GetObject().SetActive(isFirst);
    _centerBar->GetObject().SetActive(!isFirst);
    _endBar->GetObject().SetActive(isLast);
    _endBar->SetProgress(0);

    // Strictly between the two milestones: with start 3 and target 7 it shows on days 4 to 6.
    _balloon->GetObject().SetActive(_reward->GetStart() < currentDay && currentDay < _reward->GetTarget());
    _balloon->GetObject().SetParent(_leftBar->GetObject(), false);
    _balloonText->SetLocalizedString(Localization::Integer(currentDay));
    // With start 3, target 7 and day 5 the bar begins at (4 - 3) / 4 = 0.25 and is later animated
    // to 0.5.
    const float progress = _reward->IsCollected() ? 1 : GetProgress(currentDay - 1);
    _leftBar->SetProgress(progress);
    PlaceBalloon(progress);
    if (_reward->IsCollected()) {
        _milestone->Play("UnlockedAnimation");
    }
}

void DailyProgressBarView::PlayAnimation() {
    _leftBar->AnimateProgress(GetProgress(_currentDay), {}, {this, &DailyProgressBarView::OnAnimated});
}

float DailyProgressBarView::GetProgress(int day) const {
    const auto start = float(_reward->GetStart()), target = float(_reward->GetTarget());
    // Equal start and target would divide by zero; days outside the stretch are held to 0 or 1.
    return start == target ? 0 : std::clamp((float(day) - start) / (target - start), 0.0f, 1.0f);
}

void DailyProgressBarView::PlaceBalloon(float progress) {
    // Both anchors share one point, so the balloon sits at that fraction of its parent bar's
    // width.
    _balloon->SetAnchors({{progress, 1}, {progress, 1}});
    _balloon->SetAnchoredPosition({});
}

void DailyProgressBarView::OnAnimated(float, bool hasEnded) {
    PlaceBalloon(_leftBar->GetCurrentPercentage());
    // The milestone waits for the bar to arrive, and unlocks only if there is something to
    // collect.
    if (hasEnded && _reward->IsPending()) {
        _milestone->SetTrigger("Unlock");
    }
}

void DailyProgressRewardView::Initialize(std::shared_ptr<DailyProgressReward> reward, int currentDay, bool isFirst,
                                         bool isLast) {
    _reward = std::move(reward);
    const StyleSettings& style = _reward->IsCollected() ? _collectedStyleSettings : _pendingStyleSettings;
    _background->SetSprite(style.backgroundSprite);
    _dayText->ApplyStyle(style.dayStyle);
    _dayText->SetLocalizedString(
        Localization::Format(Localization::Key("day_x"), {Localization::Integer(_reward->GetTarget())}));

    _currencyView->GetObject().SetActive(!_reward->IsCollected());
    _currencyView->Initialize(_reward->GetReward());
    _collectedRoot->SetActive(_reward->IsCollected());
    // Pending is narrower than uncollected: a reward that is neither collected nor pending shows
    // its currency, but no button or rays.
    _collectButton->SetActive(_reward->IsPending());
    _rays->SetActive(_reward->IsPending());
    _progressBarView->Initialize(_reward, currentDay, isFirst, isLast);
}

} // namespace vtl

/*
 * Shows one step of a ladder: a bar that fills between two amounts, a bubble that marks the step
 * as reached, and a balloon with the running number. Initialize comes first, since the rest
 * measures against _step. ShowProgress sets a state at once; AnimateProgress moves the bar, whose
 * callback gives the same amount to the bubble, the balloon and the caller. _isAnimating keeps its
 * routine waiting, and the methods that set a state at once clear it.
 */
#include "Views/UI/Ladders/LadderSegment.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>

namespace vtl {

float LadderStep::GetProgress(std::int64_t reached) const {
    // A step that doesn't rise above its start has no span to divide by, so it is either empty or
    // full. Otherwise, from 100 to 300 with 150 reached, it is 50 / 200 = 0.25.
    return amount <= from ? float(reached >= amount)
                          : std::clamp(float(reached - from) / float(amount - from), 0.0f, 1.0f);
}

void LadderSegment::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _bar, _endBar, _currencyIcon, _bubbleFill, _bubbleFillPreview, _bubble, _amountText,
                _balloonText, _balloon);
    BIND_FIELDS(binder, _pendingTextStyle, _reachedTextStyle, _firstStart);
}

void LadderSegment::Initialize(const LadderStep& step) {
    _step = step;
    // Only the first bar takes its start from the template; the others begin half the parent's
    // width before its edge.
    engine::RectTransform::GetOrAdd(_bar->GetObject()).SetAnchorMin({step.isFirst ? _firstStart : -0.5f, 0.5f});
    _endBar->GetObject().SetActive(step.isLast);
    _currencyIcon->GetObject().SetActive(step.isFirst);
    _currencyIcon->Initialize(step.currency);
    _amountText->SetLocalizedString(Localization::Integer(step.amount));
    HideBalloon();
}

void LadderSegment::ShowProgress(std::int64_t shown, std::int64_t current) {
    // Also lets an AnimateProgress that is still waiting come to its end.
    _isAnimating = false;
    _bar->SetProgress(_step.GetProgress(std::min(shown, current)), _step.GetProgress(current));
    ShowBubble(std::min(shown, current), current);
}

engine::Routine LadderSegment::AnimateProgress(std::int64_t shown, std::int64_t current,
                                               engine::Callback<std::int64_t> onShown) {
    // Keeps the running number within this step. From 100 to 300, with 50 shown and 500 reached,
    // it runs from 100 to 300. With only 80 reached both ends are 80, and the number stands still.
    const std::int64_t to = std::min(current, _step.amount), from = std::min(std::max(shown, _step.from), to);
    // Set before the bar starts: should it finish within the call, the flag is down again and the
    // wait is over at once.
    _isAnimating = true;
    _bar->AnimateProgress(_step.GetProgress(current), {}, {this, [=, this](float part, bool isFinished) {
                                                               const std::int64_t amount =
                                                                   isFinished ? to : VTLUtilities::Lerp(from, to, part);
                                                               // The last call uses the end amount itself, so
                                                               // rounding can't leave the bubble just short of
                                                               // being reached.
                                                               ShowBubble(amount, current);
                                                               ShowBalloon(amount);
                                                               onShown(amount);
                                                               // Can only go from true to false, so a late call
                                                               // after ShowProgress doesn't raise the flag again.
                                                               _isAnimating = _isAnimating && !isFinished;
                                                           }});
    co_yield engine::WaitWhile([this] { return _isAnimating; });
}

void LadderSegment::ShowWayToGo() {
    _isAnimating = false;
    // What is filled stays as it is, and the second value, which otherwise stands for the current
    // progress, goes to the end of the bar.
    _bar->SetProgress(_bar->GetCurrentPercentage(), 1.0f);
    HideBalloon();
}

void LadderSegment::PlayCollectedAnimation() {
    _bubble->PlayFromStart();
}

void LadderSegment::ShowBubble(std::int64_t shown, std::int64_t current) {
    const bool isReached = shown >= _step.amount;
    _bubbleFill->SetActive(isReached);
    // The preview is for a step that is reached but not yet shown so. At an amount of 300, with
    // 200 shown and 350 reached, it is on; when the shown number comes to 300, the real fill takes
    // its place.
    _bubbleFillPreview->SetActive(!isReached && current >= _step.amount);
    _amountText->ApplyStyle(isReached ? _reachedTextStyle : _pendingTextStyle);
    _endBar->SetProgress(isReached ? 1 : 0);
}

void LadderSegment::ShowBalloon(std::int64_t amount) {
    const float fill = _bar->GetCurrentPercentage();
    // Hidden at both ends: while the bar is empty, and once the step's amount is reached.
    _balloon->GetObject().SetActive(amount < _step.amount && fill > 0);
    // Equal anchors pin the balloon to one point on its parent's top edge, as far along as the bar
    // is filled.
    _balloon->SetAnchorMin({fill, 1});
    _balloon->SetAnchorMax({fill, 1});
    _balloonText->SetLocalizedString(Localization::Integer(amount));
}

} // namespace vtl

/*
 * Shows a currency before and after multiplying. Initialize has to come first, since the multiply
 * and collect animations both use the target amount it stores.
 */
#pragma once

#include "Views/UI/Currencies/CurrencyAmountView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

// One currency of a reward that a video multiplies.
class VideoMultipliedCurrencyView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _comparison, _animatedAmount, _iconTweener)

    void Initialize(const Currency& from, const Currency& to);
    void Deinitialize() override;

    // True while either the amount or the icon is still moving, so a caller can wait for both with
    // one question.
    bool IsAnimating() const { return _animatedAmount->IsAnimating() || _iconTweener->IsPlaying(); }
    void PlayMultiplyAnimation() { _comparison->GetNewCurrencyView().SetAmount(_to.GetValue()); }
    void PlayIconAnimation() { _iconTweener->PlayFromStart(); }
    void PlayCollectAnimation(bool withSound);

private:
    engine::Ref<ComparisonCurrencyViews> _comparison;
    engine::Ref<AnimatedCurrencyAmountView> _animatedAmount;
    engine::Ref<Tweener> _iconTweener;
    // Kept from Initialize, as the target isn't shown until later.
    Currency _to;
};

} // namespace vtl

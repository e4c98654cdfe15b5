#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Styles/StyleTypes.h"

#include <cstdint>

namespace vtl {

class CurrencyIconView;
class ProgressBar;
class Tweener;
class VTLText;

// The way from one milestone of a ladder to the next.
struct LadderStep {
    std::int64_t from = 0, amount = 0;
    CurrencyType currency = CurrencyType::Unknown;
    bool isFirst = false, isLast = false;

    float GetProgress(std::int64_t reached) const; // 0 to 1
};

// The piece of a ladder's bar that leads to one milestone, with the amount in a bubble. What the player has is
// "current", what the ladder has shown of it so far "shown"; the difference is paler. Template: ladders/segment, as
// wide as the milestone's view.
class LadderSegment : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(const LadderStep& step);
    void ShowProgress(std::int64_t shown, std::int64_t current);
    // Fills the bar as far as this milestone goes, and tells each amount that it shows on the way. ShowProgress ends
    // it.
    engine::Routine AnimateProgress(std::int64_t shown, std::int64_t current, engine::Callback<std::int64_t> onShown);

    void ShowWayToGo(); // the rest of the bar in its paler colour, as for a last chance
    void HideBalloon() { _balloon->GetObject().SetActive(false); }
    void PlayCollectedAnimation();

private:
    void ShowBubble(std::int64_t shown, std::int64_t current);
    void ShowBalloon(std::int64_t amount);

    engine::Ref<ProgressBar> _bar, _endBar;
    engine::Ref<CurrencyIconView> _currencyIcon;
    engine::Ref<engine::SceneObject> _bubbleFill, _bubbleFillPreview;
    engine::Ref<Tweener> _bubble;
    engine::Ref<VTLText> _amountText, _balloonText;
    engine::Ref<engine::RectTransform> _balloon;
    TextStyleType _pendingTextStyle = TextStyleType::None, _reachedTextStyle = TextStyleType::None;
    float _firstStart = 0.1f; // where the first bar begins, in shares of the width; the others at the bubble before
    LadderStep _step;
    bool _isAnimating = false;
};

} // namespace vtl

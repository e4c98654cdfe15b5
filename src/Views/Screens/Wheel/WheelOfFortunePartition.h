/*
 * Declares the wheel's slice and the counter for what was won of one currency. The slice is
 * pooled, so Initialize must set it up completely for each use and Deinitialize releases its
 * animation source. Its colours are stored apart from the images, which lets a fade or highlight
 * be undone by SetNeutral. The counter offers its animation target to the flights and grows as
 * they land.
 */
#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Tweens/Tweener.h"

#include <vector>

namespace vtl {

// One slice of the wheel. What it pays takes off from here.
class WheelOfFortunePartition : public engine::Component, public IObjectPoolElement {
public:
    // In seconds, for one flash. The three flashes of a collected prize take about 0.75 seconds.
    static constexpr float HighlightFlashDuration = 0.25f;

    FIELDS(engine::Component, _slices, _background, _fadeOverlay, _highlightOverlay, _highlightCurve, _currencyView,
           _iconTweener, _animationSource, _badge)

    void Initialize(const Currency& currency, const engine::Decimal& xpMultiplier, int index, int slotCount);
    // Stays the normal colour even while the slice is highlighted or faded.
    engine::Color GetColor() const { return _colors.normalColor; }
    void SetColor(engine::Color color);
    void KeepUpright(float wheelDegrees); // its prize, while the wheel turns
    void Deinitialize() override { _animationSource->Deinitialize(); }

    void SetNeutral();
    void SetHighlight();
    void SetDisabled();
    void StartCollectAnimation();
    // Clamped to between 0 and 1. The overlay stays active even at 0, until SetNeutral turns it
    // off.
    void Fade(float amount); // to black

    engine::Vector3 GetParticlePosition() const;
    // The popup waits on this before it changes the wheel, so the flash routine has to come to an
    // end by itself.
    bool IsHighlighting() const { return !_highlightRoutine.IsOver(); }

private:
    void StartFlashing(int flashes);
    void StopFlashing();
    engine::Routine Flash(int flashes);

    std::vector<engine::Ref<engine::SceneObject>> _slices; // begin at its left edge
    engine::Ref<engine::UIImage> _background, _fadeOverlay, _highlightOverlay;
    engine::AnimationCurve _highlightCurve;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<Tweener> _iconTweener;
    engine::Ref<CurrencyAnimationSource> _animationSource;
    engine::Ref<TextBadge> _badge;

    // False for a slice without a prize, which then has no currency view, pling or amount to
    // reset.
    bool _hasCurrency = false;
    WheelOfFortuneColorScheme _colors;
    engine::Routine _highlightRoutine;
};

// Counts what has flown to it of one currency.
class WheelOfFortuneWinningsElement : public engine::Component {
public:
    FIELDS(engine::Component, _currencyView, _currencyAnimationTarget)

    void Initialize(CurrencyType currency);
    // The popup compares this to keep to one element per currency.
    CurrencyType GetCurrencyType() const { return _currencyView->GetCurrencyType(); }
    CurrencyAnimationTarget& GetCurrencyAnimationTarget() const { return *_currencyAnimationTarget; }

private:
    void OnArrived(const FlyingObjectData& data);

    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<CurrencyAnimationTarget> _currencyAnimationTarget;
};

} // namespace vtl

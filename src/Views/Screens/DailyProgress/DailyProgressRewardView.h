/*
 * Declares the page of one reward and the bar inside it. The page owns the look and the collect
 * button, and leaves progress, balloon and milestone to the bar. Both hold the same reward object,
 * the bar through a const pointer, so only the page can collect it.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Economy/DailyProgress/DailyProgressReward.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Text/VTLText.h"

#include <memory>

namespace vtl {

// The way from the reward before to one reward, and the milestone at its end.
class DailyProgressBarView : public engine::Component {
public:
    FIELDS(engine::Component, _startBar, _centerBar, _endBar, _balloon, _balloonText, _milestone)

    // Shows how far the player was yesterday; the animation goes on to today.
    void Initialize(std::shared_ptr<const DailyProgressReward> reward, int currentDay, bool isFirst, bool isLast);
    // Needs Initialize first, which chooses the bar to move.
    void PlayAnimation();

private:
    // The day's share of the way from the reward's start to its target, from 0 to 1.
    float GetProgress(int day) const;
    void PlaceBalloon(float progress);
    void OnAnimated(float, bool hasEnded);

    // _leftBar isn't bound as a field: Initialize points it at _startBar for the first page and at
    // _centerBar for the others.
    engine::Ref<ProgressBar> _startBar, _centerBar, _endBar, _leftBar;
    engine::Ref<engine::RectTransform> _balloon;
    engine::Ref<VTLText> _balloonText;
    engine::Ref<engine::Animator> _milestone;
    std::shared_ptr<const DailyProgressReward> _reward;
    int _currentDay = 0;
};

// A page of the calendar.
class DailyProgressRewardView : public engine::Component {
public:
    FIELDS(engine::Component, _pendingStyleSettings, _collectedStyleSettings, _background, _dayText, _currencyView,
           _collectedRoot, _collectButton, _rays, _progressBarView)
    METHODS(engine::Component, OnCollectClicked)

    void Initialize(std::shared_ptr<DailyProgressReward> reward, int currentDay, bool isFirst, bool isLast);
    void PlayAnimation() { _progressBarView->PlayAnimation(); }

private:
    // What differs between a collected page and one that isn't; Initialize applies one of the two
    // sets.
    struct StyleSettings {
        std::shared_ptr<const engine::Sprite> backgroundSprite;
        TextStyleType dayStyle = TextStyleType::None;
        RECORD_FIELDS(backgroundSprite, dayStyle)
    };

    // Redraws nothing here: the page keeps the look that Initialize gave it.
    void OnCollectClicked() { _reward->Collect(); }

    StyleSettings _pendingStyleSettings, _collectedStyleSettings;
    engine::Ref<engine::UIImage> _background;
    engine::Ref<VTLText> _dayText;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<engine::SceneObject> _collectedRoot, _collectButton, _rays;
    engine::Ref<DailyProgressBarView> _progressBarView;
    std::shared_ptr<DailyProgressReward> _reward;
};

} // namespace vtl

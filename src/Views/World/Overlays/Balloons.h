/*
 * Declares the icons that carry data of the building or object they float over. The members named
 * in FIELDS are the widgets and looks that no code here assigns; what changes from owner to owner
 * comes in through Initialize, which has to be called before the icon has anything to show. All
 * but ProgressOverlay can be tapped and get their callback through ButtonGridTileIcon.
 * GridTileIconManager decides when they show, and asks ShowWhileTilesHidden to learn which of them
 * stay when the tiles are hidden.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Interface/PointerEvents.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingComponents/BuildingPropertyIconView.h"
#include "Views/World/Overlays/GridTileIcon.h"

#include <memory>

namespace vtl {

// The icons that show something of their owner. Those that only have a picture need no class.

class FullProfitCollectBehaviour;
class MultiTapProfitCollectBehaviour;

// It stands out where the player can pay for the next level.
class BuildingLevelBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _ground, _levelText, _color, _payableColor)

    void Initialize(engine::Callback<> onClicked, int level, bool canPayForNext);
    // Lets GridTileIconManager keep it up while the tiles are hidden, when icons with the default
    // answer go.
    bool ShowWhileTilesHidden() const override { return true; }

private:
    engine::Ref<engine::UIImage> _ground;
    engine::Ref<VTLText> _levelText;
    // The ground takes _payableColor if the next level can be paid for, and _color otherwise.
    engine::Color _color, _payableColor;
};

// What a building lacks; its template says what.
class BuildingPropertyBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _buildingPropertyIconView)

    void Initialize(GameContext context, engine::Callback<> onClicked);

private:
    engine::Ref<BuildingPropertyIconView> _buildingPropertyIconView;
};

// Counts down to the end moment it is given. The badge is switched on or off with each Initialize,
// so a new call is needed to change it.
class CurrenciesTraderBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _timerView, _badgeRoot)

    void Initialize(engine::Callback<> onClicked, const Moment& endUtc, bool showBadge);

private:
    engine::Ref<TimerView> _timerView;
    engine::Ref<engine::SceneObject> _badgeRoot;
};

// Needs nothing but a callback, so the Initialize of its base serves it; it adds only the
// animation that runs while it shows.
class DemolishIcon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _idleTweener)

protected:
    void OnStateChanged(VisibilityStatus status) override;

private:
    engine::Ref<Tweener> _idleTweener;
};

// How much more a generator can give.
class GeneratedOxygenIcon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _text)

    void Initialize(int maximumOxygen, int providedOxygen, engine::Callback<> onClicked);

private:
    engine::Ref<VTLText> _text;
};

// Pictures the missing building property; the same property can look different from one
// GameContext to another.
class MissingRequirementBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _requirementIcon, _tutorialMask)

    void Initialize(engine::Callback<> onClicked, BuildingProperty requirement, GameContext context);
    // The balloon itself does nothing with the mask and only hands it out. The reference must not
    // be kept beyond the life of the icon.
    engine::RectTransform& GetTutorialMask() const { return *_tutorialMask; }

private:
    engine::Ref<engine::UIImage> _requirementIcon;
    engine::Ref<engine::RectTransform> _tutorialMask;
};

// Shows the icon of the road type that the building asks for, or no sprite if that type has no
// settings.
class MissingRoadBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _roadIcon)

    void Initialize(engine::Callback<> onClicked, RoadType requiredRoadType);

private:
    engine::Ref<engine::UIImage> _roadIcon;
};

// White and at full size once the profit is maxed, tinted and scaled by the values below before
// that. It shows the first currency only, even if the profit has several.
class ProfitBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _currencyView, _balloonImage, _notFullColor, _notFullScale)

    void Initialize(const FullProfitCollectBehaviour& profit, engine::Callback<> onClicked);

private:
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<engine::UIImage> _balloonImage;
    // Of a building that goes on earning, and so can wait.
    engine::Color _notFullColor;
    // At 1 a balloon that isn't full is as large as a full one, and only its colour tells them
    // apart.
    float _notFullScale = 1;
};

// Counts down what is left, and can be held. Positions are on the screen.
class MultiTapProfitBalloon : public ButtonGridTileIcon,
                              public engine::IPointerDownHandler,
                              public engine::IPointerUpHandler,
                              public engine::IDragHandler {
public:
    FIELDS(ButtonGridTileIcon, _currencyView)

    void Initialize(engine::Callback<> onClicked, engine::Callback<engine::Vector2> onPressDown,
                    engine::Callback<> onPressUp, engine::Callback<engine::Vector2> onDrag,
                    std::shared_ptr<MultiTapProfitCollectBehaviour> profit);

    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    // Passed on as it comes, without a look at _isHeld.
    void OnDrag(engine::PointerEvent& event) override { _onDrag(event.position); }

protected:
    // Ends a press that is still held, then lets the base do its part.
    void OnDisabled() override;

private:
    void UpdateContent();
    void Release();

    engine::Ref<CurrencyView> _currencyView;

    // Kept so that the next Initialize can unsubscribe from it; sharing it keeps it alive until
    // then.
    std::shared_ptr<MultiTapProfitCollectBehaviour> _profit;
    engine::Callback<engine::Vector2> _onPressDown, _onDrag;
    engine::Callback<> _onPressUp;
    // True from the press until Release, which turns it back and so answers each press with one
    // _onPressUp.
    bool _isHeld = false;
};

// Leaves the whole display of the requirement to the level icon.
class UnlockAtLevelBalloon : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _levelIconView)

    void Initialize(engine::Callback<> onClicked, const XPLevelRequirement& requirement);

private:
    engine::Ref<LevelIconView> _levelIconView;
};

// Has no button. The timer gets the process and runs by itself, while the bar has to be set anew
// on every update.
class ProgressOverlay : public GridTileIcon {
public:
    FIELDS(GridTileIcon, _progressBar, _timerView)

    void Initialize(std::shared_ptr<TimingProcess> process, ProgressBarType style);
    bool ShowWhileTilesHidden() const override { return true; }

protected:
    void OnUpdate() override;

private:
    engine::Ref<ProgressBar> _progressBar;
    engine::Ref<TimerView> _timerView;

    // Null until Initialize, and OnUpdate leaves the bar alone as long as it is.
    std::shared_ptr<TimingProcess> _process;
};

} // namespace vtl

#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"

#include <memory>

namespace engine {
class UIImage;
}

namespace vtl {

class CurrencyAnimationTarget;
class Game;
class LevelExtraXPEventView;
class NumberTweener;
class PopupManager;
class PopupRequest;
class PopupSequence;
class Tweener;
class VTLText;
class XPLevel;
class XPNeededTooltip;
struct FlyingObjectData;

// The player's level and the way to the next. The HUD's bar also celebrates each new level: it fills up, its star
// jumps, and the level's popup opens, while islands and HUD take no input. Template: levels/bar.
class LevelBarView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(const Game& game, InputDisableRequestHandler& input);
    void Deinitialize();

    engine::Event<bool> IsLevelingUpChangedEvent;
    // With the last level. What is requested in the sequence now comes before all other popups.
    engine::Event<int, const std::shared_ptr<PopupSequence>&> LevelUpsShownEvent;

    bool IsLevelingUp() const { return _isLevelingUp; }
    CurrencyAnimationTarget& GetCurrencyAnimationTarget() const { return *_currencyAnimationTarget; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;
    void OnDestroyed() override { Deinitialize(); }

private:
    bool IsLevelUpPending() const;
    bool CanUpdateTweening() const;
    void UpdateTweening();
    void ShowLevel(int level);
    void ShowProgress(const engine::Decimal& progress);

    void TryStartLevelUpFlow();
    void StopLevelUpFlow();
    void UpdateInputBlocking();
    void ReleaseSequence();
    void OnFilled();
    void OnStarJumped(Tweener& tweener);
    void OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool instant);
    void OnIconStarted(const FlyingObjectData&) { TryStartLevelUpFlow(); }
    void OnIconArrived(const FlyingObjectData& data);
    void OnLevelChanged(const int&, const int&) { TryStartLevelUpFlow(); }

    engine::Ref<CurrencyAnimationTarget> _currencyAnimationTarget;
    engine::Ref<NumberTweener> _numberTweener;
    engine::Ref<VTLText> _levelLabel, _progressLabel;
    engine::Ref<engine::UIImage> _levelProgressBar;
    engine::Ref<LevelExtraXPEventView> _levelExtraXPEventView;
    engine::Ref<XPNeededTooltip> _xpNeededTooltip;
    engine::Ref<Tweener> _levelUpTweener;
    bool _showLevelup = false;

    engine::Ref<XPLevel> _xpLevel; // empty unless it is initialized
    engine::Ref<PopupManager> _popupManager;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    InputLock _inputLock;
    engine::Decimal _currentProgress;
    int _currentlyShowingLevel = 0;
    int _unpaidCloses = 0; // of the popup of this level
    std::shared_ptr<PopupSequence> _levelUpPopupSequence;
    std::shared_ptr<PopupRequest> _awaitedPopup;
    bool _isLevelingUp = false;
};

} // namespace vtl

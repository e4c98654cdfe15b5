/*
 * Declares the rare decoration's panel in the daily quests popup. It is initialized once with the
 * game, then shown and hidden with the popup.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

class Game;
struct RareDecorationBuildingProperties;

// The rare decoration that the player's shovels dig up next. Earned shovels fly here.
class DailyQuestsRareDecorationRewardView : public engine::Component {
public:
    FIELDS(engine::Component, _text, _progressBar, _unlockButton, _buildingImage, _targetFinder, _lockTweener)
    METHODS(engine::Component, OnViewClicked)

    void Initialize(Game& game);
    // Also stays hidden if the feature flag is off. Picks the decoration anew at each call.
    void Show(); // unless there is none left
    void Hide();

    void OnViewClicked();

private:
    // Counts only what has landed, and does nothing without a decoration.
    void ShowProgress(bool animated);
    void OnUnderWayChanged() { ShowProgress(true); }

    engine::Ref<VTLText> _text;
    engine::Ref<ProgressBarWithText> _progressBar;
    engine::Ref<VTLButton> _unlockButton;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<Tweener> _lockTweener;

    // Not owned. Set by Initialize, and needed by Show.
    Game* _game = nullptr;
    // Null while the view is hidden, which is how ShowProgress knows.
    const RareDecorationBuildingProperties* _decoration = nullptr;
};

} // namespace vtl

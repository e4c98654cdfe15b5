#pragma once

#include "Model/Core/HUD/HUDRegions.h"
#include "Model/Features/CitySituations/BaseCitySituationEvent.h"
#include "Views/Screens/CatchingCrooks/CatchingCrooksUI.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Islands/CinematicHUD.h"

namespace vtl {

class CitySituationsManager;
class DialogManager;
class HUDRegionUpdater;
class IslandInputLayerMask;

// Gives the screen to a hunt for crooks: bars and music instead of the HUD, and no input but the camera's and, while
// the clock runs, taps on robbers. All of it follows from the situation's state. See crooks/layer.
class CatchingCrooksEventView : public engine::Component, public IInputHandler {
public:
    FIELDS(engine::Component, _catchingCrooksUI, _successDialogDelay, _rewardPopupDelay)
    METHODS(engine::Component, OnQuitClicked)

    struct Dependencies {
        CitySituationsManager& situations;
        DialogManager& dialogs;
        CinematicHUD& cinematicHUD;
        HUDRegionUpdater& hudRegions;
        InputDisableRequestHandler& input;
        IslandInputLayerMask& layerMask;
    };

    void Initialize(const Dependencies& dependencies);

    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::CatchingCrooksIslandInput; }
    void EnableInput() override;
    void DisableInput() override;

protected:
    void OnDestroyed() override;

private:
    void OnStateChanged(BaseCitySituationEvent& situation, CitySituationState state);
    void OnQuitClicked();

    void UpdateOverlay();
    void UpdateOverlayAfter(float seconds);
    void UpdateBars();
    void UpdateControls();
    void SetMusic(bool plays);

    engine::Ref<CatchingCrooksUI> _catchingCrooksUI;
    float _successDialogDelay = 0, _rewardPopupDelay = 0; // seconds for which the score stays

    engine::Ref<CitySituationsManager> _situations;
    engine::Ref<DialogManager> _dialogs;
    engine::Ref<CinematicHUD> _cinematicHUD;
    engine::Ref<HUDRegionUpdater> _hudRegions;
    engine::Ref<InputDisableRequestHandler> _input;
    engine::Ref<IslandInputLayerMask> _layerMask;

    CinematicHUDRequest _dialogBars, _playingBars;
    bool _showsDialogBars = false, _showsPlayingBars = false;
    bool _playsMusic = false;
    HUDRegionHideRequest _hudRegionHideRequest{HUDRegionHideRequestSource::CatchingCrooks, HUDRegionFlags::All};
};

} // namespace vtl

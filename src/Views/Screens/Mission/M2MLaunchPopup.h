#pragma once

#include "Engine/Scene/Routine.h"
#include "Views/Screens/Mission/M2MEventPopup.h"
#include "Views/World/Islands/CinematicHUD.h"

#include <string>
#include <vector>

namespace vtl {

class CurrencyAnimatorTargetFinder;
class CurrencyButton;
class CurrencyIconView;
class M2MEventView;
class M2MLaunchSceneView;
class VTLButton;

// Lies over the launch scene: how many parts the rocket has, and the buttons that lead to more and into space. From the
// launch on it shows nothing, and stays until the planet has come.
class M2MLaunchPopup : public M2MEventPopup<M2MLaunchPopupRequest> {
public:
    static constexpr double LongestLaunchSeconds = 12; // for a scene that never says that it is over

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(M2MEventPopup, OnLaunchClicked, OnSkipClicked, OnEarnMoreClicked)

    std::string GetAnalyticsScreenName() const override { return "m2m_launch"; }

    engine::RectTransform& GetProgressContentTutorialMask() const { return *_progressContent; }
    engine::RectTransform& GetGetMoreContentTutorialMask() const { return *_getMoreButton; }
    engine::RectTransform& GetSkipButtonTutorialMask() const { return *_buyPartsButton; }

private:
    void OnPopupOpen(M2MLaunchPopupRequest& request) override;
    void OnPopupClosed() override;
    void OnUpdate() override;
    bool CanCloseManually() const override { return M2MEventPopup::CanCloseManually() && !_isLaunching; }

    void UpdateProgress();
    void OnLaunchClicked();
    void OnSkipClicked() { GetEvent().GetLaunchProgressor().SkipWithGold(); }
    void OnEarnMoreClicked();
    engine::Routine ArriveAtTheLatest();
    M2MEventView& GetEventView() const;

    static const CinematicHUDRequest CinematicRequest;

    engine::Ref<engine::SceneObject> _view, _fuelLevel, _fuelBalloon, _sources;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder; // earned parts land in the rocket
    engine::Ref<engine::RectTransform> _progressContent, _getMoreButton, _buyPartsButton;
    engine::Ref<VTLText> _progressText, _fuelBalloonText;
    engine::Ref<CurrencyIconView> _fuelBalloonIcon;
    engine::Ref<VTLButton> _launchButton;
    engine::Ref<CurrencyButton> _skipButton;
    std::vector<engine::Ref<Tweener>> _readyForLaunchTweeners;

    engine::Ref<M2MLaunchSceneView> _launchSceneView;
    engine::Routine _arrival;
    bool _isLaunching = false;
};

} // namespace vtl

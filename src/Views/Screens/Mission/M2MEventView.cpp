/*
 * Runs the rocket scene behind the launch popup. M2MEventView makes the scene on first demand,
 * shows or hides it for the popup, and destroys it with the event. While it lives, the scene
 * follows the event: progress moves the fuel, the launch starts the animation, and the animation's
 * end opens the event's island.
 */
#include "Views/Screens/Mission/M2MEventView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Views/Screens/Mission/CitySkyline.h"
#include "Views/UI/Audio/AudioManager.h"

#include <utility>

namespace vtl {

void M2MLaunchSceneView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _animator, _fuel, _fuelLevel, _skyline);
}

void M2MLaunchSceneView::Initialize(M2MEventIslandEvent& event, const IslandsManager& islands) {
    _event = &event;
    _islands = &islands;
    event.LaunchedEvent.Subscribe(this, &M2MLaunchSceneView::OnLaunch);
    event.GetLaunchProgressor().ProgressChangedEvent.Subscribe(this, &M2MLaunchSceneView::LaunchProgressorChanged);
}

void M2MLaunchSceneView::OnOpened() {
    // Comes first, so that a scene left after an earlier launch starts afresh before
    // LaunchProgressorChanged applies the present progress.
    _animator->SetTrigger("Reset");
    _skyline->Show(*_islands);
    LaunchProgressorChanged();
}

void M2MLaunchSceneView::LaunchProgressorChanged() {
    const M2MLaunchProgressor& rocket = _event->GetLaunchProgressor();
    const float share = rocket.GetShareOf(rocket.GetCurrentProgress());
    if (rocket.IsReadyForLaunch()) {
        _animator->SetBool("IsReady", true);
    }
    _fuel->SetFillAmount(share);
    // Both anchors get the same point, so the level sits at that share of its parent's height. A
    // share of 0.25 fills a quarter of the fuel and puts the level a quarter of the way up.
    _fuelLevel->SetAnchorMin({0.5f, share});
    _fuelLevel->SetAnchorMax({0.5f, share});
}

engine::Vector3 M2MLaunchSceneView::GetFuelProgressPos() const {
    return _fuelLevel->GetObject().GetTransform().GetPosition();
}

void M2MLaunchSceneView::OnLaunch() {
    // The subscription lasts while the scene is hidden, so without this check a launch could be
    // heard with no rocket in view.
    if (IsActiveAndEnabled()) {
        _animator->SetTrigger("Launch");
        AudioManager::PlayClipWithLowerMusicVolume(Clip::RocketLaunch);
    }
}

void M2MLaunchSceneView::OnEndOfLaunch() {
    // The launch popup has a timer that does the same, in case the animator doesn't get this far.
    _event->OpenEventIsland(false);
}

M2MLaunchSceneView& M2MEventView::GetLaunchScene() {
    if (!_launchSceneView) {
        auto& event = dynamic_cast<M2MEventIslandEvent&>(*engine::Ref<EventIslandEventBase>(GetTrackedEvent()));
        auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
        _launchSceneView =
            &templates.Instantiate<M2MLaunchSceneView>(event.GetAssets()->launchSceneTemplate, GetObject());
        // Has to come before the first OnOpened, which uses the event and the islands set here.
        _launchSceneView->Initialize(event, GetGame().Get<IslandsManager>());
        _launchSceneView->GetObject().SetActive(false);
    }
    return *_launchSceneView;
}

void M2MEventView::ToggleLaunchScene(bool isActive) {
    // Makes no scene of its own: whoever wants to show it calls GetLaunchScene first. Hiding is
    // still possible after DeinitializeEvent, and then does nothing.
    if (_launchSceneView) {
        _launchSceneView->GetObject().SetActive(isActive);
        if (isActive) {
            // Follows SetActive, so the animator is already active when it gets its Reset.
            _launchSceneView->OnOpened();
        }
    }
}

void M2MEventView::DeinitializeEvent() {
    // Empties the member as well, so that GetLaunchScene makes a new scene for the next event
    // instead of returning the destroyed one.
    if (const auto scene = std::exchange(_launchSceneView, nullptr)) {
        scene->GetObject().Destroy();
    }
    EventIslandEventView::DeinitializeEvent();
}

} // namespace vtl

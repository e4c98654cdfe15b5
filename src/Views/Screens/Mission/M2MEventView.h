#pragma once

#include "Views/Screens/EventIslands/EventIslandEventView.h"

namespace engine {
class Animator;
class RectTransform;
class UIImage;
} // namespace engine

namespace vtl {

class CitySkyline;
class IslandsManager;
class M2MEventIslandEvent;

// The rocket on its pad, behind the launch popup. Its template comes with the event's bundle; the animator knows the
// triggers Launch and Reset and the bool IsReady, and calls OnEndOfLaunch when the rocket is out of sight.
class M2MLaunchSceneView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnEndOfLaunch)

    void Initialize(M2MEventIslandEvent& event, const IslandsManager& islands);
    void OnOpened();
    void OnEndOfLaunch();

    engine::Vector3 GetFuelProgressPos() const; // in the world

private:
    void LaunchProgressorChanged();
    void OnLaunch();

    engine::Ref<engine::Animator> _animator;
    engine::Ref<engine::UIImage> _fuel;            // is filled from below
    engine::Ref<engine::RectTransform> _fuelLevel; // lies in that, and rises with it
    engine::Ref<CitySkyline> _skyline;             // behind the rocket
    M2MEventIslandEvent* _event = nullptr;
    const IslandsManager* _islands = nullptr;
};

// Besides the HUD, a mission has its launch scene.
class M2MEventView : public EventIslandEventView {
public:
    M2MLaunchSceneView& GetLaunchScene(); // made when it is first needed, and hidden
    void ToggleLaunchScene(bool isActive);

private:
    void DeinitializeEvent() override;

    engine::Ref<M2MLaunchSceneView> _launchSceneView;
};

} // namespace vtl

#pragma once

#include "Engine/Graphics/Camera.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Collections/WeightedList.h"

#include <vector>

namespace vtl {

class Timing;
class WeatherManager;
class WeatherStateView;

// Keeps what falls from the sky in front of the camera: its object is as high as a screen of the interface, whatever
// the zoom.
class WeatherScreen : public engine::Component {
public:
    void Initialize(const engine::Camera& camera) { _camera = &camera; }

protected:
    void OnLateUpdate() override;

private:
    engine::Ref<const engine::Camera> _camera;
};

// The climate of an island: the states below its object take turns by their weights. Saves know a state by its place
// among them. See templates/weather.
class WeatherManagerView : public engine::Component {
public:
    void Initialize(WeatherManager& weather, const Timing& timing, const engine::Camera& camera);

    WeatherStateView* GetCurrentState() const { return _currentState; } // null while there is no weather

private:
    void ChooseState();
    void LeaveState();
    void OnStateChanged(int index);
    void OnStateExpired();
    void OnIsEnabledChanged(bool isEnabled) { isEnabled ? ChooseState() : LeaveState(); }

    engine::Ref<WeatherManager> _weather;
    const Timing* _timing = nullptr;
    std::vector<WeatherStateView*> _states;
    WeightedList<int> _weightedIndices;
    WeatherStateView* _currentState = nullptr;
};

} // namespace vtl

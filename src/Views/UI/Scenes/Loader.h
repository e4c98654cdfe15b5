#pragma once

#include "Engine/Interface/Slider.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

#include <memory>
#include <string>

namespace vtl {

class Model;
class SceneRequest;

// The heart of a loader scene. It covers the open scenes, closes them, lets the request do its work, opens the new
// scene below itself and goes. Scenes that leave ask their SceneLoader.
class Loader : public engine::Component {
public:
    static constexpr float SceneLoadingWeight = 0.4f; // the share of the bar that the request's work fills

    FIELDS(Component, _progressBar)

    // One switch at a time: a further request is logged and dropped.
    static void LoadScene(std::shared_ptr<SceneRequest> request);
    static bool IsLoading();
    static const SceneRequest* GetLastSceneRequest(); // of the switch under way, or else of the last one
    static Model* TryGetModel();                      // that this request brought along; null if none

protected:
    void OnStart() override;
    void OnUpdate() override;                       // the bar glides, however unevenly the work goes on
    virtual engine::Routine DoIntroAnimation() = 0; // ends when the screen is covered
    virtual engine::Routine DoOutroAnimation() = 0;

private:
    engine::Routine LoadingRoutine(std::shared_ptr<SceneRequest> request);
    engine::Routine DoWork(std::shared_ptr<SceneRequest> request);
    engine::Routine OpenScene(std::string name);

    engine::Ref<engine::Slider> _progressBar;
    float _progress = 0;
};

} // namespace vtl

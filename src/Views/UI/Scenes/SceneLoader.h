#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

#include <memory>

namespace vtl {

class CriticalProcesses;
class SceneRequest;

// A scene's way out, on its root. It takes one request and hands it to the loader as soon as that is idle; from then on
// nothing in the scene can be touched, and nothing begins there that must not be interrupted.
class SceneLoader : public engine::Component {
public:
    void LoadScene(std::shared_ptr<SceneRequest> request); // a further one is logged and dropped

protected:
    void OnDestroyed() override;

private:
    engine::Routine WaitAndLoad();
    void OnStartLoading();

    std::shared_ptr<SceneRequest> _dataToLoad;
    CriticalProcesses* _criticalProcesses = nullptr; // of the game that the scene shows
};

} // namespace vtl

#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

#include <memory>

namespace vtl {

class SceneRequest;

// A scene's way out, on its root. It takes one request and hands it to the loader as soon as that is idle; from then on
// nothing in the scene can be touched.
class SceneLoader : public engine::Component {
public:
    void LoadScene(std::shared_ptr<SceneRequest> request); // a further one is logged and dropped

private:
    engine::Routine WaitAndLoad();
    void OnStartLoading();

    std::shared_ptr<SceneRequest> _dataToLoad;
};

} // namespace vtl

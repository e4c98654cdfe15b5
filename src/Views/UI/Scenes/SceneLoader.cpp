#include "Views/UI/Scenes/SceneLoader.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/Scenes/Loader.h"
#include "Views/UI/Scenes/SceneRequest.h"

#include <utility>
#include <vector>

namespace vtl {

void SceneLoader::LoadScene(std::shared_ptr<SceneRequest> request) {
    if (_dataToLoad) {
        engine::Log::Error(R"(Requested scene "{}" while already waiting to load "{}".)", request->GetSceneName(),
                           _dataToLoad->GetSceneName());
        return;
    }
    _dataToLoad = std::move(request);
    StartRoutine(WaitAndLoad());
}

engine::Routine SceneLoader::WaitAndLoad() {
    co_yield engine::WaitWhile(Loader::IsLoading);
    OnStartLoading();
    Loader::LoadScene(_dataToLoad);
}

void SceneLoader::OnStartLoading() {
    std::vector<engine::EventSystem*> eventSystems;
    GetObject().CollectComponents(eventSystems);
    for (engine::EventSystem* system : eventSystems) {
        system->SetEnabled(false);
    }
}

} // namespace vtl

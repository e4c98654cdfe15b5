/*
 * Holds one scene request until the global loader is idle, then switches off the scene's event
 * systems and passes the request on. The stored request doubles as the busy mark: it isn't cleared
 * here, so one component serves one switch.
 */
#include "Views/UI/Scenes/SceneLoader.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Session/Model.h"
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
    // Without a model or a running game nothing is registered, and OnDestroyed then has nothing to
    // take back.
    if (const Model* model = Loader::TryGetModel(); model && model->GetGame()) {
        _criticalProcesses = &model->GetGame()->Get<CriticalProcesses>();
        _criticalProcesses->RegisterCriticalProcess(this);
    }
    StartRoutine(WaitAndLoad());
}

void SceneLoader::OnDestroyed() {
    if (_criticalProcesses) {
        _criticalProcesses->UnregisterCriticalProcess(this);
    }
}

engine::Routine SceneLoader::WaitAndLoad() {
    co_yield engine::WaitWhile(Loader::IsLoading);
    // Comes before the handover, so the event systems collected from this object are already off
    // when the loader gets the request.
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

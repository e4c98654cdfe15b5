/*
 * Switches scenes in two halves. The static LoadScene notes the open scenes and loads the loader
 * scene; the Loader in there finds the request in OnStart and runs LoadingRoutine, whose steps
 * wait for one another. Both halves share SceneSwitch, a service of the application, as it has to
 * outlive the scenes and exist before the Loader does. Its isLoading stays set until the outro has
 * ended, and further requests are refused until then.
 */
#include "Views/UI/Scenes/Loader.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneLoad.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/Scenes/FailureScreen.h"
#include "Views/UI/Scenes/SceneRequest.h"

#include <algorithm>
#include <ranges>
#include <utility>
#include <vector>

namespace vtl {
namespace {

struct SceneSwitch {
    struct OldScene {
        std::string name;
        engine::Ref<engine::SceneObject> root;
    };

    static SceneSwitch& Get() { return engine::Application::Get().GetOrAddService<SceneSwitch>(); }

    bool isLoading = false;
    std::shared_ptr<SceneRequest> request;
    std::vector<OldScene> oldScenes;
};

void CloseOldScenes() {
    // Empties the shared list before anything is destroyed, so no scene is closed twice. The
    // scenes go in reverse order of the list.
    const auto scenes = std::exchange(SceneSwitch::Get().oldScenes, {});
    for (const auto& [name, root] : std::views::reverse(scenes)) {
        if (root) {
            root->Destroy();
        } else {
            engine::Log::Error("Tried to unload scene '{}', but it is invalid!", name);
        }
    }
}

} // namespace

void Loader::LoadScene(std::shared_ptr<SceneRequest> request) {
    auto& application = engine::Application::Get();
    SceneSwitch& state = SceneSwitch::Get();
    if (state.isLoading) {
        engine::Log::Error("Requested scene '{}' while '{}' is being loaded.", request->GetSceneName(),
                           state.request->GetSceneName());
        return;
    }
    state.request = std::move(request);
    // Noted before the loader scene is loaded, which keeps that scene out of the list and so from
    // being closed with the old ones.
    for (engine::SceneObject* scene : application.GetScenes().GetScenes()) {
        state.oldScenes.push_back({scene->GetName(), scene});
    }
    state.isLoading = engine::Guard("Loader", [&] {
        application.GetService<engine::TemplateLibrary>().LoadScene(state.request->GetLoaderSceneName());
    });
    if (!state.isLoading) {
        // No Loader will come to close the old scenes, so it happens here, and only the failure
        // screen remains.
        CloseOldScenes();
        ShowFailureScreen();
    }
}

bool Loader::IsLoading() {
    return SceneSwitch::Get().isLoading;
}

const SceneRequest* Loader::GetLastSceneRequest() {
    return SceneSwitch::Get().request.get();
}

Model* Loader::TryGetModel() {
    const SceneRequest* request = GetLastSceneRequest();
    return request ? request->GetModel() : nullptr;
}

void Loader::OnStart() {
    // Without a switch under way there is no work to do, and the loader scene just stays as it is.
    if (IsLoading()) {
        StartRoutine(LoadingRoutine(SceneSwitch::Get().request));
    }
}

engine::Routine Loader::LoadingRoutine(std::shared_ptr<SceneRequest> request) {
    co_yield DoIntroAnimation();
    // Only after the intro, when the screen is covered, or the player would see the old scenes
    // vanish.
    CloseOldScenes();
    co_yield engine::NextFrame(); // their memory is free before anything new is built
    co_yield DoWork(request);
    co_yield OpenScene(request->GetSceneName());
    _progress = 1;
    co_yield DoOutroAnimation();
    SceneSwitch::Get().isLoading = false;
    GetObject().Destroy();
}

engine::Routine Loader::DoWork(std::shared_ptr<SceneRequest> request) {
    // The request's routine runs beside this one, which only watches it. The loop ends when
    // HasCompleted turns true and in no other way, so a request must report completion even if its
    // work fails.
    StartRoutine(request->LoadRoutine());
    while (!request->HasCompleted()) {
        _progress = request->GetProgress() * SceneLoadingWeight;
        co_yield engine::NextFrame();
    }
}

engine::Routine Loader::OpenScene(std::string name) {
    engine::SceneLoad load(std::move(name));
    while (!load.IsDone()) {
        if (load.GetProgress() >= engine::SceneLoad::BuiltProgress) {
            load.AllowWakeUp();
        }
        // Fills the rest of the bar: a scene that is half loaded gives 0.4 + 0.5 * 0.6 = 0.7.
        _progress = SceneLoadingWeight + load.GetProgress() * (1 - SceneLoadingWeight);
        co_yield engine::NextFrame();
    }
    // Without a scene the routine still goes on to the outro, which uncovers the failure screen
    // instead.
    if (load.GetScene()) {
        GetObject().GetManager().SetActiveScene(*load.GetScene());
    } else {
        ShowFailureScreen();
    }
    co_yield engine::NextFrame(); // the scene sets itself up in a long frame, which the outro shall not feel
}

void Loader::OnUpdate() {
    constexpr float Start = 0.06f, CatchUpPerSecond = 7;
    // The bar starts at 0.06 and never runs back, even if _progress is lower.
    const float shown = std::max(Start, _progressBar->GetValue());
    // Shown at 0.2 with a progress of 0.4, a frame of 0.02 seconds covers 0.14 of the gap and
    // gives 0.228. The cap of 1 keeps a long frame from shooting past the goal.
    const float share = std::min(1.0f, CatchUpPerSecond * engine::Application::Get().GetTime().unscaledDelta);
    _progressBar->SetValue(shown + (std::max(shown, _progress) - shown) * share);
}

} // namespace vtl

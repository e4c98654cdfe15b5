/*
 * Connects the views of the welcome scene when it starts. The popups come first, as both the
 * welcome view and the back button are given them. Whatever needs a model or a game is set up only
 * if there is one.
 */
#include "App/Bootstrappers/WelcomeBootstrapper.h"

#include "App/Bootstrappers/FindView.h"
#include "App/Startup/LoadModelSceneRequest.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Trackers/PerformanceListener.h"
#include "Model/Services/Diagnostics/Trackers.h"
#include "Model/Session/Model.h"
#include "Views/Screens/Account/SceneCloudSaveResolver.h"
#include "Views/Screens/Welcome/BackButtonHandlerViewWelcome.h"
#include "Views/Screens/Welcome/WelcomeScenePopupManagerView.h"
#include "Views/Screens/Welcome/WelcomeView.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Scenes/Loader.h"
#include "Views/UI/Scenes/PerformanceViews.h"
#include "Views/UI/Scenes/SceneLoader.h"

#include <memory>

namespace vtl {

void WelcomeBootstrapper::OnStart() {
    Model* model = Loader::TryGetModel();
    // Reported, but no reason to stop: the views below accept a null model.
    if (!model) {
        engine::Log::Error("Scene was not loaded using Scene Loader!");
    }
    auto& sceneLoader = FindView<SceneLoader>(GetObject());
    auto& popups = FindView<WelcomeScenePopupManagerView>(GetObject());

    popups.Initialize(model,
                      {this, [&sceneLoader] { sceneLoader.LoadScene(std::make_shared<WelcomeSceneRequest>()); }});
    FindView<WelcomeView>(GetObject()).Initialize(model, sceneLoader, popups);
    // The fallback is a member, so it lives as long as this component and not just during the
    // setup.
    FindView<BackButtonHandlerViewWelcome>(GetObject())
        .Initialize(model ? model->GetGameQuitter() : _ownGameQuitter, popups);
    // A model may be there without a game, and the performance views need the game's trackers.
    if (const Game* game = model ? model->GetGame() : nullptr) {
        FindView<PerformanceMonitorView>(GetObject()).Initialize(game->Get<Trackers>().GetPerformanceMonitor());
        FindView<AntiAliasingPerformanceView>(GetObject()).Initialize(game->Get<PerformanceListener>());
    }
    AudioManager::RequestPlayMusic(MusicScene::Welcome);
    if (model) {
        FindView<SceneCloudSaveResolver>(GetObject()).Initialize(*model);
    }
}

} // namespace vtl

/*
 * Starts the game inside an application that already runs, and takes it down again. The
 * constructor registers desktop services and the bootstrappers, runs the start-up calls and asks
 * Loader for the welcome scene; the frames that the owner runs carry on from there. The model
 * belongs to ModelKeeper, which also answers GetModel and IsSaved. At the end the scenes go first
 * and the model after them.
 */
#include "App/GameShell.h"

#include "App/Bootstrappers/GameBootstrapper.h"
#include "App/Bootstrappers/WelcomeBootstrapper.h"
#include "App/StandIns/DesktopAdSdk.h"
#include "App/StandIns/DesktopAttributionSdk.h"
#include "App/StandIns/DesktopConsentRequester.h"
#include "App/StandIns/DesktopGamesSdk.h"
#include "App/StandIns/DesktopMobileSdk.h"
#include "App/StandIns/DesktopNotifier.h"
#include "App/StandIns/DesktopPaymentService.h"
#include "App/StandIns/DesktopPlugins.h"
#include "App/StandIns/DesktopSocialSdk.h"
#include "App/StandIns/Diagnostics/DesktopAppUpdates.h"
#include "App/StandIns/Diagnostics/DesktopProcessRecords.h"
#include "App/StandIns/Diagnostics/DesktopWatchdog.h"
#include "App/StandIns/Outreach/DesktopAssetDelivery.h"
#include "App/StandIns/Outreach/DesktopSharing.h"
#include "App/Startup/LoadModelSceneRequest.h"
#include "App/Startup/ModelKeeper.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Device/InstallReferrers.h"
#include "Model/Core/Time/FPSLimiter.h"
#include "Model/Services/Consent/ConsentManager.h"
#include "Model/Services/Diagnostics/ExceptionReporter.h"
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"
#include "Views/UI/Scenes/Loader.h"

#include <memory>
#include <ranges>

namespace vtl {
namespace {

// Unless a test has brought its own.
template <class Service, class StandIn>
void AddStandIn(engine::Application& application, auto... arguments) {
    // The lookup goes by the interface, so a service added before the shell keeps its place, and
    // the arguments are then left unused. They are passed by value; of the calls below, only the
    // one for payments has any.
    if (!application.FindService<Service>()) {
        application.AddService<Service>(std::make_unique<StandIn>(arguments...));
    }
}

void AddNotifier(engine::Application& application) {
    // The result is kept in a named local so that it lives until the notifier is made. A bare call
    // would drop it at the semicolon.
    const auto call = PluginBreadcrumbs::AddBreadcrumb("local_notification_scheduler_create_notifier");
    AddStandIn<INotifier, DesktopNotifier>(application);
}

void AddStandIns(engine::Application& application, const Options& options) {
    // Installed adds no delivery service here; Slow, Failing and Mobile add one that is told which
    // of them it plays.
    if (options.delivery != TestDelivery::Installed) {
        application.AddService<IAssetDelivery>(std::make_unique<DesktopAssetDelivery>(options.delivery));
    }
    // With this option the interface stays unregistered, unless somebody added it before the
    // shell.
    if (!options.lacksGamesService) {
        AddStandIn<IGamesSdk, DesktopGamesSdk>(application);
    }
    AddStandIn<INativePlugins, DesktopPlugins>(application);
    AddStandIn<IProcessRecords, DesktopProcessRecords>(application);
    AddStandIn<IANRWatchdog, DesktopWatchdog>(application);
    AddStandIn<IAppUpdateManager, DesktopAppUpdates>(application);
    AddStandIn<IConsentRequester, DesktopConsentRequester>(application);
    AddStandIn<ISocialSdk, DesktopSocialSdk>(application);
    AddStandIn<IAdSdk, DesktopAdSdk>(application);
    AddStandIn<IAttributionSdk, DesktopAttributionSdk>(application);
    AddStandIn<IMobileSdk, DesktopMobileSdk>(application);
    AddStandIn<INativeSharingAdapter, DesktopSharing>(application);
    AddStandIn<IReviewManager, DesktopReviews>(application);
    AddNotifier(application);
    AddStandIn<IPaymentService, DesktopPaymentService>(application, options.hasOrderedEarly);
}

void AddBootstrappers(engine::ComponentRegistry& registry) {
    registry.Add<WelcomeBootstrapper, GameBootstrapper>();
}

} // namespace

GameShell::GameShell(const Options& options) {
    auto& application = engine::Application::Get();
    // Before the model follows this event too: no view outlives what it shows.
    application.QuitEvent.Subscribe(this, &GameShell::CloseScenes);
    // Services and components go in before the start-up calls and the first scene, so that these
    // can find them.
    AddStandIns(application, options);
    // The template library must already be a service by now, so whoever creates the shell has to
    // add it first.
    AddBootstrappers(application.GetService<engine::TemplateLibrary>().GetRegistry());

    QuorvaneConsentManager::TellPrivacy(); // before anything has something to report
    ExceptionReporter::Initialize();
    InstallReferrers::Initialize();
    engine::Guard("DrelleAnalytics", DrelleAnalytics::Initialize);
    ScreenView::SetBottomScreenView("first_scene");
    FPSLimiter::Initialize();
    // Comes last, when the services, components and start-up calls that a scene may rely on are
    // done.
    Loader::LoadScene(std::make_shared<WelcomeSceneRequest>());
}

GameShell::~GameShell() {
    // This may be the second call, after the one for QuitEvent; it then handles whatever scenes
    // are still listed. A shell that is destroyed without a quit closes them here for the first
    // time. Either way it must precede ReleaseModel, as views show what the model holds.
    CloseScenes();
    ModelKeeper::Get().ReleaseModel();
}

void GameShell::CloseScenes() {
    const auto scenes = engine::Application::Get().GetScenes().GetScenes();
    // Goes backwards, so the scene listed last is destroyed first.
    for (engine::SceneObject* scene : std::views::reverse(scenes)) {
        scene->Destroy();
    }
}

Model* GameShell::GetModel() const {
    return ModelKeeper::Get().GetModel();
}

bool GameShell::IsSaved() const {
    return ModelKeeper::Get().IsSaved();
}

} // namespace vtl

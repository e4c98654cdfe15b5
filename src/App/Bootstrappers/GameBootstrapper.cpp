/*
 * Connects the views of the game scene with the model once the scene starts. OnStart packs the
 * scene's root, the model and its game into a GameScene and passes it to the functions in
 * SetUpSteps, one after the other. A step finds its views in the scene tree, gives them the parts
 * of the game they work with, and subscribes callbacks that keep them in step later. The order of
 * the table matters, as later steps build on views that earlier ones have set up.
 */
#include "App/Bootstrappers/GameBootstrapper.h"

#include "App/Bootstrappers/FindView.h"
#include "App/Startup/LoadModelSceneRequest.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Interface/EventSystem.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Model/Core/Time/TimingView.h"
#include "Model/Core/Trackers/PerformanceListener.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/Diagnostics/Trackers.h"
#include "Model/Services/Downloads/AssetPacksManager.h"
#include "Model/Services/Newsletter/NewsletterManager.h"
#include "Model/Services/Outreach/RatingRequester.h"
#include "Model/Session/Model.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Views/Screens/Account/SceneCloudSaveResolver.h"
#include "Views/Screens/CatchingCrooks/CatchingCrooksEventView.h"
#include "Views/Screens/Chests/TreasureChestRenderer.h"
#include "Views/Screens/Common/Dialogs/DialogManagerView.h"
#include "Views/Screens/CrossPromo/CrossPromoPopup.h"
#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/Hud/HUDView.h"
#include "Views/Screens/Offers/OneTimeOfferPopup.h"
#include "Views/Screens/Tutorials/TutorialManagerView.h"
#include "Views/Screens/Visiting/VisitingManagerView.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Balance/BalanceView.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Popups/BackButtonHandlerView.h"
#include "Views/UI/Popups/IntrusivePopupRequesterView.h"
#include "Views/UI/Popups/PopupManagerView.h"
#include "Views/UI/Scenes/Loader.h"
#include "Views/UI/Scenes/PerformanceViews.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SessionRestarter.h"
#include "Views/UI/Scenes/SplashScreenTriggerView.h"
#include "Views/UI/Sharing/NativeSharingView.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/World/Flights/CurrencyAnimationSpawner.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/HUD/LevelBarView.h"
#include "Views/World/Input/IslandInput.h"
#include "Views/World/Islands/CinematicHUD.h"
#include "Views/World/Islands/IslandCinematicView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Map/WorldMapView.h"
#include "Views/World/Overworld/GameAnimationDirector.h"
#include "Views/World/Overworld/OverworldManagerView.h"
#include "Views/World/RewardImages/RewardDistributorView.h"

#include <memory>

namespace vtl {
namespace {

// What the steps work with. A view may be handed to others before its own step, but not used.
struct GameScene {
    // Searches the scene tree at every call and doesn't return if the view is missing, so the rest
    // of the step is skipped then.
    template <class T>
    T& View() const {
        return FindView<T>(root);
    }
    template <class T>
    T& Get() const {
        return game.Get<T>();
    }

    // GameScene is a local variable of OnStart. Callbacks that outlive their step therefore
    // capture the views, managers or game they need, and never s itself.
    engine::SceneObject& root;
    Model& model;
    Game& game;
};

// PopupManagerView and CinematicHUD are handed over here although their own steps come later.
// IslandsManagerView may keep them, but must not call them while it is being initialized.
void SetUpIslands(GameScene& s) {
    s.View<IslandsManagerView>().Initialize(s.Get<OverworldManager>(),
                                            {.timing = s.Get<Timing>(),
                                             .inputFilters = s.Get<InputFilters>(),
                                             .assetPacksManager = s.Get<AssetPacksManager>(),
                                             .gridTileViewDependencies = GridTileViewDependencies(s.game),
                                             .popupManagerView = s.View<PopupManagerView>(),
                                             .inputDisableRequestHandler = s.View<InputDisableRequestHandler>(),
                                             .islandInputLayerMask = s.View<IslandInputLayerMask>(),
                                             .cinematicHUD = s.View<CinematicHUD>(),
                                             .hudRegionUpdater = s.View<HUDRegionUpdater>()});
}

void SetUpOverworld(GameScene& s) {
    // InputDisableRequestHandler and HUDRegionUpdater have no step of their own in the table, so
    // they can be handed out from the first step on.
    auto& input = s.View<InputDisableRequestHandler>();
    s.View<WorldMapView>().Initialize({.timing = s.Get<Timing>(),
                                       .popupManager = s.Get<PopupManager>(),
                                       .overworldManager = s.Get<OverworldManager>(),
                                       .islandsManagerView = s.View<IslandsManagerView>(),
                                       .inputDisableRequestHandler = input,
                                       .hudRegionUpdater = s.View<HUDRegionUpdater>(),
                                       .eventSystem = s.View<engine::EventSystem>()});
    // The map and the islands have been set up by now, and the director below gets this view in
    // turn. Moving one of these calls up would hand over a view that isn't ready.
    s.View<OverworldManagerView>().Initialize(s.Get<OverworldManager>(), s.View<IslandsManagerView>(),
                                              s.View<WorldMapView>());
    s.View<GameAnimationDirector>().Initialize(s.game, s.View<OverworldManagerView>(), input);
}

void SetUpIntrusivePopups(GameScene& s) {
    auto& view = s.View<IntrusivePopupRequesterView>();
    auto& map = s.View<WorldMapView>();
    // Asked anew at each call, because the answer changes while the game runs. The map, an
    // animation of the director, a level without its reward or the announcer is each enough to
    // make it true.
    const auto isInTheWay = [&map, &director = s.View<GameAnimationDirector>(), &announcer = s.Get<OfferAnnouncer>(),
                             &xpLevel = s.Get<XPLevel>()] {
        // With level 7 reached and level 6 the last one rewarded, 6 < 7 holds and the new level is
        // still due. Once 7 is rewarded too, it no longer is.
        const bool isNewLevelDue = xpLevel.GetLastRewardedLevel() < xpLevel.GetLevel();
        return map.IsLoading() || map.IsVisible() || map.IsShowingNewIslands() || director.IsPlaying() ||
               isNewLevelDue || !announcer.MayInterrupt();
    };
    // The events pass a bool, which is ignored: a try is made when the map appears as well as when
    // it goes, and isInTheWay can tell the two apart.
    const auto tryAgain = [&view](bool) { view.TryRequestPopup(); };
    view.Initialize(s.Get<PopupManager>(), isInTheWay, {&s.Get<RatingRequester>(), &s.Get<NewsletterManager>()});
    // Subscribed after Initialize, so that no event can ask the view for a popup before it knows
    // its popup manager.
    map.VisibilityChangedEvent.Subscribe(&view, tryAgain);
    map.ShowNewIslandsAnimationPlayingChangedEvent.Subscribe(&view, tryAgain);
}

void SetUpCrossPromo(GameScene& s) {
    // Without an island view the screen counts as busy, for instance before the first island is
    // there. An island without an IslandCinematicView simply has no intro to wait for, and then
    // the announcer alone decides.
    const auto isScreenBusy = [&islands = s.View<IslandsManagerView>(), &announcer = s.Get<OfferAnnouncer>()] {
        const BaseIslandView* island = islands.GetCurrentIslandView();
        const auto* intro = island ? island->GetObject().GetComponent<IslandCinematicView>() : nullptr;
        return !island || (intro && intro->IsShowingCinematic()) || !announcer.MayInterrupt();
    };
    s.View<CrossPromoPopupSchedulerView>().Initialize(s.Get<CrossPromoPopupScheduler>(), isScreenBusy);
}

void SetUpSharing(GameScene& s) {
    s.View<NativeSharingView>().Initialize(GetSection<FeatureFlagProperties>(s.game),
                                           GetSection<NativeSharingButtonProperties>(s.game));
}

// For popups and HUDs.
PopupViewModel GetViews(GameScene& s) {
    // Built anew for each of its four callers: the HUD, visiting, event islands and popups. A view
    // added here reaches all of them. Some of these views, such as SessionRestarter and
    // PurchaseHandler, are set up after the first callers have received them, so those may not use
    // them at once.
    PopupViewModel views;
    views.Add(s.model);
    views.Add(s.View<HUDRegionUpdater>());
    views.Add(s.View<SceneLoader>());
    views.Add(s.View<CinematicHUD>());
    views.Add(s.View<InputDisableRequestHandler>());
    views.Add(s.View<SessionRestarter>());
    views.Add(s.View<PurchaseHandler>());
    views.Add(s.View<RewardDistributorView>());
    views.Add(s.View<TreasureChestRenderer>());
    views.Add(s.View<HUDController>(), s.View<HUDView>());
    views.Add(s.View<IslandsManagerView>(), s.View<WorldMapView>(), s.View<OverworldManagerView>());
    return views;
}

void SetUpHUD(GameScene& s) {
    auto& controller = s.View<HUDController>();
    // Takes any arguments and drops them, so that one callback fits both events below, whatever
    // they pass. The controller works out the visibility itself.
    const auto update = [&controller](auto&&...) { controller.UpdateHUDVisibility(); };
    controller.Initialize(s.View<HUDRegionUpdater>());
    s.View<CinematicHUD>().Initialize(s.View<HUDRegionUpdater>(), s.Get<PopupManager>());
    s.View<IslandsManagerView>().IslandChangedEvent.Subscribe(&controller, update);
    s.View<OverworldManagerView>().OverworldViewChangedEvent.Subscribe(&controller, update);
    // Comes last because GetViews hands the HUD its controller and CinematicHUD, which have been
    // set up just above.
    s.View<HUDView>().Initialize(s.game, GetViews(s));
}

void SetUpCatchingCrooks(GameScene& s) {
    s.View<CatchingCrooksEventView>().Initialize({.situations = s.Get<CitySituationsManager>(),
                                                  .dialogs = s.Get<DialogManager>(),
                                                  .cinematicHUD = s.View<CinematicHUD>(),
                                                  .hudRegions = s.View<HUDRegionUpdater>(),
                                                  .input = s.View<InputDisableRequestHandler>(),
                                                  .layerMask = s.View<IslandInputLayerMask>()});
}

void SetUpOffers(GameScene& s) {
    auto& announcer = s.Get<OfferAnnouncer>();
    // Needs SetUpHUD to have run, since the level bar is then fetched from the HUDView.
    announcer.OnScreenReady();
    // The offer waits for the event of the level bar instead of the change of the level in the
    // model. The callback holds the game and not s, which is gone by the time a level is reached.
    s.View<HUDView>().Get<LevelBarView>().LevelUpsShownEvent.Subscribe(
        &announcer, [&game = s.game](int level, const auto& sequence) { RequestOneTimeOffer(game, level, sequence); });
}

void SetUpSessionRestarter(GameScene& s) {
    auto& loader = s.View<SceneLoader>();
    // The request is created when a restart is asked for, not now, so every restart gets a fresh
    // one.
    const auto restart = [&loader, &game = s.game] {
        loader.LoadScene(std::make_shared<SessionRestartSceneRequest>(game));
    };
    s.View<SessionRestarter>().Initialize(s.game, {&loader, restart});
}

void SetUpPerformance(GameScene& s) {
    // Passes a function rather than a value, so the monitor can ask at any later time whether
    // islands are loading.
    s.View<PerformanceMonitorView>().Initialize(s.Get<Trackers>().GetPerformanceMonitor(),
                                                [&view = s.View<IslandsManagerView>()] { return view.IsLoading(); });
    s.View<AntiAliasingPerformanceView>().Initialize(s.Get<PerformanceListener>());
}

// Takes back the request for the welcome music before asking for that of the game. The parameter
// is there only to fit the type of the table.
void PlayGameMusic(GameScene&) {
    AudioManager::RemoveRequestMusic(MusicScene::Welcome);
    AudioManager::RequestPlayMusic(MusicScene::Game);
}

// A line for each view, in the order in which they need each other.
constexpr void (*SetUpSteps[])(GameScene&) = {
    [](GameScene& s) { s.View<TimingView>().Initialize(s.Get<Timing>()); },

    // The world: islands, map, the director of animations.
    SetUpIslands,
    SetUpOverworld,

    // The HUD, visiting, and the views of events.
    SetUpHUD,
    [](GameScene& s) { s.View<VisitingManagerView>().Initialize(s.game, GetViews(s)); },
    SetUpOffers,
    [](GameScene& s) { EventIslandEventView::InitializeAll(s.game, GetViews(s)); },

    // What follows the wallet and the application.
    [](GameScene& s) { s.View<RewardDistributorView>().Initialize(s.game); },
    [](GameScene& s) { s.View<BalanceView>().Initialize(s.Get<Balance>(), s.game.FindAll<ISpecialRewards>()); },
    [](GameScene& s) { s.View<SplashScreenTriggerView>().Initialize(s.game, s.View<InputDisableRequestHandler>()); },

    // Purchases, popups and those who open them unasked; flying currencies; the back key. Popups that wait open at
    // once.
    SetUpSharing,
    [](GameScene& s) { s.View<PopupManagerView>().Initialize(s.game, GetViews(s)); },
    SetUpIntrusivePopups,
    SetUpCrossPromo,
    [](GameScene& s) { s.View<CurrencyAnimationSpawner>().Initialize(s.game, s.View<IslandsManagerView>()); },
    [](GameScene& s) { s.View<PurchaseHandler>().Initialize(s.game); },
    [](GameScene& s) {
        // Looks up the cinematic effect when it is asked, not during the setup, so the answer is
        // that of the moment.
        s.View<BackButtonHandlerViewGame>().Initialize(s.model.GetGameQuitter(), s.View<PopupManagerView>(),
                                                       [] { return CinematicEffect::GetInstance()->IsShowing(); });
    },

    // What takes over the screen: tutorials, dialogs, situations in the city.
    [](GameScene& s) {
        s.View<DialogManagerView>().Initialize(s.Get<DialogManager>(), s.Get<PopupManager>(),
                                               s.View<InputDisableRequestHandler>(), s.View<HUDRegionUpdater>());
    },
    [](GameScene& s) {
        // PopupManagerView and HUDView have both been set up by earlier steps. Keep this one
        // behind them.
        s.View<TutorialManagerView>().Initialize(s.Get<TutorialManager>(), s.model.GetGameQuitter(),
                                                 s.View<PopupManagerView>(), s.View<HUDView>());
    },
    SetUpCatchingCrooks,

    // The session.
    [](GameScene& s) { s.View<GameSceneCloudSaveResolver>().Initialize(s.model, s.View<SceneLoader>()); },
    SetUpSessionRestarter,
    SetUpPerformance,
    PlayGameMusic,
};

} // namespace

// A view that fails is reported, and the others are set up all the same.
void GameBootstrapper::OnStart() {
    // GameScene holds references, so without a model and a game there is nothing to bind. The
    // scene then stays as it was loaded, with an error in the log.
    Model* model = Loader::TryGetModel();
    if (!model || !model->GetGame()) {
        engine::Log::Error("Scene was not loaded using Scene Loader!");
        return;
    }
    GameScene scene{GetObject(), *model, *model->GetGame()};
    for (const auto step : SetUpSteps) {
        // The guard is around a single step, not around the loop, so a failure costs the rest of
        // that step but not the next ones. If TreasureChestRenderer were missing, for example,
        // GetViews would fail and with it the steps that call it, while sharing, purchases and
        // music would still be set up.
        engine::Guard("GameBootstrapper", [&] { step(scene); });
    }
}

} // namespace vtl

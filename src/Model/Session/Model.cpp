/*
 * Ties the save, the device, the long-lived services and the running game together. StartGame
 * builds a game from the storage roots and subscribes to the two save events; StopGame undoes
 * both. A save first raises OnSerialize, where the parts write their state, and then OnSerialized,
 * which offers the result to the servers. Both handlers use _game without a check, so they may be
 * subscribed only while a game exists.
 */
#include "Model/Session/Model.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebExchange.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"
#include "Model/Services/GameServer/OstrinServerParameterCache.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Visiting/VisitingManager.h"

#include <utility>

namespace vtl {

using engine::Guard;

namespace {

// So the cloud gets the city as it was left, unless it is too slow.
constexpr double SecondsToSendTheLastSave = 2;

// The save is brought up to date before anybody reads it.
StorageController& Migrated(StorageController& controller) {
    controller.Migrate();
    return controller;
}

// Collects its figures from the running game's managers, so it can be called only while there is a
// game.
void UpdateParameterCache(const Game& game) {
    const auto& stats = game.Get<GameStats>();
    const auto& balance = game.Get<Balance>();
    OstrinServerParameterCache{.minutesPlayed = game.Get<GameState>().TotalMinutesPlayed.GetValue(),
                               .sessions = stats.NumberOfTimesPlayed.GetValue(),
                               .level = game.Get<XPLevel>().GetLevel(),
                               .gold = balance.GetValue(CurrencyType::Gold),
                               .cash = balance.GetValue(CurrencyType::Cash),
                               .islandsUnlocked = game.Get<IslandsManager>().GetIslandsUnlocked(),
                               .chestsOpened = stats.GetTotalNumberOfChestsOpened(),
                               .videosWatched = stats.NumberOfVideosWatched.GetValue(),
                               .hasNoAdsPass = game.Get<Ads>().GetNoAdsManager().HasNoAdsPass()}
        .Store();
}

} // namespace

// _routineRunner is declared first, so it is ready when the other members receive it and is
// destroyed after them.
Forever::Forever(StorageDictionary storage, Device& device, StorageController& storageController)
    : _autoSaver(storageController, _routineRunner),
      _gameServer(storage.GetStorageDict("GameServer"), device, storageController, _routineRunner),
      _requestableAssets(storage.GetStorageDict("RequestableAssets"), _routineRunner) {}

void Forever::Serialize(SaveContext context) {
    _gameServer.Serialize(context);
    _requestableAssets.Serialize();
}

// The server goes first, as it was given the runner that is released next.
void Forever::Release() {
    _gameServer.Release();
    _routineRunner.Release();
}

// Members are built in the order of their declaration, whatever is written here. _device is the
// first that reads from _storageController, so its initializer is the one that migrates; the later
// members then find a migrated save. Moving another reader ahead of _device would break that.
Model::Model(const GameRows& rows)
    : _rows(rows),
      _device(Migrated(_storageController).GetDeviceRoot()),
      _exitInfoHandler(
          StorageDictionary(_storageController.GetDeviceRoot()).GetStorageDict("ApplicationExitInfoHandler")),
      _forever(_storageController.GetForeverRoot(), _device, _storageController) {
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &Model::OnApplicationPaused);
    ApplicationLifecycleEvents::ApplicationQuitEvent().Subscribe(this, &Model::OnApplicationQuit);
}

Model::~Model() {
    Release();
}

// Subscribes only after the build has succeeded. If BuildGame throws, there is neither a game nor
// a handler that would look for one.
Game& Model::StartGame() {
    StopGame();
    _game = BuildGame();
    _storageController.SerializeEvent.Subscribe(this, &Model::OnSerialize);
    _storageController.SerializedEvent.Subscribe(this, &Model::OnSerialized);
    return *_game;
}

// What a server overrides can be sound in itself and still fit no game. That keeps nobody out of the city.
std::unique_ptr<Game> Model::BuildGame() {
    GameServer& server = _forever.GetGameServer();
    const auto build = [&] {
        const GameSurroundings surroundings{_device, server, _storageController, _forever.GetRequestableAssets()};
        return std::make_unique<Game>(_rows, _storageController.GetGameRoot(), surroundings);
    };
    try {
        return build();
    } catch (const std::exception& failure) {
        // With no overrides in force a second attempt would only repeat the first, so the failure
        // goes to the caller.
        if (server.GetPropertyOverrideProviders().GetAllPropertyOverrides().empty()) {
            throw;
        }
        engine::Log::Error("The game is built again without overrides: {}", engine::Describe(failure));
    }
    // Has to come before the second build, which would otherwise meet the same overrides. If that
    // build fails too, its exception isn't caught here.
    server.IgnoreOverrides();
    return build();
}

// Returns true if the cloud's city runs and false if the old one was started again. Should the old
// one fail as well, the exception reaches the caller.
bool Model::StartGameFromCloud(const StorageDictionary& cloudSave) {
    CloudStorage& cloud = _forever.GetGameServer().GetCloudStorage();
    // The running game is saved while its handlers are still subscribed, so that the old save,
    // taken below, holds its latest progress to fall back on.
    _storageController.Save(SaveContext::ModelReload);
    // Ends the old game before the cloud save is applied, so that no later save can write the old
    // city over it.
    StopGame();
    const StorageDictionary oldSave = _storageController.GetCloudStorageRoot();
    try {
        cloud.Apply(cloudSave);
        StartGame();
    } catch (const std::exception& failure) {
        engine::Log::Error("Failed to start the cloud save: {}", failure.what());
        cloud.Apply(oldSave);
        StartGame();
        return false;
    }
    // Reached only once the cloud's city has started. After a failed start the conflict isn't
    // marked as resolved.
    cloud.ConflictResolved();
    // StartGame has subscribed the handlers again, so this save already writes the new game.
    _storageController.Save(SaveContext::CloudLoaded);
    cloud.CloudSaveAppliedEvent.Raise();
    return true;
}

// Doesn't save, and does nothing when no game runs. The handlers are removed before the game is
// destroyed, since a save in between would reach into it.
void Model::StopGame() {
    if (_game) {
        _storageController.SerializeEvent.Unsubscribe(this, &Model::OnSerialize);
        _storageController.SerializedEvent.Unsubscribe(this, &Model::OnSerialized);
        _game.reset();
    }
}

void Model::Release() {
    // The flag is set and its old value returned in one step. After a quit the destructor calls
    // this again, and that second call ends here.
    if (std::exchange(_released, true)) {
        return;
    }
    ApplicationLifecycleEvents::ApplicationPausedEvent().Unsubscribe(this, &Model::OnApplicationPaused);
    ApplicationLifecycleEvents::ApplicationQuitEvent().Unsubscribe(this, &Model::OnApplicationQuit);
    _forever.Release();
    // This also removes the save handlers, so a save requested later no longer reaches the game.
    StopGame();
    _device.Release();
}

void Model::OnApplicationPaused(bool paused) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb(paused ? PluginBreadcrumbKeys::AppToBackground
                                                              : PluginBreadcrumbKeys::AppFromBackground);
    if (_game) {
        _game->ApplicationPaused(paused);
    }
    _forever.ApplicationPaused(paused);
    _device.ApplicationPaused(paused);
    // The save comes after the game, the auto saver and the device have heard of the pause, so it
    // includes what they change in response.
    if (paused) {
        _storageController.Save(SaveContext::PauseGame); // the system may end the game now
    } else {
        Analytics::ForceSetAllUserProperties();
    }
}

// The order matters: the save starts the last pushes in OnSerialized, the transport then gets a
// moment to finish them, and Release comes at the end because it removes the handlers that the
// save depends on.
void Model::OnApplicationQuit() {
    if (_game) {
        _game->ApplicationQuit();
    }
    _forever.ApplicationQuit();
    _storageController.Save(SaveContext::QuitGame);
    if (auto* transport = engine::Application::Get().FindService<engine::IWebTransport>()) {
        transport->AwaitAnswers(SecondsToSendTheLastSave);
    }
    Release();
}

// Whoever fails keeps what it saved before and is no reason to lose the rest.
void Model::OnSerialize(SaveContext context) {
    // Each part has a guard of its own. Put together under one, a failure in the first would skip
    // those after it.
    Guard("Forever", [&] { _forever.Serialize(context); });
    Guard("Device", [this] { _device.Serialize(); });
    Guard("ApplicationExitInfoHandler", [this] { _exitInfoHandler.Serialize(); });
    Guard("Game", [this] { _game->Serialize(); });
    Guard("OstrinServerParameterCache", [this] { UpdateParameterCache(*_game); });
}

void Model::OnSerialized(SaveContext context, bool) {
    DrelleAnalytics::SaveNews(); // what the save knows as reported, such as a purchase, isn't reported again
    GameServer& server = _forever.GetGameServer();
    Guard("CloudStorage", [&] { server.GetCloudStorage().TryPush(context, _game->Get<XPLevel>().GetLevel()); });
    Guard("VisitingManager", [&] { _game->Get<VisitingManager>().TryPushIslandVisitingData(); });
    Guard("WebService", [&] { server.GetWebService().TrySyncWithServer(context); });
}

} // namespace vtl

/*
 * Holds the ordered table of work behind the splash and the functions that its entries call. The
 * order carries the dependencies: consent is asked before the mobile services and the social
 * network start, the old game is saved and stopped before the syncs, and the game starts only
 * after the cloud's turn. Most of the functions are plain ones that do their own part at the call
 * and return a Routine to wait for; the last step is a coroutine.
 */
#include "App/Startup/StartupSteps.h"

#include "App/Startup/ReadAhead.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Attribution/AdjustManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/Consent/ConsentManager.h"
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"
#include "Model/Services/MobileServices/FirebaseManager.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Services/SocialNetwork/FacebookManager.h"
#include "Model/Services/Store/IAPStore.h"
#include "Model/Session/Model.h"

namespace vtl {
namespace {

using engine::Routine;

constexpr double SecondsToWaitForServerTime = 2;

GameServer& GetServer(Model* model) {
    return model->GetForever().GetGameServer();
}

GooglePlayGamesService& GetGamesService(Model* model) {
    return GetServer(model).GetSocialServicesManager().GetGooglePlayGamesService();
}

Routine StopOldGame(Model* model) {
    // A cold start has no model yet. The save has to come first, while the game still runs.
    if (model) {
        model->GetStorageController().Save(SaveContext::ModelReload);
        model->StopGame();
    }
    return {};
}

// Neither these nor the social network hear anything if the player could not be asked.
Routine StartMobileServices(Model*) {
    // An empty Routine leaves nothing to wait for, and the step still counts on the bar.
    if (!Privacy::Get().MayReport()) {
        return {};
    }
    DrelleAnalytics::StartSending();
    AdjustManager::Initialize();
    return FirebaseManager::Get().Initialize();
}

Routine StartSocialNetwork(Model*) {
    return Privacy::Get().MayReport() ? FacebookManager::Get().Initialize() : Routine();
}

Routine SyncWithCloud(Model* model) {
    CloudStorage& cloud = GetServer(model).GetCloudStorage();
    cloud.EnablePullOnAuthenticationChange(); // also for a sign-in that the start has stopped waiting for
    return cloud.SyncWithServer();
}

void ReportStart(Model* model) {
    model->GetGame()->Get<LocalNotificationManager>().ReportToAnalytics();
    if (model->GetGame()->Get<GameStats>().NumberOfTimesPlayed.GetValue() == 1) {
        // Both results come from steps that had their turn earlier, RemoteConfiguration and
        // WebService.
        const bool hasRemoteValues = FirebaseManager::Get().GetRemoteConfig().DidConnectWithServer();
        const bool didSync = GetServer(model).GetWebService().GetLastSyncSuccess();
        Analytics::LogEvent("session_1_server_sync", {{"did_firebase_sync", Analytics::ToLowerText(hasRemoteValues)},
                                                      {"did_statserver_sync", Analytics::ToLowerText(didSync)}});
    }
    DrelleAnalytics::TrySendFirstOpen();
    QuorvaneConsentManager::TrySendDataToServer(model->GetDevice().GetUser(),
                                                GetServer(model).GetCloudStorage().GetSaveGuid(),
                                                GetGamesService(model).GetAuthentication().GetUserId().value_or(""));
}

Routine ReportStartAndWaitForServerTime(Model* model) {
    ReportStart(model);
    // Without an address there is no server to wait for; the report above goes out either way.
    if (GetServerAddress("game").empty()) {
        co_return;
    }
    engine::RealSeconds patience(SecondsToWaitForServerTime);
    // Ends on the first of three: a time confirmed by the server, no request under way, or 2
    // seconds gone. An answer after 0.4 seconds ends it then. The captured patience lives in the
    // coroutine's frame, so the reference holds during the wait.
    co_yield engine::WaitWhile([&patience] {
        const auto& time = AntiCheatDateTime::Get();
        return time.GetLastConfirmedTimestampSource() != TimestampSource::Server && time.IsAskingServer() &&
               patience.KeepWaiting();
    });
}

using Needs = StartupStep::Needs;

// Entries that need Nothing get a null model on a cold start and the old one on a restart, so they
// must check it or ignore it. MobileServices has to stay behind Consent and ahead of
// RemoteConfiguration, which uses the Firebase manager that it initializes. GamesService precedes
// CloudStorage, so a sign-in is tried before the sync.
constexpr StartupStep Steps[] = {
    {"Files", Needs::Nothing, [](Model* model) { return model ? Routine() : ReadFilesAhead(); }},
    {"Consent", Needs::Nothing, [](Model*) { return ConsentManager::RequestConsentRoutine(); }},
    {"OldGame", Needs::Nothing, StopOldGame},
    {"MobileServices", Needs::Nothing, StartMobileServices},
    {"SocialNetwork", Needs::Nothing, StartSocialNetwork},
    {"WebService", Needs::Model, [](Model* model) { return GetServer(model).GetWebService().SyncWithServer(); }},
    {"MABManager", Needs::Model, [](Model* model) { return GetServer(model).GetMABManager().SyncWithServer(); }},
    {"RemoteConfiguration", Needs::Model,
     [](Model*) { return FirebaseManager::Get().GetRemoteConfig().SyncWithServer(); }},
    {"GamesService", Needs::Model, [](Model* model) { return GetGamesService(model).AuthenticateRoutine(); }},
    {"IAPStore", Needs::Model, [](Model* model) { return GetServer(model).GetIAPStore().SyncWithServer(); }},
    {"PellorServer", Needs::Model, [](Model* model) { return GetServer(model).GetPellorServer().SyncWithServer(); }},
    {"CloudStorage", Needs::Model, SyncWithCloud},
    {"ServerTime", Needs::Game, ReportStartAndWaitForServerTime},
};

} // namespace

// The table has static storage, so the span stays valid for requests that keep it.
std::span<const StartupStep> GetStartupSteps() {
    return Steps;
}

} // namespace vtl

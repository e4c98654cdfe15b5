/*
 * Ties the backend API, sign-in, the profile cache and visiting together, and holds the account
 * data of the signed-in player. Each change of the authentication state leads to
 * OnAuthenticatingStateChanged, which drops data of another account and asks for the current
 * one's. _askedAccountId marks a request under way: it prevents a second one for the same account
 * and keeps SyncWithServer waiting. Linking accounts replaces the data directly from its answer.
 */
#include "Model/Services/Backend/PellorServer.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Utilities/VTLGameVersion.h"

namespace vtl {

namespace {

constexpr std::string_view GameProfileCacheKey = "GameProfileCache";
constexpr std::string_view VisitingManagerKey = "VisitingManager";

PellorSettingsManager GetBackendSettings() {
    return {.apiBaseUrl = PellorBackendInstance::GetDefaultPellorAPIUrl(),
            .gameId = PellorServer::PellorGameShortCode,
            .gameAPIKey = GetBackendKey(engine::Application::Get().GetContent())};
}

} // namespace

// Members are built in the order of their declaration. The controller takes a reference to _api
// and subscribes to its events at once, so _api must stay declared before it.
PellorServer::PellorServer(StorageDictionary storage, Settings& settings, SocialServicesManager& services)
    : _storage(std::move(storage)),
      _api(GetBackendSettings(), VTLGameConstants::AppID, ToText(VTLGameVersion::Current),
           PellorCloudSavingAPI::LatestVersion),
      _authenticationController(settings, _api, services),
      _gameProfileCache(_storage.GetStorageDict(GameProfileCacheKey)),
      _visitingManager(_storage.GetStorageDict(VisitingManagerKey), *this) {
    _api.GetAuthenticationAPI().AuthenticatingStateChangedEvent.Subscribe(this,
                                                                          &PellorServer::OnAuthenticatingStateChanged);
    // A player whose account failed to arrive asks for it again by signing in once more.
    _authenticationController.SocialAuthenticationToggledEvent.Subscribe(
        this, [this](PellorAuthenticationType) { OnAuthenticatingStateChanged(); });
}

StorageDictionary PellorServer::Serialize() {
    _storage.Set(GameProfileCacheKey, _gameProfileCache);
    _storage.Set(VisitingManagerKey, _visitingManager);
    return _storage;
}

void PellorServer::Release() {
    EndLife();
    _api.Release();
}

void PellorServer::OnAuthenticatingStateChanged() {
    const std::string accountId = _api.GetMasterAccountId();
    // Applies to a lost session as well as to a change of player without a sign-out in between.
    if (_accountData && (!_api.IsAuthenticated() || _accountData->userId != accountId)) {
        _gameProfileCache.Forget(_accountData->userId); // after a deletion nothing may name the player
        // Set directly, not through SetCachedMasterAccountUserData, so the changed event isn't
        // raised here.
        _accountData = nullptr;
    }
    // Compares ids instead of just testing for a request: while A's data is on the way, another
    // event for A asks nothing, but a switch to B does.
    if (_api.IsAuthenticated() && !_accountData && _askedAccountId != accountId) {
        RefreshCachedMasterAccountData();
    }
}

void PellorServer::SetCachedMasterAccountUserData(AccountData data) {
    // Compares pointers, not contents. A new object with equal data still raises the event, while
    // null over null doesn't.
    if (data != _accountData) {
        _accountData = std::move(data);
        engine::RaiseGuarded("PellorServer", CachedMasterAccountDataChangedEvent);
    }
}

void PellorServer::RefreshCachedMasterAccountData() {
    if (!_api.IsAuthenticated()) {
        SetCachedMasterAccountUserData(nullptr);
        return;
    }
    // Set before the request goes out. An answer arriving within the call would otherwise be
    // followed by this line, and the id would stay set.
    _askedAccountId = _api.GetMasterAccountId();
    _api.GetUsersAPI().GetActiveMasterAccountData({this, &PellorServer::OnAccountData},
                                                  {this, &PellorServer::OnAccountDataError});
}

void PellorServer::OnAccountData(const GetMasterUserAccountResponse& answer) {
    // An OK answer without a user id counts as a failure too, since the data couldn't be matched
    // to an account.
    if (!answer.IsOK() || answer.masterAccountData.userId.empty()) {
        OnAccountDataError(answer.ToError());
        return;
    }
    _askedAccountId.reset();
    if (answer.masterAccountData.userId == _api.GetMasterAccountId()) { // the player may have changed meanwhile
        SetCachedMasterAccountUserData(std::make_shared<MasterAccountUserData>(answer.masterAccountData));
        engine::Log::Info("[PellorServer]: Updated cached master account data.");
    }
}

void PellorServer::OnAccountDataError(const PellorErrorResponse& error) {
    // Once cleared, the next authentication event may ask for the same account again.
    _askedAccountId.reset();
    LogErrorResponse(error, "PellorServer", "Failed to get master account data");
}

void PellorServer::LinkAccount(const std::string& linkCode, const OnPellorAnswer<UserLinkAccountResponse>& onSuccess,
                               const OnPellorError& onError) {
    const auto onLinked = [this, onSuccess](const UserLinkAccountResponse& answer) {
        SetCachedMasterAccountUserData(std::make_shared<MasterAccountUserData>(answer.masterAccountData));
        onSuccess(answer);
        _isBusyLinking = false;
    };
    const auto onFailed = [this, onError](const PellorErrorResponse& error) {
        LogErrorResponse(error, "PellorServer", "Failed to link accounts");
        // Guarded so that an exception from the caller's handler doesn't skip the next line and
        // leave IsBusyLinking true.
        engine::Guard("PellorServer", [&] { onError(error); });
        _isBusyLinking = false;
        if (error.LeavesOpen()) {
            RefreshCachedMasterAccountData(); // which tells whether the session is still the old account's
        }
    };
    // Comes before the call, because a handler that runs at once has to be the one that clears it
    // last.
    _isBusyLinking = true;
    _api.GetUsersAPI().LinkAccount(linkCode, {this, onLinked}, {this, onFailed});
}

engine::Routine PellorServer::SyncWithServer() {
    const auto isAnswered = std::make_shared<bool>(false); // the answer may outlast this routine
    // Success and failure set the same flag: the start waits for an outcome, not for a session.
    _authenticationController.AutoAuthenticate([isAnswered](const PellorAuthenticationData*) { *isAnswered = true; },
                                               [isAnswered] { *isAnswered = true; });
    engine::RealSeconds patience(SyncTimeoutSeconds);
    // Signing in is followed by the request for account data, so both are awaited. If sign-in is
    // answered after 3 seconds and the data arrives after 5, the wait ends at 5; without any
    // answer it ends at 10. Requests still open then carry on by themselves.
    co_yield engine::WaitWhile([&] { return (!*isAnswered || _askedAccountId) && patience.KeepWaiting(); });
}

} // namespace vtl

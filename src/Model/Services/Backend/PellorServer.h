#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/Backend/Client/PellorBackendInstance.h"
#include "Model/Services/Backend/GameProfileCache.h"
#include "Model/Services/Backend/PellorAuthenticationController.h"
#include "Model/Services/Visiting/PellorVisitingManager.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

// The game's way to the maker's backend. It outlives single games.
class PellorServer : public engine::Subscriber, public IStorable {
public:
    using AccountData = std::shared_ptr<const MasterAccountUserData>;

    static constexpr char PellorGameShortCode[] = "vtl6";
    static constexpr double SyncTimeoutSeconds = 10;

    PellorServer(StorageDictionary storage, Settings& settings, SocialServicesManager& services);
    StorageDictionary Serialize() override;
    void Release();

    // Not raised for signing out, of which the authentication API tells.
    engine::Event<> CachedMasterAccountDataChangedEvent;

    PellorBackendInstance& GetAPI() { return _api; }
    PellorAuthenticationController& GetAuthenticationController() { return _authenticationController; }
    GameProfileCache& GetGameProfileCache() { return _gameProfileCache; }
    PellorVisitingManager& GetPellorVisitingManager() { return _visitingManager; }

    // Whether there is a session, and its account is known.
    bool IsAuthenticated() const { return _api.IsAuthenticated() && _accountData; }
    const AccountData& GetCachedMasterAccountUserData() const { return _accountData; } // null while signed out
    void SetCachedMasterAccountUserData(AccountData data);
    void RefreshCachedMasterAccountData();

    bool IsBusyLinking() const { return _isBusyLinking; } // also while the callbacks run
    void LinkAccount(const std::string& linkCode, const OnPellorAnswer<UserLinkAccountResponse>& onSuccess,
                     const OnPellorError& onError);

    // Signs in if the settings allow it. The start goes on after ten seconds, whatever has come of it.
    engine::Routine SyncWithServer();

private:
    void OnAuthenticatingStateChanged();
    void OnAccountData(const GetMasterUserAccountResponse& answer);
    void OnAccountDataError(const PellorErrorResponse& error);

    StorageDictionary _storage;
    PellorBackendInstance _api;
    PellorAuthenticationController _authenticationController;
    GameProfileCache _gameProfileCache;
    PellorVisitingManager _visitingManager;
    AccountData _accountData;
    std::optional<std::string> _askedAccountId; // while its data is on the way
    bool _isBusyLinking = false;
};

} // namespace vtl

/*
 * Owns everything a connection to the backend needs: the runner, the settings, the credentials,
 * the webservice and the API objects on top of it. The API objects share that one webservice, so a
 * session stored by the authentication API counts for the others too. Build it, sign in through
 * GetAuthenticationAPI(), make calls through the other getters, and call Release() at the end.
 */
#pragma once

#include "Foundation/Routines/Package/RoutineRunner.h"
#include "Model/Services/Backend/Client/PellorAuthenticationAPI.h"
#include "Model/Services/Backend/Client/PellorCloudSavingAPI.h"
#include "Model/Services/Backend/Client/PellorClubsAPI.h"
#include "Model/Services/Backend/Client/PellorGameFriendsAPI.h"
#include "Model/Services/Backend/Client/PellorLeaderboardsAPI.h"
#include "Model/Services/Backend/Client/PellorProfileAPI.h"
#include "Model/Services/Backend/Client/PellorUsersAPI.h"

#include <cstdint>
#include <memory>
#include <string>

namespace vtl {

// The client of the maker's backend, with a member for each family of calls. It knows nothing of this game.
class PellorBackendInstance {
public:
    // Holds until OverrideWebRequestTimeout sets another value.
    static constexpr std::int32_t DefaultWebRequestTimeoutSeconds = 15;

    static std::string GetDefaultPellorAPIUrl();

    // Without a runner it makes its own.
    PellorBackendInstance(PellorSettingsManager settings, const std::string& iosBundleId, std::string gameVersion,
                          std::int32_t cloudSaveAPIVersion, std::unique_ptr<Routines::RoutineRunner> runner = nullptr);
    void Release(); // calls that are under way never come back

    bool IsAuthenticated() const { return _credentials.IsAuthenticated(); }
    // Asks about the kind of sign-in, not whether a token is there; IsAuthenticated() does that.
    bool IsAuthenticatedWith(PellorAuthenticationType type) const {
        return _credentials.GetCurrentAuthenticationType() == type;
    }
    std::string GetMasterAccountId() const { return _credentials.GetMasterAccountId(); } // empty while signed out
    void OverrideWebRequestTimeout(std::int32_t seconds) { _webservice.SetWebRequestTimeoutSeconds(seconds); }

    // This getter and the next give non-const references, because signing in, logging out and
    // changing the webservice alter state. The others are const, as their calls are const methods.
    // The references are valid only as long as this object.
    PellorWebservice& GetWebservice() { return _webservice; }
    PellorAuthenticationAPI& GetAuthenticationAPI() { return _authenticationAPI; }
    const PellorUsersAPI& GetUsersAPI() const { return _usersAPI; }
    const PellorCloudSavingAPI& GetCloudSavingAPI() const { return _cloudSavingAPI; }
    const PellorSimpleLeaderboardsAPI& GetSimpleLeaderboardsAPI() const { return _simpleLeaderboardsAPI; }
    const PellorGameFriendsAPI& GetGameFriendsAPI() const { return _gameFriendsAPI; }
    const PellorGameProfileAPI& GetGameProfileAPI() const { return _gameProfileAPI; }
    const PellorVisitingAPI& GetVisitingAPI() const { return _visitingAPI; }
    const PellorEventLeaderboardsAPI& GetEventLeaderboardsAPI() const { return _eventLeaderboardsAPI; }
    const PellorMonthlyLeaderboardsAPI& GetMonthlyLeaderboardsAPI() const { return _monthlyLeaderboardsAPI; }
    const PellorClubsAPI& GetClubsAPI() const { return _clubsAPI; }
    const PellorClubConquestEventAPI& GetClubConquestEventAPI() const { return _clubConquestEventAPI; }

private:
    // The order of the members matters, since they are built from top to bottom. The webservice
    // takes the settings, the credentials and the runner, and the APIs take the webservice, so
    // each must stand below what it uses. Destruction runs the other way, and the runner goes
    // last.
    std::unique_ptr<Routines::RoutineRunner> _runner;
    std::string _gameVersion;
    // The one copy of the session: the authentication API writes it, and the webservice, users and
    // cloud saving APIs are given a reference to it.
    PellorCredentialManager _credentials;
    PellorSettingsManager _settings;
    PellorWebservice _webservice{_settings, _credentials, *_runner, DefaultWebRequestTimeoutSeconds};
    // Subscribes to an event of the webservice in its constructor, so the webservice must already
    // exist.
    PellorAuthenticationAPI _authenticationAPI;
    PellorUsersAPI _usersAPI{_webservice, _credentials};
    PellorCloudSavingAPI _cloudSavingAPI;
    PellorSimpleLeaderboardsAPI _simpleLeaderboardsAPI{_webservice, _gameVersion};
    PellorGameFriendsAPI _gameFriendsAPI{_webservice};
    PellorGameProfileAPI _gameProfileAPI{_webservice};
    PellorVisitingAPI _visitingAPI{_webservice, _gameVersion};
    PellorEventLeaderboardsAPI _eventLeaderboardsAPI{_webservice, _gameVersion};
    PellorMonthlyLeaderboardsAPI _monthlyLeaderboardsAPI{_webservice, _gameVersion};
    PellorClubsAPI _clubsAPI{_webservice};
    PellorClubConquestEventAPI _clubConquestEventAPI{_webservice};
};

} // namespace vtl

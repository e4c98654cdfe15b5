/*
 * Puts the backend client together and takes it down.
 */
#include "Model/Services/Backend/Client/PellorBackendInstance.h"

#include "Foundation/Servers/ServerAddresses.h"

namespace vtl {

std::string PellorBackendInstance::GetDefaultPellorAPIUrl() {
    return GetServerAddress("backend");
}

// A runner that was passed in is taken over; for null one is created. The cloud saving API gets
// the member _gameVersion, since the parameter has been moved from by then.
PellorBackendInstance::PellorBackendInstance(PellorSettingsManager settings, const std::string& iosBundleId,
                                             std::string gameVersion, std::int32_t cloudSaveAPIVersion,
                                             std::unique_ptr<Routines::RoutineRunner> runner)
    : _runner(runner ? std::move(runner) : Routines::RoutineRunner::CreateRuntime("PellorRoutineRunner")),
      _gameVersion(std::move(gameVersion)),
      _settings(std::move(settings)),
      _authenticationAPI(_credentials, _webservice, iosBundleId),
      _cloudSavingAPI(cloudSaveAPIVersion, _gameVersion, _webservice, _credentials) {}

void PellorBackendInstance::Release() {
    // The authentication API ends its subscriptions' life before the runner stops.
    _authenticationAPI.Release();
    _runner->Release();
}

} // namespace vtl

#pragma once

#include "Model/Services/GameServer/MABManager.h"
#include "Model/Services/GameServer/WebService.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <memory>

namespace vtl {

class User;

// Everything that talks to servers. It outlives single games.
class GameServer {
public:
    GameServer(StorageDictionary storage, const User& user);
    void Serialize();

    WebService& GetWebService() const { return *_webService; }
    CloudStorage& GetCloudStorage() const { return *_cloudStorage; }
    MABManager& GetMABManager() { return _mabManager; }
    // What servers change of the balance: of several answers for one value the first counts.
    const PropertyOverrideProviders& GetPropertyOverrideProviders() const { return _overrideProviders; }

private:
    StorageDictionary _storage;
    std::unique_ptr<WebService> _webService = std::make_unique<WebService>();
    std::unique_ptr<CloudStorage> _cloudStorage = std::make_unique<CloudStorage>();
    MABManager _mabManager;
    PropertyOverrideProviders _overrideProviders;
};

} // namespace vtl

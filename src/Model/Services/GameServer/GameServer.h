/*
 * Owns the online services and hands out references to them, which stay good as long as this
 * object lives. Members are built in the order of their declaration and destroyed in reverse, and
 * later ones take references to earlier ones, so that order must be kept. Server answers reach the
 * balance through a list of override providers.
 */
#pragma once

#include "Model/Services/Accounts/AccountsDeleter.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Model/Services/GameServer/MABManager.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/GamesService/SocialServicesManager.h"
#include "Model/Services/ServerGifts/ListedGifts.h"
#include "Model/Services/Store/IAPStore.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <memory>

namespace vtl {

class CrossPromo;
class Device;
class PellorServer;

// Everything that talks to servers and stores. It outlives single games.
class GameServer {
public:
    GameServer(StorageDictionary storage, Device& device, StorageController& storageController, RoutineRunner& runner);
    // Defined in the source file, because unique_ptr needs the complete CrossPromo and
    // PellorServer to delete them.
    ~GameServer();
    void Serialize(SaveContext context);
    void Release();

    SocialServicesManager& GetSocialServicesManager() { return _socialServicesManager; }
    PellorServer& GetPellorServer() const { return *_pellorServer; }
    WebService& GetWebService() { return _webService; }
    CloudStorage& GetCloudStorage() const { return *_cloudStorage; }
    AccountsDeleter& GetAccountsDeleter() { return _accountsDeleter; }
    IAPStore& GetIAPStore() { return _iapStore; }
    ListedGifts& GetListedGifts() { return _listedGifts; }
    MABManager& GetMABManager() { return _mabManager; }
    CrossPromo& GetCrossPromo() const { return *_crossPromo; }
    // What servers change of the balance: of several answers for one value the first counts.
    const PropertyOverrideProviders& GetPropertyOverrideProviders() const { return _overrideProviders; }
    void IgnoreOverrides() { _overrideProviders = {}; } // until the application starts anew

private:
    void TellWebServiceOfAccount();

    StorageDictionary _storage;
    SocialServicesManager _socialServicesManager;
    // Comes after the social services manager, which it takes, and before the cloud storage and
    // the accounts deleter, which take a reference to it.
    std::unique_ptr<PellorServer> _pellorServer;
    std::unique_ptr<CloudStorage> _cloudStorage;
    WebService _webService;
    AccountsDeleter _accountsDeleter;
    IAPStore _iapStore;
    ListedGifts _listedGifts;
    MABManager _mabManager;
    std::unique_ptr<CrossPromo> _crossPromo;
    // In order: MABManager, the Firebase remote config, the web service.
    PropertyOverrideProviders _overrideProviders;
};

} // namespace vtl

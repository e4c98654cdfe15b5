/*
 * Builds the online services, wires them to each other, and saves and releases them together.
 * Several get a dictionary of their own out of one storage. Account changes at the backend server
 * flow to the web service, which may then want a new sync; an applied cloud save is told there
 * too, and a finished account deletion goes to the cloud storage.
 */
#include "Model/Services/GameServer/GameServer.h"

#include "Model/Core/Device/Device.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/CrossPromo/CrossPromo.h"
#include "Model/Services/MobileServices/FirebaseManager.h"
#include "Storage/StorageController.h"

namespace vtl {

GameServer::GameServer(StorageDictionary storage, Device& device, StorageController& storageController,
                       RoutineRunner& runner)
    : _storage(std::move(storage)),
      _pellorServer(std::make_unique<PellorServer>(_storage.GetStorageDict("PellorServer"), device.GetSettings(),
                                                   _socialServicesManager)),
      _cloudStorage(std::make_unique<CloudStorage>(storageController, *_pellorServer)),
      _webService(_storage.GetStorageDict("WebService"), runner, device),
      _accountsDeleter(runner, _webService, *_pellorServer),
      _iapStore(storageController.GetPurchaseRoot(), device.GetUser(), _webService, runner, storageController),
      _listedGifts(_storage.GetStorageDict("ListedGifts"), _webService),
      _mabManager(_storage.GetStorageDict("MABManager"), _webService, device.GetUser(), _cloudStorage->GetSaveGuid()),
      _crossPromo(std::make_unique<CrossPromo>(device.GetUser().GetInstallId())),
      _overrideProviders({&_mabManager, &FirebaseManager::Get().GetRemoteConfig(), &_webService}) {
    // Both events lead to the same handler, which reads the account afresh and takes nothing from
    // the event; an unchanged account doesn't ask for a sync.
    const engine::Callback<> tell(&_webService, [this] { TellWebServiceOfAccount(); });
    _pellorServer->CachedMasterAccountDataChangedEvent.Subscribe(tell);
    _pellorServer->GetAPI().GetAuthenticationAPI().AuthenticatingStateChangedEvent.Subscribe(tell);
    _cloudStorage->CloudSaveAppliedEvent.Subscribe(&_webService, &WebService::OnCloudSaveApplied);
    _accountsDeleter.RequestFinishedEvent.Subscribe(_cloudStorage.get(), [this](bool isDeleted) {
        if (isDeleted) {
            _cloudStorage->OnAccountDeleted();
        }
    });
}

GameServer::~GameServer() = default;

void GameServer::TellWebServiceOfAccount() {
    const auto& account = _pellorServer->GetCachedMasterAccountUserData();
    _webService.SetBackendAccount(
        account ? std::optional(WebService::BackendAccount{account->userId, account->displayName}) : std::nullopt);
}

void GameServer::Release() {
    // The cloud storage was built on the backend server, so it lets go first.
    _cloudStorage->Release();
    _pellorServer->Release();
}

void GameServer::Serialize(SaveContext context) {
    // Only the cloud storage is told why the game is being saved.
    _cloudStorage->Serialize(context);
    _pellorServer->Serialize();
    _webService.Serialize();
    _listedGifts.Serialize();
    _mabManager.Serialize();
}

} // namespace vtl

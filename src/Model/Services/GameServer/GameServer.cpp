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
      _webService(_storage.GetStorageDict("WebService"), runner, device),
      _iapStore(storageController.GetPurchaseRoot(), device.GetUser(), _webService, runner, storageController),
      _mabManager(_storage.GetStorageDict("MABManager"), _webService, device.GetUser(), *_cloudStorage),
      _crossPromo(std::make_unique<CrossPromo>()),
      _overrideProviders({&_mabManager, &FirebaseManager::Get().GetRemoteConfig(), &_webService}) {}

GameServer::~GameServer() = default;

void GameServer::Release() {
    _pellorServer->Release();
}

void GameServer::Serialize() {
    _pellorServer->Serialize();
    _webService.Serialize();
    _iapStore.Serialize();
    _mabManager.Serialize();
}

} // namespace vtl

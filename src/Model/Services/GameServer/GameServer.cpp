#include "Model/Services/GameServer/GameServer.h"

namespace vtl {

GameServer::GameServer(StorageDictionary storage, const User& user)
    : _storage(std::move(storage)),
      _mabManager(_storage.GetStorageDict("MABManager"), *_webService, user, *_cloudStorage),
      _overrideProviders({&_mabManager, _webService.get()}) {}

void GameServer::Serialize() {
    _webService->Serialize(_storage.GetStorageDict("WebService"));
    _mabManager.Serialize();
}

} // namespace vtl

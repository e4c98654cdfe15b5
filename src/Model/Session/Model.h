#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Device/GameQuitter.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Time/AutoSaver.h"
#include "Model/Services/Diagnostics/ApplicationExitInfoHandler.h"
#include "Model/Services/Downloads/RequestableAssets.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Storage/StorageController.h"

#include <memory>

namespace vtl {

// What lives longer than a single game.
class Forever {
public:
    Forever(StorageDictionary storage, Device& device, StorageController& storageController);
    void Serialize(SaveContext context);
    void ApplicationPaused(bool paused) { _autoSaver.ApplicationPaused(paused); }
    void ApplicationQuit() { _autoSaver.ApplicationQuit(); }
    void Release();

    RoutineRunner& GetForeverRoutineRunner() { return _routineRunner; }
    GameServer& GetGameServer() { return _gameServer; }
    RequestableAssets& GetRequestableAssets() { return _requestableAssets; }

private:
    RoutineRunner _routineRunner{"ForeverRoutineRunner"};
    AutoSaver _autoSaver;
    GameServer _gameServer;
    RequestableAssets _requestableAssets;
};

// Everything that is kept in the save, and the running game. Saves it whenever the application pauses or quits.
class Model : public engine::Subscriber {
public:
    // Opens the save and brings it up to date. A failure reaches the caller: there is no game without its save.
    explicit Model(const GameRows& rows);
    ~Model();

    StorageController& GetStorageController() { return _storageController; }
    Device& GetDevice() { return _device; }
    Forever& GetForever() { return _forever; }
    GameQuitter& GetGameQuitter() { return _gameQuitter; }
    Game* GetGame() const { return _game.get(); } // null while no game runs

    // Starts from what the save holds now. A game that was running ends first; save it before, if it shall be kept.
    Game& StartGame();
    void StopGame();
    // Goes on with a city from the cloud, and saves it. If no game can be built of it, the old city starts again.
    bool StartGameFromCloud(const StorageDictionary& cloudSave);
    // Ends everything. From now on nothing is saved.
    void Release();

private:
    std::unique_ptr<Game> BuildGame();
    void OnApplicationPaused(bool paused);
    void OnApplicationQuit();
    void OnSerialize(SaveContext context);
    void OnSerialized(SaveContext context, bool isOnDisk);

    const GameRows& _rows;
    StorageController _storageController;
    Device _device;
    ApplicationExitInfoHandler _exitInfoHandler;
    Forever _forever;
    GameQuitter _gameQuitter;
    std::unique_ptr<Game> _game;
    bool _released = false;
};

} // namespace vtl

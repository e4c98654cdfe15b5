#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Game/GameRows.h"

#include <map>
#include <memory>
#include <span>
#include <string_view>
#include <typeindex>
#include <typeinfo>
#include <unordered_map>
#include <vector>

namespace vtl {

class Device;
class GameServer;
class RequestableAssets;
class StorageController;

// What outlives a game and is handed to its managers.
struct GameSurroundings {
    Device& device;
    GameServer& gameServer;
    StorageController& storageController;
    RequestableAssets& requestableAssets;
};

// One running game: builds all managers, each with its part of the save, and is the way from one to another. It holds
// no rules of the game itself. After a cloud save was loaded or the game was restarted there is a new one; nothing
// carries over but what was saved.
class Game {
public:
    // If a manager can't be built, those before it are released again and the failure is passed on. The rows outlive
    // the game.
    Game(const GameRows& rows, StorageDictionary root, const GameSurroundings& surroundings);
    ~Game();
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;

    // The version in which this game was begun.
    const VTLGameVersion& GetFirstVersion() const { return _firstVersion; }
    const GameSurroundings& GetSurroundings() const { return _surroundings; }

    // A manager by its type. An error if it isn't there (yet).
    template <class T>
    T& Get() const {
        return *static_cast<T*>(GetManager(typeid(T)));
    }
    // All managers so far whose rows name the interface, in the order in which they were built.
    template <class Interface>
    std::vector<Interface*> FindAll() const {
        std::vector<Interface*> found;
        for (const auto name : _built) {
            if (void* manager = _managers.at(name).manager->As(typeid(Interface))) {
                found.push_back(static_cast<Interface*>(manager));
            }
        }
        return found;
    }

    // Writes every manager into the save. One that fails is reported and keeps what it saved before.
    void Serialize();
    void ApplicationPaused(bool paused);
    void ApplicationQuit();
    // Ends what goes on by itself. Called once, before the game is destroyed.
    void Release();

private:
    struct Entry {
        std::string_view key;
        std::unique_ptr<IGameManager> manager;
    };

    void Build();
    void DestroyManagers();
    void* GetManager(std::type_index type) const;
    // Calls the function for the named managers that are there; failures are logged one by one.
    template <class Function>
    void ForEach(std::span<const std::string_view> names, Function&& function);

    const GameRows& _rows;
    StorageDictionary _root;
    GameSurroundings _surroundings;
    VTLGameVersion _firstVersion;
    std::vector<std::string_view> _built; // in order; destroyed from the last to the first
    std::map<std::string_view, Entry> _managers;
    std::unordered_map<std::type_index, void*> _byType;
    bool _released = false;
};

} // namespace vtl

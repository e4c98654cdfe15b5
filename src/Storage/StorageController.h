#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/SaveContext.h"
#include "Storage/Storage.h"

#include <string>
#include <string_view>

namespace vtl {

// The game's save, divided by how long its parts live. Everyone who is kept in it writes into it while SerializeEvent
// is raised.
class StorageController {
public:
    // Loads the save; Migrate has to follow before anybody reads it.
    StorageController();
    static std::string GetStoragePath();

    const StorageDictionary& GetForeverRoot() const { return _foreverRoot; }           // what outlives a single game
    const StorageDictionary& GetDeviceRoot() const { return _deviceRoot; }             // stays on this device
    const StorageDictionary& GetPurchaseRoot() const { return _purchaseRoot; }         // what was paid, and whose it is
    const StorageDictionary& GetCloudStorageRoot() const { return _cloudStorageRoot; } // what the cloud save replaces
    const StorageDictionary& GetGameRoot() const { return _gameRoot; } // the running game, inside the cloud's

    // An error for a save of a newer game.
    void Migrate();

    // Raises SerializeEvent, writes everything and raises SerializedEvent. An exception of a handler of SerializeEvent
    // reaches the caller, and nothing is written.
    void Save(SaveContext context);
    engine::Event<SaveContext> SerializeEvent;
    engine::Event<SaveContext, bool> SerializedEvent; // whether it is on the disk; if not, GetStorageWarning tells why

    // A game from the cloud, brought up to date; an empty text is a new game. An error if it can't be read or migrated.
    static StorageDictionary ReadCloudStorage(std::string_view text);
    // The game has to be built again from the new root.
    void SetCloudStorageRoot(const StorageDictionary& root);
    void LoadCloudStorage(std::string_view text) { SetCloudStorageRoot(ReadCloudStorage(text)); }

    StorageWarning GetStorageWarning() const { return _storage.GetStorageWarning(); }
    HashState GetStorageHashState() const { return _storage.GetHashState(); }

    static std::string StorageToString(const StorageDictionary& storage);
    // Whether it could be read. If not, the storage is a new one.
    static bool StringToStorage(std::string_view text, StorageDictionary& storage);

private:
    void OpenCloudRoots();

    Storage _storage;
    StorageDictionary _foreverRoot;
    StorageDictionary _deviceRoot;
    StorageDictionary _purchaseRoot;
    StorageDictionary _cloudStorageRoot;
    StorageDictionary _gameRoot;
};

} // namespace vtl

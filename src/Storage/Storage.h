#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/StorageWarning.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

// Whether the loaded file is the one that this installation wrote.
ENUM(HashState, NotGenerated, NotFound, Mismatch, Match)

// A save tree and the folder that keeps it. Every save writes the whole tree; each day starts a new file, and the last
// fourteen are kept, so that an older one takes over when the newest can't be read. A crash at any moment leaves the
// state before the save or after it.
class Storage {
public:
    static constexpr std::size_t OldVersionCount = 14;

    // Loads the newest readable file; without one the tree is empty. With an empty path it lives in memory only.
    explicit Storage(std::string path);

    StorageDictionary& GetRoot() { return _root; }
    // One of the tree's top dictionaries, created if it is missing. For an empty key, one that isn't saved.
    StorageDictionary GetDictionary(std::string_view key);

    // Whether the tree is on the disk now. A failure is logged and classified, and the last good file stays.
    bool Save();
    StorageWarning GetStorageWarning() const { return _storageWarning; } // None if the last save went well
    HashState GetHashState() const { return _hashState; }

    // Deletes all files; the tree in memory stays.
    void Delete();
    void NewGame();
    engine::Event<> NewGameEvent; // after NewGame has deleted the files

    engine::DateTime GetCreationTimestamp() const; // of the current file
    engine::DateTime GetUpdateTimestamp() const;
    std::int64_t GetVersion() const;

    // Full paths, the oldest first.
    static std::vector<std::string> ListSaveFiles(const std::string& folder);
    static bool HasStorageAt(const std::string& folder) { return !ListSaveFiles(folder).empty(); }

private:
    void Load();
    bool TryLoadFile(const std::string& file);
    bool UpdateTimestamps(); // whether the save starts a new file
    std::string FindSaveFile() const;
    void DeleteOldVersions(bool startsNewFile);
    void Write(const std::string& file);

    std::string _path;
    StorageDictionary _root;
    StorageWarning _storageWarning = StorageWarning::None;
    HashState _hashState = HashState::NotGenerated;
};

} // namespace vtl

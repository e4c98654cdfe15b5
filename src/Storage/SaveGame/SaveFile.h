#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/StorageWarning.h"

#include <optional>
#include <string>
#include <string_view>

// Small files in which the packages beside the game (trusted clock, analytics, consent, cross-promotion) keep their own
// state, in the format of the game's saves.
namespace vtl::SaveGame {

// More lenient than the game's own dictionaries where nested objects are read.
class SaveObject : public StorageDictionary {
public:
    using StorageDictionary::StorageDictionary;

    // For a missing key an empty object, which is not stored until it is set.
    SaveObject GetStorageDict(std::string_view key) const;
    // Empty also if the key holds something else.
    std::optional<SaveObject> TryGet(std::string_view key) const;
};
std::string ToText(const SaveObject& object); // for messages: "{Name:Ada,Levels:[4,7]}"

using SaveError = StorageWarning;

// One file with one root object. A crash while it is saved leaves the old state or the new one.
class SaveFile {
public:
    // Without reading or writing anything.
    static SaveFile New(std::string filePath) { return SaveFile(std::move(filePath)); }
    // An empty root when the file is missing, which is no error, or can't be read.
    static SaveFile TryLoad(std::string filePath);

    SaveObject& GetRoot() { return _root; }
    const std::string& GetFilePath() const { return _filePath; }

    // Failures are logged and returned. After a failed load the root is as it was.
    SaveError Load();
    SaveError Save();
    SaveError GetError() const { return _error; } // of the last load or save

private:
    explicit SaveFile(std::string filePath) : _filePath(std::move(filePath)) {}
    template <class Function>
    SaveError Try(const char* action, Function function);

    std::string _filePath;
    SaveObject _root;
    SaveError _error = SaveError::None;
};

} // namespace vtl::SaveGame

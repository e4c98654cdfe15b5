/*
 * Loads and saves one root object per file and gives access to the objects nested in it. Load and
 * Save hand their work to Try, which turns exceptions into a logged warning and an error code that
 * the file remembers.
 */
#include "Storage/SaveGame/SaveFile.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Storage/SaveFormat.h"

namespace vtl::SaveGame {

SaveObject SaveObject::GetStorageDict(std::string_view key) const {
    return SaveObject(TryGetStorageDict(key).value_or(StorageDictionary()).GetInternalDictionary());
}

std::optional<SaveObject> SaveObject::TryGet(std::string_view key) const {
    // A missing key and a value of another kind both end as an empty result.
    const engine::Value* value = GetInternalDictionary()->Find(key);
    const auto node = value ? value->TryGet<engine::Shared<engine::ValueNode>>() : std::nullopt;
    return node ? std::optional(SaveObject(*node)) : std::nullopt;
}

std::string ToText(const SaveObject& object) {
    return DescribeValue(object.GetInternalDictionary());
}

SaveFile SaveFile::TryLoad(std::string filePath) {
    SaveFile file(std::move(filePath));
    // The returned error can be ignored here, because the file keeps it for GetError.
    file.Load();
    return file;
}

template <class Function>
SaveError SaveFile::Try(const char* action, Function function) {
    try {
        function(engine::Application::Get().GetFiles());
        // A success also clears the error of an earlier attempt.
        _error = SaveError::None;
    } catch (const std::exception& error) {
        engine::Log::Warning("Unable to {} {}: {}", action, _filePath, engine::Describe(error));
        _error = GetSaveWarning(error);
    }
    return _error;
}

SaveError SaveFile::Load() {
    return Try("load", [this](engine::IFiles& files) {
        // Versions before this one moved the old file aside while they saved.
        if (const auto backup = _filePath + "_back"; !files.Exists(_filePath) && files.Exists(backup)) {
            files.Replace(backup, _filePath);
        }
        if (!files.Exists(_filePath)) {
            _root = SaveObject();
            return;
        }
        const auto root = DeserializeObject(files.Read(_filePath)).TryGet<engine::Shared<engine::ValueNode>>();
        // The throw comes before the assignment, so a failure leaves _root untouched.
        _root = root ? SaveObject(*root) : throw engine::Error("Stream doesn't start with root dictionary.");
    });
}

SaveError SaveFile::Save() {
    return Try("save", [this](engine::IFiles& files) {
        // For "a/b/c.dat" this creates "a/b", where the file is to go.
        files.CreateFolder(_filePath.substr(0, _filePath.rfind('/')));
        // The bytes are complete before WriteSafely is called, so an error while serializing
        // doesn't touch the existing file.
        files.WriteSafely(_filePath, SerializeObject(_root.GetInternalDictionary()));
    });
}

} // namespace vtl::SaveGame

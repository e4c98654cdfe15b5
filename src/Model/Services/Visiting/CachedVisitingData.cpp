/*
 * Keeps one fetched city in memory and in a file of its own in the temporary folder, while the
 * save gets only the user's id and the time. A new entry needs SaveToDisk, because IsInvalid
 * rejects one without a file even if its city is in memory. An entry from the save starts without
 * the city, which TryLoadData reads when it is first asked for.
 */
#include "Model/Services/Visiting/CachedVisitingData.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Log.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"

#include <algorithm>

namespace vtl {
namespace {

// The id comes from the server, and must not lead out of the folder.
std::string ToFileName(const std::string& userId) {
    constexpr std::size_t LongestPlainId = 64;
    // "ab-12" stays as it is, "../x" is hashed because of its dots and slash. The same id gives
    // the same name each time, so the file is found again after a restart.
    const bool isPlain =
        userId.size() <= LongestPlainId && std::ranges::all_of(userId, [](char c) {
            return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '-';
        });
    return "Visiting_" + (isPlain ? userId : engine::Sha256(userId)) + ".json";
}

template <class Action>
void TryWithCacheFiles(std::string_view what, Action action) {
    try {
        action(engine::Application::Get().GetFiles());
    } catch (const std::exception& error) {
        engine::Log::Error("[PellorVisitingManager] Failed to {} cache:\n{}", what, engine::Describe(error));
    }
}

} // namespace

CachedVisitingData::CachedVisitingData(const StorageDictionary& storage)
    : _userId(storage.Get("UserId", "unknown")),
      _timestamp(storage, "Timestamp") {}

CachedVisitingData::CachedVisitingData(std::string userId, PellorVisitingData data, engine::DateTime timestamp)
    : _userId(std::move(userId)),
      _timestamp(timestamp),
      _data(std::make_shared<PellorVisitingData>(std::move(data))) {}

StorageDictionary CachedVisitingData::Serialize() const {
    StorageDictionary storage;
    storage.Set("UserId", _userId);
    _timestamp.Write(storage, "Timestamp");
    return storage;
}

std::string CachedVisitingData::GetFilePath() const {
    return engine::Application::Get().GetFiles().GetTemporaryFolder() + "/" + ToFileName(_userId);
}

bool CachedVisitingData::HasExpired() const {
    // An entry exactly 86400 seconds old, one day, still counts.
    return _timestamp.GetSecondsSince() > ValidForSeconds;
}

bool CachedVisitingData::HasFile() const {
    return engine::Application::Get().GetFiles().Exists(GetFilePath());
}

std::shared_ptr<const PellorVisitingData> CachedVisitingData::TryLoadData() {
    if (!_data && HasFile()) {
        TryWithCacheFiles("load file from", [this](engine::IFiles& files) {
            // If reading or parsing throws, the pointer stays null and the next call tries again.
            _data = std::make_shared<PellorVisitingData>(FromJsonText<PellorVisitingData>(files.Read(GetFilePath())));
        });
    }
    return _data;
}

void CachedVisitingData::SaveToDisk() const {
    // An entry whose city was never loaded leaves its file as it is.
    if (_data) {
        TryWithCacheFiles("save file to",
                          [this](engine::IFiles& files) { files.WriteSafely(GetFilePath(), ToJson(*_data)); });
    }
}

void CachedVisitingData::DeleteFromDisk() const {
    TryWithCacheFiles("remove file from", [this](engine::IFiles& files) { files.Delete(GetFilePath()); });
}

} // namespace vtl

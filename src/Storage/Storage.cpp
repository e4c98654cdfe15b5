/*
 * Keeps one save tree in numbered files of a folder. The constructor tries the files from the
 * highest number down until one can be read; after that the tree in memory counts, and Save writes
 * it out whole. The file number and both timestamps stand in the tree itself, so Save has to
 * update them before it chooses a file name or writes anything. A hash of each written file goes
 * into the preferences, outside the folder, and loading compares the two without refusing a file
 * that differs.
 */
#include "Storage/Storage.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Scene/Application.h"
#include "Storage/SaveFormat.h"

#include <algorithm>
#include <future>

namespace vtl {
namespace {

using engine::Application;
using engine::DateTime;
using engine::DateTimeKind;
using engine::Log::Warning;

constexpr std::string_view DataFilename = "Data";
constexpr std::string_view CreationTimestampKey = "~Creation~";
constexpr std::string_view UpdateTimestampKey = "~Update~";
constexpr std::string_view VersionKey = "~Version~";
constexpr std::int64_t LargestNumber = DateTime::MaxTicks; // of a file too: one above it could never be followed

engine::IFiles& GetFiles() {
    return Application::Get().GetFiles();
}

// Without a slash rfind gives npos, and npos + 1 wraps to 0, so a bare name comes back whole.
std::string GetFileName(const std::string& path) {
    return path.substr(path.rfind('/') + 1);
}

// Saving, loading and deleting must all build the key here to meet the same entry: ".../Data12"
// gives "Storage_Data12".
std::string GetHashKey(const std::string& file) {
    const auto name = GetFileName(file);
    return "Storage_" + name.substr(0, name.rfind('.'));
}

// "Data" alone is number 0. Nothing for what isn't one of our names.
std::optional<std::int64_t> TryGetFileVersion(const std::string& path) {
    const auto name = GetFileName(path);
    // The name must have at least the four characters of "Data", otherwise substr throws.
    const auto digits = std::string_view(name).substr(DataFilename.size());
    if (digits.empty()) {
        return 0;
    }
    // Checking for digits first keeps out signs and suffixes: "Data12" gives 12, while "Data-1"
    // and "Data1.bak" give nothing.
    const auto version =
        digits.find_first_not_of("0123456789") == digits.npos ? engine::ParseInt64(digits) : std::nullopt;
    return version && *version <= LargestNumber ? version : std::nullopt;
}

// What isn't one of our numbers counts as missing, so that a damaged one never keeps the tree from being saved.
std::int64_t GetNumber(const StorageDictionary& root, std::string_view key) {
    const auto* value = root.GetInternalDictionary()->Find(key);
    // A negative number also becomes 0, and one above the limit becomes the limit.
    return std::clamp(value ? value->TryGet<std::int64_t>().value_or(0) : 0, std::int64_t(0), LargestNumber);
}

// Only file errors end here. The result lets a caller keep what belongs to a file that is still
// there.
bool TryDelete(const std::string& file) {
    try {
        GetFiles().Delete(file);
        return true;
    } catch (const engine::FileError& error) {
        Warning("Unable to delete dictionary at {}: {}", file, error.what());
        return false;
    }
}

} // namespace

Storage::Storage(std::string path) : _path(std::move(path)) {
    if (!_path.empty()) {
        Load();
    }
}

void Storage::Load() {
    const auto files = ListSaveFiles(_path);
    // The list has the oldest first, so the search runs backwards and stops at the first file that
    // loads; TryLoadFile fills the tree as it goes.
    const auto loaded = std::find_if(files.rbegin(), files.rend(), [&](const std::string& file) {
        const bool isLoaded = TryLoadFile(file);
        if (!isLoaded) {
            Warning("Failed to load file! Will try to load a backup!");
        }
        return isLoaded;
    });
    // A file can fail after its hash was compared, so the state is reset when no tree was taken
    // over.
    if (loaded == files.rend()) {
        _hashState = HashState::NotGenerated;
    }
    const auto newest = files.empty() ? 0 : TryGetFileVersion(files.back()).value_or(0);
    // In an empty folder rbegin equals rend and both numbers are 0, so a fresh tree passes by
    // this.
    if (loaded != files.rbegin() || newest != GetVersion()) {
        // What can't be read today may be readable tomorrow, and a renamed file is written under another name. Neither
        // must win over what is played from here on: the next save goes into a new file above it.
        _root.Set(VersionKey, std::max(GetVersion(), newest));
        // Without this key the creation time reads as tick 0, which UpdateTimestamps takes for an
        // age of far more than a day. If Data5 is damaged and Data4 was loaded, the number is now
        // 5, and the next save raises it and writes Data6.
        _root.Remove(CreationTimestampKey);
    }
}

bool Storage::TryLoadFile(const std::string& file) {
    try {
        const auto bytes = GetFiles().Read(file);
        const auto value = DeserializeObject(bytes);
        if (value.IsNull()) {
            return false;
        }
        const auto root = value.TryGet<engine::Shared<engine::ValueNode>>();
        if (!root) {
            throw engine::Error("It doesn't start with a dictionary.");
        }
        const auto hash = Application::Get().GetPreferences().GetText(GetHashKey(file));
        _hashState = hash.empty()                    ? HashState::NotFound
                     : hash == engine::Sha256(bytes) ? HashState::Match
                                                     : HashState::Mismatch;
        // Assigned last, so a file that fails earlier leaves the tree as it was.
        _root = StorageDictionary(*root);
        return true;
    } catch (const std::exception& error) {
        engine::Log::Error("Unable to load dictionary to {}: {}", file, engine::Describe(error));
        return false;
    }
}

StorageDictionary Storage::GetDictionary(std::string_view key) {
    return key.empty() ? StorageDictionary() : _root.GetStorageDict(key);
}

bool Storage::Save() {
    if (_path.empty()) {
        return false;
    }
    // This may raise the number that FindSaveFile reads, so it comes first. If the write then
    // fails, the raised number and the new creation time stay in the tree, and the next save
    // within a day tries the same file again.
    const bool startsNewFile = UpdateTimestamps();
    DeleteOldVersions(startsNewFile);
    const auto file = FindSaveFile();
    try {
        Write(file);
        _storageWarning = StorageWarning::None;
        return true;
    } catch (const std::exception& error) {
        const auto type = IsDiskFullException(error) ? engine::LogType::Warning : engine::LogType::Error;
        engine::Log::Write(type, fmt::format("Unable to save dictionary to {}: {}", file, engine::Describe(error)));
        return false;
    }
}

bool Storage::UpdateTimestamps() {
    const auto now = Application::Get().GetClock().GetUtcNow();
    const auto age = now - GetCreationTimestamp();
    // The absolute difference also starts a new file when the clock was set back by a day or more.
    // An age of 23 hours stays in the current file, exactly 24 hours does not.
    const bool startsNewFile = std::max(age, -age) >= engine::TimeSpan::FromDays(1);
    if (startsNewFile) {
        _root.Set(VersionKey, GetVersion() + 1);
        _root.Set(CreationTimestampKey, now.GetTicks());
    }
    _root.Set(UpdateTimestampKey, now.GetTicks());
    return startsNewFile;
}

// The reverse of TryGetFileVersion: number 0 gives "Data" and 7 gives "Data7".
std::string Storage::FindSaveFile() const {
    const auto version = GetVersion();
    return fmt::format("{}/{}{}", _path, DataFilename, version == 0 ? "" : std::to_string(version));
}

void Storage::DeleteOldVersions(bool startsNewFile) {
    const auto files = ListSaveFiles(_path);
    const auto kept = OldVersionCount - (startsNewFile ? 1 : 0);
    // Adding to i avoids an unsigned subtraction that would wrap with few files. With 14 files and
    // a new one coming, 13 are kept: only i = 0 passes, and the new file makes it 14 again.
    for (std::size_t i = 0; i + kept < files.size(); ++i) {
        if (TryDelete(files[i])) {
            Application::Get().GetPreferences().Remove(GetHashKey(files[i]));
        }
    }
}

void Storage::Write(const std::string& file) {
    const auto temporary = fmt::format("{}/tmp_{}", _path, GetFileName(file));
    std::string hash;
    try {
        GetFiles().CreateFolder(_path);
        const auto bytes = SerializeObject(_root.GetInternalDictionary());
        // Worked out while the disk is waited for.
        auto hashing = std::async(std::launch::async, engine::Sha256, std::string_view(bytes));
        // The hash reads bytes through a view. If this throws, the future's destructor waits for
        // the thread, and as it was declared after bytes, it goes first.
        GetFiles().Write(temporary, bytes);
        hash = hashing.get();
    } catch (const std::exception& error) {
        _storageWarning = GetSaveWarning(error);
        TryDelete(temporary); // what was written of it would keep the disk full
        throw;
    }
    try {
        // Up to here only the temporary file was touched, so a failure above leaves the earlier
        // save in place.
        GetFiles().Replace(temporary, file);
    } catch (const std::exception&) {
        _storageWarning = StorageWarning::Unknown;
        throw;
    }
    // Stored once the file is in place, so a failed save leaves the earlier file its own hash.
    Application::Get().GetPreferences().SetText(GetHashKey(file), hash);
}

void Storage::Delete() {
    std::ranges::for_each(ListSaveFiles(_path), TryDelete);
}

void Storage::NewGame() {
    Delete();
    NewGameEvent.Raise();
}

DateTime Storage::GetCreationTimestamp() const {
    return DateTime(GetNumber(_root, CreationTimestampKey), DateTimeKind::Utc);
}

DateTime Storage::GetUpdateTimestamp() const {
    return DateTime(GetNumber(_root, UpdateTimestampKey), DateTimeKind::Utc);
}

std::int64_t Storage::GetVersion() const {
    return GetNumber(_root, VersionKey);
}

std::vector<std::string> Storage::ListSaveFiles(const std::string& folder) {
    std::vector<std::pair<std::int64_t, std::string>> files;
    std::string stranger;
    for (const auto& name : GetFiles().List(folder, DataFilename)) {
        const auto version = TryGetFileVersion(name);
        if (!version) {
            Warning("Unable to parse fileVersion of {}: it is no number.", name);
            stranger = name;
        }
        // A name without a valid number counts as 0, so it sorts to the old end: tried late when
        // loading, deleted early.
        files.emplace_back(version.value_or(0), folder + "/" + name);
    }
    if (!stranger.empty()) {
        engine::Log::Error("Unable to parse fileVersion of {}", stranger);
    }
    // Sorting by number puts Data10 after Data9, which sorting by text would not. Equal numbers
    // keep the order of the listing.
    std::ranges::stable_sort(files, {}, [](const auto& file) { return file.first; });
    std::vector<std::string> paths;
    std::ranges::transform(files, std::back_inserter(paths), [](auto& file) { return std::move(file.second); });
    return paths;
}

} // namespace vtl

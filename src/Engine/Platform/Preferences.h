#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

class IFiles;

// Small settings of the device, kept apart from saves. A value of another type than asked for reads as the default.
class Preferences {
public:
    // Starts empty, with a log line, when the file can't be read; the unreadable file is kept aside.
    Preferences(IFiles& files, std::string path);

    std::int32_t GetInt(std::string_view key, std::int32_t fallback = 0) const;
    std::string GetText(std::string_view key, std::string_view fallback = {}) const;
    bool GetBool(std::string_view key, bool fallback = false) const; // stored as the integers 0 and 1
    bool Has(std::string_view key) const;

    void SetInt(std::string_view key, std::int32_t value);
    void SetText(std::string_view key, std::string_view value);
    void SetBool(std::string_view key, bool value) { SetInt(key, value ? 1 : 0); }
    void Remove(std::string_view key);

    // Writes what changed, so that a crash leaves the old or the new file. Called once a frame and at the end; call
    // it yourself where the value has to outlive a crash in this very frame. A failure is logged, and the next change
    // tries again.
    void Save();

private:
    using Value = std::variant<std::int32_t, std::string>;

    void Load();
    void Set(std::string_view key, Value value);

    IFiles& _files;
    std::string _path;
    std::map<std::string, Value, std::less<>> _values;
    bool _changed = false;
};

} // namespace engine

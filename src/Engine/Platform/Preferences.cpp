/*
 * Keeps integers and texts in a map and mirrors them to one JSON file. The constructor loads that
 * file once, getters and setters touch the map alone, and setters and Remove note in _changed
 * whether there is anything for Save to write.
 */
#include "Engine/Platform/Preferences.h"

#include "Engine/Base/Log.h"
#include "Engine/Platform/Files.h"

#include <nlohmann/json.hpp>

#include <utility>

namespace engine {

Preferences::Preferences(IFiles& files, std::string path) : _files(files), _path(std::move(path)) {
    if (_files.Exists(_path) && !Guard("Preferences", [this] { Load(); })) {
        // Load may have failed halfway, with part of the values already in the map.
        _values.clear();
        Guard("Preferences", [this] { _files.Replace(_path, _path + ".unreadable"); });
    }
}

void Preferences::Load() {
    const auto file = nlohmann::json::parse(_files.Read(_path));
    for (const auto& [key, value] : file.items()) {
        if (value.is_string()) {
            _values.emplace(key, value.get<std::string>());
        } else {
            // A boolean becomes 1 or 0 here; null, a list or an object throws, and the whole file
            // then counts as unreadable.
            _values.emplace(key, value.get<std::int32_t>());
        }
    }
}

std::int32_t Preferences::GetInt(std::string_view key, std::int32_t fallback) const {
    const auto found = _values.find(key);
    const auto* value = found == _values.end() ? nullptr : std::get_if<std::int32_t>(&found->second);
    return value ? *value : fallback;
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
    const auto found = _values.find(key);
    const auto* value = found == _values.end() ? nullptr : std::get_if<std::string>(&found->second);
    return value ? *value : std::string(fallback);
}

bool Preferences::GetBool(std::string_view key, bool fallback) const {
    // A stored 2 reads as true and -1 as false. The fallback passes through as 1 or 0.
    return GetInt(key, fallback) > 0;
}

bool Preferences::Has(std::string_view key) const {
    return _values.contains(key);
}

void Preferences::SetInt(std::string_view key, std::int32_t value) {
    Set(key, value);
}
void Preferences::SetText(std::string_view key, std::string_view value) {
    Set(key, std::string(value));
}

void Preferences::Set(std::string_view key, Value value) {
    // A new key starts out as the integer 0, so setting it to 0 would look like no change without
    // isNew.
    const auto [stored, isNew] = _values.try_emplace(std::string(key));
    _changed |= isNew || stored->second != value;
    stored->second = std::move(value);
}

void Preferences::Remove(std::string_view key) {
    if (const auto found = _values.find(key); found != _values.end()) {
        _values.erase(found);
        _changed = true;
    }
}

void Preferences::Save() {
    if (!std::exchange(_changed, false)) {
        return;
    }
    // A default json value is null, which is what an empty map would be written as.
    nlohmann::json file = nlohmann::json::object();
    for (const auto& [key, value] : _values) {
        file[key] = std::visit([](const auto& plain) { return nlohmann::json(plain); }, value);
    }
    // Text that is no UTF-8 is stored with replacements instead of failing the whole file.
    const auto bytes = file.dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
    Guard("Preferences", [&] { _files.WriteSafely(_path, bytes); });
}

} // namespace engine

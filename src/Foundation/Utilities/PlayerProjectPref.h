/*
 * Keeps one device preference in memory: the constructor loads it, reads use the copy, and a
 * change goes to both.
 */
#pragma once

#include "Engine/Scene/Application.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <utility>

namespace vtl {

// A flag or number of the device, kept outside the save files. Read once, written when it changes.
template <class T>
    requires std::same_as<T, bool> || std::same_as<T, std::int32_t>
class PlayerProjectPref {
public:
    // Needs the application's preferences at construction, so the application must exist by then.
    // The body uses _key because key has been moved from.
    PlayerProjectPref(std::string key, T defaultValue) : _key(std::move(key)) {
        if constexpr (std::same_as<T, bool>) {
            _value = GetPreferences().GetBool(_key, defaultValue);
        } else {
            _value = GetPreferences().GetInt(_key, defaultValue);
        }
    }

    T GetValue() const { return _value; }
    void SetValue(T value) {
        // An equal value writes nothing, so setting the default on a fresh device leaves the key
        // unstored. Two objects with one key don't see each other's changes.
        if (value != _value) {
            _value = value;
            GetPreferences().SetInt(_key, value);
        }
    }

private:
    static engine::Preferences& GetPreferences() { return engine::Application::Get().GetPreferences(); }

    std::string _key;
    T _value;
};

using PlayerProjectPrefBool = PlayerProjectPref<bool>;
using PlayerProjectPrefInt = PlayerProjectPref<std::int32_t>;

} // namespace vtl

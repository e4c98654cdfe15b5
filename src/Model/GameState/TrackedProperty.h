#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/OrderedMap.h"
#include "Foundation/Currencies/Currencies.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace vtl {

// A value that tells whenever it is set, also when it stays the same. This is what those see who may only look.
template <class T>
class TrackedPropertyReadOnly {
public:
    const T& GetValue() const { return _value; }

    engine::Event<const T&, const T&> ValueChangedEvent; // the value before, the new one

protected:
    explicit TrackedPropertyReadOnly(T value) : _value(std::move(value)) {}
    ~TrackedPropertyReadOnly() = default;

    void SetValue(T value) {
        const T before = std::exchange(_value, std::move(value));
        const T now = _value; // handlers may set it again
        ValueChangedEvent.Raise(before, now);
    }

private:
    T _value;
};

template <class T>
class TrackedProperty : public TrackedPropertyReadOnly<T> {
public:
    explicit TrackedProperty(T value) : TrackedPropertyReadOnly<T>(std::move(value)) {}

    void UpdateValue(T value) { this->SetValue(std::move(value)); }
    void Increment(const T& delta) { UpdateValue(this->GetValue() + delta); }
};

using TrackedIntProperty = TrackedProperty<std::int32_t>;

// One that everybody may follow and its owner alone changes.
template <class T, class Owner>
class PropertyOf : public TrackedPropertyReadOnly<T> {
public:
    explicit PropertyOf(T value) : TrackedPropertyReadOnly<T>(std::move(value)) {}

private:
    friend Owner;
    void UpdateValue(T value) { this->SetValue(std::move(value)); }
    void Increment(const T& delta) { UpdateValue(this->GetValue() + delta); }
};

// Values under keys that come up while the game is played. Asking for a key creates its value, so that one can follow
// it before anything was counted.
template <class T>
class TrackedDictionary {
public:
    TrackedDictionary() = default;
    explicit TrackedDictionary(const engine::OrderedMap<std::string, T>& values) {
        for (const auto& [key, value] : values) {
            _properties.Set(key, std::make_unique<TrackedProperty<T>>(value));
        }
    }

    TrackedProperty<T>& GetValue(const std::string& key) {
        auto* found = _properties.Find(key);
        if (!found) {
            _properties.Set(key, std::make_unique<TrackedProperty<T>>(T()));
            found = _properties.Find(key);
        }
        return **found;
    }

    engine::OrderedMap<std::string, T> ToDictionary() const {
        engine::OrderedMap<std::string, T> values;
        for (const auto& [key, property] : _properties) {
            values.Set(key, property->GetValue());
        }
        return values;
    }

private:
    engine::OrderedMap<std::string, std::unique_ptr<TrackedProperty<T>>> _properties;
};

} // namespace vtl

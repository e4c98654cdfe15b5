#pragma once

#include "Engine/Base/Event.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

// A balance value that was read once, overrides included, and stands for itself from then on.
template <class T>
class PersistentProperty {
public:
    PersistentProperty(const PropertyDictionary& section, std::string_view key) : _value(section.GetProperty<T>(key)) {}
    PersistentProperty(const PropertyDictionary& section, std::string_view key, T defaultValue)
        : _value(section.GetOptionalProperty<T>(key, std::move(defaultValue))) {}

    const T& GetValue() const { return _value; }
    operator const T&() const { return _value; }

    // With the new value. Overrides take effect with the next game, so nothing raises it yet.
    mutable engine::Event<const T&> ValueChangedEvent;

private:
    T _value;
};

} // namespace vtl

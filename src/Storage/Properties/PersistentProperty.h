#pragma once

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

private:
    T _value;
};

} // namespace vtl

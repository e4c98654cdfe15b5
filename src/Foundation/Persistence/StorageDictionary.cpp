/*
 * Holds the parts of the storage dictionary that need no templates: dates, nested dictionaries,
 * raw lists and the errors. Writes go through Store, which refuses null, so a null among the
 * values can't come from there. Dates are kept as 64-bit numbers and checked when they are read
 * back.
 */
#include "Foundation/Persistence/StorageDictionary.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"

#include <fmt/format.h>

namespace vtl {

using engine::DateTime;
using engine::Value;
using engine::ValueKind;

namespace {

// An impossible date counts as missing: a city must not be lost with it.
std::optional<DateTime> ReadDate(std::int64_t binary) {
    try {
        return DateTime::FromBinary(binary);
    } catch (const engine::Error& failure) {
        engine::Log::Warning("Ignored a stored date: {}", failure.what());
        return std::nullopt;
    }
}

} // namespace

void StorageDictionary::Store(std::string_view key, Value value) {
    if (value.IsNull()) {
        FailNull(NameOf(key));
    }
    _storage->Set(key, std::move(value));
}

// The default stands in for an impossible stored date as well as for a missing key.
DateTime StorageDictionary::GetDateTime(std::string_view key, DateTime defaultValue) const {
    return GetDateTime(key).value_or(defaultValue);
}

std::optional<DateTime> StorageDictionary::GetDateTime(std::string_view key) const {
    // The zero only tells Get which type to read, since the key is known to exist. A value of
    // another kind still throws; only an impossible date becomes empty.
    return Contains(key) ? ReadDate(Get(key, std::int64_t())) : std::nullopt;
}

// Impossible dates are left out, so the result can be shorter than the stored list and its
// positions need not match.
std::vector<DateTime> StorageDictionary::GetDateTimes(std::string_view key) {
    std::vector<DateTime> values;
    for (const auto value : GetList<std::int64_t>(key)) {
        if (const auto date = ReadDate(value)) {
            values.push_back(*date);
        }
    }
    return values;
}

StorageDictionary StorageDictionary::GetStorageDict(std::string_view key) {
    if (!Contains(key)) {
        // The empty dictionary is linked into this node before the view is taken, so what the
        // caller writes into the view becomes part of the save tree. It also guarantees that the
        // lookup below finds something.
        Set(key, StorageDictionary());
    }
    return *TryGetStorageDict(key);
}

std::optional<StorageDictionary> StorageDictionary::TryGetStorageDict(std::string_view key) const {
    const auto* value = _storage->Find(key);
    return value ? std::optional(StorageDictionary(Read<Node>(*value, key))) : std::nullopt;
}

// The reference points into the stored list itself, so it must not be used after the key is
// removed or replaced.
const std::vector<Value>& StorageDictionary::GetItems(std::string_view key) {
    if (!Contains(key)) {
        Store(key, engine::MakeShared<engine::ValueList>());
    }
    return Read<engine::Shared<engine::ValueList>>(*_storage->Find(key), key)->items;
}

// Gives names such as "prices[3]", so an error points at the one item.
std::string StorageDictionary::NameOf(std::string_view key, std::string_view item) {
    return fmt::format("{}[{}]", key, item);
}

void StorageDictionary::FailType(const std::string& name, const Value& found, std::string_view expected) {
    const auto kind = found.IsNull() ? "null" : engine::ToText(found.GetKind());
    throw engine::Error(fmt::format("Found type '{}' at {}, but '{}' was expected.", kind, name, expected));
}

void StorageDictionary::FailNull(const std::string& name) {
    throw engine::Error(fmt::format("'null' cannot be stored for '{}'.", name));
}

} // namespace vtl

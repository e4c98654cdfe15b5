/*
 * Turns structs into JSON and back without a hand-written function for each. The field macros give
 * a struct a visiting method that hands a visitor the field names as one text, followed by the
 * fields themselves. A reader or writer takes the names off that text one by one and pairs them
 * with the fields. Overloads of Read and Write then pick the treatment by type and call each other
 * for nested values. With a base record, its fields are visited first.
 */
#pragma once

#include "Engine/Base/Json.h"
#include "Engine/Base/OrderedMap.h"

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// Makes a struct a JSON object whose keys are the names of these fields with a capital first letter. It costs the
// compiler nothing until the record is read or written.
#define JSON_FIELDS(...)                                                                                               \
    void VisitJsonFields(auto& visitor) {                                                                              \
        visitor(#__VA_ARGS__, __VA_ARGS__);                                                                            \
    }
// The same for a struct that derives from such a record.
#define JSON_FIELDS_AFTER(Base, ...)                                                                                   \
    void VisitJsonFields(auto& visitor) {                                                                              \
        Base::VisitJsonFields(visitor);                                                                                \
        visitor(#__VA_ARGS__, __VA_ARGS__);                                                                            \
    }

namespace vtl {

namespace Json {

template <class T>
using Map = engine::OrderedMap<std::string, T>;

// Keys match in any letter case, unknown ones are passed over, and what is missing or null keeps its default. A value
// of another kind is an error. Enumerations are numbers.
void Read(const engine::Value& json, bool& value);
void Read(const engine::Value& json, std::int32_t& value);
void Read(const engine::Value& json, std::int64_t& value);
void Read(const engine::Value& json, std::string& value);
// These templates are declared before their bodies so that they can call each other in any
// nesting. For a vector of maps, say, argument-dependent lookup would not search this namespace,
// and a later declaration would not be found.
template <class T>
void Read(const engine::Value& json, std::optional<T>& value);
template <class T>
void Read(const engine::Value& json, std::vector<T>& values);
template <class T>
void Read(const engine::Value& json, Map<T>& values);
// Takes every type without an overload above. One that is neither an enumeration nor has a
// VisitJsonFields does not compile.
template <class T>
void Read(const engine::Value& json, T& recordOrEnum);

// Appends to the text. Empty optional fields are left out.
void Write(std::string& text, bool value);
void Write(std::string& text, std::int32_t value);
void Write(std::string& text, std::int64_t value);
void Write(std::string& text, const std::string& value);
template <class T>
void Write(std::string& text, const std::vector<T>& values);
template <class T>
void Write(std::string& text, const Map<T>& values);
template <class T>
void Write(std::string& text, const T& recordOrEnum);

const engine::ValueNode& AsObject(const engine::Value& json);
const std::vector<engine::Value>& AsArray(const engine::Value& json);
std::string TakeKey(std::string_view& fieldNames); // of the first one, which is removed
// Null for a member that is missing or holds null.
const engine::Value* FindMember(const engine::ValueNode& object, std::string_view key);
void BeginElement(std::string& text);
void BeginMember(std::string& text, const std::string& key);

struct FieldReader {
    // The names are a local copy that TakeKey shortens. The comma fold runs from left to right,
    // which keeps each key with its field, so the order must not be changed.
    void operator()(std::string_view names, auto&... fields) const { (ReadField(TakeKey(names), fields), ...); }
    void ReadField(std::string_view key, auto& field) const {
        // Without a member the field is not touched, which is how defaults survive.
        if (const engine::Value* json = FindMember(object, key)) {
            Read(*json, field);
        }
    }

    // Only referred to, so the JSON value must outlive the reader.
    const engine::ValueNode& object;
};

struct FieldWriter {
    void operator()(std::string_view names, const auto&... fields) const { (WriteField(TakeKey(names), fields), ...); }
    void WriteField(const std::string& key, const auto& field) const {
        BeginMember(text, key);
        Write(text, field);
    }
    // Chosen over the general form for optional fields. An empty one returns before BeginMember,
    // so neither its key nor a stray comma gets into the text.
    template <class T>
    void WriteField(const std::string& key, const std::optional<T>& field) const {
        if (field) {
            WriteField(key, *field);
        }
    }

    std::string& text;
};

template <class T>
void Read(const engine::Value& json, std::optional<T>& value) {
    // The value is created first and then filled in place. Null never gets here from a record
    // field, so there an empty optional stays empty.
    Read(json, value.emplace());
}

template <class T>
void Read(const engine::Value& json, std::vector<T>& values) {
    for (const engine::Value& item : AsArray(json)) {
        // Null items are dropped and not replaced by defaults: 1, null, 3 gives two values, and
        // later ones move up. Items are added behind whatever the vector already holds.
        if (!item.IsNull()) {
            Read(item, values.emplace_back());
        }
    }
}

template <class T>
void Read(const engine::Value& json, Map<T>& values) {
    for (const auto& [key, item] : AsObject(json)) {
        if (!item.IsNull()) {
            // Adds a default value under the key and reads into it in place, so a nested record
            // keeps its own defaults.
            Read(item, values.Set(key->text, {}));
        }
    }
}

template <class T>
void Read(const engine::Value& json, T& recordOrEnum) {
    if constexpr (std::is_enum_v<T>) {
        std::int32_t number = 0;
        Read(json, number);
        // The number is not compared with the enumeration's names, so unknown ones come through as
        // they are.
        recordOrEnum = T(number);
    } else {
        const FieldReader reader{AsObject(json)};
        recordOrEnum.VisitJsonFields(reader);
    }
}

template <class T>
void Write(std::string& text, const std::vector<T>& values) {
    text += '[';
    for (const T& value : values) {
        // Puts the comma before every element but the first, so none is left at the end: 1 and 2
        // give [1,2].
        BeginElement(text);
        Write(text, value);
    }
    text += ']';
}

template <class T>
void Write(std::string& text, const Map<T>& values) {
    text += '{';
    for (const auto& [key, value] : values) {
        // Keys are written just as they are stored; the capital first letter is for record fields
        // alone.
        BeginMember(text, key);
        Write(text, value);
    }
    text += '}';
}

template <class T>
void Write(std::string& text, const T& recordOrEnum) {
    if constexpr (std::is_enum_v<T>) {
        // The cast picks the overload for numbers, which reads back as the same value.
        Write(text, std::int32_t(recordOrEnum));
    } else {
        const FieldWriter writer{text};
        text += '{';
        // The cast is needed because the macros' method is not const; the writer takes the fields
        // as const references.
        const_cast<T&>(recordOrEnum).VisitJsonFields(writer); // which changes nothing
        text += '}';
    }
}

} // namespace Json

template <class T>
T FromJson(const engine::Value& json) {
    // Starts from the struct's own initial values, which remain wherever the JSON has no member.
    T value{};
    Json::Read(json, value);
    return value;
}

// An error for malformed texts too.
template <class T>
T FromJsonText(std::string_view text) {
    return FromJson<T>(engine::ParseJson(text));
}

// A record whose one field is level, with the value 5, gives {"Level":5}.
template <class T>
std::string ToJson(const T& value) {
    std::string text;
    Json::Write(text, value);
    return text;
}

} // namespace vtl

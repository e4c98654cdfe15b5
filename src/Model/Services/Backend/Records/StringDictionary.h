/*
 * Carries typed values through a dictionary of texts. StringDictionaryBuilder turns each value
 * into text by an overload of ToFieldText, and StringDictionaryReader parses it back by the type
 * the caller asks for. The dictionary doesn't record types, so writer and reader must agree on
 * them for each key.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"
#include "Foundation/Json/JsonRecord.h"

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Values of any type as texts, the same in every language: the fields of forms and the custom data of profiles.

namespace vtl {

using StringDictionary = Json::Map<std::string>;
using StringList = std::vector<std::string>;

// What is missing or can't be read gives the default. Only lists and dictionaries that are no JSON are errors.
class StringDictionaryReader {
public:
    explicit StringDictionaryReader(const StringDictionary& texts) : _texts(texts) {}

    // Null if the key is missing, which is how to tell that from an empty text. The pointer leads
    // into the dictionary, so use it before the dictionary changes.
    const std::string* TryGetString(std::string_view key) const { return _texts.Find(key); }
    std::string GetString(std::string_view key, const std::string& defaultValue = {}) const;
    std::int32_t GetInt(std::string_view key, std::int32_t defaultValue = 0) const;
    std::int64_t GetLong(std::string_view key, std::int64_t defaultValue = 0) const;
    float GetFloat(std::string_view key, float defaultValue = 0) const { return float(GetDouble(key, defaultValue)); }
    double GetDouble(std::string_view key, double defaultValue = 0) const;
    engine::Decimal GetDecimal(std::string_view key, engine::Decimal defaultValue = {}) const;
    bool GetBool(std::string_view key, bool defaultValue = false) const;
    engine::DateTime GetDateTime(std::string_view key, engine::DateTime defaultValue = {}) const;
    template <engine::NamedEnum T>
    T GetEnum(std::string_view key, T defaultValue = {}) const {
        // The letter case must match: "friends" doesn't read as Friends but gives the default.
        return engine::TryParseEnum<T>(GetString(key), engine::LetterCase::Exact).value_or(defaultValue);
    }
    template <class T>
    std::vector<T> GetList(std::string_view key) const {
        // A missing key reads as "[]" and gives an empty list. A text that is present goes to the
        // parser as it is, even an empty one.
        return FromJsonText<std::vector<T>>(GetString(key, "[]"));
    }
    template <class T>
    Json::Map<T> GetDictionary(std::string_view key) const {
        return FromJsonText<Json::Map<T>>(GetString(key, "{}"));
    }

private:
    // A reference, so the dictionary must outlive the reader. Don't build one from a temporary and
    // keep it.
    const StringDictionary& _texts;
};

//     StringDictionaryBuilder fields{{"userId", userId}, {"amount", 40}};
class StringDictionaryBuilder {
public:
    // Lets a braced list mix types: the value becomes text at once, so the list holds fields of a
    // single type.
    struct Field {
        template <class T>
        Field(const char* name, const T& value) : key(name),
                                                  text(ToFieldText(value)) {}

        // Just the pointer is kept, so the name must last until the builder has taken the field.
        // Literals do.
        const char* key;
        std::string text;
    };

    StringDictionaryBuilder() = default;
    StringDictionaryBuilder(std::initializer_list<Field> fields);
    explicit StringDictionaryBuilder(StringDictionary texts) : _texts(std::move(texts)) {}

    // Flags, whole numbers, enumerations, lists and maps are written as JSON has them.
    template <class T>
    void Set(std::string_view key, const T& value) {
        _texts.Set(key, ToFieldText(value));
    }
    template <class T>
    void SetUnlessEmpty(std::string_view key, const T& value) {
        // An empty value changes nothing, so a text set earlier under this key stays. Use Remove
        // to be rid of it.
        if (!value.empty()) {
            Set(key, value);
        }
    }
    void Remove(std::string_view key) { _texts.Remove(key); }

    bool IsEmpty() const { return _texts.empty(); }
    // Returns a copy, so the builder can be changed and used again.
    StringDictionary Build() const { return _texts; }

private:
    static std::string ToFieldText(const std::string& value) { return value; }
    // Keeps literals as plain text, without the quotes of JSON. The pointer must not be null.
    static std::string ToFieldText(const char* value) { return value; }
    static std::string ToFieldText(float value);
    static std::string ToFieldText(double value);
    static std::string ToFieldText(engine::Decimal value) { return ToText(value); }
    static std::string ToFieldText(engine::DateTime value) { return std::to_string(value.ToBinary()); }
    // Takes the types without an overload of their own. An int matches this exactly and so isn't
    // converted to float or double: 40 becomes "40".
    template <class T>
    static std::string ToFieldText(const T& value) {
        return ToJson(value);
    }

    StringDictionary _texts;
};

} // namespace vtl

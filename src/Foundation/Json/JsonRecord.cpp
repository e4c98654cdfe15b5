/*
 * Reads and writes the plain kinds of JSON value and holds the helpers that the record templates
 * build on. Reading is strict: a value of the wrong kind throws, with both kinds named in the
 * message. Writing appends to one growing text, whose last character decides whether a comma is
 * due.
 */
#include "Foundation/Json/JsonRecord.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Foundation/Json/JsonHelper.h"

#include <algorithm>
#include <utility>

namespace vtl::Json {

namespace {

[[noreturn]] void FailKind(const engine::Value& json, const std::string& expected) {
    throw engine::Error("Failed to read JSON: " + ToText(json.GetKind()) + " stands in the place of " + expected + ".");
}

// The marked return lets the compiler see that the value is present once the check is passed.
template <class T>
T As(const engine::Value& json, const char* expected) {
    auto value = json.TryGet<T>();
    if (!value) {
        FailKind(json, expected);
    }
    return std::move(*value);
}

} // namespace

void Read(const engine::Value& json, bool& value) {
    value = As<bool>(json, "a flag");
}

void Read(const engine::Value& json, std::int32_t& value) {
    // Read in 64 bits and then checked, so that 3000000000 is an error and does not wrap to a
    // negative number.
    const auto number = As<std::int64_t>(json, "a whole number");
    if (!std::in_range<std::int32_t>(number)) {
        FailKind(json, "a smaller number");
    }
    value = std::int32_t(number);
}

void Read(const engine::Value& json, std::int64_t& value) {
    value = As<std::int64_t>(json, "a whole number");
}

void Read(const engine::Value& json, std::string& value) {
    value = As<std::string>(json, "a text");
}

void Write(std::string& text, bool value) {
    text += value ? "true" : "false";
}

void Write(std::string& text, std::int32_t value) {
    text += std::to_string(value);
}

void Write(std::string& text, std::int64_t value) {
    text += std::to_string(value);
}

void Write(std::string& text, const std::string& value) {
    // Goes through the encoder for the quotes and escapes; keys come this way too.
    text += JsonTool::Encode(value);
}

const engine::ValueNode& AsObject(const engine::Value& json) {
    if (!json.GetNode()) {
        FailKind(json, "an object");
    }
    return *json.GetNode();
}

const std::vector<engine::Value>& AsArray(const engine::Value& json) {
    if (!json.GetItems()) {
        FailKind(json, "an array");
    }
    return *json.GetItems();
}

// From "level, xpLevel" it returns "Level" and leaves " xpLevel", which then gives "XPLevel". The
// last name has no comma, so both cuts are limited to the length.
std::string TakeKey(std::string_view& fieldNames) {
    const auto end = std::min(fieldNames.find(','), fieldNames.size());
    const auto name = engine::Trim(fieldNames.substr(0, end));
    fieldNames.remove_prefix(std::min(end + 1, fieldNames.size()));
    const std::size_t capitals = name.starts_with("xp") ? 2 : 1; // "XPLevel"
    return engine::ToUpperAscii(name.substr(0, capitals)).append(name.substr(capitals));
}

// Takes the first member that matches. If that one is null it counts as missing, even if a later
// one differs only in letter case.
const engine::Value* FindMember(const engine::ValueNode& object, std::string_view key) {
    const auto found = std::find_if(object.begin(), object.end(), [key](const engine::ValueNode::Entry& member) {
        return engine::EqualsIgnoringCaseAscii(member.key->text, key);
    });
    return found == object.end() || found->value.IsNull() ? nullptr : &found->value;
}

// The caller must have written the opening bracket already, as an empty text would get a comma. A
// finished text value ends in a quote, so brackets inside it do not mislead the check.
void BeginElement(std::string& text) {
    if (!text.ends_with('[') && !text.ends_with('{')) {
        text += ',';
    }
}

void BeginMember(std::string& text, const std::string& key) {
    BeginElement(text);
    Write(text, key);
    text += ':';
}

} // namespace vtl::Json

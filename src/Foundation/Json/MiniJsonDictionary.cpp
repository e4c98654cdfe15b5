/*
 * Reads typed values out of a JSON object and answers with an empty optional or null where a
 * member is missing or of another kind. A text goes through the parser to TryCastObject, which
 * accepts a value only if it has a node, and the getters then look members up in that node. Narrow
 * number types build on wider ones: 32-bit integers on 64-bit ones, float and Decimal on double,
 * and double itself on the 64-bit integer first.
 */
#include "Foundation/Json/MiniJsonDictionary.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Json.h"
#include "Engine/Base/Log.h"

namespace vtl {

using engine::Value;

namespace {

// Folds two cases into one empty result: Find gives null for a missing key, and TryGet gives
// nothing for a member of another kind. Callers can't tell them apart.
template <class T>
std::optional<T> TryGetMember(const engine::ValueNode& node, std::string_view key) {
    const Value* const member = node.Find(key);
    return member ? member->TryGet<T>() : std::nullopt;
}

} // namespace

std::optional<MiniJsonDictionary> MiniJsonDictionary::TryParseJson(std::string_view text) {
    std::optional<MiniJsonDictionary> result;
    if (!text.empty()) {
        try {
            // A root such as "[1]" parses without an exception, so TryCastObject turns it down
            // without a log entry. Only a thrown error reaches the handler, and the result then
            // stays empty.
            result = TryCastObject(engine::ParseJson(text));
        } catch (const std::exception& error) {
            engine::Log::Error("Failed to deserialize json string. Error: {}", error.what());
        }
    }
    return result;
}

std::optional<MiniJsonDictionary> MiniJsonDictionary::TryCastObject(const Value& value) {
    engine::ValueNode* const node = value.GetNode();
    // The new dictionary holds the same node as the value, not a copy of its members.
    return node ? std::optional(MiniJsonDictionary(engine::Shared(node))) : std::nullopt;
}

template <>
std::optional<std::string> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    return TryGetMember<std::string>(*_jsonDictionary, key);
}

template <>
std::optional<bool> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    return TryGetMember<bool>(*_jsonDictionary, key);
}

template <>
std::optional<std::int64_t> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    return TryGetMember<std::int64_t>(*_jsonDictionary, key);
}

template <>
std::optional<std::int32_t> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    const auto number = TryGetValue<std::int64_t>(key);
    // Keeps the low 32 bits without a range check: 4294967297 reads as 1 and 2147483648 as
    // -2147483648.
    return number ? std::optional(std::int32_t(*number)) : std::nullopt;
}

template <>
std::optional<double> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    const auto integer = TryGetValue<std::int64_t>(key);
    // The integer reading comes first, and the fraction is tried only when it gives nothing.
    // Integers beyond 2^53 lose their last digits here: 9007199254740993 becomes 9007199254740992.
    return integer ? std::optional(double(*integer)) : TryGetMember<double>(*_jsonDictionary, key);
}

template <>
std::optional<float> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    const auto number = TryGetValue<double>(key);
    return number ? std::optional(float(*number)) : std::nullopt;
}

template <>
std::optional<engine::Decimal> MiniJsonDictionary::TryGetValue(std::string_view key) const {
    const auto number = TryGetValue<double>(key);
    try {
        // The conversion throws for a number that Decimal can't hold, hence the try block. As the
        // number arrives as a double, it has no more precision than that.
        return number ? std::optional(engine::Decimal(*number)) : std::nullopt;
    } catch (const engine::Error&) {
        return std::nullopt; // too large
    }
}

std::optional<MiniJsonDictionary> MiniJsonDictionary::TryGetNestedDictionary(std::string_view key) const {
    const Value* const member = _jsonDictionary->Find(key);
    return member ? TryCastObject(*member) : std::nullopt;
}

const std::vector<Value>* MiniJsonDictionary::TryGetList(std::string_view key) const {
    const Value* const member = _jsonDictionary->Find(key);
    return member ? member->GetItems() : nullptr;
}

std::optional<std::vector<std::string>> MiniJsonDictionary::TryGetTextList(std::string_view key) const {
    const auto* const list = TryGetList(key);
    if (!list) {
        return std::nullopt;
    }
    std::vector<std::string> texts;
    for (const Value& element : *list) {
        const engine::ValueText* const text = element.GetText();
        if (!text) {
            // One wrong element discards the whole list: ["a", 1] gives nothing, not a list with
            // "a". An empty list gives an empty vector, which differs from the empty optional for
            // a missing one.
            return std::nullopt;
        }
        texts.push_back(text->text);
    }
    return texts;
}

} // namespace vtl

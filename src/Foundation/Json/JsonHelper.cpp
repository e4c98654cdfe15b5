/*
 * Decodes and encodes JSON values and looks them up by path. Each getter first lets LocateProperty
 * walk from the root value to the place the path names, then converts what stands there. A missing
 * place shows as a null pointer, which the getters turn into an empty result or the caller's
 * default. The number conversions are shared, so that reading and encoding accept the same kinds.
 */
#include "Foundation/Json/JsonHelper.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Json.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace vtl {

using engine::Value;

namespace {

// Asks the value for each kind in turn; a match sets the number, and without one it stays empty.
template <class... Kinds>
std::optional<double> ToNumberOf(const Value& value) {
    std::optional<double> number;
    const auto tryKind = [&]<class Kind>(std::type_identity<Kind>) {
        if (const auto found = value.TryGet<Kind>()) {
            number = double(*found);
        }
    };
    (tryKind(std::type_identity<Kinds>()), ...);
    return number;
}

// Decimals are asked for first because they have their own conversion. As doubles, whole numbers
// beyond 2^53 may lose their last digits.
std::optional<double> ToNumber(const Value& value) {
    const auto decimal = value.TryGet<engine::Decimal>();
    return decimal ? decimal->ToDouble()
                   : ToNumberOf<std::int8_t, std::uint8_t, std::int16_t, std::uint16_t, std::int32_t, std::uint32_t,
                                std::int64_t, std::uint64_t, float, double>(value);
}

std::optional<std::int32_t> ToInteger(const Value& value) {
    using Limits = std::numeric_limits<std::int32_t>;
    if (const engine::ValueText* const text = value.GetText()) {
        return engine::ParseInt32(text->text);
    }
    const auto number = ToNumber(value);
    // The clamp comes before the cast, which is undefined for a double out of range: 3000000000
    // becomes 2147483647, and 2.9 is cut to 2.
    return number ? std::optional(std::int32_t(std::clamp<double>(*number, Limits::min(), Limits::max())))
                  : std::nullopt;
}

std::string EncodeText(std::string_view text) {
    // The two texts belong together by position: a newline is at 2 in the first, and the n of its
    // escape at 2 in the second. Keep them in step.
    constexpr std::string_view special = "\b\t\n\f\r\"\\", names = "btnfr\"\\";
    std::string result = "\"";
    for (const char16_t unit : engine::ToUtf16(text)) {
        // Without the range check the cast to char would drop the high byte, and U+010A would pass
        // for a newline.
        const std::size_t position = unit < 127 ? special.find(char(unit)) : special.npos;
        if (position != special.npos) {
            result.append({'\\', names[position]});
        } else if (unit >= 32 && unit < 127) {
            result += char(unit);
        } else {
            result += fmt::format("\\u{:04x}", unsigned(unit));
        }
    }
    return result + "\"";
}

} // namespace

std::optional<Value> JsonTool::Decode(std::string_view text) {
    try {
        return engine::ParseJson(text, engine::JsonEnd::IgnoreRest);
    } catch (const engine::Error&) {
        return std::nullopt;
    }
}

// Calls itself for members and elements. Keys are escaped like any other text, and a value of no
// known kind is written as null.
std::string JsonTool::Encode(const Value& value) {
    std::vector<std::string> parts;
    if (const engine::ValueText* const text = value.GetText()) {
        return EncodeText(text->text);
    }
    if (const engine::ValueNode* const node = value.GetNode()) {
        for (const auto& entry : *node) {
            parts.push_back(EncodeText(entry.key->text) + ":" + Encode(entry.value));
        }
        return "{" + engine::Join(parts, ", ") + "}";
    }
    if (const auto* const items = value.GetItems()) {
        std::ranges::transform(*items, std::back_inserter(parts), Encode);
        return "[" + engine::Join(parts, ", ") + "]";
    }
    if (const auto flag = value.TryGet<bool>()) {
        return *flag ? "true" : "false";
    }
    const auto number = ToNumber(value);
    return number ? fmt::format("{}", *number) : "null";
}

// Each part between dots is a name, an index in brackets or both: "campaigns[2]" first finds the
// member, then its third element. The result points into this helper's own value, so it must not
// outlive the helper.
const Value* JsonHelper::LocateProperty(std::string_view path) const {
    const Value* value = &_jsonObj;
    for (const std::string_view part : engine::Split(path, '.')) {
        const std::size_t bracket = std::min(part.find('['), part.size());
        // A part that starts with its bracket has no name, and the index applies to the value
        // reached so far.
        if (const std::string_view name = part.substr(0, bracket); !name.empty()) {
            const engine::ValueNode* const node = value->GetNode();
            value = node ? node->Find(name) : nullptr;
        }
        if (value && bracket < part.size()) {
            const auto* const items = value->GetItems();
            const auto index = engine::ParseInt32(part.substr(bracket + 1, part.find(']') - bracket - 1));
            // The sign is checked before the cast to an unsigned size, where a negative index
            // would become a huge one.
            const bool isThere = items && index && *index >= 0 && std::size_t(*index) < items->size();
            value = isThere ? &(*items)[std::size_t(*index)] : nullptr;
        }
        if (!value) {
            return nullptr;
        }
    }
    return value;
}

// The new helper takes the found value as its root, so later paths start from there. Any kind but
// null is accepted, not just objects.
std::optional<JsonHelper> JsonHelper::GetObject(std::string_view path) const {
    const Value* const value = LocateProperty(path);
    return value && !value->IsNull() ? std::optional(JsonHelper(*value)) : std::nullopt;
}

std::vector<Value> JsonHelper::GetArrayAsList(std::string_view path) const {
    const Value* const value = LocateProperty(path);
    const auto* const items = value ? value->GetItems() : nullptr;
    return items ? *items : std::vector<Value>();
}

std::vector<std::int32_t> JsonHelper::GetIntArray(std::string_view path) const {
    std::vector<std::int32_t> numbers;
    for (const Value& element : GetArrayAsList(path)) {
        // An unreadable element still takes its place, so positions match those in the array: 1,
        // "2" and an object give 1, 2 and 0.
        numbers.push_back(ToInteger(element).value_or(0));
    }
    return numbers;
}

std::string JsonHelper::GetString(std::string_view path, const std::string& defaultValue) const {
    const Value* const value = LocateProperty(path);
    if (const engine::ValueText* const text = value ? value->GetText() : nullptr) {
        return text->text;
    }
    // Only reached when there is no text; what is not a number either gives the default.
    const auto number = value ? ToNumber(*value) : std::nullopt;
    return number ? fmt::format("{}", *number) : defaultValue;
}

std::int32_t JsonHelper::GetInt(std::string_view path, std::int32_t defaultValue) const {
    const Value* const value = LocateProperty(path);
    return value ? ToInteger(*value).value_or(defaultValue) : defaultValue;
}

} // namespace vtl

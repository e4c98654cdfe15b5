#pragma once

#include "Engine/Base/ValueNode.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// JSON as the consent and promotion services speak it.
namespace vtl {

namespace JsonTool {

// Nothing for malformed texts. What follows the first value is ignored.
std::optional<engine::Value> Decode(std::string_view text);

// Every number is written as a double, and everything but plain ASCII escaped.
std::string Encode(const engine::Value& value);

} // namespace JsonTool

// Finds values in a decoded text by a path: "rules.campaigns[2].games". A path that leads nowhere gives the default.
class JsonHelper {
public:
    explicit JsonHelper(engine::Value value) : _jsonObj(std::move(value)) {}
    static JsonHelper Parse(std::string_view text) {
        return JsonHelper(JsonTool::Decode(text).value_or(engine::Value()));
    }

    std::optional<JsonHelper> GetObject(std::string_view path) const;
    std::vector<engine::Value> GetArrayAsList(std::string_view path) const;
    int GetArrayCount(std::string_view path) const { return int(GetArrayAsList(path).size()); }
    // 0 for elements that are no numbers.
    std::vector<std::int32_t> GetIntArray(std::string_view path) const;

    // Numbers are read from texts and written into them as needed; fractions are cut.
    std::string GetString(std::string_view path, const std::string& defaultValue = {}) const;
    std::int32_t GetInt(std::string_view path, std::int32_t defaultValue = 0) const;
    std::uint32_t GetUInt(std::string_view path, std::uint32_t defaultValue = 0) const {
        return std::uint32_t(GetInt(path, std::int32_t(defaultValue)));
    }

private:
    const engine::Value* LocateProperty(std::string_view path) const;

    engine::Value _jsonObj;
};

} // namespace vtl

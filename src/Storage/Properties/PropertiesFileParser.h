#pragma once

#include "Storage/Properties/PropertyDictionary.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {
class Content;
}

namespace vtl {

// Reads the balance file: lines "key = value" with dotted keys. A line that begins with "#" is a comment, one without a
// key is ignored, and nothing is escaped.
namespace PropertiesFileParser {

struct Line {
    std::string_view key;
    std::string_view value;
};

std::optional<Line> ParseLine(std::string_view line);

std::string LoadTextFromResources(const engine::Content& content, std::string_view resourcePath);

// The tree with the overrides laid over it, and whether any line is a comment.
std::unique_ptr<PropertyDictionary>
ParsePropertyFileFormat(std::string text, const PropertyOverrideProviders& overrides = {}, bool* hasComments = nullptr);

// The same text as flat keys and values, each key once with its last value, and back to text.
PropertyLines ParsePropertyLines(std::string_view text);
std::string MergeProperties(const PropertyLines& lines);
// The text with the overrides written in, for tools that need the balance as players have it.
std::string BakeOverrides(std::string_view text, const PropertyOverrideProviders& overrides);

} // namespace PropertiesFileParser
} // namespace vtl

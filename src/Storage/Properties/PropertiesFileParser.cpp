/*
 * Turns the text of a balance file into a PropertyDictionary tree or into flat lines, and flat
 * lines back into text. Both readings go through ForEachProperty and ParseLine, so they agree on
 * what counts as a property. Overrides are either laid over the finished tree or written into the
 * flat lines.
 */
#include "Storage/Properties/PropertiesFileParser.h"

#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"

#include <unordered_map>

namespace vtl::PropertiesFileParser {
namespace {

template <class Function>
void ForEachProperty(std::string_view text, Function function) {
    while (!text.empty()) {
        const auto end = text.find('\n');
        if (const auto line = ParseLine(text.substr(0, end))) {
            function(line->key, line->value);
        }
        // The last line may lack a line break. Adding 1 to npos would wrap to 0, remove nothing
        // and repeat that line forever.
        text.remove_prefix(end == text.npos ? text.size() : end + 1);
    }
}

} // namespace

std::optional<Line> ParseLine(std::string_view line) {
    // The first "=" separates, so a value may hold more of them: "a = b=c" gives "a" and "b=c".
    const auto separator = line.find('=');
    if (line.starts_with('#') || separator == line.npos || separator == 0) {
        return std::nullopt;
    }
    return Line{engine::Trim(line.substr(0, separator)), engine::Trim(line.substr(separator + 1))};
}

std::string LoadTextFromResources(const engine::Content& content, std::string_view resourcePath) {
    try {
        return content.Read(resourcePath);
    } catch (const engine::Error&) {
        throw engine::Error("Unable to load properties file: " + std::string(resourcePath), std::current_exception());
    }
}

std::unique_ptr<PropertyDictionary>
ParsePropertyFileFormat(std::string text, const PropertyOverrideProviders& overrides, bool* hasComments) {
    // This has to look at the text before it is moved into the tree below.
    if (hasComments) {
        *hasComments = text.starts_with('#') || text.find("\n#") != text.npos;
    }
    auto root = std::make_unique<PropertyDictionary>();
    // The tree stores views of keys and values, so it takes over the text first.
    ForEachProperty(root->KeepText(std::move(text)),
                    [&](std::string_view key, std::string_view value) { root->AddProperty(key, value); });
    // Overrides come after all lines because the tree refuses one whose key it doesn't have yet.
    for (const auto& [context, key, value] : overrides.GetAllPropertyOverrides()) {
        root->AddPropertyOverride(context, key, value);
    }
    return root;
}

PropertyLines ParsePropertyLines(std::string_view text) {
    PropertyLines lines;
    std::unordered_map<std::string_view, std::size_t> places;
    ForEachProperty(text, [&](std::string_view key, std::string_view value) {
        // The map remembers the index of each key's first line. From "a = 1", "b = 2", "a = 3"
        // come a with 3 and then b with 2.
        const auto [place, isNew] = places.try_emplace(key, lines.size());
        if (isNew) {
            lines.emplace_back(key, value);
        } else {
            lines[place->second].second = value;
        }
    });
    return lines;
}

std::string MergeProperties(const PropertyLines& lines) {
    std::string text;
    for (const auto& [key, value] : lines) {
        text += key + " = " + value + "\n";
    }
    return text;
}

std::string BakeOverrides(std::string_view text, const PropertyOverrideProviders& overrides) {
    std::unordered_map<std::string_view, std::string_view> values;
    for (const auto& [context, key, value] : overrides.GetAllPropertyOverrides()) {
        // emplace keeps the first override of a key, as AddPropertyOverride does.
        values.emplace(key, value);
    }
    auto lines = ParsePropertyLines(text);
    for (auto& [key, value] : lines) {
        // Whole keys are compared, so an override without a line in the text is dropped, and a key
        // written with "*" doesn't match the same path without it.
        if (const auto found = values.find(key); found != values.end()) {
            value = found->second;
        }
    }
    return MergeProperties(lines);
}

} // namespace vtl::PropertiesFileParser

/*
 * Turns a server's text answer into keys with values and merges the overrides of several sources
 * into one list. A ServerProperties object parses its text once, while it is built, and then picks
 * the balance overrides and the A/B group out of the parsed lines. PropertyOverrideProviders asks
 * its sources in order and keeps the first value it meets for a key.
 */
#include "Storage/Properties/PropertyOverrides.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

#include <unordered_set>

namespace vtl {
namespace {

constexpr std::string_view OverriddenPropertiesPrefix = "property.";
constexpr std::string_view ABGroupKey = "abgroup";
constexpr std::string_view DefaultABGroupValue = "notset";

PropertyLines ParseAnswer(std::string_view text, std::string_view context) {
    PropertyLines lines;
    std::unordered_set<std::string_view> seen;
    for (const auto line : engine::Split(text, '\n')) {
        // The first '=' separates, so "url = a=b" gives the key "url" and the value "a=b".
        const auto separator = line.find('=');
        if (separator == line.npos) {
            continue;
        }
        const auto key = engine::Trim(line.substr(0, separator));
        const auto value = engine::Trim(line.substr(separator + 1));
        if (seen.insert(key).second) {
            lines.emplace_back(key, value);
        } else {
            engine::Log::Warning("Duplicate key in '{}' server response. This value will be ignored: '{} = {}'",
                                 context, key, value);
        }
    }
    return lines;
}

} // namespace

std::vector<PropertyOverrideProviders::Override> PropertyOverrideProviders::GetAllPropertyOverrides() const {
    std::vector<Override> overrides;
    std::unordered_set<std::string_view> seen;
    for (const auto* provider : _providers) {
        const PropertyLines* lines = provider->GetPropertyOverrides();
        if (!lines) {
            continue;
        }
        for (const auto& [key, value] : *lines) {
            // The insertion fails when an earlier provider has named the key, so the order of
            // _providers is their priority.
            if (seen.insert(key).second) {
                overrides.push_back({provider->GetName(), key, value});
            }
        }
    }
    return overrides;
}

ServerProperties::ServerProperties(std::string_view text, std::string_view context)
    : _properties(ParseAnswer(text, context)),
      _abGroup(DefaultABGroupValue) {
    for (const auto& [key, value] : _properties) {
        // "property.gold.max = 5" stays whole in _properties and becomes "gold.max" with 5 among
        // the overrides.
        if (key.starts_with(OverriddenPropertiesPrefix)) {
            _overrideProperties.emplace_back(key.substr(OverriddenPropertiesPrefix.size()), value);
        } else if (key == ABGroupKey) {
            _abGroup = value;
        }
    }
}

} // namespace vtl

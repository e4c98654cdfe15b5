/*
 * Builds the balance section by section, with two fallbacks for overrides that break it. A section
 * that fails is first built again from the file's own values. If that fails too, the error reaches
 * the constructor, which builds everything again without overrides. Without overrides an error
 * goes straight to the caller.
 */
#include "Definitions/Properties/Properties.h"

#include "Engine/Base/Log.h"
#include "Storage/Properties/PropertiesFileParser.h"

namespace vtl {

Properties::Properties(const engine::Content& content, const PropertyOverrideProviders& overrides)
    : Properties(PropertiesFileParser::ParsePropertyFileFormat(
          PropertiesFileParser::LoadTextFromResources(content, PropertiesResourcesPath), overrides)) {}

Properties::Properties(std::unique_ptr<PropertyDictionary> root) : _root(std::move(root)) {
    try {
        BuildAll();
    } catch (const std::exception& error) {
        if (!_root->HasOverrides()) {
            throw;
        }
        // A section can fail because of what was overridden in one before it, such as a factor on its numbers.
        engine::Log::Error("[Properties] All overrides are ignored: {}", engine::Describe(error));
        _root->SetOverridesIgnored(true);
        BuildAll();
    }
}

void Properties::BuildAll() {
    // A second pass must not find sections of the first one, which may hold overridden numbers.
    _sections = {};
    for (const auto& row : GetPropertySectionRows()) {
        Build(row);
    }
}

void Properties::Build(const PropertySectionRow& row) {
    try {
        row.Build(_sections, *_root);
    } catch (const std::exception& error) {
        if (!_root->HasOverrides()) {
            throw;
        }
        engine::Log::Error("[Properties] {} is built without overrides: {}", engine::ToText(row.section),
                           engine::Describe(error));
        _root->SetOverridesIgnored(true);
        row.Build(_sections, *_root);
        // Later sections get their overrides again.
        _root->SetOverridesIgnored(false);
    }
}

} // namespace vtl

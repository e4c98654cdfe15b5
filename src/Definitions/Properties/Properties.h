#pragma once

#include "Definitions/Properties/PropertySections.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <memory>
#include <string_view>

namespace engine {
class Content;
}

namespace vtl {

// The balance of one running game: every number that designers set. Read once, with what servers override at that
// moment, and never changed afterwards.
//
//     properties.Get<FeatureFlagProperties>().citydexEnabled
class Properties {
public:
    static constexpr std::string_view PropertiesResourcesPath = BalanceValidation::BalanceRoots.front().filePath;

    // An error if the file can't be read or a section misses something: there is no game without its balance. An
    // override never does harm: a section that fails because of one is built from the file's own values.
    explicit Properties(const engine::Content& content, const PropertyOverrideProviders& overrides = {});
    explicit Properties(std::unique_ptr<PropertyDictionary> root);

    template <class Section>
    const Section& Get() const {
        return _sections.Get<Section>();
    }

private:
    void BuildAll();
    void Build(const PropertySectionRow& row);

    std::unique_ptr<PropertyDictionary> _root; // sections may hold on to its nodes
    PropertySections _sections;
};

} // namespace vtl
